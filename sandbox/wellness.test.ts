/** @jest-environment node */
import { ActiveMinutes, Habits, Recommender, WellnessCenter } from '@tessarin/service-clients';
import { type RunningSandbox, startSandbox } from './server';
import { signIn } from './testing';
import { addDays, mondayOf, today } from './world/days';
import { addAssessment } from './world/wellBeing';

const MAYA = '7001';
const LIAM = '7002';

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());
beforeEach(() => running.sandbox.reset());

type Client<Instance> = new (token: string, location: string) => Instance;

/** The app's client for this service, signed in as this member. */
const clientOf = <Instance>(Service: Client<Instance>, service: string, memberId: string): Instance =>
  new Service(signIn(running.sandbox.world, memberId).access_token, `${running.url}/ca/${service}`);

describe('habits', () => {
  const habitsOf = (memberId: string) => clientOf(Habits.Habits.Service, 'habits', memberId);
  const habitId = 'water';
  const day = today();

  test('a completed habit appears in its day, in the progress and in the statistics, and can be undone', async () => {
    const habits = habitsOf(LIAM);
    await habits.startHabit({ habitId, userRequest: { prompt: null, start_date: addDays(day, -2) } });
    await habits.startHabit({ habitId: 'stretch', userRequest: { prompt: null, start_date: day } });
    for (const date of [addDays(day, -2), addDays(day, -1), day, day]) await habits.performHabit({ habitId, date });

    const week = { fromDate: addDays(day, -6), toDate: day };
    expect(await habits.getDailyProgressList(week)).toEqual([
      { day: addDays(day, -2), progress: { percentage: 100 } },
      { day: addDays(day, -1), progress: { percentage: 100 } },
      { day, progress: { percentage: 50 } },
    ]);
    expect(await habits.getStats({ habitId })).toMatchObject({ commits: { done: 3 }, longest_daily_streak: 3 });

    await habits.cancelHabit({ habitId, date: addDays(day, -1) });
    expect(await habits.getStats({ habitId })).toMatchObject({ days: { done: 2 }, longest_daily_streak: 1 });
    expect(await habits.getHabitList({ date: addDays(day, -1) })).toMatchObject([{ status: { percentage: 0 } }]);
  });

  test('a stopped habit leaves the list from that day on, keeps its history and sends no reminders', async () => {
    const habits = habitsOf(MAYA);
    expect(await habits.getAllNotifications({ enabled: true })).toHaveLength(1);
    await habits.stopHabit({ habitId, date: day });

    const idsOn = async (date: string) => (await habits.getHabitList({ date })).map(({ identifier }) => identifier);
    expect(await idsOn(day)).not.toContain(habitId);
    expect(await idsOn(addDays(day, -1))).toContain(habitId);
    expect(await habits.getHabitDetails({ habitId })).toMatchObject({ state: 'completed' });
    expect(await habits.getAllNotifications({ enabled: true })).toEqual([]);
    await expect(habits.performHabit({ habitId, date: day })).rejects.toMatchObject({ code: 409 });
  });

  test('a reminder exists from the start, and keeps its settings', async () => {
    const habits = habitsOf(LIAM);
    const off = { type: 'do_habit', enabled: false, reminder_time: null, week_days: null };
    expect(await habits.getNotifications({ habitId })).toMatchObject([off]);

    const set = {
      habitId,
      notificationType: 'do_habit',
      enabled: true,
      reminderTime: '08:30:00',
      weekDays: [1, 3],
    } as const;
    await habits.updateNotification({ ...set, weekDays: [...set.weekDays] });
    const kept = { enabled: true, reminder_time: '08:30:00', week_days: [1, 3], habit: { identifier: habitId } };
    expect(await habits.getNotifications({ habitId })).toMatchObject([kept]);
    await expect(habits.updateNotification({ ...set, weekDays: [8] })).rejects.toMatchObject({ code: 400 });
    expect(await habitsOf(MAYA).getAllNotifications({ enabled: true })).toMatchObject([{ reminder_time: '07:30:00' }]);
  });
});

describe('activity', () => {
  const activityOf = (memberId: string) => clientOf(ActiveMinutes.Service, 'active-minutes', memberId);
  const monday = mondayOf(today());
  const week = { from: monday, to: addDays(monday, 6) };

  test('a joined challenge is in the member’s list, and the member on its leaderboard, until they leave', async () => {
    const activity = activityOf(LIAM);
    const challengeId = 'around-the-lake';
    const inList = async () => (await activity.getChallenges()).data.find(({ id }) => id === challengeId);
    const onBoard = async () =>
      (await activity.getLeaderboard({ challengeId })).data.some(({ user_id }) => user_id === LIAM);

    expect([(await inList())?.joined_at, await onBoard()]).toEqual([undefined, false]);
    await activity.joinChallenge({ challengeId });
    expect(await inList()).toMatchObject({ joined_at: expect.any(String), score: 0, rank: 18 });
    expect(await onBoard()).toBe(true);
    await activity.leaveChallenge({ challengeId });
    expect([(await inList())?.joined_at, await onBoard()]).toEqual([undefined, false]);
    await expect(activity.joinChallenge({ challengeId: 'winter-light' })).rejects.toMatchObject({ code: 409 });
  });

  test('a challenge begins at midnight in the time zone of the request', async () => {
    const token = signIn(running.sandbox.world, MAYA).access_token;
    const ask = async (offset: string) => {
      const headers = { Authorization: `Bearer ${token}`, 'X-Timezone-Offset': offset };
      const answer = await fetch(`${running.url}/ca/active-minutes/v1/challenges/spring-steps`, { headers });
      return [answer.status, (await answer.json()).data?.starts_at.slice(11)];
    };
    expect(await ask('240')).toEqual([200, '04:00:00.000Z']);
    expect(await ask('-60')).toEqual([200, '23:00:00.000Z']);
    expect(await ask('EST')).toEqual([400, undefined]);
  });

  test('a new weekly target changes the progress, and removes the suggested target', async () => {
    const activity = activityOf(MAYA);
    const before = await activity.getActiveMinutes(week);
    expect(before).toMatchObject({ weekly_goal: 150, suggested_weekly_goal: 180, confetti_already_shown: false });
    expect(before.weekly_progress.minutes).toBeGreaterThan(0);

    await activity.setWeeklyTarget({ target: 300, changeType: 'manual' });
    await activity.setConfettiShown({ currentDate: today() });
    expect(await activity.getActiveMinutes(week)).toMatchObject({
      weekly_goal: 300,
      daily_goal: 60,
      suggested_weekly_goal: null,
      weekly_progress: { percentage: Math.round(before.weekly_progress.minutes / 3) },
      confetti_already_shown: true,
    });
    // Earlier weeks keep their target.
    const goals = (await activity.getHistory({ from: today(), weeksBackCount: 2 })).map((one) => one.weekly_goal);
    expect(goals).toEqual([150, 300]);
  });

  test.each([
    ['allow', 'https://app.example/trackers?provider=GARMIN&success=true', ['GARMIN']],
    ['refuse', 'https://app.example/trackers?&error=true', []],
  ])("the maker's page: %s", async (answer, link, providers) => {
    const activity = activityOf(LIAM);
    const { data } = await activity.authenticateTracker({
      provider: 'GARMIN',
      authSuccessRedirectUrl: 'https://app.example/trackers?provider=GARMIN&success=true',
      authFailureRedirectUrl: 'https://app.example/trackers?&error=true',
    });
    const sent = await fetch(`${data.auth_url}/${answer}`, { method: 'POST', redirect: 'manual' });
    expect(sent.headers.get('location')).toBe(link);
    expect((await activity.getTrackers()).data.map(({ provider }) => provider)).toEqual(providers);
  });

  test('in the older version, the pages of the leaderboard contain members with a low rank', async () => {
    const challenges = clientOf(WellnessCenter.Challenges.Service, 'wellness', MAYA);
    const own = await clientOf(WellnessCenter.Users.Service, 'wellness', MAYA).getChallenges({ lang: ['fr'] });
    const { participant } = own.find(({ id }) => id === 12) ?? {};
    const rank = participant?.rank ?? 0;
    expect(rank).toBeGreaterThan(95);
    const rows = await challenges.getParticipants({ challengeId: 12, pageSize: rank - 4, page: 1 });
    expect(rows[3]).toMatchObject({ rank, user: { external_id: MAYA } });

    const open = { status: ['upcoming', 'ongoing'], sort: '+end_date', participant: false } as const;
    const others = await challenges.getChallenges({ ...open, status: [...open.status] });
    expect(others.map(({ id }) => id)).toEqual([14, 15]);
    await challenges.addParticipantToTeam({ challengeId: 14, teamId: 2 });
    await expect(challenges.addParticipantToTeam({ challengeId: 14, teamId: 3 })).rejects.toMatchObject({ code: 409 });
  });
});

test('recommendations follow the last assessment, and only for the member who took it', async () => {
  const advice = clientOf(Recommender.Service, 'recommender', MAYA);
  expect(await advice.getWbiRecommendations()).toEqual([]);

  const { wellBeing } = running.sandbox.world;
  addAssessment(wellBeing, MAYA, { mood: 1, stress: 1, move: 1, sleep: 1, interest: 1 });
  addAssessment(wellBeing, MAYA, { mood: 3, stress: 3, move: 4, sleep: 1, interest: 3 });
  const [progress, , focus] = await advice.getWbiRecommendations();
  expect(progress?.sources).toMatchObject({
    score: 70,
    score_range: 'mid',
    score_history: [{ value: 70 }, { value: 25 }],
  });
  expect(focus?.sources).toMatchObject({ focus: 'sleep' });

  // The habit drawer opens the category in the recommendation.
  const categoryId = focus?.actions?.[0]?.habits_category ?? '';
  const categories = clientOf(Habits.Categories.Service, 'habits', MAYA);
  expect(await categories.getCategoryTopicList({ categoryId })).not.toHaveLength(0);
  expect(await clientOf(Recommender.Service, 'recommender', LIAM).getWbiRecommendations()).toEqual([]);
});
