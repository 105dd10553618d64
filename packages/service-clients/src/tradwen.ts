import { path } from '@tessarin/http';
import type { Id } from './common.types';
import { clientOf, get, post } from './endpoints';
import type { Episode, FamilyAppointments } from './tradwen.types';

const urls = {
  buildVerifyEmailIntentUrl: () => '/members/verify-email-intent',
  buildChangeEmailIntentUrl: () => '/members/change-email-intent',
  buildChangeEmailUrl: () => '/members/change-email',
  buildChangeUnferifiedEmailUrl: () => '/members/change-unverified-email',
  buildSetMFAUrl: () => '/members/set-mfa',
  buildAddDeviceUrl: () => '/members/devices',
  buildGetFamilyAppointmentsUrl: (memberId: Id) => path`/v1/members/${memberId}/family-appointments`,
};

/** The member gateway: the member's conversations, appointments and account. */
export class Tradwen extends clientOf(
  {
    createEpisode: (memberId: Id, episode?: { health_issue_type_id: Id }) =>
      post<Episode>(path`/members/${memberId}/episodes`, episode),
    getMemberEpisodes: (memberId: Id, limit = 100) =>
      get<{ items: Episode[] }>(path`/members/${memberId}/episodes`, { limit }),
    getEpisode: (episodeId: Id) => get<Episode>(path`/episodes/${episodeId}`),
    /** The command is one for the bot, such as "/r intake". */
    sendCommand: (episodeId: Id, command: string) => post(path`/episodes/${episodeId}/command`, { payload: command }),
    getFamilyAppointments: (memberId: Id, offset?: number, limit?: number) =>
      get<{ data?: FamilyAppointments[] }>(urls.buildGetFamilyAppointmentsUrl(memberId), { offset, limit }),
    getMemberOrganization: (memberId: Id) => get(path`/members/${memberId}/organization`),

    resendVerificationEmail: (letter: { communication_language?: string } = {}) =>
      post(urls.buildVerifyEmailIntentUrl(), letter),
    changeEmailIntent: (change: { new_email: string; use_deeplink: boolean }) =>
      post(urls.buildChangeEmailIntentUrl(), change),
    changeEmail: (token: string) => post(urls.buildChangeEmailUrl(), { token }),
    changeUnverifiedEmail: (change: object) => post(urls.buildChangeUnferifiedEmailUrl(), change),
    setMFA: (choice: { enable: boolean }) => post(urls.buildSetMFAUrl(), choice),
    addDevice: (device: { device_id: string; is_public: boolean }) => post(urls.buildAddDeviceUrl(), device),
  },
  urls,
) {}

const signedOutUrls = { buildPasswordResetIntentUrl: () => '/members/password-reset-intent' };

/** What the gateway does for somebody who is not signed in. */
export class TradwenUnAuthenticated extends clientOf(
  {
    resetPassword: (account: { email: string; brand_id: string }) =>
      post(signedOutUrls.buildPasswordResetIntentUrl(), account),
  },
  signedOutUrls,
) {
  constructor(baseURL: string) {
    super(null, baseURL);
  }
}
