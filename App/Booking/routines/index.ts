/** What finds free times, and books one of them. */
export * from './answering';
export { forgetAttempts } from './attempts';
export * from './providerBooking';
export * from './timeBooking';
