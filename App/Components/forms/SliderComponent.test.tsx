import { act } from 'react';
import { showScreen } from '../../Store/testingScreens';
import { SliderComponent } from './SliderComponent';

test.each([
  ['the lower thumb moves on by a step', [10, 60], 0, 'ArrowRight', [15, 60]],
  ['not beyond its end', [0, 60], 0, 'ArrowLeft', [0, 60]],
  ['nor close to the other one', [35, 60], 0, 'ArrowRight', [35, 60]],
  ['which keeps its distance as well', [10, 35], 1, 'ArrowDown', [10, 35]],
] as const)('a range: %s', async (_, value, thumb, key, expected) => {
  const onChangeFinish = jest.fn();
  const { find } = await showScreen(
    <SliderComponent
      value={value}
      minValue={0}
      maxValue={60}
      onChangeFinish={onChangeFinish}
      labels={['From', 'To']}
    />,
  );
  await act(async () =>
    find('[role="slider"]', thumb).dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true })),
  );
  expect(onChangeFinish).toHaveBeenCalledWith(expected);
});
