import { isRecord } from '@tessarin/shape';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import type { WirePost } from '../Services/chatRecords';

type MicroAppEntry = {
  /** Where it is shown: below the newest message, in place of a message, or on its own screen. */
  type: 'lastMessage' | 'message' | 'fullscreen';
  /** By default, it is as large as its parent. */
  metrics?: { width?: number; height?: number };
  title?: { en: string; fr: string };
};

/** The small web applications in the app. An id may have a suffix: "selfScheduling.v2" also means `selfScheduling`. */
export const MICRO_APP_META: Readonly<Record<string, MicroAppEntry>> = {
  choiceSlider: { type: 'lastMessage', metrics: { height: 265 } },
  bodyPartSelector: { type: 'message', metrics: { height: 295 } },
  debugFullScreen: { type: 'fullscreen', title: { en: '[en] Microapp Title', fr: '[fr] Microapp Title' } },
  cliniaHealthNavigation: { type: 'fullscreen', title: { en: 'Find Health Resources', fr: 'Ressources médicales' } },
  selfScheduling: { type: 'fullscreen', title: { en: 'Book Appointment', fr: 'Prendre un rendez-vous' } },
};

/** Their names in reports. */
export const MICRO_APP_TRACKING_TEXT: Readonly<Record<string, string>> = {
  cliniaHealthNavigation: 'self-nav',
  selfScheduling: 'self-scheduling',
};

export const microAppOf = (appId: string): MicroAppEntry | undefined =>
  Object.hasOwn(MICRO_APP_META, appId) ? MICRO_APP_META[appId] : undefined;

export function getMicroAppTitle(appId: string): string {
  const title = microAppOf(appId)?.title;
  return title?.[I18n.baseLocale] ?? '';
}

const firstBeginningOf = <Entry>(id: string, table: Readonly<Record<string, Entry>>) =>
  Object.entries(table).find(([key]) => id.startsWith(key));

type Asking = Pick<WirePost, 'props'>;

/** The micro-app that a message requests: its id, its entry above, and its props from the configuration. */
export function getSuitableFullscreenMicroAppMeta({ props }: Asking) {
  const wanted = isRecord(props?.microapp) ? String(props.microapp.id ?? '') : '';
  const [id, app] = firstBeginningOf(wanted, MICRO_APP_META) ?? [];
  if (!id || !app) return [];
  const [, configured] = firstBeginningOf<Record<string, unknown>>(wanted, AppConfig.MICRO_APP_PROPS) ?? [];
  return [id, app, configured] as const;
}

export function getSuitableFullscreenMicroAppForPost(post: Asking) {
  const [id, app, props] = getSuitableFullscreenMicroAppMeta(post);
  return id && app?.type === 'fullscreen' ? { id, app, props } : null;
}
