import { act } from 'react';
import { createRoot } from 'react-dom/client';
import buttons from './Buttons';

const root = document.body.appendChild(document.createElement('div'));
const page = createRoot(root);

test.each(Object.entries(buttons))('a busy %s shows a visible spinner', async (_, OlderButton) => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  await act(() => page.render(<OlderButton title="Next" showActivityIndicator onPress={() => {}} />));
  const button = root.querySelector('[role=button]');
  const indicator = root.querySelector<SVGElement>('[role=progressbar] circle');
  if (!button || !indicator) throw new Error('Found no button or no spinner');
  // The two colours have different formats, such as "rgb(33, 32, 32)" and "#212020".
  const probe = document.body.appendChild(document.createElement('i'));
  probe.style.color = indicator.style.stroke;
  const channels = (color: string) => color.match(/\d+/g)?.slice(0, 3).join();
  expect(channels(probe.style.color)).toBeTruthy();
  expect(channels(probe.style.color)).not.toBe(channels(getComputedStyle(button).backgroundColor));
});
