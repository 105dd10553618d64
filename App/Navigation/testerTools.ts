/** The testers' tools, once the features have laid theirs into the box. */
import '../Messaging/chatTools';

export { DebugTools as default } from '../Core/debug/DebugTools';
