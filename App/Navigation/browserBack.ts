/** On phones, the navigation container handles the back key and gesture. */
export function followBrowserBack(): () => void {
  return () => {};
}

export function askWindows(_: (isOwnStep: boolean) => boolean): void {}
