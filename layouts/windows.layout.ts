import { checkLayouts, isChosen, look, open, press } from './checkLayouts';
import { parametersAt, windowsAbove } from './places';

const MAYA = '7001';

checkLayouts('windows', async ({ I18n, sandbox, url }) => {
  const parameters = parametersAt(url);
  for (const [name, ...buttons] of windowsAbove.filter(([name]) => isChosen(name))) {
    await open(name, parameters[name]);
    for (const button of buttons) await press(button, I18n.t(button));
    await look([name, ...buttons].join(' › '));
  }

  if (!isChosen('wellBeingIndex')) return;
  const { wellBeing } = sandbox.world;
  const [assessments = []] = wellBeing.values();
  wellBeing.set(MAYA, assessments);
  await open('wellBeingIndex');
  await look('wellBeingIndex with a score');
});
