import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { addPast, BOT, broadcast, type ChatPost, edit, takeBack, write } from '../world/chat/channels';

type Sent = Partial<ChatPost> & { as?: string; count?: number };

/** Lets tests write as the care team and disturb the chat server. A conversation has the same id as its episode. */
export const chatControls: Service = (app, sandbox) => {
  const postOf = (id: string) => sandbox.world.chat.posts.get(id) ?? refuse(404, 'no such post');
  const channelOf = (id: unknown) => sandbox.world.chat.channels.get(String(id)) ?? refuse(404, 'no such channel');

  /**
   * The chat user for "bot", for "nurse" (the one in the conversation, or the first of the team), or for any other id.
   */
  function authorOf(as: string, channelId: string): string {
    const { careTeam, episodes } = sandbox.world;
    if (as === 'bot') return BOT;
    if (as !== 'nurse') return as;
    const assignee = episodes.find(({ id }) => id === channelId)?.assigneeId;
    return (careTeam.find(({ id }) => id === assignee) ?? careTeam[0])?.chatUserId ?? BOT;
  }

  app.post('/control/chat/posts', async (request) => {
    const { as = 'nurse', channel_id, message = '', type, props } = bodyOf<Sent>(request);
    const { id } = channelOf(channel_id);
    return write(sandbox.world.chat, id, { userId: authorOf(as, id), message, type, props });
  });

  app.patch('/control/chat/posts/:id', async (request) => {
    const post = postOf((request.params as { id: string }).id);
    const { props, ...changes } = bodyOf<ChatPost>(request);
    edit(sandbox.world.chat, post, { ...changes, props: { ...post.props, ...props } });
    return post;
  });

  /** Retracts a message, as the care team can. */
  app.delete('/control/chat/posts/:id', async (request) => {
    takeBack(sandbox.world.chat, postOf((request.params as { id: string }).id));
    return {};
  });

  /** Adds `count` older posts, alternately from the member and a nurse. */
  app.post('/control/chat/channels/:id/past', async (request) => {
    const { id, seen } = channelOf((request.params as { id: string }).id);
    const authors = [[...seen.keys()][0] ?? BOT, authorOf('nurse', id)];
    addPast(sandbox.world.chat, id, Number(bodyOf<Sent>(request).count ?? 100), authors);
    return {};
  });

  /** Sends any event: `event`, `channel_id` and `data`, such as "typing" with a `user_id`. */
  app.post('/control/chat/frames', async (request) => {
    const { event = '', channel_id, data = {} } = bodyOf<{ event: string; channel_id: string; data: object }>(request);
    broadcast(sandbox.world.chat, { event, channelId: channelOf(channel_id).id, data: { ...data } });
    return {};
  });

  /** With `refuse` true, the server accepts no new sockets until it is set to false. */
  app.put('/control/chat/sockets', async (request) => {
    sandbox.world.chat.refusesListeners = bodyOf<{ refuse: boolean }>(request).refuse === true;
    return {};
  });
  /** Closes all open sockets. */
  app.delete('/control/chat/sockets', async () => {
    for (const listener of sandbox.world.chat.listeners) listener.end();
    return {};
  });

  /** The time that `bot` and `nurse` take for each step, in milliseconds. */
  app.put('/control/chat/delays', async (request) => Object.assign(sandbox.world.chat.delays, bodyOf(request)));

  /** Moves the clock forward by `ahead` milliseconds, and runs everything that was due in that time. */
  app.post('/control/chat/clock', async (request) => {
    sandbox.world.chat.clock.turnAhead(Number(bodyOf<{ ahead: number }>(request).ahead ?? 0));
    return { now: sandbox.world.chat.clock.now() };
  });
};
