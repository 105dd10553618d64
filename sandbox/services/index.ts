import type { Service } from '../sandbox';
import { activeMinutes, terra } from './activeMinutes';
import { activityControls } from './activityControls';
import { auth0 } from './auth0';
import { chat } from './chat';
import { chatControls } from './chatControls';
import { clinia } from './clinia';
import { cms } from './content';
import { corundel } from './corundel';
import { drawings } from './drawings';
import { findle } from './findle';
import { flags } from './flags';
import { habits } from './habits';
import { horlix } from './horlix';
import { keyfold } from './keyfold';
import { kivara } from './kivara';
import { mailbox } from './mailbox';
import { memberControls } from './memberControls';
import { nudgor } from './nudgor';
import { assets, web } from './pages';
import { paymentField, paymentScript } from './paymentField';
import { penwick } from './penwick';
import { places } from './places';
import { portavo } from './portavo';
import { quillfen } from './quillfen';
import { rallio } from './rallio';
import { recommender } from './recommender';
import { collector, errorReports, surveys } from './recorders';
import { recordings } from './recordings';
import { shareLinks } from './shareLinks';
import { spareClients } from './spareClients';
import { tavvit } from './tavvit';
import { tradwen } from './tradwen';
import { uploads } from './uploads';
import { video } from './video';
import { wellness } from './wellness';

/** Services with a separate address in each region. */
export const services: Record<string, Service> = {
  auth0,
  tradwen,
  quillfen,
  penwick,
  keyfold,
  nudgor,
  rallio,
  findle,
  tavvit,
  portavo,
  chat,
  corundel,
  horlix,
  wellness,
  habits,
  'active-minutes': activeMinutes,
  recommender,
  'spare-clients': spareClients,
  cms,
  collector,
  assets,
  web,
  places,
  clinia,
  kivara,
};

/** Services that are the same in all regions. */
export const sharedServices: Service[] = [
  flags,
  surveys,
  errorReports,
  mailbox,
  memberControls,
  chatControls,
  activityControls,
  drawings,
  recordings,
  shareLinks,
  paymentScript,
  video,
  terra,
];

/** Services of other companies, on another origin. */
export const foreignServices: Service[] = [uploads, paymentField];
