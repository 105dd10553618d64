import { configureStore } from '@reduxjs/toolkit';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { appSessionReducer } from '../../Core/state/appSession';
import { device } from '../../Platform/device';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { byId, denormalizeListMetadata } from './imageMap';

const choices = ['neck', 'left', 'right', 'back'].map((id) => ({ id, display: id.toUpperCase() }));
const regions = Object.fromEntries(choices.map(({ id }, index) => [id, { coords: [0, index / 4, 1, 1], note: id }]));

test('the groups of the list contain only choices that the question offers', () => {
  const [neck, left] = choices;
  const groups = [
    { display: 'A', children: [{ display: 'B', choices: ['left', 'unknown'] }] },
    { choices: ['neck'] },
    { display: 'C' },
    'D',
  ];
  expect(denormalizeListMetadata(groups, byId(choices))).toEqual([
    { display: 'A', children: [{ display: 'B', choices: [left] }] },
    { choices: [neck] },
    { display: 'C' },
  ]);
  expect(denormalizeListMetadata(undefined, byId(choices))).toBeUndefined();
});

test('choices are sent in the order of the question, and never more than it allows', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.replaceProperty(device, 'platform', 'web');
  const { IntakeImageMap } = await import('./ImageMapForm');
  const sendAnswer = jest.fn();
  const page = document.createElement('div');
  const store = configureStore({ reducer: { appSession: appSessionReducer } });
  const question = {
    choices,
    image_metadata: regions,
    list_metadata: [{ display: 'All', choices: choices.map(({ id }) => id) }],
    list_title: 'List',
    minimum_selection: 2,
    maximum_selection: 3,
  };
  await act(async () =>
    createRoot(page).render(
      <Provider store={store}>
        <AppThemeProvider>
          <IntakeImageMap {...question} sendAnswer={sendAnswer} />
        </AppThemeProvider>
      </Provider>,
    ),
  );
  const press = (name: string) =>
    act(async () => {
      const buttons = Array.from(
        page.querySelectorAll<HTMLElement>('[role=tab], [role=button], [role=checkbox], button'),
      );
      buttons.find((button) => (button.getAttribute('aria-label') ?? button.textContent) === name)?.click();
    });
  const notice = () => page.querySelector('[role=alert]')?.textContent;

  await press('List');
  await press('All');
  await press('RIGHT');
  await press('Next');
  expect(sendAnswer).not.toHaveBeenCalled();
  for (const name of ['NECK', 'BACK', 'LEFT']) await press(name);
  expect(notice()).toBe('You cannot exceed 3 selections.');
  await press('Next');
  expect(sendAnswer).not.toHaveBeenCalled();
  await press('BACK');
  expect(notice()).toBeUndefined();
  await press('Next');
  const { back, ...chosen } = regions;
  expect(sendAnswer).toHaveBeenCalledWith(choices.slice(0, 3), chosen);
});
