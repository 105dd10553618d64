import { Activity, act } from 'react';
import { createRoot } from 'react-dom/client';
import { ArrowGroup } from './ArrowGroup';

test('an arrow key moves by one choice, also after the screen was covered', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  const chosen: string[] = [];
  for (const mode of ['visible', 'hidden', 'visible'] as const) {
    await act(async () =>
      root.render(
        <Activity mode={mode}>
          <ArrowGroup role="radiogroup">
            {['never', 'sometimes', 'always'].map((name) => (
              // biome-ignore lint/a11y/useSemanticElements: as React Native draws it
              <button key={name} type="button" role="radio" aria-checked={false} onClick={() => chosen.push(name)} />
            ))}
          </ArrowGroup>
        </Activity>,
      ),
    );
  }
  const first = document.querySelector('button');
  first?.focus();
  first?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
  expect(chosen).toEqual(['sometimes']);
});
