import { buffers } from 'redux-saga';
import * as saga from 'redux-saga/effects';
import { AppConfig } from '../../Config/AppConfig';
import { getCurrentRouteName, routeNameToAnalyticsName } from '../../Navigation/navigation';
import { call, delay, type Routine } from '../../Store/effects';
import { _Analytics } from '../analytics';
import { type LogEntry, pushLogToDeviceStore } from '../deviceLog';
import { LoggerTypes } from '../state/logger';

const BATCH_MILLISECONDS = 5000;

/** Stores the log on the device in batches, for testers. Does nothing in production builds. */
export function* startDeviceLoggerSync(): Routine {
  if (AppConfig.PROD) return;
  try {
    const lines = (yield saga.actionChannel(LoggerTypes.log.type, buffers.expanding())) as never;
    while (true) {
      const batch: LogEntry[] = [];
      const collecting = (yield saga.fork(function* () {
        while (true) batch.push((yield saga.take(lines)) as LogEntry);
      })) as never;
      yield* delay(BATCH_MILLISECONDS);
      yield saga.cancel(collecting);
      if (batch.length > 0) yield* call(pushLogToDeviceStore, batch);
    }
  } catch (error) {
    console.error('ERROR in startDeviceLoggerSync', error);
  }
}

/** Waits until the screen has settled, so that the event includes the screen's entities. */
export function* triggerEvent({ eventName, props }: ReturnType<typeof LoggerTypes.triggerEvent>): Routine {
  yield* delay(500);
  _Analytics.trackEvent(eventName, props);
}

export function triggerTrackScreen(): void {
  const name = routeNameToAnalyticsName(getCurrentRouteName());
  if (name) _Analytics.trackScreen(name);
}
