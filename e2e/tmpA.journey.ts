import { inStore, signIn } from './member';
import { test } from './tessarin';

for (const [name, email, width, device] of [['maya', 'maya@courriel.example', 390, 'browser'], ['wide', 'maya@courriel.example', 1200, 'browser'], ['phone', 'maya@courriel.example', 1200, 'phone']] as const)
  test(name, async ({ page, tessarin }) => {
    page.on('console', (m) => m.type() === 'error' && console.log(m.text().slice(0, 400)));
    await signIn(page, tessarin, email, device);
    await page.waitForTimeout(800);
    if (device === 'browser') {
      const ids = await inStore(page, (store) => (store.getState().history as any).orderedEpisodes);
      console.log(ids);
      await page.getByRole('tab', { name: 'Chat' }).click();
      await page.getByRole('tab', { name: 'Inbox' }).click();
      for (let i = 0; i < 3; i++) {
        await page.getByTestId('BASE_EPISODE_LIST').nth(i).click();
        await page.setViewportSize({ width, height: 900 });
        await page.waitForTimeout(1500);
        await page.screenshot({ path: `/tmp/e_${name}_${i}.png` });
        await page.getByTestId('BACK_BTN').last().click();
        await page.setViewportSize({ width: 390, height: 900 });
        await page.waitForTimeout(400);
      }
    } else {
      await page.screenshot({ path: `/tmp/e_${name}.png` });
    }
  });
