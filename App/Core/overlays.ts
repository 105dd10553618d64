import type { ComponentType } from 'react';
import { lateList } from './lateList';

/** Components that are drawn above all screens. */
export const overlays = lateList<readonly [name: string, Overlay: ComponentType]>();
