import { AppointmentBookingExperience } from '@tessarin/service-clients/horlix.types';
import { id, listOf, moment, number, record, text } from '@tessarin/shape';
import { I18n } from '../../I18n/I18n';
import { errors } from '../../Platform/errors';
import { CmsApi } from '../../Services/cmsApi';
import { CoreDataApi } from '../../Services/coreDataApi';
import { horlixApi } from '../../Services/horlixApi';
import { selectAccessToken } from '../../Session/state/login';
import { call, put, type Routine, select } from '../../Store/effects';
import { providerAnswer } from '../answers';
import { withOffset } from '../days';
import {
  providerBookingActions as actions,
  type CreatedAppointment,
  selectSelectedPreferences,
} from '../state/providerBooking';
import { answering } from './answering';
import { bookOnce } from './bookOnce';

function* horlix() {
  return horlixApi(yield* select(selectAccessToken));
}

/** The service wraps the content of each answer in another `data` field. */
const contentOf = ({ data }: { data: unknown }) => (data as { data?: unknown } | undefined)?.data;

const readTypes = listOf((value) => {
  const appointment_type = text(value) ?? record({ appointment_type: text })(value)?.appointment_type;
  return appointment_type ? { appointment_type } : undefined;
});

export function* getAppointmentTypes(): Routine {
  try {
    const { appointments } = yield* horlix();
    const answer = yield* call(appointments.getAppointmentTypes, undefined, AppointmentBookingExperience.ProviderBased);
    yield* put(actions.getAppointmentTypesSuccess(readTypes(contentOf(answer)) ?? []));
  } catch (error) {
    yield* put(actions.getAppointmentTypesFailure({ error }));
  }
}

export const availability = record(
  { provider_id: number, start_at: moment, end_at: moment },
  {
    /** Only in the results of a search with preferences. */
    provider_matching_attributes: record(
      {},
      { matched_attributes: listOf(text), non_matched_attributes: listOf(text) },
    ),
  },
);

export function* getAvailabilities({ payload }: ReturnType<typeof actions.getAvailabilities>): Routine {
  try {
    const { availabilities } = yield* horlix();
    const answer = yield* call(
      availabilities.getAvailabilities,
      payload.appointment_type,
      payload.location,
      payload.language,
      withOffset(payload.start_at),
      withOffset(payload.end_at),
      payload.provider,
      undefined,
      payload.genders,
      payload.cultural_backgrounds,
      payload.additional_interests,
    );
    const found = listOf(availability)(contentOf(answer)) ?? [];
    yield* put(actions.getProviders([...new Set(found.map(({ provider_id }) => provider_id))]));
    yield* put(actions.getAvailabilitiesSuccess(found));
  } catch (error) {
    yield* put(actions.getAvailabilitiesFailure({ error }));
  }
}

export const provider = record({ id }, { givenName: text, familyName: text, picture: text });

export function* getProviders({ payload }: ReturnType<typeof actions.getProviders>): Routine {
  try {
    const { getPractitioner } = CoreDataApi.create(yield* select(selectAccessToken));
    const answers = yield* call(() => Promise.all(payload.map(getPractitioner)));
    for (const { data } of answers) {
      const found = provider(data?.data);
      if (found) yield* put(actions.getProviderSuccess(found));
    }
    yield* put(actions.getProvidersSuccess());
  } catch (error) {
    yield* put(actions.getProvidersFailure({ error }));
  }
}

export function* getProviderBio({ payload }: ReturnType<typeof actions.getProviderBio>): Routine {
  try {
    const { bio, job_title: jobTitle } = yield* call(CmsApi.getBio, String(payload), I18n.baseLocale);
    yield* put(actions.getProviderBioSuccess({ id: String(payload), bio, jobTitle }));
  } catch {
    yield* put(actions.getProviderBioFailure());
  }
}

export const attributeOption = record({ id: text, en: text, fr: text });

const hideIrrelevantValues = (options: unknown) =>
  (listOf(attributeOption)(options) ?? []).filter((option) => option.id !== 'not_disclosed');

export function* getProvidersAttributes(): Routine {
  try {
    const { providers } = yield* horlix();
    const groups = contentOf(yield* call(providers.getProvidersAttributes)) as Record<string, unknown>;
    const attributes = {
      genders: hideIrrelevantValues(groups.genders),
      culturalBackgrounds: hideIrrelevantValues(groups.cultural_backgrounds),
      additionalInterests: hideIrrelevantValues(groups.additional_interests),
    };
    yield* put(actions.getProvidersAttributesSuccess({ attributes }));
  } catch (error) {
    yield* put(actions.getProvidersAttributesFailure({ error }));
  }
}

const isAppointment = record({ start_at: moment, end_at: moment });

export function* createAppointment({
  payload,
  meta: { question },
}: ReturnType<typeof actions.createAppointment>): Routine {
  const preferences = yield* select(selectSelectedPreferences);
  yield* answering(question, function* () {
    const { provider_id, start_at, end_at, appointment_type } = payload;
    const wanted = {
      start_at,
      practitioner: provider_id,
      member: payload.member_id,
      answer: providerAnswer({ provider_id, start_at, end_at, appointment_type }, preferences),
    };
    try {
      const { appointments } = yield* horlix();
      const { data, answer } = yield* bookOnce(question, wanted, async () => {
        const made = contentOf(await appointments.create(payload));
        if (!isAppointment(made)) throw new Error('The service did not return the booked appointment');
        return { data: made, answer: providerAnswer(made as CreatedAppointment, preferences) };
      });
      yield* put(actions.createAppointmentSuccess(data as CreatedAppointment));
      return answer;
    } catch (error) {
      errors.captureException(error);
      yield* put(actions.createAppointmentFailure({ error }));
      return undefined;
    }
  });
}
