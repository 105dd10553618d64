import { LoggerTypes } from '../Core/state/logger';
import { type CallParams, dismissCall } from '../Navigation/callOnTop';
import { lazyScreen } from '../Navigation/lazyScreen';
import { video } from '../Platform/video/client';
import { videoDevices } from '../Platform/video/devices';
import { forMember } from '../Session/memberWork';
import { SESSION_ENDS } from '../Session/routines/sessionScope';
import { mark } from '../Session/startMarks';
import { latest, throttled } from '../Store/bindings';
import { put, type Routine } from '../Store/effects';
import type { Feature } from '../Store/feature';
import { attachEventListeners, createMiddleware } from './bridge';
import {
  videoSessionActions as actions,
  type VideoSessionState,
  VideoSessionTypes,
  videoSessionReducer,
} from './state/videoSession';
import { en } from './texts/en';
import { fr } from './texts/fr';

declare module '../I18n/textKeys' {
  interface EnglishTexts {
    videoCall: typeof en;
  }
}

declare module '../Store/rootReducer' {
  interface LateSlices {
    videoSession: VideoSessionState;
  }
}
declare module '../Navigation/routes' {
  interface RouteParams {
    incomingCall: CallParams;
    videoCall: CallParams;
  }
}

const code = () => import('./routines');
const member = forMember(code);

const RECONNECTION_MILLISECONDS = 5000;

function* connect(): Routine {
  yield* put(VideoSessionTypes.connectToOpentok());
  mark('opentok connected');
}

/** After signing out, members must not get calls or be seen any longer. */
function* disconnect(): Routine {
  dismissCall();
  videoDevices.release();
  yield* put(actions.disconnectFromSession());
}

/** Video calls from the care team. */
export const videoCall: Feature = {
  slices: { videoSession: videoSessionReducer },
  middleware: (store) => {
    attachEventListeners(store, video);
    return createMiddleware(video)(store);
  },
  routines: [
    latest(
      [
        actions.callingTimedOut,
        actions.patientEndedCall,
        actions.platformEndedCall,
        actions.handledByRemote,
        actions.sessionDisconnected,
        actions.sessionFailed,
      ],
      ...member('dismissVideoCallScreen'),
    ),
    latest(actions.platformStreamDestroyed, ...member('dismissWithoutStreams')),
    throttled(
      RECONNECTION_MILLISECONDS,
      [VideoSessionTypes.connectToOpentok, actions.sessionDisconnected, actions.sessionFailed],
      ...member('connectToOpenTok'),
    ),
    latest(actions.platformCalling, ...member('incomingCall')),
    latest(actions.patientAcceptedCall, ...member('patientAcceptedCall')),
    latest(SESSION_ENDS, disconnect),
    latest(LoggerTypes.trackVideoQualityChange, ...member('trackVideoQualityStats')),
  ],
  session: [{ at: 'identified', run: connect, leisurely: true }],
  screens: [
    {
      name: 'incomingCall',
      group: 'transparentModal',
      screen: lazyScreen(() => import('./IncomingCallScreen')),
    },
    {
      name: 'videoCall',
      group: 'transparentModal',
      screen: lazyScreen(() => import('./VideoCallScreen')),
      options: { __statusBarStyle: 'light' },
    },
  ],
  overlays: video.Session && { VideoSession: video.Session },
  texts: { en, fr },
};
