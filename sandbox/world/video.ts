import { randomBytes } from 'node:crypto';

type Stream = { streamId: string; name: string; hasAudio: boolean; hasVideo: boolean };

/** A device in the member's video session: the member's own, or the care team's page. */
export type VideoConnection = {
  connectionId: string;
  sessionId: string;
  /** Whether the device joined with a token of the member. */
  isMember: boolean;
  streams: Map<string, Stream>;
  tell(frame: object): void;
  end(): void;
};

export type VideoWorld = {
  /** These tokens can be used repeatedly, and are never revoked. */
  tokens: Map<string, Pick<VideoConnection, 'sessionId' | 'isMember'>>;
  connections: Set<VideoConnection>;
};

export const createVideo = (): VideoWorld => ({ tokens: new Map(), connections: new Set() });

/** The member's permanent session, in which the care team calls. */
export const sessionOf = (member: { id: string }): string => `session-${member.id}`;

export function letIn({ tokens }: VideoWorld, member: { id: string }, isMember: boolean) {
  const token = `T1${randomBytes(18).toString('base64url')}`;
  const sessionId = sessionOf(member);
  tokens.set(token, { sessionId, isMember });
  return { api_key: 'sandbox', session_id: sessionId, token };
}

export const isListening = ({ connections }: VideoWorld, member: { id: string }): boolean =>
  [...connections].some(({ sessionId, isMember }) => isMember && sessionId === sessionOf(member));

/** Closes all connections, as a network failure would. */
export function endVideo({ connections }: VideoWorld): void {
  for (const connection of connections) connection.end();
}
