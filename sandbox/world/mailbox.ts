import type { Invitation } from './invitations';
import { languageOf, type Member } from './members';

/** An email from the services. Links are relative to the sandbox's address. */
export type Mail = {
  at: number;
  to: string;
  language: 'en' | 'fr';
  subject: string;
  text: string;
  link: { label: string; href: string };
};

type Written = Pick<Mail, 'subject' | 'text'> & { label: string };

const mail = (to: string, language: 'en' | 'fr', texts: { en: Written; fr: Written } | Written, href: string): Mail => {
  const { label, subject, text } = 'subject' in texts ? texts : texts[language];
  return { at: Date.now(), to, language, subject, text, link: { label, href } };
};

export const verificationMail = (member: Member, ticket: string, language = languageOf(member)) =>
  mail(
    member.email,
    language,
    {
      en: {
        subject: 'Please verify your email address',
        text: 'Welcome to Tessarin. One click, and we know that this address is yours.',
        label: 'Verify my address',
      },
      fr: {
        subject: 'Veuillez vérifier votre adresse courriel',
        text: 'Bienvenue chez Tessarin. Un clic, et nous saurons que cette adresse est la vôtre.',
        label: 'Vérifier mon adresse',
      },
    },
    `/ca/auth0/verify-email?ticket=${ticket}&ui_locales=${language}`,
  );

export const passwordMail = (member: Member, ticket: string) =>
  mail(
    member.email,
    languageOf(member),
    {
      en: {
        subject: 'Choose a new password',
        text: 'Somebody, probably you, asked for a new password. If it was not you, there is nothing to do.',
        label: 'Choose a new password',
      },
      fr: {
        subject: 'Choisissez un nouveau mot de passe',
        text: 'Quelqu’un, sans doute vous, a demandé un nouveau mot de passe. Sinon, vous n’avez rien à faire.',
        label: 'Choisir un nouveau mot de passe',
      },
    },
    `/ca/auth0/reset-password?ticket=${ticket}&ui_locales=${languageOf(member)}`,
  );

/** A link that opens a screen of the app. In browsers, the app reads it from its own address. */
const appLink = (path: string, parameters: Record<string, string>) =>
  `/?${new URLSearchParams({ $deeplink_path: path, ...parameters })}`;

export const emailChangeMail = (member: Member, to: string, token: string) =>
  mail(
    to,
    languageOf(member),
    {
      en: {
        subject: 'Confirm your new email address',
        text: `You asked to use ${to} instead of ${member.email}. This link works for 24 hours.`,
        label: 'Use this address',
      },
      fr: {
        subject: 'Confirmez votre nouvelle adresse courriel',
        text: `Vous avez demandé à utiliser ${to} au lieu de ${member.email}. Le lien est valide 24 heures.`,
        label: 'Utiliser cette adresse',
      },
    },
    appLink('verifyemail', { token }),
  );

export const invitationMail = ({ email, enrolmentCode }: Invitation, employer: { en: string; fr: string }) =>
  mail(
    email,
    'en',
    // In both languages, because the employer doesn't know which one the member speaks.
    {
      subject: `${employer.en} / ${employer.fr}: Tessarin`,
      text: `Care and wellness, paid for by ${employer.en}. / Soins et bien-être, offerts par ${employer.fr}.`,
      label: 'Unlock my services / Débloquer mes services',
    },
    appLink('signupEnrolmentCode', { code: enrolmentCode }),
  );

export const familyMail = (from: string, to: string, language: 'en' | 'fr') =>
  mail(
    to,
    language,
    {
      en: {
        subject: `${from} invites you to their family on Tessarin`,
        text: 'Your plan covers you too. Sign up with this address, and you are part of the family.',
        label: 'Open Tessarin',
      },
      fr: {
        subject: `${from} vous invite dans sa famille sur Tessarin`,
        text: 'Sa couverture s’étend aussi à vous. Inscrivez-vous avec cette adresse pour faire partie de la famille.',
        label: 'Ouvrir Tessarin',
      },
    },
    '/',
  );
