import { enrol, isKnownCode } from './enrolment';
import { verificationMail } from './mailbox';
import { accountWithEmail, type Member, newMember, sameText } from './members';
import type { World } from './world';

export type SignUp = {
  email: string;
  password: string;
  /** From an invitation, or an employer's access code. */
  codes?: (string | undefined)[];
  language: 'en' | 'fr';
};

/** An error in the provider's format, which the app reads. */
export type Refusal = { statusCode: number; code: string; name: string; message: string };

const refusal = (statusCode: number, code: string, name: string, message: string): Refusal => ({
  statusCode,
  code,
  name,
  message,
});

const COMMON_PASSWORDS = ['password1234', 'password123!', 'welcome12345', 'qwerty123456', 'tessarin1234'];
const KINDS = [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/];
const MOST_REFUSALS = 10;

export function passwordRefusal(password: string, email: string): Refusal | undefined {
  const isStrong =
    password.length >= 12 && !/(.)\1\1/.test(password) && KINDS.filter((kind) => kind.test(password)).length >= 3;
  if (COMMON_PASSWORDS.includes(password.toLowerCase())) {
    return refusal(400, 'invalid_password', 'PasswordDictionaryError', 'Password is too common');
  }
  if (!isStrong) return refusal(400, 'invalid_password', 'PasswordStrengthError', 'Password is too weak');
  const [name = ''] = email.toLowerCase().split('@');
  if (name.split(/[^a-z\d]+/).some((part) => part.length > 2 && password.toLowerCase().includes(part))) {
    return refusal(400, 'invalid_password', 'PasswordNoUserInfoError', 'Password contains user information');
  }
  return undefined;
}

function refusalOf(world: World, { email, password, codes = [] }: SignUp): Refusal | undefined {
  if (!/^\S+@\S+$/.test(email)) return refusal(400, 'invalid_signup', 'BadRequestError', 'Invalid sign up');
  if ((world.refusedSignUps.get(email) ?? 0) >= MOST_REFUSALS) {
    return refusal(429, 'too_many_attempts', 'TooManyRequestsError', 'Too many attempts');
  }
  if (email.endsWith('@blocked.example')) {
    return refusal(400, 'not_whitelisted', 'BadRequestError', 'Sign-ups are closed for this address');
  }
  if (accountWithEmail(world.members, email)) {
    return refusal(400, 'user_exists', 'BadRequestError', 'The user already exists.');
  }
  if (codes.some((code) => code && !isKnownCode(world, code))) {
    return refusal(400, 'extensibility_error', 'InternalExtensibilityError', 'The enrolment code was refused');
  }
  return passwordRefusal(password, email);
}

export function mailVerification({ accounts, mailbox }: World, member: Member, language?: 'en' | 'fr'): void {
  mailbox.push(verificationMail(member, accounts.verifications.give(member), language));
}

/** Creates an account whose email address is not verified yet, or returns the reason why not. */
export function signUp(world: World, form: SignUp): Member | Refusal {
  const { email, password, codes = [], language } = form;
  const refused = refusalOf(world, form);
  if (refused) {
    world.refusedSignUps.set(email, (world.refusedSignUps.get(email) ?? 0) + 1);
    return refused;
  }
  const member = newMember(world.newId(), { email, password, record: { preferred_language: language } });
  world.members.push(member);
  for (const code of codes) if (code) enrol(world, member, code);
  for (const { people } of world.families) {
    const invited = people.find((person) => sameText(person.email ?? '', email));
    if (invited) invited.id = member.id;
  }
  mailVerification(world, member);
  return member;
}

export const isRefusal = (result: Member | Refusal): result is Refusal => 'statusCode' in result;
