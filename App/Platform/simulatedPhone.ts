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
 * The phone on which the simulated build runs. The page around the app has its controls and sends them as messages;
 * tests call the same functions on `window.simulatedPhone`.
 */

export type KeptReminder = Omit<Reminder, 'date'> & { id: string; firstTime: WallTime };

/** The system's answer when the app asks for a permission. With "ask", the person using the phone decides. */
type PermissionAnswer = 'ask' | 'granted' | 'denied' | 'blocked';

type Settings = {
  platform: 'ios' | 'android';
  /** A language tag, such as "fr-CA". */
  language: string;
  colorScheme: 'light' | 'dark';
  /** Whether there is a network. As on a real phone, restarting the app doesn't change it. */
  online: boolean;
  uniqueId: string;
  badge: number;
  /** The notification that starts the app. */
  launchNotification: Notification | null;
  reminders: KeptReminder[];
  /** The notification channels that the app has created. */
  channels: string[];
  /** The link that starts the app. */
  launchLink: string | null;
  permissions: Record<Permission, PermissionAnswer>;
  locationServices: boolean;
  position: Position;
  /** Whether the phone supports biometrics, and whether a face or finger is registered. */
  biometrics: 'enrolled' | 'notEnrolled' | 'none';
  /** The result of the next biometric checks. With "ask", the person using the phone decides. */
  biometricCheck: 'ask' | 'passes' | 'fails';
  /** The events in the phone's calendar. */
  events: CalendarEvent[];
  /** Today's number of steps. */
  steps: number;
  /** The user for whom the phone sends its steps to the tracking service, or null. */
  terraUserId: string | null;
};

/** Stored separately from the app's entries, so that the phone keeps its settings when the app clears its storage. */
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
/** The newest one is first. */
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
    // Without storage, the phone loses its settings at a restart.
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
  /** Restarts the app, because much of its code reads the platform only while it loads. */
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
  /** Android's back key. It closes the topmost window. If the app doesn't handle the key, it goes back. */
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
  /** The push service gives the phone a new token, or none. */
  changePushToken: tokenListeners.tell,
  refusePushToken: (reason: string) => refusalListeners.tell(new Error(reason)),
  /** A push notification arrives, and the member doesn't open it. */
  deliverNotification(data: Record<string, unknown>) {
    notificationListeners.tell({ data, userInteraction: false });
  },
  /** The member opens a notification while the app is running. */
  openNotification(data: Record<string, unknown>) {
    moveTo('active');
    notificationListeners.tell({ data, userInteraction: true });
  },
  /** The member opens a notification, which starts the app. */
  launchWithNotification(data: Record<string, unknown>) {
    change({ launchNotification: { data, userInteraction: true } });
    location.reload();
  },
  /** The member follows a link from a message or web page while the app is running. */
  openLink(url: string) {
    moveTo('active');
    linkListeners.tell(url);
  },
  /** The member follows a link, which starts the app. */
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
  /** Settings that the app reads only when it needs them. */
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
  /** The controls beside the phone are its settings. */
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
