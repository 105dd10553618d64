import type { FastifyInstance } from 'fastify';
import { Faults } from './controls';
import { Recorder } from './recorder';
import { endChat } from './world/chat/channels';
import { endVideo } from './world/video';
import { createWorld, type World } from './world/world';

export type Region = 'ca' | 'eu';

/** The data that all services share, and what tests set and read. */
export type Sandbox = {
  world: World;
  recorder: Recorder;
  faults: Faults;
  /** Whether every change is carried out twice (see twice.ts). */
  isTwice: boolean;
  /** The address of the other origin, to which members send pictures. Empty until the servers have started. */
  foreignUrl: string;
  reset(): void;
};

/** A service of the app, at /{region}/{name}. Services share only the world and don't use each other. */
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
