import { Tradwen } from '@tessarin/service-clients/tradwen';
import { AppConfig } from '../../Config/AppConfig';
import { PenwickApi } from '../../Services/penwickApi';
import { select } from '../../Store/effects';
import { selectAccessToken, selectLoginState } from '../state/login';

/** The client of the member service, with the current member's token. */
export function* memberService() {
  return PenwickApi.create(yield* select(selectLoginState));
}

/** The client of the member gateway, with the current member's token. */
export function* memberGateway() {
  return new Tradwen(yield* select(selectAccessToken), AppConfig.TRADWEN_DOMAIN);
}
