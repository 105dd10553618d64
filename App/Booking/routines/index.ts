/** What finds free times, and books one of them. */
import { attempts } from './attempts';

export * from './answering';
export * from './providerBooking';
export * from './timeBooking';

export const forgetAttempts = attempts.removeAll;
