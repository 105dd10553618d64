import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import type { Shaped } from '@tessarin/shape';
import type { Question } from '../bookingProps';
import { dayKeyOf } from '../days';
import type { attributeOption, availability, provider } from '../routines/providerBooking';

/** Booking by provider: the practitioners that the member can see, their times, and the member's preferences. */

export type ProviderAvailability = Shaped<typeof availability>;

export type BookingProvider = Shaped<typeof provider> & {
  /** The provider's profile adds `bio` and `jobTitle`. Once it is loaded, both exist, even if they are empty. */
  bio?: string;
  jobTitle?: string;
};

export type ProviderAttributeOption = Shaped<typeof attributeOption>;
export type AttributeGroups = {
  genders: ProviderAttributeOption[];
  culturalBackgrounds: ProviderAttributeOption[];
  additionalInterests: ProviderAttributeOption[];
};

/** The keys are the scheduling service's names for the groups. */
export type Preferences = { genders: string[]; cultural_backgrounds: string[]; additional_interests: string[] };

export type AvailabilitySearch = {
  appointment_type: string;
  location: string;
  language: string;
  start_at: string;
  end_at: string;
  provider?: number[];
} & Partial<Preferences>;

export type NewAppointment = ProviderAvailability & {
  appointment_type: string;
  episode_owner_id: number;
  member_id: number;
  episode_id: string;
};

export type CreatedAppointment = { start_at: string; end_at: string; [field: string]: unknown };

type Request<Data> = { data: Data; loading: boolean; error: unknown };
const request = <Data>(data: Data): Request<Data> => ({ data, loading: false, error: null });

export type ProviderBookingState = {
  selectedDay: string | null;
  /** `search`: the latest search, without the preferences. */
  availabilities: Request<ProviderAvailability[]> & { search?: string };
  /** `question`: the id of the question that the booking answers. */
  bookAppointmentRequest: Request<CreatedAppointment | null> & { question?: string };
  providers: {
    data: Record<string, BookingProvider>;
    loadingList: boolean;
    loadingBio: boolean;
    error: unknown;
  };
  attributes: Request<AttributeGroups | null>;
  appointmentTypes: Request<{ appointment_type: string }[]>;
  updateAppointmentRequest: Request<unknown>;
  /** In English, for the care team. */
  selectedPreferences: Preferences | null;
};

const INITIAL_STATE: ProviderBookingState = {
  selectedDay: null,
  availabilities: request([]),
  bookAppointmentRequest: request(null),
  providers: { data: {}, loadingList: false, loadingBio: false, error: null },
  attributes: request(null),
  appointmentTypes: request([]),
  updateAppointmentRequest: request(null),
  selectedPreferences: null,
};

type Failure = { error: unknown };

const withoutPreferences = ({
  genders: _genders,
  cultural_backgrounds: _backgrounds,
  additional_interests: _interests,
  ...search
}: AvailabilitySearch) => JSON.stringify(search);

export const providerBookingActions = {
  selectDay: createAction<string>('providerBooking/selectDay'),
  getAvailabilities: createAction<AvailabilitySearch>('providerBooking/getAvailabilities'),
  getAvailabilitiesSuccess: createAction<ProviderAvailability[]>('providerBooking/getAvailabilitiesSuccess'),
  getAvailabilitiesFailure: createAction<Failure>('providerBooking/getAvailabilitiesFailure'),
  createAppointment: createAction(
    'providerBooking/createAppointment',
    (payload: NewAppointment, question: Question) => ({
      payload,
      meta: { question },
    }),
  ),
  createAppointmentSuccess: createAction<CreatedAppointment>('providerBooking/createAppointmentSuccess'),
  createAppointmentFailure: createAction<Failure>('providerBooking/createAppointmentFailure'),
  resetAppointment: createAction('providerBooking/resetAppointment'),
  getProviders: createAction<number[]>('providerBooking/getProviders'),
  getProvidersSuccess: createAction('providerBooking/getProvidersSuccess'),
  getProvidersFailure: createAction<Failure>('providerBooking/getProvidersFailure'),
  getProviderSuccess: createAction<BookingProvider>('providerBooking/getProviderSuccess'),
  getProviderBio: createAction<string | number>('providerBooking/getProviderBio'),
  getProviderBioSuccess: createAction<Pick<BookingProvider, 'id' | 'bio' | 'jobTitle'>>(
    'providerBooking/getProviderBioSuccess',
  ),
  getProviderBioFailure: createAction('providerBooking/getProviderBioFailure'),
  getProvidersAttributes: createAction('providerBooking/getProvidersAttributes'),
  getProvidersAttributesSuccess: createAction<{ attributes: AttributeGroups }>(
    'providerBooking/getProvidersAttributesSuccess',
  ),
  getProvidersAttributesFailure: createAction<Failure>('providerBooking/getProvidersAttributesFailure'),
  getAppointmentTypes: createAction('providerBooking/getAppointmentTypes'),
  getAppointmentTypesSuccess: createAction<{ appointment_type: string }[]>(
    'providerBooking/getAppointmentTypesSuccess',
  ),
  getAppointmentTypesFailure: createAction<Failure>('providerBooking/getAppointmentTypesFailure'),
  updateAppointment: createAction('providerBooking/updateAppointment'),
  updateAppointmentSuccess: createAction<unknown>('providerBooking/updateAppointmentSuccess'),
  updateAppointmentFailure: createAction<Failure>('providerBooking/updateAppointmentFailure'),
  updateSelectedPreferences: createAction<{ selectedPreferences: Preferences }>(
    'providerBooking/updateSelectedPreferences',
  ),
};

const actions = providerBookingActions;

export const providerBookingReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(actions.selectDay, (state, { payload }) => {
      state.selectedDay = payload;
    })
    .addCase(actions.getAvailabilities, (state, { payload }) => {
      const search = withoutPreferences(payload);
      // Drop times that were found for another question, because members could book them by mistake.
      if (state.availabilities.search !== search) state.availabilities.data = [];
      Object.assign(state.availabilities, { loading: true, search });
    })
    .addCase(actions.getAvailabilitiesSuccess, (state, { payload }) => {
      Object.assign(state.availabilities, { loading: false, data: payload, error: null });
    })
    .addCase(actions.getAvailabilitiesFailure, (state, { payload }) => {
      Object.assign(state.availabilities, { loading: false, error: payload.error });
    })
    .addCase(actions.createAppointment, (state, { meta }) => {
      Object.assign(state.bookAppointmentRequest, request(null), { loading: true, question: meta.question.id });
    })
    .addCase(actions.createAppointmentSuccess, (state, { payload }) => {
      Object.assign(state.bookAppointmentRequest, { loading: false, data: payload });
    })
    .addCase(actions.createAppointmentFailure, (state, { payload }) => {
      Object.assign(state.bookAppointmentRequest, { loading: false, error: payload.error });
    })
    .addCase(actions.resetAppointment, (state) => {
      state.bookAppointmentRequest = request(null);
      state.selectedPreferences = null;
    })
    .addCase(actions.getProviders, (state) => {
      state.providers.loadingList = true;
    })
    .addCase(actions.getProvidersSuccess, (state) => {
      Object.assign(state.providers, { loadingList: false, error: null });
    })
    .addCase(actions.getProvidersFailure, (state, { payload }) => {
      Object.assign(state.providers, { loadingList: false, error: payload.error });
    })
    .addCase(actions.getProviderSuccess, (state, { payload }) => {
      state.providers.data[payload.id] = payload;
    })
    .addCase(actions.getProviderBio, (state) => {
      state.providers.loadingBio = true;
    })
    .addCase(actions.getProviderBioSuccess, (state, { payload }) => {
      state.providers.loadingBio = false;
      state.providers.data[payload.id] = { ...state.providers.data[payload.id], ...payload };
    })
    .addCase(actions.getProviderBioFailure, (state) => {
      state.providers.loadingBio = false;
    })
    .addCase(actions.getProvidersAttributes, (state) => {
      state.attributes.loading = true;
    })
    .addCase(actions.getProvidersAttributesSuccess, (state, { payload }) => {
      state.attributes = request<AttributeGroups | null>(payload.attributes);
    })
    .addCase(actions.getProvidersAttributesFailure, (state, { payload }) => {
      Object.assign(state.attributes, { loading: false, error: payload.error });
    })
    .addCase(actions.getAppointmentTypes, (state) => {
      state.appointmentTypes.loading = true;
    })
    .addCase(actions.getAppointmentTypesSuccess, (state, { payload }) => {
      Object.assign(state.appointmentTypes, { loading: false, data: payload });
    })
    .addCase(actions.getAppointmentTypesFailure, (state, { payload }) => {
      Object.assign(state.appointmentTypes, { loading: false, error: payload.error });
    })
    .addCase(actions.updateAppointment, (state) => {
      state.updateAppointmentRequest = { ...request(null), loading: true };
    })
    .addCase(actions.updateAppointmentSuccess, (state, { payload }) => {
      state.updateAppointmentRequest = request(payload);
    })
    .addCase(actions.updateAppointmentFailure, (state, { payload }) => {
      state.updateAppointmentRequest = { ...request(null), error: payload.error };
    })
    .addCase(actions.updateSelectedPreferences, (state, { payload }) => {
      state.selectedPreferences = payload.selectedPreferences;
    }),
);

type State = { providerBooking?: ProviderBookingState };

export const selectProviderBookingState = ({ providerBooking = INITIAL_STATE }: State) => providerBooking;
export const selectSelectedDay = (state: State) => selectProviderBookingState(state).selectedDay;
export const selectAllAvailabilities = (state: State) => selectProviderBookingState(state).availabilities.data;
export const selectLoadingAvailabilities = (state: State) => selectProviderBookingState(state).availabilities.loading;
export const selectAvailabilitiesError = (state: State) => selectProviderBookingState(state).availabilities.error;
export const selectBookAppointmentRequest = (state: State) => selectProviderBookingState(state).bookAppointmentRequest;
export const selectLoadingProviders = (state: State) => selectProviderBookingState(state).providers.loadingList;
export const selectLoadingProviderBio = (state: State) => selectProviderBookingState(state).providers.loadingBio;
export const selectProvidersAttributes = (state: State) => selectProviderBookingState(state).attributes.data;
export const selectProvidersAttributesLoading = (state: State) => selectProviderBookingState(state).attributes.loading;
export const selectProvidersAttributesError = (state: State) => selectProviderBookingState(state).attributes.error;
export const selectSelectedPreferences = (state: State) => selectProviderBookingState(state).selectedPreferences;
export const selectAppointmentTypesData = (state: State) => selectProviderBookingState(state).appointmentTypes.data;
export const selectLoadingAppointmentTypes = (state: State) =>
  selectProviderBookingState(state).appointmentTypes.loading;

export function selectProvider(state: State, id: string | number | undefined): BookingProvider | undefined {
  const { data } = selectProviderBookingState(state).providers;
  return id !== undefined && Object.hasOwn(data, id) ? data[id] : undefined;
}

/** Each provider's first time on the chosen day. */
export const selectProviderPerDayAvailabilities = createSelector(
  [selectAllAvailabilities, selectSelectedDay],
  (availabilities, day) => {
    const met = new Set<number>();
    return availabilities.filter(({ start_at, provider_id }) => {
      if (dayKeyOf(start_at) !== day || met.has(provider_id)) return false;
      met.add(provider_id);
      return true;
    });
  },
);

export const selectProviderAvailabilities = createSelector(
  [selectAllAvailabilities, (_: State, providerId: string | number | undefined) => providerId],
  (availabilities, providerId) => availabilities.filter(({ provider_id }) => provider_id === Number(providerId)),
);

export const selectProvidersAttributesByKeys = createSelector(
  [selectProvidersAttributes, (_: State, language: 'en' | 'fr') => language],
  (groups, language): ReadonlyMap<string, string> =>
    new Map(
      [groups?.genders, groups?.culturalBackgrounds, groups?.additionalInterests].flatMap((options = []) =>
        options.map((option) => [option.id, option[language]] as const),
      ),
    ),
);

export const selectAppointmentTypes = createSelector(selectAppointmentTypesData, (types) =>
  types.map(({ appointment_type }) => appointment_type),
);
