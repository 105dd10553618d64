/** Does nothing on phones, because only public computers need to know when the member was last active. */
export const onMemberInput =
  (_listener: () => void): (() => void) =>
  () => {};
