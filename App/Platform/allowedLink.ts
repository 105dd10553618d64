import { appInfo } from './appInfo';

const ALLOWED_SCHEMES = ['http', 'https', 'mailto', 'tel', 'sms', 'market', 'itms-apps', appInfo.scheme];

/**
 * Links can come from messages, content and strangers. Browsers would run "javascript:" links inside the app, and they
 * ignore spaces and control characters around the scheme. So the text must start with an allowed scheme.
 */
export function isAllowedLink(url: string): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1];
  return scheme !== undefined && ALLOWED_SCHEMES.includes(scheme.toLowerCase());
}
