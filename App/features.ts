import { account } from './Account/feature';
import { activity } from './Activity/feature';
import { booking } from './Booking/feature';
import { challenges } from './Challenges/feature';
import { habits } from './Habits/feature';
import { home } from './Home/feature';
import { intake } from './Intake/feature';
import { messaging } from './Messaging/feature';
import type { Feature } from './Store/feature';
import { videoCall } from './VideoCall/feature';
import { wellness } from './Wellness/feature';

/** Each entry lists everything that its feature adds to the app. */
export const features: Readonly<Record<string, Feature>> = {
  home,
  messaging,
  intake,
  videoCall,
  booking,
  account,
  habits,
  activity,
  challenges,
  wellness,
};
