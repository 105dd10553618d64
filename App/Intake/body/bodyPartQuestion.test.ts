import { bodyPartAnswer, readBodyPartQuestion } from './bodyPartQuestion';

const asked = {
  type: 'bodyPartSelector.v1',
  question_id: 'pain_location',
  resource_id: 'female',
  question: { type: 'bodyPart', reply_props: { type: 'x', selectedValues: 'y', resource_id: 'z', utterance: 'kept' } },
};

test('the bot gets the codes inside a command, and the conversation gets the fields that it draws', () => {
  expect(bodyPartAnswer(['ore(G)', 'nez'], readBodyPartQuestion(asked))).toEqual({
    answer: {
      question_type: 'bodyPart',
      text: 'ore(G), nez',
      data: ['/answer_question{"pain_location":"[\\"ore(G)\\",\\"nez\\"]"}'],
    },
    flags: {
      type: 'bodyPartSelector.v1',
      selectedValues: ['ore(G)', 'nez'],
      resource_id: 'female',
      utterance: 'kept',
    },
  });
});

test('"No" is sent as a text answer', () => {
  const none: string[] = [];
  expect(bodyPartAnswer(none, readBodyPartQuestion(asked))).toEqual({
    answer: { question_type: 'bodyPart', text: 'No', data: ['/answer_question{"pain_location":"[\\"N\\"]"}'] },
    flags: { selectedValues: ['N'], resource_id: 'female', utterance: 'kept' },
  });
  expect(none).toEqual([]);
});

test('malformed fields of a question are ignored', () => {
  const odd = { question_id: 7, config: 'all', question: { reply_props: ['a'] }, selectedValues: ['nez', null, 3] };
  expect(readBodyPartQuestion(odd)).toEqual({ question_id: '7', question: {}, selectedValues: ['nez'] });
  expect(readBodyPartQuestion(null)).toEqual({});
});
