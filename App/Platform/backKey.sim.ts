import type { BackKey } from './backKey.types';
import { simulatedPhone } from './simulatedPhone';

export const backKey: BackKey = { onPress: simulatedPhone.onBackKey };
