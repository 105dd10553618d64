import type { Dispatch } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import { navigate } from '../../Navigation/navigation';
import { errors } from '../../Platform/errors';
import { push } from '../../Platform/push';
import type { RootState } from '../../Store/rootReducer';
import { StartupTypes } from '../state/app';

export type DebugToolBox = {
  dispatch: Dispatch;
  close: () => void;
  openFeatureOverrides: () => void;
};

export type DebugTool = {
  title: string | ((state: RootState) => string);
  isEnabled?: (state: RootState) => boolean;
  onPress: (toolBox: DebugToolBox) => void;
};

const openScreen =
  (route: 'networkLogger' | 'deviceLogsScreen' | 'scheduledLocalNotificationList') =>
  ({ close }: DebugToolBox) => {
    navigate(route);
    close();
  };

/**
 * The buttons of the tool box. The keys give their order, since JavaScript sorts whole-number keys. The chat adds 1, 2,
 * 3 and 5, and the session adds 6, because this file can't import them.
 */
export const debugTools: Record<number, DebugTool> = {
  4: {
    title: ({ app }) => `${app.showDebugCrumbs ? 'Disable' : 'Enable'} Debug Crumbs`,
    onPress: ({ dispatch }) => dispatch(StartupTypes.toggleDebugCrumbs()),
  },
  7: { title: 'Override features', onPress: ({ openFeatureOverrides }) => openFeatureOverrides() },
  8: { title: 'Network Logger', onPress: openScreen('networkLogger') },
  9: { title: 'Device Logger', onPress: openScreen('deviceLogsScreen') },
  10: { title: 'Disable Debug Tools', onPress: ({ dispatch }) => dispatch(StartupTypes.toggleDebugFab()) },
  11: { title: 'Invalidate token', onPress: () => push.unregister() },
  12: {
    title: 'Soft crash',
    onPress: () => {
      throw new Error('Soft crash');
    },
  },
  13: { title: 'Native crash', onPress: () => errors.nativeCrash() },
  14: { title: 'Scheduled Local Notifications', onPress: openScreen('scheduledLocalNotificationList') },
};

/** Lines above the buttons of the tool box, by name. The chat adds its own. */
export const debugInfo: Record<string, ComponentType> = {};
