import { alert } from '../Platform/alert';

/** Mounted once by the root container. The platform draws its alerts itself, outside the app's tree. */
export const AlertRoot = () => null;

export default { alert };
