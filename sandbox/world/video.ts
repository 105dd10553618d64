import { randomBytes } from 'node:crypto';

type Stream = { streamId: string; name: string; hasAudio: boolean; hasVideo: boolean };

/** A device of the member, or the care team's page, in the member's video session. */
export type VideoConnection = {
  connectionId: string;
  sessionId: string;
  /** Whoever has come with a token of the member's own. */
  isMember: boolean;
  streams: Map<string, Stream>;
  tell(frame: object): void;
  end(): void;
};

export type VideoWorld = {
  /** Each opens its session once more than the last: nobody takes one back. */
  tokens: Map<string, Pick<VideoConnection, 'sessionId' | 'isMember'>>;
  connections: Set<VideoConnection>;
};

export const createVideo = (): VideoWorld => ({ tokens: new Map(), connections: new Set() });

/** Everybody has one session for life, in which the care team calls. */
export const sessionOf = (member: { id: string }): string => `session-${member.id}`;

export function letIn({ tokens }: VideoWorld, member: { id: string }, isMember: boolean) {
  const token = `T1${randomBytes(18).toString('base64url')}`;
  const sessionId = sessionOf(member);
  tokens.set(token, { sessionId, isMember });
  return { api_key: 'sandbox', session_id: sessionId, token };
}

export const isListening = ({ connections }: VideoWorld, member: { id: string }): boolean =>
  [...connections].some(({ sessionId, isMember }) => isMember && sessionId === sessionOf(member));

/** Cuts all lines, as a tunnel would. */
export function endVideo({ connections }: VideoWorld): void {
  for (const connection of connections) connection.end();
}
