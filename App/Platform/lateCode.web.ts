import type { LateCode } from './lateCode.types';
import { restart } from './restart';

const TEXT_FIELDS = 'textarea, input:not([type=checkbox], [type=radio], [type=range])';

/** Whether a restart would lose a text in any field, even on a covered screen, or end a video call. */
const wouldLoseSomething = () =>
  Array.from(document.querySelectorAll<HTMLInputElement>(TEXT_FIELDS)).some(({ value }) => value) ||
  Array.from(document.querySelectorAll('video')).some(({ srcObject }) => srcObject);

const scriptsOf = (page: Document) =>
  Array.from(page.querySelectorAll('script[defer]'), (script) => script.getAttribute('src'));

/** Whether the server has a new release. Without this check, a missing file would restart the app again and again. */
async function isReplaced(): Promise<boolean> {
  const answer = await fetch(location.pathname, { cache: 'no-store' });
  if (!answer.ok) return false;
  const newest = new DOMParser().parseFromString(await answer.text(), 'text/html');
  const own = scriptsOf(document);
  return scriptsOf(newest).some((script) => !own.includes(script));
}

export const lateCode: LateCode = async (load) => {
  try {
    return await load();
  } catch (error) {
    if (wouldLoseSomething() || !(await isReplaced().catch(() => false))) throw error;
    restart();
    return new Promise(() => {});
  }
};
