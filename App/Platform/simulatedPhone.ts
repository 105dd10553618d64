import type { AppStatus } from './appState.types';
import type { CalendarEvent } from './calendar.types';
import { createListeners } from './listeners';
import type { Reminder } from './localNotifications.types';
import type { Position } from './location.types';
import type { WallTime } from './nextOccurrence';
import type { Permission } from './permissions.types';
import type { Notification } from './push.types';
import { randomId } from './randomId';
import { simulateNetwork } from './simulatedNetwork';

/**
 * The phone that the simulated build runs on. The page around the app holds its controls and sends them as messages;
 * tests call the same functions on `window.simulatedPhone`.
 */

export type KeptReminder = Omit<Reminder, 'date'> & { id: string; firstTime: WallTime };

/** What the system says when the app wants something; "ask" asks whoever holds the phone. */
type PermissionAnswer = 'ask' | 'granted' | 'denied' | 'blocked';

type Settings = {
  platform: 'ios' | 'android';
  /** A language tag, "fr-CA". */
  language: string;
  colorScheme: 'light' | 'dark';
  /** Whether there is a network. Like a real phone, this one does not find it again by restarting the app. */
  online: boolean;
  uniqueId: string;
  badge: number;
  /** The notification that the member taps to start the app. */
  launchNotification: Notification | null;
  reminders: KeptReminder[];
  /** The notification channels that the app has made. */
  channels: string[];
  /** The link that starts the app. */
  launchLink: string | null;
  permissions: Record<Permission, PermissionAnswer>;
  locationServices: boolean;
  position: Position;
  /** Whether the phone can know a face or a finger, and knows one. */
  biometrics: 'enrolled' | 'notEnrolled' | 'none';
  /** How the next checks of it end; "ask" asks whoever holds the phone. */
  biometricCheck: 'ask' | 'passes' | 'fails';
  /** What stands in the phone's calendar. */
  events: CalendarEvent[];
  /** How many the phone has counted today. */
  steps: number;
  /** For whom the phone sends on the steps that it counts, if for anybody. */
  terraUserId: string | null;
};

/** Not among the app's own entries, so that the phone stays as it is when the app clears its storage. */
const ENTRY = 'simulated-phone';

function readSettings(): Settings {
  const factory: Settings = {
    platform: 'ios',
    language: navigator.language.startsWith('fr') ? 'fr-CA' : 'en-CA',
    colorScheme: 'light',
    online: true,
    uniqueId: randomId(),
    badge: 0,
    launchNotification: null,
    reminders: [],
    channels: [],
    launchLink: null,
    permissions: { location: 'ask', camera: 'ask', microphone: 'ask', notifications: 'ask', bluetooth: 'ask' },
    locationServices: true,
    position: { latitude: 45.5, longitude: -73.57 },
    biometrics: 'enrolled',
    biometricCheck: 'ask',
    events: [],
    steps: 0,
    terraUserId: null,
  };
  try {
    return { ...factory, ...JSON.parse(localStorage.getItem(ENTRY) ?? '{}') };
  } catch {
    return factory;
  }
}

let settings = readSettings();
let status: AppStatus = 'active';

const statusListeners = createListeners<AppStatus>();
const languageListeners = createListeners<string>();
const schemeListeners = createListeners<'light' | 'dark'>();
const onlineListeners = createListeners<boolean>();
const notificationListeners = createListeners<Notification>();
const tokenListeners = createListeners<string>();
const refusalListeners = createListeners<Error>();
const linkListeners = createListeners<string>();
const stepsListeners = createListeners<number>();
/** The newest comes first. */
let backListeners: readonly (() => boolean)[] = [];
const closeSockets = simulateNetwork(() => settings.online);

function tellThePage(message: Record<string, unknown>) {
  if (window.parent !== window) window.parent.postMessage(message, location.origin);
}

const showOnThePage = () => tellThePage({ phone: { ...settings, status } });

function change(changes: Partial<Settings>) {
  settings = { ...settings, ...changes };
  try {
    localStorage.setItem(ENTRY, JSON.stringify(settings));
  } catch {
    // Without storage the phone forgets its settings at a restart.
  }
  showOnThePage();
}

function moveTo(next: AppStatus) {
  if (next === status) return;
  status = next;
  statusListeners.tell(next);
  showOnThePage();
}

const controls = {
  restart: () => location.reload(),
  /** Much of the app asks for its platform once, while it loads. */
  setPlatform(platform: Settings['platform']) {
    change({ platform });
    location.reload();
  },
  setLanguage(language: string) {
    change({ language });
    languageListeners.tell(language);
  },
  setColorScheme(colorScheme: Settings['colorScheme']) {
    change({ colorScheme });
    schemeListeners.tell(colorScheme);
  },
  goToBackground() {
    if (settings.platform === 'ios') moveTo('inactive');
    moveTo('background');
  },
  comeBack: () => moveTo('active'),
  /** Of an Android phone. It closes the topmost window. Where the app does nothing else with the key, it goes back. */
  pressBackKey() {
    const windows = Array.from(document.querySelectorAll('dialog[open]'));
    const topmost = windows.find((it) => it.matches('.tessarin-alert')) ?? windows.at(-1);
    if (topmost) topmost.dispatchEvent(new Event('cancel', { cancelable: true }));
    else if (!backListeners.some((listener) => listener())) history.back();
  },
  setOnline(online: boolean) {
    change({ online });
    if (!online) closeSockets();
    onlineListeners.tell(online);
  },
  /** The push service gives the phone another token, or none. */
  changePushToken: tokenListeners.tell,
  refusePushToken: (reason: string) => refusalListeners.tell(new Error(reason)),
  /** A push arrives, and the member lets it be. */
  deliverNotification(data: Record<string, unknown>) {
    notificationListeners.tell({ data, userInteraction: false });
  },
  /** The member taps a notification while the app runs. */
  openNotification(data: Record<string, unknown>) {
    moveTo('active');
    notificationListeners.tell({ data, userInteraction: true });
  },
  /** The member taps a notification, and that starts the app. */
  launchWithNotification(data: Record<string, unknown>) {
    change({ launchNotification: { data, userInteraction: true } });
    location.reload();
  },
  /** The member follows a link in a message or on a web page while the app runs. */
  openLink(url: string) {
    moveTo('active');
    linkListeners.tell(url);
  },
  /** The member follows a link, and that starts the app. */
  launchWithLink(url: string) {
    change({ launchLink: url });
    location.reload();
  },
  setPermissions(answers: Partial<Settings['permissions']>) {
    change({ permissions: { ...settings.permissions, ...answers } });
  },
  setSteps(steps: number) {
    change({ steps });
    stepsListeners.tell(steps);
  },
  /** What the app finds only when it asks. */
  set(changes: Partial<Pick<Settings, 'locationServices' | 'position' | 'biometrics' | 'biometricCheck'>>) {
    change(changes);
  },
};

const { launchNotification, launchLink } = settings;
if (launchNotification || launchLink) change({ launchNotification: null, launchLink: null });

export const simulatedPhone = {
  ...controls,
  launchNotification,
  launchLink,
  get settings(): Readonly<Settings> {
    return settings;
  },
  get status() {
    return status;
  },
  onStatus: statusListeners.add,
  onLanguage: languageListeners.add,
  onColorScheme: schemeListeners.add,
  onOnline: onlineListeners.add,
  onNotification: notificationListeners.add,
  onPushToken: tokenListeners.add,
  onPushRefusal: refusalListeners.add,
  onLink: linkListeners.add,
  onSteps: stepsListeners.add,
  onBackKey(listener: () => boolean): () => void {
    backListeners = [listener, ...backListeners];
    return () => {
      backListeners = backListeners.filter((other) => other !== listener);
    };
  },
  setBadge: (badge: number) => change({ badge }),
  setReminders: (reminders: KeptReminder[]) => change({ reminders }),
  setEvents: (events: CalendarEvent[]) => change({ events }),
  setTerraUserId: (terraUserId: string) => change({ terraUserId }),
  addChannel: (id: string) => change({ channels: [...new Set([...settings.channels, id])] }),
  /** The system's settings are the controls beside the phone. */
  openSettings() {
    controls.goToBackground();
    tellThePage({ openSettings: true });
  },
};

declare global {
  interface Window {
    simulatedPhone: typeof simulatedPhone;
  }
}
window.simulatedPhone = simulatedPhone;

window.addEventListener('message', ({ origin, source, data }: MessageEvent) => {
  if (origin !== location.origin || source !== window.parent || !Object.hasOwn(controls, data?.control)) return;
  const control: (value: never) => void = controls[data.control as keyof typeof controls];
  control(data.value as never);
});
showOnThePage();
