import { existsSync } from 'node:fs';
import { pictures } from '../Images/pictures.web';

jest.mock('../Platform/appearance', () => ({ appearance: { getColorScheme: () => 'dark' } }));

const { Images } = require('./images') as typeof import('./images');

test('the server has every picture at the address that the browser asks for', () => {
  const addresses = Object.values(pictures).map((picture) => new URL((picture as { uri: string }).uri, 'http://app'));
  // Icons of controls are part of the script.
  const asked = addresses.filter(({ protocol }) => protocol === 'http:');
  expect(asked.filter(({ pathname }) => !existsSync(`public${pathname}`))).toEqual([]);
  expect(asked.length).toBeGreaterThan(50);
});

test('dark mode keeps the pictures of a group that have no dark version', () => {
  expect(Images.homeCta).toMatchObject({
    icbt: pictures.ic_homescreen_cta_mental_health_dark,
    fullscreenIntake: pictures.ic_homescreen_cta_light_intake,
    wellnessCenter: expect.any(Function),
  });
  expect(Images.changeEmailIllustration).toEqual(pictures.il_email_dark);
  expect(Images.emailVerifiedIllustration).toEqual(pictures.il_email);
});
