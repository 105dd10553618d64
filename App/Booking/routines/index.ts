/** Routines that find free times and book them. */
export * from './answering';
export { forgetAttempts } from './attempts';
export * from './providerBooking';
export * from './timeBooking';
