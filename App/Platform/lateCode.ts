import type { LateCode } from './lateCode.types';

/** On phones, all code is already there. */
export const lateCode: LateCode = (load) => load();
