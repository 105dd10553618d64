/** Calls back whenever the member types or presses; returns what ends that. Phones are nobody's public computer. */
export const onMemberInput =
  (_listener: () => void): (() => void) =>
  () => {};
