import { location } from '../Platform/location';
import { checkLocationService, requestLocationService } from './devicePermissions';

const CODES = { PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 };

test.each([
  ['an error with its codes', Object.assign(new Error('Too slow'), CODES, { code: 3 }), 'TIMEOUT', 'Too slow'],
  ['an unknown code', { ...CODES, code: 9, message: 'Odd' }, undefined, 'Odd'],
  ['an error without a code', new Error('Odd'), 'UNDEFINED', 'Odd'],
  ['nothing at all', undefined, 'UNDEFINED', 'UNDEFINED'],
])('a location error from %s gets its name and message', async (_, failure, error, message) => {
  jest.spyOn(location, 'servicesEnabled').mockRejectedValue(failure);
  jest.spyOn(location, 'enableNetworkProvider').mockRejectedValue(failure);
  await expect(checkLocationService()).rejects.toEqual({ error, message });
  expect(await requestLocationService()).toBe(false);
});
