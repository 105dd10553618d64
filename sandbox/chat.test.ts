/** @jest-environment node */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { type RunningSandbox, startSandbox } from './server';
import { memberWith, signIn } from './testing';
import type { ChatPost } from './world/chat/channels';
import { meetIn } from './world/chat/history';

const MAYA = '7001';
const WILLIAM = '7013';
/**
 * Belongs to Maya: William gets a 403 when he posts here. The paging test counts on the ten posts
 * that it holds after a reset.
 */
const HEADACHE = 'ep-headache';

type Props = Record<string, unknown>;
/**
 * `order` lists the ids from newest to oldest by creation, and `posts` finds them by id. Whatever
 * depends on the sequence must go through `order`.
 */
type PostList = { order: string[]; posts: Record<string, ChatPost> };
type Frame = { event?: string; seq_reply?: number; data: Props; broadcast?: { channel_id: string } };

let running: RunningSandbox;
beforeAll(async () => {
  running = await startSandbox();
});
afterAll(() => running.close());
beforeEach(() => {
  running.sandbox.reset();
  // Zero delays keep the replies within the three seconds that `hear` waits. Both are set again
  // before each test, because one test raises the nurse's delay to 60,000.
  Object.assign(running.sandbox.world.chat.delays, { bot: 0, nurse: 0 });
});

/** A member with the chat requests and the socket of the app. */
function visitor(memberId: string) {
  const token = signIn(running.sandbox.world, memberId).access_token;
  const frames: Frame[] = [];

  async function ask<Body = Props>(method: string, path: string, body?: object | FormData) {
    // Only plain objects become JSON with a matching header. A form stays as it is, because fetch
    // must write its content type with the boundary between the parts. The path may start with
    // `..`: fetch resolves `/ca/../control/chat` to `/control/chat`.
    const isJson = body && !(body instanceof FormData);
    const answer = await fetch(`${running.url}/ca/${path}`, {
      method,
      headers: { Authorization: `Bearer ${token}`, ...(isJson && { 'Content-Type': 'application/json' }) },
      body: isJson ? JSON.stringify(body) : (body as BodyInit),
    });
    return { status: answer.status, body: (await answer.json()) as Body };
  }
  const postsOf = async (channel: string, query: string) =>
    (await ask<PostList>('GET', `chat/api/v4/channels/${channel}/posts?${query}`)).body;

  // `hear` and `read` share this position, which only moves forward. Tests must therefore wait for
  // events in the order of their arrival: what one wait has skipped, a later one can't find.
  let next = 0;
  async function hear<Found>(find: (frame: Frame) => Found | false): Promise<Found> {
    for (const deadline = Date.now() + 3000; Date.now() < deadline; ) {
      const frame = frames[next];
      const found = frame && find(frame);
      // The position moves before a match is returned, so no frame is found twice. The pause
      // applies only when all frames so far have been seen. A match must be truthy, because a
      // falsy result means that the search goes on.
      if (frame) next += 1;
      else await new Promise((resolve) => setTimeout(resolve, 5));
      if (found) return found;
    }
    throw new Error('not heard');
  }

  return {
    frames,
    ask,
    postsOf,
    say: (channel_id: string, message: string, props: Props = {}, file_ids: string[] = []) =>
      ask<ChatPost>('POST', 'chat/api/v4/posts', { channel_id, message, props, file_ids }),
    async listen() {
      const address = `${running.url.replace('http', 'ws')}/ca/chat/api/v4/websocket?tessarin_jwt=${token}`;
      const socket = new WebSocket(address);
      // Attached before the wait for `open`, so that frames sent straight after the handshake
      // aren't lost.
      socket.on('message', (frame) => frames.push(JSON.parse(String(frame))));
      // `once` rejects if the socket emits an error first, so a refused handshake makes `listen`
      // reject with the status in the message.
      await once(socket, 'open');
      return socket;
    },
    /** Waits for an event. Skips all events before it. */
    hear,
    /** Waits for a post in the same way. */
    read: (fits: (post: ChatPost) => boolean) =>
      hear(({ event, data }) => {
        // The post is a JSON text inside the JSON frame, so it needs a second parse. Other events
        // give `false`, which `hear` takes as no match.
        const post = event === 'posted' && (JSON.parse(String(data.post)) as ChatPost);
        return post && fits(post) && post;
      }),
  };
}

/** Opens an episode with this command. Returns functions that wait for questions and answer them like the app. */
async function beginTalk(maya: ReturnType<typeof visitor>, command: string) {
  // The socket opens before the episode exists, so the first question can't arrive unheard. The
  // path below names member 7001, so the visitor must be Maya.
  await maya.listen();
  const { body } = await maya.ask<{ id: string }>('POST', 'tradwen/members/7001/episodes');
  await maya.ask('POST', `tradwen/episodes/${body.id}/command`, { payload: command });
  const asked = async (type: string) => {
    const post = await maya.read((post) => post.user_id === 'u-bot' && post.props.type === type);
    return post.props;
  };
  return {
    id: body.id,
    asked,
    /** Chooses the option with this index. */
    async choose(number: number) {
      // This waits for the next single-choice question by itself. A test that has already read
      // that question with `asked` can't choose for it afterwards, because the position in the
      // frames is past it.
      const { choices } = await asked('prompt_choice_single');
      const selected_choice = (choices as { display: string }[])[number];
      const props = { type: 'prompt_choice_single_response', selected_choice };
      await maya.say(body.id, selected_choice?.display ?? '', props);
      return props;
    },
  };
}

test('after an intake, a nurse knows the answers and writes a care plan, which core data contains', async () => {
  const maya = visitor(MAYA);
  const { id, asked, choose } = await beginTalk(maya, '/r intake{"fullscreen_enabled":true}');

  await choose(0);
  const matter = await choose(0);
  expect(matter.selected_choice).toMatchObject({ display: 'Headache' });
  const strength = await choose(3);
  // A second press on the same option doesn't answer the next question.
  await maya.say(id, '3', strength);
  const symptoms = await asked('prompt_choice_multi');
  // Three answers have counted, so this is question 4. The text that follows fits no option, and
  // the bot must ask the same question again instead of moving on.
  expect(symptoms.member_app_fullscreen).toMatchObject({ progress: { current: 4 } });
  await maya.say(id, 'What?');
  await asked('prompt_choice_multi');
  const selected_choices = (symptoms.choices as object[]).slice(0, 2);
  await maya.say(id, 'Fever, Nausea', { type: 'prompt_choice_multi_response', selected_choices });
  const { choices, image_source } = await asked('prompt_choice_image_map');
  expect((await fetch(String(image_source))).headers.get('content-type')).toBe('image/png');
  const places = (choices as object[]).slice(0, 1);
  await maya.say(id, 'Forehead', { type: 'prompt_choice_image_map_response', selected_choices: places });
  await asked('prompt_text');
  await maya.say(id, 'Since Monday', { type: 'prompt_text_response', localId: 7 });
  await choose(0);

  const isHidden = (post: ChatPost) => post.props.member_app_visible === false;
  // These waits also check the sequence, since each starts where the last one ended: the outcome,
  // the new header, the change of members, and then the greeting, which is recognised by its empty
  // type.
  await maya.read((post) => isHidden(post) && post.message.includes('outcome_id set to'));
  await maya.read((post) => post.type === 'system_header_change' && post.message.endsWith('to: Headache'));
  await maya.read((post) => post.type === 'system_add_remove');
  const greeting = await maya.read((post) => post.type === '');
  expect(greeting).toMatchObject({ user_id: 'u-nurse-501', message: expect.stringContaining('Since Monday') });
  const detail = await maya.ask<{ data: Props }>('GET', `quillfen/v1/patients/me/episodes/${id}`);
  expect(detail.body.data).toMatchObject({ assignee_id: 501, waiting_stats: null });

  await maya.say(id, 'Can I take another pill tonight?');
  await maya.hear(({ event, data }) => event === 'typing' && String(data.user_id).endsWith('501'));
  await maya.read((post) => /pharmacist|doctor/.test(post.message));
  await maya.say(id, 'Sometimes I want to die');
  await maya.read((post) => post.message.includes('988'));

  await maya.say(id, 'A careplan, please');
  const plan = await maya.read((post) => Boolean(post.props.actions));
  const [{ uri }] = plan.props.actions as [{ uri: string }];
  const { body } = await maya.ask<{ data: Props[] }>('GET', 'quillfen/v1/patients/me/encounters');
  expect(body.data).toContainEqual(
    expect.objectContaining({
      id: Number(uri.split('/').at(-1)),
      status: 'completed',
      episode_id: id,
      reason: 'Headache',
    }),
  );
});

test('after two answers in free text, a nurse takes over from the bot', async () => {
  const maya = visitor(MAYA);
  const { id, asked } = await beginTalk(maya, '/r intake{}');
  await asked('prompt_choice_single');
  await maya.say(id, 'My son is ill');
  await asked('prompt_choice_single');
  await maya.say(id, 'He has a fever');
  const greeting = await maya.read((post) => post.user_id === 'u-nurse-501' && post.type === '');
  expect(greeting.message).toContain('He has a fever');
});

test('the well-being questions give a score, and a cancelled appointment is cancelled', async () => {
  const maya = visitor(MAYA);
  const { choose, id } = await beginTalk(maya, '/r wbi_assessment{"fullscreen_enabled":true}');
  // The index of each option is also the stored value: mood, asked first, gets 4, and interest,
  // asked last, gets 0. The sum of 10 gives a score of 50, five for each point.
  for (const number of [4, 3, 2, 1, 0]) await choose(number);
  await maya.read((post) => post.message.includes('50'));
  const { wellBeing, appointments, episodes } = running.sandbox.world;
  expect(wellBeing.get(MAYA)).toMatchObject([{ score: 50, answers: { mood: 4, interest: 0 } }]);

  await maya.say(id, '/r cancel_appointment{"appointment_id_for_status_update":9001}');
  await choose(1);
  await maya.read((post) => post.message.includes('cancelled'));
  expect(appointments.find((one) => one.id === 9001)?.status).toBe('cancelled');
  // Otherwise Today would ask the member to resume the conversation.
  expect(episodes.find((one) => one.id === id)?.bot_status).toBe('inactive');
});

test.each([
  ['confirms the time', { is_booked: true, start_at: '2030-05-03T13:00:00Z' }, /May 3.* is yours/],
  ['offers another way when no time suits the member', {}, /which days suit you/],
])('a nurse whose booking card is answered %s', async (_, slot, reply) => {
  const maya = visitor(MAYA);
  await maya.listen();
  // The slot is JSON inside a command, which is inside the JSON of `data`, which the post carries
  // as a text. Each layer needs its own `stringify`.
  const answer = JSON.stringify({ data: [`/answer_question${JSON.stringify({ consult_slot: slot })}`] });
  await maya.say(HEADACHE, 'The answer', { answer });
  const { message } = await maya.read((post) => post.user_id === 'u-nurse-501');
  expect(message).toMatch(reply);
});

test('a post with unexpected properties can be sent and read', async () => {
  const maya = visitor(MAYA);
  // An object whose `toString` and `valueOf` aren't functions throws a TypeError as soon as code
  // turns it into a string, so the way from sending to reading must do without that.
  const props = { resource: { toString: 1, valueOf: 1 } };
  const { body } = await maya.say(HEADACHE, 'Hello', props);
  expect((await maya.postsOf(HEADACHE, 'per_page=10')).posts[body.id]?.props).toMatchObject(props);
});

test('without a command, the bot greets in the member’s language, and a reset cancels all planned posts', async () => {
  const william = visitor(WILLIAM);
  await william.listen();
  await william.ask('POST', `tradwen/members/${WILLIAM}/episodes`);
  // The greeting is planned on the chat's own clock, so moving the clock makes it due without a
  // real wait.
  running.sandbox.world.chat.clock.turnAhead(1000);
  const greeting = await william.read((post) => post.user_id === 'u-bot');
  expect(greeting.message).toContain('Bonjour William');

  const { chat } = running.sandbox.world;
  const posts = chat.posts.size;
  await william.ask('POST', `tradwen/members/${WILLIAM}/episodes`);
  running.sandbox.reset();
  // `chat` was taken before the reset, so this moves the clock on which the second greeting was
  // planned. If the reset had left that plan in place, the number of posts would grow now.
  chat.clock.turnAhead(5000);
  expect(chat.posts.size).toBe(posts);
});

// The last column has common words of the language that was not chosen at the sign-in. None of
// them may remain in the conversation.
test.each([
  ['Maya', MAYA, 'fr', HEADACHE, 'Rebonjour Maya. Comment va votre tête maintenant?', /\b(the|you|your)\b/],
  ['William', WILLIAM, 'en', 'ep-back', 'Yes, but slowly.', /\b(vous|votre|et)\b/],
] as const)(
  '%s finds the earlier conversations in the language of the sign-in',
  async (_, id, language, episode, said, other) => {
    const { world } = running.sandbox;
    const member = world.members.find((one) => one.id === id);
    if (member) meetIn(language, world, member);
    const { posts } = await visitor(id).postsOf(episode, 'per_page=100');
    const words = Object.values(posts).map(({ message }) => message);
    expect(words).toContain(said);
    expect(words.join()).not.toMatch(other);
  },
);

test('a language that a member has chosen stays the same when they sign in with another', async () => {
  const { world } = running.sandbox;
  await visitor(MAYA).ask('PATCH', 'quillfen/v1/patients/me', { preferredLanguage: 'fr' });
  meetIn('en', world, memberWith(world, MAYA));
  expect(memberWith(world, MAYA).record.preferred_language).toBe('fr');
});

test('the pages of ten thousand posts contain each post once, and come to an end', async () => {
  const maya = visitor(MAYA);
  await fetch(`${running.url}/control/chat/channels/${HEADACHE}/past`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: '{"count":10000}',
  });
  const met = (await maya.postsOf(HEADACHE, 'page=0&per_page=1000')).order;
  // Each page is appended in the loop's update, after `page` has been replaced, so `met` is never
  // appended to itself. With 10,010 posts, the eleventh request brings the last 10, and the
  // twelfth an empty page, which ends the loop.
  for (let page = met; page.length > 0; met.push(...page)) {
    page = (await maya.postsOf(HEADACHE, `before=${met.at(-1)}&page=0&per_page=1000`)).order;
  }
  expect(met).toHaveLength(10_010);
  expect(new Set(met).size).toBe(met.length);
  const { posts } = running.sandbox.world.chat;
  const times = met.map((id) => posts.get(id)?.create_at ?? 0);
  expect(times).toEqual([...times].sort((one, other) => other - one));
});

test('"since" returns new, changed and deleted posts, each of them once', async () => {
  const maya = visitor(MAYA);
  const control = (method: string, path: string, body: object) => maya.ask(method, `../control/chat/${path}`, body);
  // The nurse's reply would be a change, too.
  running.sandbox.world.chat.delays.nurse = 60_000;
  const [, older = '', oldest = ''] = (await maya.postsOf(HEADACHE, 'per_page=3')).order;
  const since = Date.now();
  // Moves the chat's clock past `since`, so that the changes below get a later time even if they
  // happen within the same millisecond.
  await control('POST', 'clock', { ahead: 1000 });
  expect((await maya.postsOf(HEADACHE, `since=${since}`)).order).toEqual([]);

  await control('PATCH', `posts/${older}`, { message: 'changed' });
  await control('PATCH', `posts/${oldest}`, { delete_at: 1 });
  const { body: sent } = await maya.say(HEADACHE, 'Hello', { localId: 5, sender: 'mobile_app' });
  expect(sent).toMatchObject({ type: '', props: { localId: 5, sender: 'mobile_app' } });
  expect(sent).not.toHaveProperty('file_ids');
  const changes = await maya.postsOf(HEADACHE, `since=${since}`);
  // Changed posts keep their place by creation, so the new post comes before them. The deletion is
  // returned although its `delete_at` of 1 lies far before `since`, so that field doesn't decide
  // what is new.
  expect(changes.order.slice(-3)).toEqual([sent.id, older, oldest]);
  expect(changes.posts[oldest]?.delete_at).toBe(1);
  const latest = Math.max(...Object.values(changes.posts).map(({ update_at }) => update_at));
  // `since` excludes its own time, so a client can pass the highest `update_at` that it knows and
  // get nothing twice.
  expect((await maya.postsOf(HEADACHE, `since=${latest}`)).order).toEqual([]);
  // A member who opens the conversation now doesn't get the deleted post.
  expect((await maya.postsOf(HEADACHE, 'per_page=1000')).order).toEqual(expect.not.arrayContaining([oldest]));
});

test('sockets send events of the member’s own channels only, answer pings, and need a token', async () => {
  const [maya, william] = [visitor(MAYA), visitor(WILLIAM)];
  const socket = await maya.listen();
  await william.listen();
  socket.send('no frame at all');
  socket.send('{"action":"ping","seq":4}');
  // The reply shows that the invalid text before the ping didn't end the connection.
  await maya.hear(({ seq_reply }) => seq_reply === 4);

  await william.say('ep-back', 'Bonjour');
  await william.read((post) => post.message === 'Bonjour');
  await maya.say(HEADACHE, 'Hello');
  await maya.read((post) => post.message === 'Hello');
  // William's post was sent first. By the time Maya has heard her own, his would be among her
  // frames if the server had sent it to her.
  expect(JSON.stringify(maya.frames)).not.toContain('Bonjour');
  expect((await william.say(HEADACHE, 'Me too')).status).toBe(403);

  await maya.ask('DELETE', '../control/chat/sockets');
  await once(socket, 'close');
  await maya.ask('PUT', '../control/chat/sockets', { refuse: true });
  await expect(maya.listen()).rejects.toThrow('503');
  const address = `${running.url.replace('http', 'ws')}/ca/chat/api/v4`;
  // New sockets are still refused here, yet these requests get 401 and 404, so the token and the
  // path are checked before the refusal.
  for (const [path, status] of [
    ['websocket?tessarin_jwt={accessToken}', 401],
    ['elsewhere', 404],
  ]) {
    await expect(once(new WebSocket(`${address}/${path}`), 'open')).rejects.toThrow(String(status));
  }
});

test('a file has a public link, which only members of its conversation can get', async () => {
  const [maya, william] = [visitor(MAYA), visitor(WILLIAM)];
  const upload = async (name: string, type: string) => {
    const form = new FormData();
    form.append('files', new Blob(['<script>'], { type }), name);
    form.append('channel_id', HEADACHE);
    const { body } = await maya.ask<{ file_infos: { id: string }[] }>('POST', 'chat/api/v4/files', form);
    return body.file_infos[0]?.id ?? '';
  };
  const open = async (fileId: string) => {
    const { body } = await maya.ask<{ link: string }>('GET', `chat/api/v4/files/${fileId}/link`);
    return fetch(body.link);
  };

  const fileId = await upload('Été à la mer.PDF', 'application/pdf');
  const { body: post } = await maya.say(HEADACHE, 'Image Upload', {}, [fileId]);
  const { body: info } = await maya.ask('GET', `chat/api/v4/posts/${post.id}/files/info`);
  expect(info).toMatchObject([{ id: fileId, name: 'Été à la mer.PDF', extension: 'pdf' }]);
  expect(await (await open(fileId)).text()).toBe('<script>');

  expect((await william.ask('GET', `chat/api/v4/files/${fileId}/link`)).status).toBe(403);
  // A file stays tied to the conversation to which it was uploaded, so a post in another one can't
  // carry it.
  expect((await maya.say('ep-sleep', '', {}, [fileId])).status).toBe(400);
  // A browser would run this page at the app's address, with access to its tokens.
  const page = await open(await upload('page.html', 'text/html'));
  expect(page.headers.get('content-type')).toBe('application/octet-stream');
  expect(page.headers.get('content-disposition')).toBe('attachment');
});
