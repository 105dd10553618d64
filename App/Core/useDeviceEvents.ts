import { useEffect, useRef } from 'react';
import { appState } from '../Platform/appState';
import { reachability } from '../Platform/reachability';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { AppSessionTypes } from './state/appSession';

/**
 * Tells the store when the app goes to the background or returns, and when the network connection is lost or restored.
 */
export function useDeviceEvents(): void {
  const dispatch = useAppDispatch();
  const isActive = useRef(true);
  isActive.current = useAppSelector((state) => state.appSession.isActive);

  useEffect(() => {
    reachability.read().then(({ isConnected }) => dispatch(AppSessionTypes.setIsConnected(isConnected)));
    const stopReachability = reachability.onChange(({ isInternetReachable }) =>
      dispatch(AppSessionTypes.setIsConnected(isInternetReachable)),
    );
    const stopAppState = appState.onChange((status) => {
      if (status === 'active' && !isActive.current) dispatch(AppSessionTypes.setAppForegrounded());
      if (status === 'background') dispatch(AppSessionTypes.setAppBackgrounded());
    });
    return () => {
      stopReachability();
      stopAppState();
    };
  }, [dispatch]);
}
