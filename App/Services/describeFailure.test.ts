import { describeFailure } from './describeFailure';

const JWT = 'eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiJhZGEifQ.c2lnbmF0dXJl';

test.each([
  [new TypeError('Failed to run login actions.'), '{"name":"TypeError","message":"Failed to run login actions."}'],
  [
    { status: '400', code: 'already_in_family', title: 'No', detail: '' },
    '{"status":"400","code":"already_in_family","title":"No"}',
  ],
  [
    Object.assign(new Error('Refused'), { code: 400, additionalInfo: { error_code: 'email_reuse', token: 'secret' } }),
    '{"name":"Error","message":"Refused","code":400,"error_code":"email_reuse"}',
  ],
  [
    {
      ok: false,
      status: 503,
      problem: 'SERVER_ERROR',
      data: { detail: 'Busy', access_token: 'secret' },
      headers: { a: 'b' },
    },
    '{"status":503,"problem":"SERVER_ERROR","detail":"Busy"}',
  ],
  // Some services repeat the request in their answer.
  [{ status: 422, detail: [{ input: { password: 'secret' } }] }, '{"status":422}'],
  [
    new Error(`Bearer ${JWT} at https://chat.test/?tessarin_jwt=abc&x=1`),
    '{"name":"Error","message":"*** at https://chat.test/?tessarin_jwt=***&x=1"}',
  ],
  [`No ${JWT}`, '"No ***"'],
  [undefined, '"undefined"'],
])('%p', (failure, told) => {
  expect(describeFailure(failure)).toBe(told);
});
