import { noOtherTabs } from './noOtherTabs';

test('tasks with the same name run one after the other, even if one fails', async () => {
  const steps: string[] = [];
  const work = (name: string, result: () => Promise<string>) => async () => {
    steps.push(`${name} begins`);
    await Promise.resolve();
    steps.push(`${name} ends`);
    return result();
  };
  const first = noOtherTabs.exclusively(
    'renew',
    work('first', () => Promise.reject(new Error('refused'))),
  );
  const second = noOtherTabs.exclusively(
    'renew',
    work('second', async () => 'tokens'),
  );
  await expect(first).rejects.toThrow('refused');
  expect(await second).toBe('tokens');
  expect(steps).toEqual(['first begins', 'first ends', 'second begins', 'second ends']);
});
