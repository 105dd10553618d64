/** What moves messages between the app and the care team. */
export * from './appointments';
export * from './episodes';
export * from './fetching';
export * from './links';
export * from './live';
export * from './sending';
