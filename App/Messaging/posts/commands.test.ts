import type { ChatPost } from '../state/records';
import { addCommandSlots, formatLegacyMultiSelectAnswer } from './commands';

test.each<[string, Record<string, unknown> | undefined, string]>([
  ['/r intake', { fullscreen_enabled: true }, '/r intake{"fullscreen_enabled":true}'],
  ['/r intake{"reason":"é"}', { fullscreen_enabled: true }, '/r intake{"reason":"é","fullscreen_enabled":true}'],
  ['/r intake{"a":true,"b":{"c":1}} and more', { a: false }, '/r intake{"a":false,"b":{"c":1}}'],
  ['/r failed_cancel_appointment', undefined, '/r failed_cancel_appointment{}'],
  ['/r intake{}', { a: 1 }, '/r intake{}{"a":1}'],
  ['/r intake{no json}', { a: 1 }, '/r intake{no json}'],
])('%s with %j', (command, slots, expected) => {
  expect(addCommandSlots(command, slots)).toBe(expected);
});

test('the answer to an older question tells the bot which choices were ticked', () => {
  const fever = { display: 'Fever', slot: 'fever', true_value: 'yes', false_value: 'no' };
  const cough = { display: 'Cough', slot: 'cough', true_value: 'yes', false_value: 'no' };
  // The malformed choice isn't shown either.
  const post = { props: { requested_slot: 'symptoms', choices: [fever, null, cough] } } as unknown as ChatPost;
  expect(formatLegacyMultiSelectAnswer(post, [fever])).toBe(
    '/answer_question{"symptoms":true,"fever":"yes","cough":"no"}',
  );
  // An edited question has new records, so the ticked one is a copy.
  expect(formatLegacyMultiSelectAnswer(post, [{ ...cough }])).toBe(
    '/answer_question{"symptoms":true,"fever":"no","cough":"yes"}',
  );
});
