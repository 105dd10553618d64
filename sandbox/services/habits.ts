import type { FastifyInstance, FastifyRequest } from 'fastify';
import { pictureAddress } from '../addresses';
import { memberOf, needToken } from '../bearer';
import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Sandbox, Service } from '../sandbox';
import { type CatalogueHabit, habitCatalogue, habitCategories } from '../world/content/habits';
import { daysBetween, isDay, today } from '../world/days';
import {
  habitOf,
  type MemberHabit,
  type ReminderTimes,
  ranOn,
  startHabit,
  stateOf,
  statsOf,
  stopHabit,
} from '../world/habits';
import { answerEmpty } from './emptyAnswers';

const REMINDER_TYPES = ['do_habit', 'get_prepared'];
const INSTRUCTION = { en: 'A small step today is enough.', fr: 'Un petit pas aujourd’hui suffit.' };

const cueOptions = ({ id, cues }: CatalogueHabit) =>
  cues?.map((message, index) => ({ identifier: `${id}-cue-${index + 1}`, message }));

/** The day in a parameter of the query, or today if `date` is missing. */
function dayOf(request: FastifyRequest, name = 'date'): string {
  const value = (request.query as Record<string, string | undefined>)[name];
  // The app sends a habit's start back unchanged, which may include a time.
  const day = value === undefined && name === 'date' ? today() : value?.slice(0, 10);
  return isDay(day) ? day : refuse(400, `${name} is not a day`);
}

const daysAsked = (request: FastifyRequest) => daysBetween(dayOf(request, 'from_date'), dayOf(request, 'to_date'));

function readReminder({ enabled, reminder_time, week_days }: Partial<ReminderTimes>): ReminderTimes {
  if (typeof enabled !== 'boolean') return refuse(400, 'enabled');
  if (reminder_time !== null && !/^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/.test(String(reminder_time))) {
    return refuse(400, 'reminder_time');
  }
  const isWeekday = (day: unknown) => Number.isInteger(day) && Number(day) >= 1 && Number(day) <= 7;
  if (week_days !== null && !(Array.isArray(week_days) && week_days.every(isWeekday))) return refuse(400, 'week_days');
  return { enabled, reminder_time: reminder_time as string | null, week_days };
}

function habitRoutes(app: FastifyInstance, sandbox: Sandbox): void {
  app.addHook('preSerialization', async (_request, reply, payload) =>
    reply.statusCode < 400 ? { data: payload } : payload,
  );

  const mine = (request: FastifyRequest, { id }: { id: string }) =>
    habitOf(sandbox.world.habits, memberOf(request).id, id);
  const allMine = (request: FastifyRequest) => habitCatalogue.map((entry) => ({ entry, habit: mine(request, entry) }));

  function asked(request: FastifyRequest): { entry: CatalogueHabit; habit: MemberHabit } {
    const { id } = request.params as { id: string };
    const entry = habitCatalogue.find((one) => one.id === id) ?? refuse(404, 'no such habit');
    return { entry, habit: mine(request, entry) };
  }

  const wireHabit = (request: FastifyRequest, entry: CatalogueHabit, habit: MemberHabit, day: string) => ({
    identifier: entry.id,
    title: entry.title,
    description: entry.description,
    image: { src: pictureAddress(request, entry.picture) },
    state: stateOf(habit),
    cadence: habit.runs.length && !entry.occasional ? { every: 'day' } : null,
    status: { percentage: habit.done.has(day) ? 100 : 0 },
    // Morning in Montreal, so that it is the same day everywhere in Canada.
    started_at: habit.startedAt && `${habit.startedAt}T13:00:00Z`,
    prompt: habit.cue,
    prompt_options: cueOptions(entry),
  });

  const reminders = ({ id, title }: CatalogueHabit, habit: MemberHabit) =>
    Object.entries(habit.reminders).map(([type, times]) => ({
      habit: { identifier: id, title },
      type,
      ...times,
      instruction: INSTRUCTION,
    }));

  app.get('/categories', async () => habitCategories.map(({ id, title }) => ({ identifier: id, title })));

  app.get('/categories/:id/topics', async (request) => {
    const { id } = request.params as { id: string };
    const category = habitCategories.find((one) => one.id === id) ?? refuse(404, 'no such category');
    return category.topics.map((topic) => ({
      identifier: topic.id,
      title: topic.title,
      habits: topic.habits.map((entry) => ({
        identifier: entry.id,
        title: entry.title,
        state: stateOf(mine(request, entry)),
      })),
    }));
  });

  app.get('/habits', async (request) => {
    const day = dayOf(request);
    return allMine(request)
      .filter(({ habit }) => ranOn(habit, day))
      .map(({ entry, habit }) => wireHabit(request, entry, habit, day));
  });

  app.get('/habits/days', async (request) => {
    // Occasional habits don't count towards completing a day.
    const own = allMine(request).filter(({ entry }) => !entry.occasional);
    return daysAsked(request).flatMap((day) => {
      const running = own.filter(({ habit }) => ranOn(habit, day));
      const done = running.filter(({ habit }) => habit.done.has(day));
      if (!running.length) return [];
      return [{ day, progress: { percentage: Math.round((100 * done.length) / running.length) } }];
    });
  });

  app.get('/habits/:id', async (request) => {
    const { entry, habit } = asked(request);
    return wireHabit(request, entry, habit, dayOf(request));
  });

  app.post('/habits/:id', async (request) => {
    const { habit } = asked(request);
    const { start_date } = bodyOf<{ start_date: unknown }>(request);
    startHabit(habit, isDay(start_date) ? start_date : refuse(400, 'start_date'));
    return {};
  });

  app.delete('/habits/:id', async (request) => {
    const { habit } = asked(request);
    if (stateOf(habit) !== 'ongoing') refuse(409, 'not a habit of this member');
    stopHabit(habit, dayOf(request));
    return {};
  });

  app.post('/habits/:id/done', async (request) => {
    const { habit } = asked(request);
    const day = dayOf(request);
    if (!ranOn(habit, day)) refuse(409, 'not a habit of that day');
    habit.done.add(day);
    return {};
  });

  app.delete('/habits/:id/done', async (request) => {
    asked(request).habit.done.delete(dayOf(request));
    return {};
  });

  app.get('/habits/:id/days', async (request) => {
    const { habit } = asked(request);
    return daysAsked(request)
      .filter((day) => ranOn(habit, day))
      .map((day) => ({ day, progress: { percentage: habit.done.has(day) ? 100 : 0 } }));
  });

  app.get('/habits/:id/stats', async (request) => statsOf(asked(request).habit));

  app.put('/habits/:id/prompt', async (request) => {
    const { entry, habit } = asked(request);
    const { prompt_id, custom_message } = bodyOf<{ prompt_id: unknown; custom_message: unknown }>(request);
    const option = cueOptions(entry)?.find(({ identifier }) => identifier === prompt_id);
    if (option) habit.cue = { type: 'built-in', ...option };
    else if (typeof custom_message === 'string' && custom_message.trim())
      habit.cue = { type: 'custom', custom_message };
    else refuse(400, 'neither a cue of this habit nor words of the member');
    return {};
  });

  app.delete('/habits/:id/prompt', async (request) => {
    asked(request).habit.cue = null;
    return {};
  });

  app.get('/habits/:id/notifications', async (request) => {
    const { entry, habit } = asked(request);
    return reminders(entry, habit);
  });

  app.put('/habits/:id/notifications/:type', async (request) => {
    const { entry, habit } = asked(request);
    const { type } = request.params as { type: string };
    if (!REMINDER_TYPES.includes(type)) refuse(404, 'no such reminder');
    habit.reminders[type] = readReminder(bodyOf<ReminderTimes>(request));
    return reminders(entry, habit).find((one) => one.type === type);
  });

  app.get('/notifications', async (request) => {
    const { enabled } = request.query as { enabled?: string };
    const all = allMine(request).flatMap(({ entry, habit }) => reminders(entry, habit));
    return enabled === 'true' ? all.filter((one) => one.enabled) : all;
  });
}

/** The habits that members can add, and those that they have. Answers are wrapped in `data`. */
export const habits: Service = (app, sandbox) => {
  needToken(app, sandbox);
  answerEmpty(app, 'GET /featured-habits');
  app.register(async (scope) => habitRoutes(scope, sandbox));
};
