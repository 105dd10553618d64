import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { _Analytics } from '../../Core/analytics';
import { LoggerTypes } from '../../Core/state/logger';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import type { RootState } from '../../Store/rootReducer';
import { Metrics } from '../../Themes';
import { useOpenings } from '../useOpenings';
import * as notices from './homeNotices';

type Row = { name: string; applies: (state: RootState) => boolean; Notice: ComponentType };

/** Only the first that applies is shown. */
const table: readonly Row[] = [
  { name: 'BusierThanUsual', applies: notices.isBusierThanUsual, Notice: notices.BusierThanUsual },
  { name: 'ChangeEmail', applies: notices.mayChangeEmail, Notice: notices.ChangeEmail },
  { name: 'AppRating', applies: notices.mayRate, Notice: notices.AppRating },
  { name: 'AppleWatchDisconnected', applies: notices.isAppleHealthLost, Notice: notices.AppleWatchDisconnected },
];

/**
 * Today keeps the notice that it had when it was opened, or none, until the next opening: a new one would push down
 * what the member is about to press. Only when a notice is done may the next one take its place.
 */
function useNotice(): Row | undefined {
  const applying = useAppSelector((state) =>
    table
      .filter(({ applies }) => applies(state))
      .map(({ name }) => name)
      .join(),
  ).split(',');
  const opening = useOpenings();
  const [held, setHeld] = useState({ opening, name: applying[0] });
  const isOver = held.name !== '' && !applying.includes(held.name ?? '');
  if (held.opening !== opening || isOver) setHeld({ opening, name: applying[0] });
  return table.find(({ name }) => name === held.name);
}

/** The notice at the top of Today. There is never more than one. */
export function HomeBanner() {
  const { name: banner_name, Notice } = useNotice() ?? {};
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!banner_name) return _Analytics.detachEntity('banner_context');
    dispatch(LoggerTypes.triggerEvent('banner_view', { banner_name }));
    _Analytics.attachEntity('banner_context', { banner_name });
  }, [banner_name, dispatch]);
  return Notice ? <Notice /> : <View style={{ height: Metrics.statusBarHeight }} />;
}
