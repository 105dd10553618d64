import type { IconSource } from '../Components/pictures/Icon';
import { I18n } from '../I18n/I18n';

type Icons = Readonly<Record<string, IconSource>>;

const materialIcon = (src: string): IconSource => ({ variant: 'materialIcons', src });

/** Activities without an icon are missing here, and the service may add new ones. */
export const CHALLENGE_ACTIVITY_ICONS: Icons = {
  cycling: materialIcon('directions-bike'),
  running: materialIcon('directions-run'),
  swimming: { variant: 'material', src: 'swim' },
  steps: materialIcon('directions-walk'),
};

/** The older generation also has "walking". */
export const OLDER_ACTIVITY_ICONS: Icons = {
  ...CHALLENGE_ACTIVITY_ICONS,
  walking: materialIcon('directions-walk'),
};

export const CHALLENGE_TYPE_ICONS: Icons = { individual: materialIcon('person'), team: materialIcon('group') };

export const iconOf = (name: string, icons: Icons = CHALLENGE_ACTIVITY_ICONS): IconSource | undefined =>
  Object.hasOwn(icons, name) ? icons[name] : undefined;

/** The activity's name in the member's language, such as "cycling". */
export function activityName(activity: string): string | undefined {
  const key = `WellnessCenter.challenges.activity.${activity}`;
  return I18n.exists(key) ? I18n.t(key) : undefined;
}
