import { AppConfig } from '../Config/AppConfig';
import { isRecord } from '../Config/merge';
import { I18n, type Language } from '../I18n/I18n';
import type { WirePost } from '../Services/chatRecords';

type MicroAppEntry = {
  /** Where it is shown: below the newest message, in place of a message, or on a screen of its own. */
  type: 'lastMessage' | 'message' | 'fullscreen';
  title?: Readonly<Record<Language, string>>;
};

/** The small web applications that come with the app. A longer id means the first one that it begins with. */
export const MICRO_APP_META: Readonly<Record<string, MicroAppEntry>> = {
  choiceSlider: { type: 'lastMessage' },
  bodyPartSelector: { type: 'message' },
  debugFullScreen: { type: 'fullscreen', title: { en: '[en] Microapp Title', fr: '[fr] Microapp Title' } },
  cliniaHealthNavigation: {
    type: 'fullscreen',
    title: { en: 'Find Health Resources', fr: 'Ressources médicales' },
  },
  selfScheduling: { type: 'fullscreen', title: { en: 'Book Appointment', fr: 'Prendre un rendez-vous' } },
};

/** What the reports call them. */
export const MICRO_APP_TRACKING_TEXT: Readonly<Record<string, string>> = {
  cliniaHealthNavigation: 'self-nav',
  selfScheduling: 'self-scheduling',
};

export const getMicroAppTitle = (appId: string): string =>
  (Object.hasOwn(MICRO_APP_META, appId) && MICRO_APP_META[appId]?.title?.[I18n.baseLocale]) || '';

const firstBeginningOf = <Entry>(id: string, table: Readonly<Record<string, Entry>>) =>
  Object.entries(table).find(([key]) => id.startsWith(key));

/** The micro-app that a message asks for, when it fills a screen, and what the configuration gives it. */
export function getSuitableFullscreenMicroAppForPost({ props }: Pick<WirePost, 'props'>) {
  const wanted = isRecord(props?.microapp) ? String(props.microapp.id ?? '') : '';
  const [id, app] = firstBeginningOf(wanted, MICRO_APP_META) ?? [];
  if (!id || app?.type !== 'fullscreen') return null;
  const [, configured] = firstBeginningOf<Record<string, unknown>>(wanted, AppConfig.MICRO_APP_PROPS) ?? [];
  return { id, app, props: configured };
}
