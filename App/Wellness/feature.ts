import { lazyScreen } from '../Navigation/lazyScreen';
import type { Feature } from '../Store/feature';
import { en } from './texts/en';
import { fr } from './texts/fr';

type MicroAppParams = { title?: string; microAppProps?: { appId?: string; [field: string]: unknown } };

declare module '../Navigation/routes' {
  interface RouteParams {
    microApp: MicroAppParams;
    microAppDrawer: MicroAppParams;
  }
}

const MicroAppScreen = lazyScreen(() => import('./MicroAppScreen'));

export const wellness: Feature = {
  screens: [
    { name: 'microApp', group: 'modal', screen: MicroAppScreen },
    { name: 'microAppDrawer', group: 'modal', screen: MicroAppScreen, reportedAs: 'microApp' },
  ],
  texts: { en, fr },
};
