import { Tradwen } from '@tessarin/service-clients/tradwen';
import { AppConfig } from '../../Config/AppConfig';
import { PenwickApi } from '../../Services/penwickApi';
import { select } from '../../Store/effects';
import { selectAccessToken, selectLoginState } from '../state/login';

/** The member service, asked in the name of whoever is signed in. */
export function* memberService() {
  return PenwickApi.create(yield* select(selectLoginState));
}

/** The member gateway, likewise. */
export function* memberGateway() {
  return new Tradwen(yield* select(selectAccessToken), AppConfig.TRADWEN_DOMAIN);
}
