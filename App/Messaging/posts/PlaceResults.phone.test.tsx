import { AccessibilityInfo, Platform } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import type { PlacePrediction } from '../../Platform/places.types';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import type { SearchState } from '../search';
import { PlaceResults } from './PlaceResults';

test('iPhones are told what a search has found when the member pauses typing, because they don’t notice it', async () => {
  jest.useFakeTimers();
  let page: ReactTestRenderer | undefined;
  const show = async (text: string, search: Partial<SearchState<PlacePrediction>>, milliseconds: number) => {
    const results = (
      <AppThemeProvider>
        <PlaceResults text={text} search={{ running: false, results: [], ...search }} onPress={() => {}} />
      </AppThemeProvider>
    );
    await act(async () => {
      if (page) page.update(results);
      else page = create(results);
    });
    await act(() => jest.advanceTimersByTimeAsync(milliseconds));
  };
  const found = (...names: string[]) => ({
    results: names.map((primaryText) => ({ placeID: primaryText, primaryText }) as PlacePrediction),
  });
  // The search begins a moment after the first letter.
  await show('1', {}, 0);
  await show('1', { running: true }, 2000);
  await show('1', found('1 Elm Street'), 500);
  await show('12', found('12 King Street', '12 Queen Street'), 2000);
  await show('12x', { ...found('12 King Street', '12 Queen Street'), running: true }, 2000);
  await show('12x', {}, 2000);
  const said = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls.map(([text]) => text);
  expect(said).toEqual(Platform.OS === 'ios' ? ['12 King Street, 12 Queen Street', 'No results'] : []);
});
