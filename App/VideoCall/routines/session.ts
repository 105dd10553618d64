import { Tavvit } from '@tessarin/service-clients/tavvit';
import { record, text } from '@tessarin/shape';
import { AppConfig } from '../../Config/AppConfig';
import { findCallScreen } from '../../Navigation/callOnTop';
import { describeFailure } from '../../Services/describeFailure';
import { selectAccessToken } from '../../Session/state/login';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import { selectVideoSession, VideoSessionTypes, videoSessionActions } from '../state/videoSession';

const credentials = record({ api_key: text, session_id: text, token: text });

/** Connects to the member's permanent session, through which the care team calls. Each connection needs a new token. */
export function* connectToOpenTok(): Routine {
  const { id } = yield* select(selectPatientProfile);
  const accessToken = yield* select(selectAccessToken);
  const { TAVVIT_SERVICE_URL } = AppConfig;
  if (!id || !accessToken || !TAVVIT_SERVICE_URL) return;
  try {
    const { data } = yield* call(new Tavvit(accessToken, TAVVIT_SERVICE_URL).getSelfSessionToken);
    const known = credentials(data);
    if (!known) throw new Error('The video-token service answered without a token');
    // A second session would replace the first one and end its call.
    if (findCallScreen() && (yield* select(selectVideoSession)).connected) return;
    const { api_key: apiKey, session_id: sessionId, token } = known;
    yield* put(videoSessionActions.connectToSession({ apiKey, sessionId, token }));
  } catch (error) {
    console.warn('error connecting to opentok. will retry in 5 seconds', describeFailure(error));
    yield* put(VideoSessionTypes.connectToOpentok());
  }
}
