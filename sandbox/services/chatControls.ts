import { bodyOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { addPast, BOT, broadcast, type ChatPost, edit, takeBack, write } from '../world/chat/channels';

type Sent = Partial<ChatPost> & { as?: string; count?: number };

/** Speaks for the care team, and brings the chat server into trouble. Conversations go by the id of their episode. */
export const chatControls: Service = (app, sandbox) => {
  const postOf = (id: string) => sandbox.world.chat.posts.get(id) ?? refuse(404, 'no such post');
  const channelOf = (id: unknown) => sandbox.world.chat.channels.get(String(id)) ?? refuse(404, 'no such channel');

  /** The chat user of "bot", of "nurse" (who is in the conversation, else the first of the team), or of whoever is named. */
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

  /** As the care team takes a message back. */
  app.delete('/control/chat/posts/:id', async (request) => {
    takeBack(sandbox.world.chat, postOf((request.params as { id: string }).id));
    return {};
  });

  /** A long past: `count` posts, by turns of the member and a nurse. */
  app.post('/control/chat/channels/:id/past', async (request) => {
    const { id, seen } = channelOf((request.params as { id: string }).id);
    const authors = [[...seen.keys()][0] ?? BOT, authorOf('nurse', id)];
    addPast(sandbox.world.chat, id, Number(bodyOf<Sent>(request).count ?? 100), authors);
    return {};
  });

  /** Any frame: `event`, `channel_id` and `data`, such as "typing" with a `user_id`. */
  app.post('/control/chat/frames', async (request) => {
    const { event = '', channel_id, data = {} } = bodyOf<{ event: string; channel_id: string; data: object }>(request);
    broadcast(sandbox.world.chat, { event, channelId: channelOf(channel_id).id, data: { ...data } });
    return {};
  });

  /** `refuse` true: no new sockets until it is false again. */
  app.put('/control/chat/sockets', async (request) => {
    sandbox.world.chat.refusesListeners = bodyOf<{ refuse: boolean }>(request).refuse === true;
    return {};
  });
  /** Cuts those that are open. */
  app.delete('/control/chat/sockets', async () => {
    for (const listener of sandbox.world.chat.listeners) listener.end();
    return {};
  });

  /** Milliseconds for a step of `bot` and `nurse`. */
  app.put('/control/chat/delays', async (request) => Object.assign(sandbox.world.chat.delays, bodyOf(request)));

  /** Turns the clock `ahead` by milliseconds; what was due until then happens at once. */
  app.post('/control/chat/clock', async (request) => {
    sandbox.world.chat.clock.turnAhead(Number(bodyOf<{ ahead: number }>(request).ahead ?? 0));
    return { now: sandbox.world.chat.clock.now() };
  });
};
