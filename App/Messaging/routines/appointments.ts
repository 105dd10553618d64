import type { Id } from '@tessarin/service-clients/common.types';
import { type MemberAppointment, normalizeAppointments } from '../../Booking/memberAppointments';
import { updateAppointment } from '../../Booking/updateAppointment';
import { toast } from '../../Components/windows/toasts';
import { AppConfig } from '../../Config/AppConfig';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigationRef, pop, replace } from '../../Navigation/navigation';
import { camelCaseKeys } from '../../Services/camelCaseKeys';
import { CmsApi } from '../../Services/cmsApi';
import { describeFailure } from '../../Services/describeFailure';
import { PractitionersInfoClient } from '../../Services/practitionersInfo';
import { memberGateway } from '../../Session/routines/memberServices';
import { repeatWhileUnclear } from '../../Session/routines/repeatWhileUnclear';
import { alongside } from '../../Session/routines/sessionScope';
import { selectLoginState } from '../../Session/state/login';
import { call, delay, put, type Routine, race, select, take } from '../../Store/effects';
import type { RootState } from '../../Store/rootReducer';
import { addCommandSlots } from '../posts/commands';
import { PatientHistoryTypes, type PractitionerBio } from '../state/actions';
import { selectHistory } from '../state/history';
import { patiently, selectMemberId } from './fetching';

const Types = PatientHistoryTypes;
const selectFeatures = ({ features }: RootState) => features;

async function pageOf(practitionerId?: Id) {
  if (practitionerId === undefined) return undefined;
  return CmsApi.getBio(String(practitionerId)).catch(() => undefined);
}

/** Adds job titles and pictures from the practitioners' profiles. Each profile is requested only once. */
async function withPractitionerPages(appointments: MemberAppointment[]): Promise<MemberAppointment[]> {
  const ids = [...new Set(appointments.map(({ practitioner }) => practitioner?.id))];
  const pages = new Map(await Promise.all(ids.map(async (id) => [id, await pageOf(id)] as const)));
  return appointments.map((appointment) => {
    const page = pages.get(appointment.practitioner?.id);
    if (!page) return appointment;
    const { job_title, profile_picture } = page;
    return { ...appointment, practitioner: { ...appointment.practitioner, job_title, picture: profile_picture?.url } };
  });
}

/** Keeps what an earlier refresh has found out about the practitioner. */
const withKnownPage =
  (known: readonly MemberAppointment[]) =>
  (appointment: MemberAppointment): MemberAppointment => {
    const { practitioner } = appointment;
    if (!practitioner?.id) return appointment;
    const before = known.find((one) => one.practitioner?.id === practitioner.id);
    return { ...appointment, practitioner: { ...before?.practitioner, ...practitioner } };
  };

function* tryToFetchAppointments(): Routine<boolean> {
  yield* put(Types.fetchAppointmentsRequest());
  try {
    const answer = yield* call((yield* memberGateway()).getFamilyAppointments, yield* select(selectMemberId));
    const { past, upcoming } = normalizeAppointments(answer.data);
    const known = (yield* select(selectHistory)).appointments.upcoming;
    const appointments = { past, upcoming: upcoming.map(withKnownPage(known)) };
    // Show the appointments now, without waiting for titles and pictures.
    yield* put(Types.fetchAppointmentsSuccess(appointments));
    const completed = yield* call(withPractitionerPages, appointments.upcoming);
    const isNewest = (yield* select(selectHistory)).appointments === appointments;
    if (isNewest) yield* put(Types.fetchAppointmentsSuccess({ past, upcoming: completed }));
    return true;
  } catch (error) {
    yield* put(Types.fetchAppointmentsFailure(error));
    return false;
  }
}

/** Each appointment belongs to a conversation, so members without conversations have none. */
export function* fetchAppointments(): Routine {
  const { orderedEpisodes, isEpisodesKnown } = yield* select(selectHistory);
  if (orderedEpisodes.length > 0 || !isEpisodesKnown) yield* patiently(tryToFetchAppointments);
}

/** Replaces the current screen with the conversation. If the conversation is right below, it is enough to go back. */
function showConversation(channelId: string | null | undefined): void {
  const below = navigationRef.getRootState()?.routes.at(-2);
  const isBelow = below?.name === 'conversation' && (below.params as { channelId?: unknown })?.channelId === channelId;
  if (isBelow) pop();
  else replace('conversation', { channelId });
}

type Change = { appointment: MemberAppointment; screen?: string };

/**
 * Tells the bot about a change, and shows the conversation, where the bot answers, in place of the `screen` on which
 * the member asked for the change. If the member has left that screen, the conversation stays in the inbox.
 */
function* tellBot({ appointment, screen }: Change, command: string, slots: Record<string, unknown>): Routine {
  const { episode_id } = appointment;
  const { sendCommand } = yield* memberGateway();
  yield* repeatWhileUnclear(() => sendCommand(episode_id ?? '', addCommandSlots(command, slots)));
  if (getCurrentRouteName() === screen) showConversation(episode_id);
  else yield* put(Types.refreshAppointmentsRequest());
}

/** Whether an appointment no longer stands, for example because it was cancelled on another device. */
function* isCancelled(scheduleId: string): Routine<boolean> {
  const { getFamilyAppointments } = yield* memberGateway();
  const memberId = yield* select(selectMemberId);
  const { data } = yield* repeatWhileUnclear(() => getFamilyAppointments(memberId));
  // An id from the calendar lacks its first hyphen.
  const isSame = (id = '') => [id, id.replace('-', '')].includes(scheduleId);
  const found = data.flatMap(({ appointments = [] }) => appointments).find((one) => isSame(one.hx_appointment?.id));
  return !found || found.status === 'cancelled';
}

function* cancelAtScheduling(appointment_id?: string): Routine {
  if (!appointment_id) throw new Error('The appointment has no id in the schedule');
  const { error } = yield* updateAppointment({ appointment_id, appointment: { status: 'cancelled' } });
  if (error && !(yield* isCancelled(appointment_id))) throw error;
}

function* cancelBooking(change: Change): Routine {
  try {
    yield* cancelAtScheduling(change.appointment.hx_appointment?.id);
  } catch (cause) {
    yield* tellBot(change, '/r failed_cancel_appointment', {});
    throw new Error('Failed to cancel appointment', { cause });
  }
}

/**
 * The screen shows nothing about the failure itself. A part of the change may have been made, so the list is refreshed.
 */
function* tellFailure(failure: { type: string }): Routine {
  yield* put(failure);
  toast.show({ type: 'error', text1: I18n.t('Common.error.generic') });
  yield* put(Types.refreshAppointmentsRequest());
}

export function* cancelAppointment({ appointment }: { appointment: MemberAppointment }): Routine {
  const { confirmCancelAppointment } = yield* select(selectFeatures);
  const change = { appointment, screen: getCurrentRouteName() };
  try {
    if (confirmCancelAppointment) yield* cancelBooking(change);
    // The bot cancels the appointment itself, or only asks for the reason.
    const command = confirmCancelAppointment ? '/r set_cancellation_reason_only' : '/r cancel_appointment';
    yield* tellBot(change, command, { appointment_id_for_status_update: appointment.id });
    yield* put(Types.cancelAppointmentSuccess());
    if (confirmCancelAppointment) {
      _Sprig.track('CANCEL_APPOINTMENT_SUCCESS', { episode_id: appointment.episode_id });
    }
  } catch (error) {
    yield* tellFailure(Types.cancelAppointmentFailure(error));
  }
}

function* tellCalendarFailure(): Routine {
  yield* delay(600);
  toast.show({ type: 'error', text1: I18n.t('AppointmentBooking.none_of_these_work_modal.error') });
}

/** Used when the member wants to move an appointment, but finds no other time. */
export function* cancelAppointmentFromCalendar({ appointment }: { appointment: { id: string } }): Routine {
  try {
    yield* cancelAtScheduling(appointment.id);
    yield* put(Types.cancelAppointmentFromCalendarSuccess());
  } catch (error) {
    yield* put(LoggerTypes.error(`Error updating episode: ${describeFailure(error)}`));
    yield* put(Types.cancelAppointmentFromCalendarFailure(error));
    // In the background, so that the member can try again before the message appears.
    yield* alongside(tellCalendarFailure);
  }
}

export function* rescheduleAppointment({ appointment }: { appointment: MemberAppointment }): Routine {
  try {
    yield* tellBot({ appointment, screen: getCurrentRouteName() }, '/r reschedule_appt', {
      appointment_id_for_status_update: appointment.id,
      input_health_practitioner_id: appointment.practitioner_emr_id,
      booking_appointment_type: appointment.appointment_type,
    });
    yield* put(Types.rescheduleAppointmentSuccess());
  } catch (error) {
    yield* tellFailure(Types.rescheduleAppointmentFailure(error));
  }
}

function* tryToFetchPractitioners(): Routine<boolean> {
  try {
    const { getPractitionersInfo } = PractitionersInfoClient.create(yield* select(selectLoginState));
    const { showProviderShortName } = yield* select(selectFeatures);
    yield* put(Types.fetchPractitionersSuccess(yield* call(getPractitionersInfo, showProviderShortName)));
    return true;
  } catch (error) {
    yield* put(Types.fetchPractitionersFailure(error));
    return false;
  }
}

/** The names and pictures of the care team, if the region has a directory. */
export function* fetchPractitioners(): Routine {
  if (!AppConfig.PORTAVO_DOMAIN) return void (yield* put(Types.fetchPractitionersSuccess({})));
  yield* put(Types.fetchPractitionersRequest());
  yield* patiently(tryToFetchPractitioners);
}

export function* fetchPractitionerBio({ userAppId, profileId }: { userAppId: string; profileId?: string }): Routine {
  yield* put(Types.fetchPractitionerBioRequest());
  try {
    const { profile } = yield* race({
      profile: call(CmsApi.getBio, userAppId, I18n.baseLocale, profileId),
      // Leaving the page clears the profile. A late answer must not bring it back for the next practitioner.
      left: take(Types.fetchPractitionerBioSuccess.type),
    });
    if (profile) yield* put(Types.fetchPractitionerBioSuccess(camelCaseKeys(profile) as PractitionerBio));
  } catch (error) {
    yield* put(Types.fetchPractitionerBioFailure(error));
  }
}
