import { alert } from '../Platform/alert';

/** The root container draws this once. It is empty, because the platform draws alerts itself. */
export const AlertRoot = () => null;

export default { alert };
