import { path } from '@tessarin/http';
import { id, listOf, record, text, textOrNumber } from '@tessarin/shape';
import type { Id } from './common.types';
import { clientOf, get, post, shaped } from './endpoints';
import type { Episode } from './tradwen.types';

export const episode = record(
  { id },
  {
    /** A date, or milliseconds since 1970. Only some services send it. */
    created_at: textOrNumber,
    service_id: text,
    health_issue_type_id: textOrNumber,
    bot_status: text,
    /** "in_progress" while the episode is open. Only lists contain it. */
    state: text,
  },
);

/** An appointment without a time is still one that the member must not miss. */
const textOrEmpty = (value: unknown) => text(value) ?? '';

export const appointment = record(
  { id: textOrNumber, start_at: textOrEmpty, end_at: textOrEmpty },
  {
    /** For example "confirmed", "rescheduled" or "cancelled". */
    status: text,
    appointment_type: text,
    member: record({ id: textOrNumber }),
    /** Missing until a practitioner is assigned. */
    practitioner_emr_id: textOrNumber,
    /** Missing if the appointment was not made in a conversation. */
    episode_id: id,
    /** The same appointment in the scheduling service. */
    hx_appointment: record({ id }),
  },
);

export const familyAppointments = record(
  {},
  {
    appointments: listOf(appointment),
    practitioners: listOf(record({ emr_id: textOrNumber }, { id: textOrNumber, full_name: text })),
  },
);

/** For a family without appointments, the service may leave out the list. */
const families = (value: unknown) => listOf(familyAppointments)(value ?? []);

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
    createEpisode: (memberId: Id, about?: { health_issue_type_id: Id }) =>
      shaped(episode, post(path`/members/${memberId}/episodes`, about)),
    getMemberEpisodes: (memberId: Id, limit = 100) =>
      shaped(record({ items: listOf(episode) }), get(path`/members/${memberId}/episodes`, { limit })),
    getEpisode: (episodeId: Id) => get<Episode>(path`/episodes/${episodeId}`),
    /** A command for the bot, such as "/r intake". */
    sendCommand: (episodeId: Id, command: string) => post(path`/episodes/${episodeId}/command`, { payload: command }),
    getFamilyAppointments: (memberId: Id, offset?: number, limit?: number) =>
      shaped(record({ data: families }), get(urls.buildGetFamilyAppointmentsUrl(memberId), { offset, limit })),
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

/** The requests that work without signing in. */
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
