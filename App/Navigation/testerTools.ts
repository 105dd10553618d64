/** The testers' tools, once the session has laid its own into the box. */
import '../Session/sessionTools';

export { DebugTools as default } from '../Core/debug/DebugTools';
