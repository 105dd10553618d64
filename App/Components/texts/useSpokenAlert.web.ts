/** Browsers read out elements with the role "alert" by themselves. */
export function useSpokenAlert(_text?: string | false): void {}
