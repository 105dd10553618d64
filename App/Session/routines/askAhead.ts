import { askAhead } from '@tessarin/http';
import { Tradwen } from '@tessarin/service-clients/tradwen';
import { AppConfig } from '../../Config/AppConfig';
import { AuthClient } from '../../Services/authClient';
import { MattermostApi } from '../../Services/chatApi';
import { CmsApi } from '../../Services/cmsApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import { PenwickApi } from '../../Services/penwickApi';
import { type Routine, select } from '../../Store/effects';
import { selectLoginState } from '../state/login';
import { selectPatientState } from '../state/patient';

/** The service features are the same for everybody: they are asked for while the token is renewed. */
export const askForAll = () => askAhead([CmsApi.getServiceFeatures]);

/**
 * What the gates and the tabs wait for, asked for side by side as soon as the token is good. The steps of a start would
 * ask for one after the other, and on a slow line a member would wait for each. Only for somebody whom this device knows
 * to have passed the first gate: of others, the services refuse most of it.
 */
export function* askForMember(): Routine {
  const login = yield* select(selectLoginState);
  const { profile, userInfo } = yield* select(selectPatientState);
  const { accessToken } = login;
  const { id } = profile;
  if (!id || !userInfo?.email_verified) return;
  const member = PenwickApi.create(login);
  askAhead([
    () => AuthClient.getUserInfo({ accessToken }),
    CoreDataApi.create(accessToken).getPatient,
    () => member.getPenwickV2User(id),
    () => member.getPenwickV2UserEligibilities(id),
    MattermostApi.create(accessToken).getMe,
    () => new Tradwen(accessToken, AppConfig.TRADWEN_DOMAIN).getMemberEpisodes(id),
    // Last, since browsers have six connections to one address, and the home can begin with the layout it knows.
    () => CmsApi.getLayout({ contentTags: profile.contentTags }),
  ]);
}
