/** Routines that exchange messages and other data with the care team. */
export * from './appointments';
export * from './episodes';
export * from './fetching';
export * from './links';
export * from './live';
export * from './sending';
