import type { LateCode } from './lateCode.types';

/** A phone holds the whole app. */
export const lateCode: LateCode = (load) => load();
