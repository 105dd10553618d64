import * as navigation from '../../Navigation/navigation';
import { startSession } from '../../Store/testing';
import { ActiveMinutesTypes } from '../state/actions';
import { handleAppleHealthReconnection } from './trackers';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['its old connection is removed when it is found', [], [ActiveMinutesTypes.removeConnection('APPLE', 1)]],
  ['a connection that is found later may be the new one', [ActiveMinutesTypes.requestNewConnection('APPLE')], []],
])('reconnecting Apple Health opens the settings at once, and %s', async (_, meanwhile, removals) => {
  const navigate = jest.spyOn(navigation, 'navigate').mockReturnValue();
  const { run, dispatch, actions } = startSession();
  const done = run(handleAppleHealthReconnection);
  expect(navigate).toHaveBeenCalledWith('healthTrackerSettings');
  for (const action of meanwhile) dispatch(action);
  dispatch(ActiveMinutesTypes.getConnectedTrackersSuccess([{ id: 1, provider: 'APPLE' }], []));
  await done;
  expect(actions.filter(({ type }) => type === ActiveMinutesTypes.removeConnection.type)).toEqual(removals);
  expect(navigate).toHaveBeenCalledTimes(1);
});
