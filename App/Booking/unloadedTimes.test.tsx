import type { UnknownAction } from '@reduxjs/toolkit';
import { act, type ComponentType } from 'react';
import { showScreen } from '../Store/testingScreens';
import { ProviderAppointmentBooking } from './byProvider/ProviderAppointmentBooking';
import { TimeAppointmentBooking } from './byTime/TimeAppointmentBooking';
import { AppointmentBookingTypes as Times } from './state/appointmentBooking';
import { providerBookingActions as Providers } from './state/providerBooking';
import type { BookingFlow } from './useCompatibility';

type Search = ReturnType<typeof Times.getAvailableAppointments>;
type Page = {
  by: string;
  Screen: ComponentType<BookingFlow>;
  search: { type: string };
  fail: (search: Search) => UnknownAction;
  findNone: (search: Search) => UnknownAction;
};

const ASSISTANCE = 'I need some assistance';
const error = new Error('No answer');
const noTimes = { morning: [], afternoon: [], evening: [] };

const pages: Page[] = [
  {
    by: 'time',
    Screen: TimeAppointmentBooking,
    search: Times.getAvailableAppointments,
    fail: ({ day, wanted }) => Times.getAvailableAppointmentsError(error, day, wanted),
    findNone: ({ day, wanted }) => Times.getAvailableAppointmentsSuccess(noTimes, false, day, wanted),
  },
  {
    by: 'practitioner',
    Screen: ProviderAppointmentBooking,
    search: Providers.getAvailabilities,
    fail: () => Providers.getAvailabilitiesFailure({ error }),
    findNone: () => Providers.getAvailabilitiesSuccess([]),
  },
];

const flow = {
  booking: { date_from: '2030-05-03T08:00:00', date_until: '2030-05-05T20:00:00', appointment_type: 'nurse' },
  question: { id: 'q1', asks: 'when', channelId: 'ep1', sendAnswer: () => {} },
  isBusy: false,
  decline: () => {},
};
const member = { patient: { profile: { residesIn: 'QC' } } };
const found = [{ provider_id: 7, start_at: '2030-05-03T09:00:00', end_at: '2030-05-03T09:30:00' }];

test.each(pages)(
  'booking by $by: times that could not be loaded do not count as taken',
  async ({ Screen, search, fail, findNone }) => {
    const { page, actions, dispatch, press } = await showScreen(<Screen {...flow} />, member);
    async function answer(how: Page['fail']) {
      const searches = actions.splice(0).filter(({ type }) => type === search.type);
      for (const one of searches) await dispatch(how(one as Search));
    }
    await answer(fail);
    expect(page.textContent).toContain('Please try again');
    // Nor do the names of the days say so, which only screen readers read out.
    expect(page.innerHTML).not.toMatch(/no available appointments/i);

    jest.useFakeTimers();
    await press('[role=alert] + [role=button]');
    await answer(findNone);
    expect(page.textContent).toContain('There are no available appointments on that day');

    // The second press of a double click on "Retry" must not say that no time suits the member.
    const isPaused = () =>
      Array.from(page.querySelectorAll('*')).some(
        (element) => getComputedStyle(element).pointerEvents === 'none' && element.textContent?.endsWith(ASSISTANCE),
      );
    expect(isPaused()).toBe(true);
    await act(() => jest.advanceTimersByTimeAsync(500));
    expect(isPaused()).toBe(false);
    expect(page.textContent).toContain(ASSISTANCE);
    jest.useRealTimers();
  },
);

test('a search with preferences that has failed says so above the earlier list, and can be repeated', async () => {
  const { page, actions, dispatch, press } = await showScreen(<ProviderAppointmentBooking {...flow} />, member);
  const searches = () => actions.filter(Providers.getAvailabilities.match).map(({ payload }) => payload.genders);
  await dispatch(Providers.getAvailabilitiesSuccess(found));
  const woman = { id: 'woman', en: 'Woman', fr: 'Femme' };
  const attributes = { genders: [woman], culturalBackgrounds: [], additionalInterests: [] };
  await dispatch(Providers.getProvidersAttributesSuccess({ attributes }));
  await press('[data-testid=openFilterModal]');
  await press('[role=checkbox]');
  await press('[data-testid=confirmFilters]');
  await dispatch(Providers.getAvailabilitiesFailure({ error }));
  expect(page.textContent).toMatch(/Please try again.*May 3, 09:00 - 09:30 AM/);

  await press('[role=alert] + [role=button]');
  expect(searches()).toEqual([undefined, ['woman'], ['woman']]);
  await dispatch(Providers.getAvailabilitiesSuccess(found));
  expect(page.textContent).not.toContain('Please try again');
});

test('a member without a province is not offered the times of an earlier search', async () => {
  const earlier = { providerBooking: { availabilities: { data: found } } };
  const { page } = await showScreen(<ProviderAppointmentBooking {...flow} />, earlier);
  expect(page.textContent).toContain('There are no available appointments on that day');
});
