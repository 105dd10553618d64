/** @jest-environment node */
import { Corundel } from '@tessarin/service-clients';
import { type RunningSandbox, startSandbox } from './server';
import { signIn } from './testing';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());
beforeEach(() => running.sandbox.reset());

/** Midnight of the next working day, in Toronto's summer time. */
function nextWorkday(): string {
  const day = new Date(Date.now() + 86_400_000);
  while ([0, 6].includes(day.getUTCDay())) day.setUTCDate(day.getUTCDate() + 1);
  return `${day.toISOString().slice(0, 10)}T00:00:00-04:00`;
}

test('by time: only free times of the requested day, and no booking for strangers', async () => {
  const corundel = new Corundel(signIn(running.sandbox.world, '7001').access_token, `${running.url}/ca/corundel`);
  const start_at = nextWorkday();
  const query = { practitioner_ids: [], start_at, type: 'pc_initial_short', location_code: 'CA-QC' };
  const free = async (changes = {}) => (await corundel.getAvailableAppointments({ ...query, ...changes })).data ?? [];

  const slots = await free();
  const [slot] = slots;
  if (!slot) throw new Error('no free time');
  const end = Date.parse(start_at) + 86_400_000;
  expect(slots.filter((one) => Date.parse(one.start_at) >= end)).toEqual([]);
  const others = slots.filter((one) => one.ih_practitioner_user_id !== slot.ih_practitioner_user_id);
  expect(others).not.toEqual([]);
  expect(await free({ practitioner_ids: [others[0]?.ih_practitioner_user_id] })).not.toContainEqual(slot);

  const booking = { ...slot, patient_id: '7202', episode_id: 'ep1', guardian_id: 7001, title: 'Léo' };
  expect(await corundel.bookAppointment(booking)).toEqual({ data: { id: expect.any(Number) } });
  expect(await free()).not.toContainEqual(slot);
  await expect(corundel.bookAppointment(booking)).rejects.toMatchObject({ code: 409 });
  await expect(corundel.bookAppointment({ ...booking, patient_id: '7203' })).rejects.toMatchObject({ code: 403 });
  await expect(free({ location_code: 'CA-undefined' })).rejects.toMatchObject({ code: 400 });
});

test('by provider: a booked appointment is in the family’s list, and cancelling frees its time', async () => {
  const headers = {
    Authorization: `Bearer ${signIn(running.sandbox.world, '7001').access_token}`,
    'Content-Type': 'application/json',
  };
  const ask = async (method: string, path: string, body?: object) => {
    const answer = await fetch(`${running.url}/ca/${path}`, { method, headers, body: body && JSON.stringify(body) });
    return { status: answer.status, data: (await answer.json()).data };
  };
  const start_at = nextWorkday();
  const window = { start_at, end_at: start_at.replace('00:00:00', '23:59:59') };
  const query = new URLSearchParams({
    appointment_type: 'eap_mhs_initial',
    location: 'CA-QC',
    language: 'en',
    ...window,
  });
  const free = async (wishes = '') => (await ask('GET', `horlix/availabilities?${query}${wishes}`)).data;

  const [slot] = await free();
  expect(slot).not.toHaveProperty('provider_matching_attributes');
  expect(await free('&genders=woman')).toContainEqual(
    expect.objectContaining({
      provider_matching_attributes: { matched_attributes: [], non_matched_attributes: ['woman'] },
    }),
  );

  const ids = { member_id: 7001, episode_owner_id: 7001, episode_id: 'ep1' };
  const booked = await ask('POST', 'horlix/appointments', { ...slot, ...ids, appointment_type: 'eap_mhs_initial' });
  expect(booked).toMatchObject({ status: 201, data: { ...slot, status: 'confirmed' } });
  expect(await free()).not.toContainEqual(slot);
  const [family] = (await ask('GET', 'tradwen/v1/members/7001/family-appointments')).data;
  expect(family.appointments).toContainEqual(
    expect.objectContaining({ start_at: slot.start_at, episode_id: 'ep1', hx_appointment: { id: booked.data.id } }),
  );

  // The app removes the hyphen from an id that came with a prompt.
  const id = booked.data.id.replace('-', '');
  expect(await ask('PATCH', `horlix/appointments/${id}`, { status: 'cancelled' })).toMatchObject({ status: 200 });
  expect(await free()).toContainEqual(slot);
});
