import { isRecord } from '@tessarin/shape';
import { blankSecrets } from '../Core/blankSecrets';

const REPORTED_FIELDS = ['name', 'message', 'status', 'code', 'problem', 'error_code', 'title', 'detail'];
const TOKENS = /Bearer\s+[^\s"']+|\beyJ[\w-]+\.[\w-]+(\.[\w-]*)?/g;

const isTextOrNumber = (value: unknown): value is string | number =>
  typeof value === 'number' || (typeof value === 'string' && value !== '');

const withoutSecrets = (text: string) => blankSecrets(text).replace(TOKENS, '***');

/**
 * Describes a failure as a short JSON text, for logs, reports and the state. An error's own JSON would be "{}", and a
 * whole response could contain private data, so this includes only the fields that give the reason, without tokens.
 */
export function describeFailure(failure: unknown): string {
  if (typeof failure !== 'object' || failure === null) return JSON.stringify(withoutSecrets(String(failure)));
  // Services give their reason in the body, which the clients pass on under one of these names.
  const { data, additionalInfo } = failure as Record<string, unknown>;
  const sources = [failure, data, additionalInfo].filter(isRecord);
  const reported = REPORTED_FIELDS.flatMap((field) => {
    const value = sources.map((source) => source[field]).find(isTextOrNumber);
    return value === undefined ? [] : [[field, typeof value === 'string' ? withoutSecrets(value) : value]];
  });
  return JSON.stringify(Object.fromEntries(reported));
}
