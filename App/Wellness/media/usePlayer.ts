import { useEffect } from 'react';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import type { CmsPlayerEvent } from './playerEvents';

/** The survey service's names for the visit and the events of a player. */
export type PlayerSurveys = { viewed: string; closed: string; play: string; progress: string };

type Player = {
  id: string;
  uri: string;
  analyticsName: string;
  surveys: PlayerSurveys;
  /** The name of the event that reports how much has been played. */
  progress: 'video_progress' | 'audio_progress';
};

/** Reports the visit to a player, and returns functions to report what happens there. */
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
