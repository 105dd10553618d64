/**
 * All clients. To load less code, routines import a single client, such as '@tessarin/service-clients/tradwen', and
 * screens import only its types and constants from '…/tradwen.types'.
 */
export { ActiveMinutes } from './activeMinutes';
export { Auth0 } from './auth0';
export { ApiRequestError, BaseService } from './BaseService';
export { Corundel } from './corundel';
export * as CorundelTypes from './corundel.types';
export type * as FindleTypes from './findle';
export { Findle } from './findle';
export { Habits } from './habits';
export { Keyfold } from './keyfold';
export { MessageRetraction } from './messageRetraction';
export { Nudgor } from './nudgor';
export { Penwick } from './penwick';
export * as PenwickTypes from './penwick.types';
export { PenwickDeprecated } from './penwickDeprecated';
export { Quillfen } from './quillfen';
export * as QuillfenTypes from './quillfen.types';
export { Recommender } from './recommender';
export { Stripe } from './stripe';
export type * as TavvitTypes from './tavvit';
export { Tavvit } from './tavvit';
export { Templates } from './templates';
export { Tradwen, TradwenUnAuthenticated } from './tradwen';
export * as TradwenTypes from './tradwen.types';
export { Vennor } from './vennor';
export type * as VennorTypes from './vennor.types';
export { WellnessCenter } from './wellnessCenter';
