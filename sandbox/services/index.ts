import type { Service } from '../sandbox';
import { cms } from './content';
import { flags } from './flags';
import { assets, web } from './pages';
import { collector, errorReports, surveys } from './recorders';

/** Services with a location of their own in each region. */
export const services: Record<string, Service> = {
  cms,
  collector,
  assets,
  web,
};

/** Services that are the same for everybody, at the root. */
export const sharedServices: Service[] = [flags, surveys, errorReports];
