import { LoginTypes } from '../Session/state/login';
import { rootReducer } from './rootReducer';
import { startSession } from './testing';

test('when a session ends, no feature keeps data of the member', () => {
  const empty = startSession().getState();
  const withoutFeatures = rootReducer(undefined, { type: 'first state' });
  const slices = Object.keys(empty).filter((name) => !Object.hasOwn(withoutFeatures, name));
  const { dispatch, getState } = startSession(
    Object.fromEntries(slices.map((name) => [name, { note: 'Only Maya may read this' }])),
  );
  expect(getState()).not.toEqual(empty);
  dispatch(LoginTypes.sessionEnded());
  expect(getState()).toEqual(empty);
});
