import {
  AppointmentsApi,
  AppointmentsApiFp,
  AppointmentsApiParamCreator,
  AvailabilitiesApiFactory,
  Configuration,
  DefaultApiParamCreator,
} from './horlix';

const configuration = new Configuration({ accessToken: 't1', baseOptions: { headers: { 'x-app': 'base' } } });
const appointments = AppointmentsApiParamCreator(configuration);

test('an id stays one segment, and the headers of a call replace the default ones', async () => {
  const headers = { Authorization: 'Basic x' };
  expect(await appointments.update('a/../b c', { status: 'cancelled' }, 'Tessarin', { headers })).toEqual({
    url: '/appointments/a%2F..%2Fb%20c',
    options: {
      method: 'PATCH',
      headers: {
        Authorization: 'Basic x',
        'user-agent': 'Tessarin',
        'Content-Type': 'application/json',
        'x-app': 'base',
      },
      data: '{"status":"cancelled"}',
    },
  });
});

test.each([
  ['an id', () => appointments.update(undefined, {}), 'appointmentId'],
  ['the body', () => appointments.update('a1', undefined), 'editAppointment'],
])('nothing is sent if %s is missing', async (_, send, missing) => {
  await expect(send()).rejects.toThrow(`update needs ${missing}`);
});

test('the health check is sent without a token', async () => {
  const { options } = await DefaultApiParamCreator(configuration).health();
  expect(options.headers).not.toHaveProperty('Authorization');
});

test('the class, the factory and the functions send the same request, each to its own server', async () => {
  const instance = jest.fn().mockResolvedValue({ status: 200, data: {} });
  await new AppointmentsApi(configuration, 'https://one', instance).getAppointment('a1');
  await (await AppointmentsApiFp(configuration).getAppointment('a1'))(instance, 'https://two');
  await AvailabilitiesApiFactory(configuration, '', instance).getAvailabilities('t', 'CA-QC', 'fr', new Date(0), 'z');
  expect(instance.mock.calls.map(([{ url }]) => url)).toEqual([
    'https://one/appointments/a1',
    'https://two/appointments/a1',
    '/availabilities?appointment_type=t&location=CA-QC&language=fr&start_at=1970-01-01T00%3A00%3A00.000Z&end_at=z',
  ]);
});
