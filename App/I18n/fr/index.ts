import { account } from './account';
import { activity } from './activity';
import { booking } from './booking';
import { common } from './common';
import { habits } from './habits';
import { home } from './home';
import { intake } from './intake';
import { messaging } from './messaging';
import { onboarding } from './onboarding';
import { videoCall } from './videoCall';
import { wellBeing } from './wellBeing';
import { wellness } from './wellness';

/** Every built-in text in French. No group stands in two areas. */
export const frTranslations = {
  ...common,
  ...onboarding,
  ...account,
  ...home,
  ...booking,
  ...messaging,
  ...intake,
  ...videoCall,
  ...wellBeing,
  ...habits,
  ...activity,
  ...wellness,
};
