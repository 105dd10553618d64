import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { activityOf, type Tracker } from '../world/activity';
import { today } from '../world/days';

type ChallengeChanges = { crowd?: number; startsInSeconds?: number; endsInSeconds?: number };
type ActivityChanges = {
  /** Active minutes today. */
  minutes?: number;
  /** The new status of each tracker, by maker. */
  trackers?: Record<string, Tracker['status']>;
  /** The new score in each challenge. The member joins those that they are not in yet. */
  scores?: Record<string, number>;
};

/** Lets tests start and end challenges, break trackers and change members' scores. */
export const activityControls: Service = (app, sandbox) => {
  app.put('/control/challenges/:id', async (request) => {
    const { id } = request.params as { id: string };
    const challenge =
      sandbox.world.activity.challenges.find((one) => one.id === id) ?? refuse(404, 'no such challenge');
    const { crowd = challenge.crowd, startsInSeconds, endsInSeconds } = bodyOf<ChallengeChanges>(request);
    challenge.crowd = crowd;
    if (startsInSeconds !== undefined) challenge.startsAt = Date.now() + 1000 * startsInSeconds;
    if (endsInSeconds !== undefined) challenge.endsAt = Date.now() + 1000 * endsInSeconds;
    return {};
  });

  app.put('/control/members/:email/activity', async (request) => {
    const { email } = request.params as { email: string };
    const member = sandbox.world.members.find((one) => one.email === email) ?? refuse(404, 'no such member');
    const activity = activityOf(sandbox.world.activity, member.id);
    const { minutes, trackers = {}, scores = {} } = bodyOf<ActivityChanges>(request);
    if (minutes !== undefined) activity.exercise.set(today(), [{ activity: 'steps', minutes }]);
    for (const tracker of activity.trackers) tracker.status = trackers[tracker.provider] ?? tracker.status;
    for (const [id, score] of Object.entries(scores)) {
      activity.joined.set(id, { at: activity.joined.get(id)?.at ?? new Date().toISOString(), score });
    }
    return {};
  });
};
