import { useEffect } from 'react';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import type { CmsPlayerEvent } from './playerEvents';

/** What the survey service calls the visit to a player, and what happens there. */
export type PlayerSurveys = { viewed: string; closed: string; play: string; progress: string };

type Player = {
  id: string;
  uri: string;
  analyticsName: string;
  surveys: PlayerSurveys;
  /** Name of the event that tells how far somebody has listened or watched. */
  progress: 'video_progress' | 'audio_progress';
};

/** Reports the visit to a player, and gives what reports how it is used. */
export function usePlayer({ id, uri, analyticsName, surveys, progress }: Player) {
  const { viewed, closed } = surveys;
  useEffect(() => {
    _Sprig.track(viewed);
    return () => _Sprig.track(closed);
  }, [viewed, closed]);

  const trackUse = (use: string) =>
    _Analytics.trackEvent('button_click', { screen_name: analyticsName, trigger: uri, button_value: use });

  function report(event: CmsPlayerEvent): void {
    if (event.trigger === 'play') {
      _Sprig.track(surveys.play);
      trackUse('play');
    }
    if (event.trigger === 'progress') {
      _Sprig.track(`${surveys.progress}_${event.type?.toUpperCase()}_${event.value}`);
      _Analytics.trackEvent(progress, { ...event, screen_name: analyticsName, trigger: uri, id });
    }
  }
  return { report, trackUse };
}
