/** The tools for testers, including those that the session adds. */
import '../Session/sessionTools';

export { DebugTools as default } from '../Core/debug/DebugTools';
