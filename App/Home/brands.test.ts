import { AppConfig } from '../Config/AppConfig';
import { getDisplayableBrands } from './brands';

test.each([
  ['qel', ['qel', 'orlenza', 'brisko'], ['orlenza', 'brisko']],
  ['orlenza', ['northvale', 'orlenza', 'qel'], ['qel']],
  ['orlenza', ['northvale'], []],
])('the %s edition offers the other editions that it may', async (brand, covered, offered) => {
  await AppConfig.overrideKey('BRAND_ID', brand);
  expect(getDisplayableBrands(covered)).toEqual(offered);
});
