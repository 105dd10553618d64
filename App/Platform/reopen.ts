/** Puts a dialog on top of all others, or shows it again if the browser has closed it. It doesn't fade in a second time. */
export function reopen(dialog: HTMLDialogElement): void {
  dialog.close();
  dialog.showModal();
  for (const motion of dialog.getAnimations()) motion.finish();
}
