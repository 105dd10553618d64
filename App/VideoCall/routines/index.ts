export * from './call';
export * from './session';
