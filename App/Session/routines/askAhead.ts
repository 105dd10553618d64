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

/** The service features are the same for all members, so they are requested while the tokens are renewed. */
export const askForAll = () => askAhead([CmsApi.getServiceFeatures]);

/**
 * Requests everything that the gates and the tabs need at the same time, as soon as the token is valid. Otherwise
 * members with a slow connection would wait for one request after the other. Only for members who have passed the first
 * gate on this device, because the services refuse most of these requests for others.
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
    // Last, because browsers limit the connections to one server to six, and the home can start with the stored layout.
    () => CmsApi.getLayout({ contentTags: profile.contentTags }),
  ]);
}
