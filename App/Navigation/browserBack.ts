/** Phones have a back key or a gesture, which the navigation container answers itself. */
export function followBrowserBack(): () => void {
  return () => {};
}

export function askWindows(_: (isOwnStep: boolean) => boolean): void {}
