import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { BodyPartSelector, type BodyPartSelectorProps } from './BodyPartSelector';
import { MaleBodyRegions } from './regionTable';

/** Tests have no layout, so each view reports this size. The picture fills it exactly. */
const frame = { width: 500, height: 700 };
beforeAll(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, {
    IS_REACT_ACT_ENVIRONMENT: true,
    ResizeObserver: class {
      constructor(private tell: (entries: { target: unknown }[]) => void) {}
      observe = (target: unknown) => this.tell([{ target }]);
      unobserve() {}
    },
  });
  const page = HTMLElement.prototype;
  Object.defineProperties(page, { offsetWidth: { value: frame.width }, offsetHeight: { value: frame.height } });
  Object.assign(page, {
    getBoundingClientRect: () => ({ left: 0, top: 0, ...frame }),
    setPointerCapture() {},
  });
});

const calls: unknown[][] = [];
const heard = () => calls.splice(0);

async function show(given: BodyPartSelectorProps) {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const draw = (changed?: BodyPartSelectorProps) =>
    act(async () => {
      const listeners = Object.fromEntries(
        ['onChange', 'onMaxReached', 'onMinReached'].map((name) => [
          name,
          (values: unknown) => calls.push([name, values]),
        ]),
      );
      root.render(<BodyPartSelector {...listeners} {...given} {...changed} />);
    });
  await draw();
  await act(() => jest.advanceTimersByTimeAsync(10));
  const picture = () => place.querySelector('[role=listbox]')?.parentElement ?? place;
  return {
    draw,
    place,
    tap: (x: number, y: number, to = x) =>
      act(async () => {
        const at = (across: number) => ({ bubbles: true, clientX: across * frame.width, clientY: y * frame.height });
        picture().dispatchEvent(new MouseEvent('pointerdown', at(x)));
        picture().dispatchEvent(new MouseEvent('pointermove', at(to)));
        picture().dispatchEvent(new MouseEvent('pointerup', at(to)));
      }),
  };
}

const middleOf = (code: string): [number, number] => {
  const [left, top, right, bottom] = MaleBodyRegions.find(({ sz }) => sz === code)?.coords ?? [0, 0, 0, 0];
  return [(left + right) / 2, (top + bottom) / 2];
};

test('a tap selects a part, and a second tap deselects it', async () => {
  const body = await show({ selectedValues: ['nez'] });
  await body.tap(...middleOf('genant(D)'));
  expect(heard()).toEqual([['onChange', ['nez', 'genant(D)']]]);
  await body.tap(...middleOf('nez'));
  expect(heard()).toEqual([
    ['onMinReached', []],
    ['onChange', []],
  ]);
  await body.tap(...middleOf('nez'), 0.8);
  expect(heard()).toEqual([]);
});

test('a tap on two parts selects only the first when one more is allowed', async () => {
  const four = ['nez', 'men', 'bou', 'fro'];
  const body = await show({ selectedValues: four });
  await body.tap(0.149, 0.266);
  const five = [...four, 'suptho'];
  expect(heard()).toEqual([
    ['onChange', five],
    ['onMaxReached', five],
  ]);
  await body.draw({ selectedValues: five, readOnly: true });
  await body.tap(...middleOf('nez'));
  expect(heard()).toEqual([]);
  expect(body.place.querySelector('[role=img]')?.getAttribute('aria-label')).toContain('nose; chin');
});

test('a new highlight appears only after the old one has faded out', async () => {
  const body = await show({ selectedValues: ['ore(G)'] });
  const highlights = () => body.place.querySelectorAll('[style*="opacity"]').length;
  expect(highlights()).toBe(2);
  await body.draw({ selectedValues: ['nez'] });
  expect(highlights()).toBe(2);
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(highlights()).toBe(1);
});
