import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { LoginTypes } from '../../Session/state/login';
import { dayKeyOf } from '../days';
import type { Question } from './questions';

/** Booking by provider: the practitioners that the member can see, their times, and the member's preferences. */

export type ProviderAvailability = {
  provider_id: number;
  start_at: string;
  end_at: string;
  /** Only in the results of a search with preferences. */
  provider_matching_attributes?: { matched_attributes?: string[]; non_matched_attributes?: string[] };
};

export type BookingProvider = {
  id: string | number;
  givenName?: string;
  familyName?: string;
  picture?: string;
  /** The provider's profile adds `bio` and `jobTitle`. Once it is loaded, both exist, even if they are empty. */
  bio?: string;
  jobTitle?: string;
};

export type ProviderAttributeOption = { id: string; en: string; fr: string };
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

type Failure = PayloadAction<{ error: unknown }>;

const withoutPreferences = ({
  genders: _genders,
  cultural_backgrounds: _backgrounds,
  additional_interests: _interests,
  ...search
}: AvailabilitySearch) => JSON.stringify(search);

const slice = createSlice({
  name: 'providerBooking',
  initialState: INITIAL_STATE,
  reducers: {
    selectDay(state, { payload }: PayloadAction<string>) {
      state.selectedDay = payload;
    },
    getAvailabilities(state, { payload }: PayloadAction<AvailabilitySearch>) {
      const search = withoutPreferences(payload);
      // Drop times that were found for another question, because members could book them by mistake.
      if (state.availabilities.search !== search) state.availabilities.data = [];
      Object.assign(state.availabilities, { loading: true, search });
    },
    getAvailabilitiesSuccess(state, { payload }: PayloadAction<ProviderAvailability[]>) {
      Object.assign(state.availabilities, { loading: false, data: payload });
    },
    getAvailabilitiesFailure(state, { payload }: Failure) {
      Object.assign(state.availabilities, { loading: false, error: payload.error });
    },
    createAppointment: {
      prepare: (payload: NewAppointment, question: Question) => ({ payload, meta: { question } }),
      reducer(state, { meta }: PayloadAction<NewAppointment, string, { question: Question }>) {
        Object.assign(state.bookAppointmentRequest, request(null), { loading: true, question: meta.question.id });
      },
    },
    createAppointmentSuccess(state, { payload }: PayloadAction<CreatedAppointment>) {
      Object.assign(state.bookAppointmentRequest, { loading: false, data: payload });
    },
    createAppointmentFailure(state, { payload }: Failure) {
      Object.assign(state.bookAppointmentRequest, { loading: false, error: payload.error });
    },
    resetAppointment(state) {
      state.bookAppointmentRequest = request(null);
      state.selectedPreferences = null;
    },
    getProviders(state, _: PayloadAction<number[]>) {
      state.providers.loadingList = true;
    },
    getProvidersSuccess(state) {
      Object.assign(state.providers, { loadingList: false, error: null });
    },
    getProvidersFailure(state, { payload }: Failure) {
      Object.assign(state.providers, { loadingList: false, error: payload.error });
    },
    getProviderSuccess(state, { payload }: PayloadAction<BookingProvider>) {
      state.providers.data[payload.id] = payload;
    },
    getProviderBio(state, _: PayloadAction<string | number>) {
      state.providers.loadingBio = true;
    },
    getProviderBioSuccess(state, { payload }: PayloadAction<Pick<BookingProvider, 'id' | 'bio' | 'jobTitle'>>) {
      state.providers.loadingBio = false;
      state.providers.data[payload.id] = { ...state.providers.data[payload.id], ...payload };
    },
    getProviderBioFailure(state) {
      state.providers.loadingBio = false;
    },
    getProvidersAttributes(state) {
      state.attributes.loading = true;
    },
    getProvidersAttributesSuccess(state, { payload }: PayloadAction<{ attributes: AttributeGroups }>) {
      state.attributes = request<AttributeGroups | null>(payload.attributes);
    },
    getProvidersAttributesFailure(state, { payload }: Failure) {
      Object.assign(state.attributes, { loading: false, error: payload.error });
    },
    getAppointmentTypes(state) {
      state.appointmentTypes.loading = true;
    },
    getAppointmentTypesSuccess(state, { payload }: PayloadAction<{ appointment_type: string }[]>) {
      Object.assign(state.appointmentTypes, { loading: false, data: payload });
    },
    getAppointmentTypesFailure(state, { payload }: Failure) {
      Object.assign(state.appointmentTypes, { loading: false, error: payload.error });
    },
    updateAppointment(state) {
      state.updateAppointmentRequest = { ...request(null), loading: true };
    },
    updateAppointmentSuccess(state, { payload }: PayloadAction<unknown>) {
      state.updateAppointmentRequest = request(payload);
    },
    updateAppointmentFailure(state, { payload }: Failure) {
      state.updateAppointmentRequest = { ...request(null), error: payload.error };
    },
    updateSelectedPreferences(state, { payload }: PayloadAction<{ selectedPreferences: Preferences }>) {
      state.selectedPreferences = payload.selectedPreferences;
    },
  },
  extraReducers: (on) => on.addCase(LoginTypes.sessionEnded, () => INITIAL_STATE),
});

export const providerBookingActions = slice.actions;
export const providerBookingReducer = slice.reducer;

type State = { providerBooking?: ProviderBookingState };

export const selectProviderBookingState = ({ providerBooking = INITIAL_STATE }: State) => providerBooking;
export const selectSelectedDay = (state: State) => selectProviderBookingState(state).selectedDay;
export const selectAllAvailabilities = (state: State) => selectProviderBookingState(state).availabilities.data;
export const selectLoadingAvailabilities = (state: State) => selectProviderBookingState(state).availabilities.loading;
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
