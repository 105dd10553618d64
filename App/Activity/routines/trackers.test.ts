import * as navigation from '../../Navigation/navigation';
import { startSession } from '../../Store/testing';
import { ActiveMinutesTypes } from '../state/actions';
import { handleAppleHealthReconnection } from './trackers';

afterEach(() => jest.restoreAllMocks());

const found = ActiveMinutesTypes.getConnectedTrackersSuccess([{ id: 1, provider: 'APPLE' }], []);
const connecting = ActiveMinutesTypes.requestNewConnection('APPLE');
const removal = ActiveMinutesTypes.removeConnection('APPLE', 1);

test.each([
  ['removes a known connection without a wait', [found], [], [removal]],
  ['removes an unknown connection when it is found', [], [found], [removal]],
  ['keeps a connection that is found later, because it may be the new one', [], [connecting, found], []],
])('reconnecting Apple Health opens the settings at once, and %s', async (_, before, meanwhile, removals) => {
  const navigate = jest.spyOn(navigation, 'navigate').mockReturnValue();
  const { run, dispatch, actions } = startSession();
  for (const action of before) dispatch(action);
  const done = run(handleAppleHealthReconnection);
  expect(navigate).toHaveBeenCalledWith('healthTrackerSettings');
  for (const action of meanwhile) dispatch(action);
  await done;
  expect(actions.filter(({ type }) => type === ActiveMinutesTypes.removeConnection.type)).toEqual(removals);
  expect(navigate).toHaveBeenCalledTimes(1);
});
