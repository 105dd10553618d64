import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, data, get, post, put } from './endpoints';

/** Staff accounts and the PINs that unlock them. */
export class Keyfold extends clientOf({
  createUser: (user: object) => data(put('/users', user)),
  updateSelfPin: (change: object) => data(put('/users/me/pin', change)),
  updateUserPin: ({ auth_id, pin }: { auth_id: Id; pin: Id }) => data(put(path`/users/${auth_id}/pin`, pin)),
  authenticatePin: (attempt: object) => data(post('/authenticate/pin', attempt)),
  getChallenges: ({ auth_id }: { auth_id: Id }) => data(get(path`/authenticate/${auth_id}/challenge`)),
}) {}
