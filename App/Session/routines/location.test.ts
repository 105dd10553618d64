import { Findle } from '@tessarin/service-clients/findle';
import { device } from '../../Platform/device';
import { location } from '../../Platform/location';
import { permissions } from '../../Platform/permissions';
import { playServices, startSession } from '../../Store/testing';
import { updateLocation } from './location';

const MONTREAL = { latitude: 45.5, longitude: -73.6 };

type Case = {
  platform?: 'ios' | 'android';
  permission?: 'granted' | 'denied' | null;
  services?: boolean;
  position?: Error;
  province?: object;
  status?: number;
  sent: object[];
  kept: unknown;
};

test.each<[string, Case]>([
  ['sent from an iPhone, without asking for its services', { services: false, sent: [MONTREAL], kept: 'QC' }],
  ['sent from Android with its services on', { platform: 'android', services: true, sent: [MONTREAL], kept: 'QC' }],
  [
    'placed by an attribute of the answer',
    { province: { Attributes: { administrativeAreaLevel1: 'ON' } }, sent: [MONTREAL], kept: 'ON' },
  ],
  ['in no known place', { province: undefined, status: 204, sent: [MONTREAL], kept: 'invalid geolocation' }],
  [
    'not sent from Android with its services off',
    { platform: 'android', services: false, sent: [{ shared: false }], kept: 'not shared' },
  ],
  ['refused by the member', { permission: 'denied', sent: [{ shared: false }], kept: 'not shared' }],
  ['not requested in a browser', { permission: null, sent: [{ shared: false }], kept: 'not shared' }],
  ['not found', { position: new Error('No satellite'), sent: [{ shared: false }], kept: 'not shared' }],
  [
    'refused by the service',
    { status: 503, sent: [MONTREAL, { shared: false }], kept: expect.stringContaining('503') },
  ],
])('a position %s', async (_, given) => {
  const { platform = 'ios', permission = 'granted', services = true, position, sent, kept, status } = given;
  jest.replaceProperty(device, 'platform', platform);
  jest.spyOn(permissions, 'check').mockResolvedValue(permission);
  jest.spyOn(location, 'servicesEnabled').mockResolvedValue(services);
  jest.spyOn(location, 'currentPosition').mockImplementation(async () => {
    if (position) throw position;
    return MONTREAL;
  });
  const body = 'province' in given ? given.province : { administrativeAreaLevel1: 'QC' };
  const requests = playServices(() => ({ status, body }));

  const { run, getState } = startSession({ login: { accessToken: 'token' }, patient: { profile: { id: 'm1' } } });
  await run(updateLocation);

  expect(requests.map((request) => request.body)).toEqual(sent);
  const { location: known } = getState().patient.profile;
  expect(typeof known === 'string' ? known : known.province).toEqual(kept);
});

test('the device’s log has the lines that operators search for', async () => {
  jest.replaceProperty(device, 'platform', 'ios');
  jest.spyOn(location, 'currentPosition').mockResolvedValue(MONTREAL);
  const permission = jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  playServices(() => ({ body: { administrativeAreaLevel1: 'QC' } }));
  const { run, log } = startSession({ patient: { profile: { id: 'm1' } } });

  await run(updateLocation);
  expect(log).toContain('Update findle');
  permission.mockResolvedValue('denied');
  await run(updateLocation);
  expect(log).toContain('Update findle not shared');
  jest.spyOn(Findle, 'create').mockImplementation(() => {
    throw new Error('No address');
  });
  await run(updateLocation);
  expect(log.at(-1)).toContain('Error occured while creating Findle {');
});
