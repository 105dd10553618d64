import type { Locator } from '@playwright/test';

/** Goes from one thing to the next until this one has the focus, as people do who use no mouse. */
export async function tabTo(target: Locator): Promise<void> {
  await target.waitFor();
  const keyboard = target.page().keyboard;
  for (let presses = 0; presses < 60; presses += 1) {
    if (await target.evaluate((element) => element === element.ownerDocument.activeElement)) return;
    await keyboard.press('Tab');
  }
  throw new Error(`The keyboard does not reach ${target}`);
}
