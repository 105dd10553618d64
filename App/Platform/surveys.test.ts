const mockTold: unknown[] = [];
const mockNote =
  (name: string) =>
  (...given: unknown[]) =>
    void mockTold.push([name, ...given]);
jest.mock('deployment-settings', () => ({}));
jest.mock('./surveyPackage', () => ({
  startSurveyService: async (environmentId: string) => {
    mockNote('start')(environmentId);
    return { setUserId: mockNote('setUserId'), track: mockNote('track') };
  },
}));

const { surveys } = require('./surveys.web') as typeof import('./surveys.web');

test('events reach the survey service even if its script loads later, but not without an environment', async () => {
  surveys.configure('');
  surveys.setUserIdentifier('nobody');
  surveys.configure('env');
  surveys.setUserIdentifier('digest');
  expect(await surveys.track('HABIT_ADDED')).toBe('none');
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(mockTold).toEqual([
    ['start', 'env'],
    ['setUserId', 'digest'],
    ['track', 'HABIT_ADDED'],
  ]);
});
