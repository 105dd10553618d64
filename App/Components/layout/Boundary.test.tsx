import { Text } from 'react-native';
import { errors } from '../../Platform/errors';
import { showScreen } from '../../Store/testingScreens';
import { Boundary } from './Boundary';

let isBroken = true;

function Part() {
  if (isBroken) throw new Error('no list');
  return <Text>Part</Text>;
}

test('a component that fails is reported once and can be retried; its neighbours stay', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const report = jest.spyOn(errors, 'captureException').mockReturnValue();
  const { page, press } = await showScreen(
    <>
      <Text>Neighbour</Text>
      <Boundary name="part" fallback={(tryAgain) => <Text onPress={tryAgain}>Again</Text>}>
        <Part />
      </Boundary>
    </>,
  );
  expect(page.textContent).toBe('NeighbourAgain');
  await press('[dir=auto]', 1);
  expect(report).toHaveBeenCalledTimes(2);
  isBroken = false;
  await press('[dir=auto]', 1);
  expect(page.textContent).toBe('NeighbourPart');
  expect(report).toHaveBeenCalledTimes(2);
});
