/** The testers' tools, once the features have laid theirs into the box. */
import '../Messaging/chatTools';
import '../Session/sessionTools';

export { DebugTools as default } from '../Core/debug/DebugTools';
