import { isRecord } from '@tessarin/shape';
import { blankSecrets } from '../Core/blankSecrets';

const TOLD = ['name', 'message', 'status', 'code', 'problem', 'error_code', 'title', 'detail'];
const TOKENS = /Bearer\s+[^\s"']+|\beyJ[\w-]+\.[\w-]+(\.[\w-]*)?/g;

const isTold = (value: unknown): value is string | number =>
  typeof value === 'number' || (typeof value === 'string' && value !== '');

const withoutSecrets = (text: string) => blankSecrets(text).replace(TOKENS, '***');

/**
 * A failure as a short JSON text, for logs, reports and the state. An error's own JSON would be "{}", and that of a
 * whole response could hold anything: so only the fields that name the reason are told, and no token in them.
 */
export function describeFailure(failure: unknown): string {
  if (typeof failure !== 'object' || failure === null) return JSON.stringify(withoutSecrets(String(failure)));
  // Services give their reason in the body, which clients hand on under one of these names.
  const { data, additionalInfo } = failure as Record<string, unknown>;
  const sources = [failure, data, additionalInfo].filter(isRecord);
  const told = TOLD.flatMap((field) => {
    const value = sources.map((source) => source[field]).find(isTold);
    return value === undefined ? [] : [[field, typeof value === 'string' ? withoutSecrets(value) : value]];
  });
  return JSON.stringify(Object.fromEntries(told));
}
