import type { FastifyInstance } from 'fastify';
import { Faults } from './controls';
import { Recorder } from './recorder';
import { endChat } from './world/chat/channels';
import { endVideo } from './world/video';
import { createWorld, type World } from './world/world';

export type Region = 'ca' | 'eu';

/** What every service shares: the members' world, and what tests set and read. */
export type Sandbox = {
  world: World;
  recorder: Recorder;
  faults: Faults;
  /** Whether every change is carried out twice. */
  isTwice: boolean;
  /** Another origin, where pictures are sent. Known once the servers listen. */
  foreignUrl: string;
  reset(): void;
};

/** One outside service. It answers below /{region}/{name}, changes only the world, and knows no other service. */
export type Service = (app: FastifyInstance, sandbox: Sandbox, region: Region) => void;

export function createSandboxState(isTwice = false): Sandbox {
  const sandbox: Sandbox = {
    world: createWorld(),
    recorder: new Recorder(),
    faults: new Faults(),
    isTwice,
    foreignUrl: '',
    reset() {
      endChat(sandbox.world.chat);
      endVideo(sandbox.world.video);
      sandbox.world = createWorld();
      sandbox.recorder.clear();
      sandbox.faults.clear();
    },
  };
  return sandbox;
}
