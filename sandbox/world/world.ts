import { type Accounts, createAccounts } from './accounts';
import { type ActivityWorld, createActivity } from './activity';
import { type Agenda, type Appointment, createAppointments } from './appointments';
import { createCareTeam, type Practitioner } from './careTeam';
import { type ChatWorld, createChat } from './chat/channels';
import { addPastConversations } from './chat/history';
import { createEmployers, type Employer } from './employers';
import type { Encounter } from './encounters';
import type { Episode } from './episodes';
import { createFamilies, type Family } from './families';
import { createFlags, type Flags } from './flags';
import { createHabits, type HabitsWorld } from './habits';
import { createInvitations, type Invitation } from './invitations';
import type { Mail } from './mailbox';
import { type Member, newMember } from './members';
import { type CardToken, type Charge, createCharges } from './payments';
import { identities, people } from './people';
import { createPictures, type Pictures } from './pictures';
import { mailVerification } from './signUp';
import { createVideo, type VideoWorld } from './video';
import { createWellBeing, type WellBeingWorld } from './wellBeing';
import { createWellness, type WellnessWorld } from './wellness';

export type PushDevice = {
  memberId: string;
  tokens: { token: string; platform: 'APNS' | 'FCM' }[];
  language_tag: string;
};

/** The data of all services. It is kept in memory, and created again at each reset. */
export type World = {
  flags: Flags;
  /** The survey service's answer to certain events. Other events get "none". */
  surveys: Record<string, 'ready' | 'none' | 'disabled'>;
  members: Member[];
  accounts: Accounts;
  /** Oldest first. */
  mailbox: Mail[];
  refusedSignUps: Map<string, number>;
  employers: Employer[];
  invitations: Invitation[];
  families: Family[];
  charges: Charge[];
  cardTokens: Map<string, CardToken>;
  /** Each token can be used for only one saved card. */
  usedCardTokens: Set<string>;
  pictures: Pictures;
  careTeam: Practitioner[];
  episodes: Episode[];
  chat: ChatWorld;
  video: VideoWorld;
  /** Oldest first. */
  encounters: Encounter[];
  appointments: Appointment[];
  agenda: Agenda;
  habits: HabitsWorld;
  activity: ActivityWorld;
  /** The older version of challenges and trackers. */
  wellness: WellnessWorld;
  wellBeing: WellBeingWorld;
  pushDevices: Map<string, PushDevice>;
  newId(): string;
};

export function createWorld(): World {
  const members = [...people, ...identities].map(({ id, member }) => newMember(id, structuredClone(member)));
  let lastId = 8000;
  const world: World = {
    flags: createFlags(),
    surveys: {},
    members,
    accounts: createAccounts(members),
    mailbox: [],
    refusedSignUps: new Map(),
    employers: createEmployers(),
    invitations: createInvitations(),
    families: createFamilies(),
    charges: createCharges(),
    cardTokens: new Map(),
    usedCardTokens: new Set(),
    pictures: createPictures(),
    careTeam: createCareTeam(),
    episodes: [],
    chat: createChat(),
    video: createVideo(),
    encounters: [],
    appointments: createAppointments(),
    agenda: { clocks: new Map(), takenByOthers: new Set() },
    habits: createHabits(),
    activity: createActivity(),
    wellness: createWellness(),
    wellBeing: createWellBeing(),
    pushDevices: new Map(),
    newId: () => String(++lastId),
  };
  for (const member of members) if (!member.emailVerified) mailVerification(world, member);
  addPastConversations(world);
  return world;
}
