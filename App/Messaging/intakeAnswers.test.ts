import type { PostProps } from '../Services/chatRecords';
import { createSubmitHandler, type IntakeMessageType } from './intakeAnswers';

const yes = { id: 'y', display: 'Yes' };
const no = { id: 'n', display: 'No' };
const shown = { member_app_fullscreen: { progress: 1 }, member_app_visible: false };

test.each<[IntakeMessageType, PostProps, unknown[], object]>([
  ['prompt_text', shown, ['Since Monday'], { display: 'Since Monday', props: shown }],
  ['prompt_choice_single', { payload: 1 }, [yes], { display: 'Yes', props: { selected_choice: yes } }],
  [
    'prompt_choice_multi',
    { payload: 1, minimum_selection: 0 },
    [[yes, no]],
    { display: 'Yes, No', props: { selected_choices: [yes, no], payload: 1, minimum_selection: 0 } },
  ],
  [
    'prompt_booking',
    {},
    [{ display: 'Friday', payload: { is_booked: true, member_id: 7 } }],
    { display: 'Friday', props: { is_booked: true, member_id: 7 } },
  ],
  ['prompt_file', { payload: 1 }, [{ fileName: 'a.jpg' }], { fileObj: { fileName: 'a.jpg' }, props: {} }],
  [
    'prompt_multi_subprompt',
    {
      prompts: [
        { type: 'prompt_choice_single', title: 'Fever?' },
        { type: 'prompt_choice_single', title: 'Cough?' },
      ],
    },
    [[yes, no]],
    {
      display: 'Q1: Fever?\nA: Yes\n---\n\nQ2: Cough?\nA: No',
      props: {
        responses: [
          { sender: 'unknown', type: 'prompt_choice_single_response', payload: undefined, selected_choice: yes },
          { sender: 'unknown', type: 'prompt_choice_single_response', payload: undefined, selected_choice: no },
        ],
      },
    },
  ],
  ['prompt_multi_subprompt', {}, [[]], { display: '', props: { responses: [] } }],
])(
  '%s is answered with what its question wants back',
  (type, question, given, { props, ...answer }: { props?: object }) => {
    const send = jest.fn();
    createSubmitHandler(type)(question, send)(...given);
    expect(send.mock.calls).toEqual([[{ ...answer, props: { type: `${type}_response`, ...props } }]]);
  },
);
