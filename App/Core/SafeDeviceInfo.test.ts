import { SafeDeviceInfo } from './SafeDeviceInfo';

const mockDevice = { id: 'phone-1' };
jest.mock('../Platform/device', () => ({ device: { getUniqueId: () => mockDevice.id } }));

test('a device without a readable id gets one for this launch', () => {
  expect(SafeDeviceInfo.getUniqueId()).toBe('phone-1');
  mockDevice.id = 'unknown';
  const id = SafeDeviceInfo.getUniqueId();
  expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(SafeDeviceInfo.getUniqueId()).toBe(id);
});
