import { appInfo } from './appInfo';

const ALLOWED_SCHEMES = ['http', 'https', 'mailto', 'tel', 'sms', 'market', 'itms-apps', appInfo.scheme];

/**
 * Links reach the app from messages, content and other people's links. A browser runs "javascript:" ones inside the app,
 * and overlooks blanks and control characters around the scheme: so the scheme must stand at the very beginning, whole.
 */
export function isAllowedLink(url: string): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1];
  return scheme !== undefined && ALLOWED_SCHEMES.includes(scheme.toLowerCase());
}
