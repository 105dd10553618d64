import { escapeHtml } from './page';

export type Language = 'en' | 'fr';

/** The code for the second factor. The page shows it, because the sandbox sends no text messages. */
export const SECOND_FACTOR_CODE = '246810';

const texts = {
  en: {
    signIn: 'Log in',
    signInIntro: 'Good to see you again.',
    signUp: 'Create your account',
    signUpIntro: 'Care and wellness for you and your family.',
    email: 'Email address',
    password: 'Password',
    newPassword: 'Create a password',
    passwordRule: 'At least 12 characters, with three of these: lower-case letters, capitals, numbers, symbols.',
    continue: 'Continue',
    cancel: 'Cancel',
    forgot: 'Forgot your password?',
    noAccount: 'New here?',
    toSignUp: 'Create an account',
    hasAccount: 'Already have an account?',
    throughEmployer: 'Continue with',
    employer: 'Sign in with your work address.',
    workEmail: 'Work email address',
    secondFactor: 'One more step',
    secondFactorIntro: 'Please enter the six digits that we sent to your phone.',
    secondFactorNew: 'Protect your account',
    secondFactorNewIntro:
      'From now on we ask for a code as well. Please enter the six digits that we sent to your phone.',
    code: 'Six digits',
    codeHint: 'This is a sandbox and sends no messages. The code is',
    forgotIntro: 'Tell us your address, and we’ll send you a link.',
    sendLink: 'Send the link',
    linkSent: 'If there is an account with this address, a link is on its way to it.',
    backToSignIn: 'Back to log in',
    reset: 'Choose a new password',
    save: 'Save',
    resetDone: 'Your new password is saved. You can log in with it now.',
    verified: 'Your address is verified',
    verifiedIntro: 'Thank you. You can go back to Tessarin now.',
    linkOver: 'This link no longer works',
    linkOverIntro: 'It has already been used, or it has expired. Please ask for a new one.',
    signedOut: 'You are signed out',
    signedOutIntro: 'You can close this page.',
    people: 'Sandbox: choose somebody to sign in as',
    mailbox: 'Open the mailbox',
    wrongPassword: 'Wrong email or password.',
    wrongCode: 'This is not the code that we sent.',
    invalidEmail: 'Please enter a valid email address.',
    user_exists: 'You already have an account. Please log in.',
    PasswordStrengthError: 'This password is too weak.',
    PasswordDictionaryError: 'This password is too common.',
    PasswordNoUserInfoError: 'The password must not contain a part of your address.',
    refused: 'We could not create this account.',
  },
  fr: {
    signIn: 'Connexion',
    signInIntro: 'Quel plaisir de vous revoir.',
    signUp: 'Créez votre compte',
    signUpIntro: 'Soins et bien-être pour vous et votre famille.',
    email: 'Adresse courriel',
    password: 'Mot de passe',
    newPassword: 'Créez un mot de passe',
    passwordRule: 'Au moins 12 caractères, dont trois de ces types\u00a0: minuscules, majuscules, chiffres, symboles.',
    continue: 'Continuer',
    cancel: 'Annuler',
    forgot: 'Mot de passe oublié?',
    noAccount: 'C’est votre première visite?',
    toSignUp: 'Créer un compte',
    hasAccount: 'Vous avez déjà un compte?',
    throughEmployer: 'Continuer avec',
    employer: 'Connectez-vous avec votre adresse de travail.',
    workEmail: 'Adresse courriel de travail',
    secondFactor: 'Encore une étape',
    secondFactorIntro: 'Veuillez entrer les six chiffres envoyés à votre téléphone.',
    secondFactorNew: 'Protégez votre compte',
    secondFactorNewIntro:
      'Dorénavant, nous demanderons aussi un code. Veuillez entrer les six chiffres envoyés à votre téléphone.',
    code: 'Six chiffres',
    codeHint: 'Ce bac à sable n’envoie aucun message. Le code est',
    forgotIntro: 'Donnez-nous votre adresse et nous vous enverrons un lien.',
    sendLink: 'Envoyer le lien',
    linkSent: 'Si un compte existe avec cette adresse, un lien y est en route.',
    backToSignIn: 'Retour à la connexion',
    reset: 'Choisissez un nouveau mot de passe',
    save: 'Enregistrer',
    resetDone: 'Votre nouveau mot de passe est enregistré. Vous pouvez maintenant vous connecter.',
    verified: 'Votre adresse est vérifiée',
    verifiedIntro: 'Merci. Vous pouvez maintenant retourner à Tessarin.',
    linkOver: 'Ce lien ne fonctionne plus',
    linkOverIntro: 'Il a déjà servi, ou il a expiré. Veuillez en demander un nouveau.',
    signedOut: 'Votre session est terminée',
    signedOutIntro: 'Vous pouvez fermer cette page.',
    people: 'Bac à sable\u00a0: se connecter comme…',
    mailbox: 'Ouvrir la boîte de réception',
    wrongPassword: 'Courriel ou mot de passe incorrect.',
    wrongCode: 'Ce n’est pas le code que nous avons envoyé.',
    invalidEmail: 'Veuillez entrer une adresse courriel valide.',
    user_exists: 'Vous avez déjà un compte. Veuillez vous connecter.',
    PasswordStrengthError: 'Ce mot de passe est trop faible.',
    PasswordDictionaryError: 'Ce mot de passe est trop courant.',
    PasswordNoUserInfoError: 'Le mot de passe ne doit contenir aucune partie de votre adresse.',
    refused: 'Nous n’avons pas pu créer ce compte.',
  },
} as const satisfies Record<Language, Record<string, string>>;

export type Message = keyof (typeof texts)['en'];

const style = `
  @font-face { font-family: Roboto; font-weight: 300 700; font-display: swap; src: url(/fonts/roboto-latin.woff2); }
  @font-face { font-family: Newsreader; font-weight: 100 900; font-display: swap; src: url(/fonts/newsreader-latin.woff2); }
  html { --paper: #FFFCFA; --ink: #212020; --field: #fff; --quiet: #636362; --line: #E4E0DC; --alert: #FCF3F5; --note: #F4FBFE;
    --pressed: #FFEFE2; }
  html[data-scheme="dark"] { --paper: #212020; --ink: #FFEFE2; --field: #373736; --quiet: #C9C3BD; --line: #636362;
    --alert: #4A2A2F; --note: #2C3A40; --pressed: #212020; color-scheme: dark; }
  html[data-scheme="dark"] .day, html:not([data-scheme="dark"]) .night { display: none; }
  * { box-sizing: border-box; }
  body { margin: 0; min-height: 100vh; background: var(--paper); color: var(--ink); font: 16px/1.45 Roboto, system-ui, sans-serif; }
  main { width: 100%; max-width: 400px; margin: 0 auto; padding: 28px 24px 24px; }
  h1 { font: 600 28px/1.2 Newsreader, Georgia, serif; margin: 24px 0 4px; }
  p { margin: 0 0 16px; }
  form { margin: 0; }
  label { display: block; font-size: 14px; font-weight: 500; margin-top: 14px; }
  input { display: block; width: 100%; height: 46px; margin-top: 6px; padding: 0 12px; font: inherit; font-weight: 400; color: inherit; background: var(--field);
    border: 1px solid #8A8A88; border-radius: 8px; }
  input.code { letter-spacing: .35em; font-size: 20px; }
  .hint { font-size: 13px; color: var(--quiet); margin: 6px 0 0; }
  .alert { background: var(--alert); border-left: 3px solid #BA0C2F; border-radius: 4px; padding: 10px 12px; margin: 14px 0 0; }
  .note { background: var(--note); border-radius: 8px; padding: 10px 12px; margin: 14px 0 0; font-size: 14px; }
  .button { display: flex; align-items: center; justify-content: center; width: 100%; min-height: 48px; margin-top: 12px;
    padding: 8px 16px; font: 700 16px/1.2 Roboto, system-ui, sans-serif; text-decoration: none; cursor: pointer;
    color: var(--ink); background: none; border: 1px solid var(--ink); border-radius: 30px; }
  .button.primary { margin-top: 20px; color: var(--pressed); background: var(--ink); }
  .button.quiet { border-color: transparent; font-weight: 500; }
  .button:hover { box-shadow: 0 2px 6px rgb(0 0 0 / .18); }
  .button.quiet:hover { box-shadow: none; text-decoration: underline; }
  a { color: inherit; text-underline-offset: 2px; }
  .aside { display: flex; flex-wrap: wrap; justify-content: space-between; gap: 6px 16px; margin: 12px 0 0; font-size: 14px; }
  :focus-visible { outline: 2px solid #0E7AFE; outline-offset: 2px; }
  details { margin-top: 20px; border-top: 1px solid var(--line); padding-top: 14px; font-size: 14px; }
  summary { cursor: pointer; color: var(--quiet); }
  details button { display: block; width: 100%; text-align: left; font: inherit; color: inherit; cursor: pointer;
    background: var(--field); border: 1px solid var(--line); border-radius: 8px; padding: 8px 12px; margin-top: 8px; }
  details button:hover { border-color: var(--ink); }
  details small { display: block; font-size: 13px; color: var(--quiet); }
`;

/**
 * Phones choose light or dark in the address, otherwise the computer's setting applies. This runs before the page is
 * drawn, so that it doesn't flash.
 */
const lookScript = `
  document.documentElement.dataset.scheme = new URLSearchParams(location.search).get('color_scheme')
    ?? (matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light');
`;

/** A page in the style of the app, for everything that members see outside of it. */
export function brandedPage(language: Language, title: string, content: string): string {
  return `<!doctype html>
<html lang="${language === 'fr' ? 'fr-CA' : 'en-CA'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)} – Tessarin</title>
<link rel="icon" href="/favicon.svg">
<link rel="preload" as="font" type="font/woff2" href="/fonts/roboto-latin.woff2" crossorigin>
<link rel="preload" as="font" type="font/woff2" href="/fonts/newsreader-latin.woff2" crossorigin>
<style>${style}</style>
<script>${lookScript}</script>
<main>
<img class="day" src="/pictures/logo_lockup.svg" alt="Tessarin" width="154" height="36">
<img class="night" src="/pictures/logo_lockup_dark.svg" alt="Tessarin" width="154" height="36">
<h1>${escapeHtml(title)}</h1>
${content}
</main>`;
}

const alert = (text: string | undefined) => (text ? `<p class="alert" role="alert">${escapeHtml(text)}</p>` : '');

const field = (label: string, attributes: string, value = '') =>
  `<label>${label}<input ${attributes} value="${escapeHtml(value)}"></label>`;

const cancelButton = (language: Language) =>
  `<button class="button quiet" name="step" value="cancel" formnovalidate>${texts[language].cancel}</button>`;

type PersonShown = { email: string; name: string; road: Record<Language, string> };

/** A list of the sandbox's people, to sign in with one press. */
const peopleList = (language: Language, people: PersonShown[]) =>
  people.length === 0
    ? ''
    : `<form method="post"><details><summary>${texts[language].people}</summary>${people
        .map(
          ({ email, name, road }) =>
            `<button name="person" value="${escapeHtml(email)}"><b>${escapeHtml(name)}</b>` +
            `<small>${escapeHtml(road[language])}</small></button>`,
        )
        .join('')}</details></form>`;

type Shown = { language: Language; message?: Message; email?: string };

export function loginPage(
  { language, message, email }: Shown,
  links: { signUp: string; forgot: string; employers: { name: string; href: string }[] },
  people: PersonShown[],
): string {
  const t = texts[language];
  const employers = links.employers.map(
    ({ name, href }) => `<a class="button" href="${escapeHtml(href)}">${t.throughEmployer} ${escapeHtml(name)}</a>`,
  );
  return brandedPage(
    language,
    t.signIn,
    `<p>${t.signInIntro}</p>${alert(message && t[message])}
<form method="post">
${field(t.email, `name="email" type="email" autocomplete="username" required ${email ? '' : 'autofocus'}`, email)}
${field(t.password, `name="password" type="password" autocomplete="current-password" required ${email ? 'autofocus' : ''}`)}
<button class="button primary" name="step" value="password">${t.continue}</button>
${employers.join('')}
${cancelButton(language)}
</form>
<p class="aside"><a href="${escapeHtml(links.forgot)}">${t.forgot}</a>
<span>${t.noAccount} <a href="${escapeHtml(links.signUp)}">${t.toSignUp}</a></span></p>
${peopleList(language, people)}`,
  );
}

export function signUpPage({ language, message, email }: Shown, signInLink: string): string {
  const t = texts[language];
  return brandedPage(
    language,
    t.signUp,
    `<p>${t.signUpIntro}</p>${alert(message && t[message])}
<form method="post">
${field(t.email, 'name="email" type="email" autocomplete="username" required autofocus', email)}
${field(t.newPassword, 'name="password" type="password" autocomplete="new-password" aria-describedby="rule" required')}
<p class="hint" id="rule">${t.passwordRule}</p>
<button class="button primary" name="step" value="sign-up">${t.continue}</button>
${cancelButton(language)}
</form>
<p class="aside"><span>${t.hasAccount} <a href="${escapeHtml(signInLink)}">${t.signIn}</a></span></p>`,
  );
}

/** The employer's sign-in page, which asks only for the email address. */
export function employerPage({ language, message, email }: Shown, employer: string, people: PersonShown[]): string {
  const t = texts[language];
  return brandedPage(
    language,
    employer,
    `<p>${t.employer}</p>${alert(message && t[message])}
<form method="post">
${field(t.workEmail, 'name="email" type="email" autocomplete="username" required autofocus', email)}
<button class="button primary" name="step" value="employer">${t.continue}</button>
${cancelButton(language)}
</form>
${peopleList(language, people)}`,
  );
}

export function secondFactorPage({ language, message }: Shown, ticket: string, isNew: boolean): string {
  const t = texts[language];
  return brandedPage(
    language,
    isNew ? t.secondFactorNew : t.secondFactor,
    `<p>${isNew ? t.secondFactorNewIntro : t.secondFactorIntro}</p>${alert(message && t[message])}
<form method="post">
<input type="hidden" name="ticket" value="${escapeHtml(ticket)}">
${field(t.code, 'class="code" name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="6" required autofocus')}
<p class="note">${t.codeHint} <b>${SECOND_FACTOR_CODE}</b>.</p>
<button class="button primary" name="step" value="second-factor">${t.continue}</button>
${cancelButton(language)}
</form>`,
  );
}

export function forgotPage(language: Language, signInLink: string, isSent: boolean): string {
  const t = texts[language];
  const form = `<p>${t.forgotIntro}</p>
<form method="post">
${field(t.email, 'name="email" type="email" autocomplete="username" required autofocus')}
<button class="button primary" name="step" value="forgot">${t.sendLink}</button>
</form>`;
  const sent = `<p>${t.linkSent}</p><a class="button" href="/mailbox" target="_blank">${t.mailbox}</a>`;
  return brandedPage(
    language,
    t.reset,
    `${isSent ? sent : form}<p class="aside"><a href="${escapeHtml(signInLink)}">${t.backToSignIn}</a></p>`,
  );
}

export function newPasswordPage({ language, message }: Shown, ticket: string): string {
  const t = texts[language];
  return brandedPage(
    language,
    t.reset,
    `${alert(message && t[message])}<form method="post">
<input type="hidden" name="ticket" value="${escapeHtml(ticket)}">
${field(t.newPassword, 'name="password" type="password" autocomplete="new-password" aria-describedby="rule" required autofocus')}
<p class="hint" id="rule">${t.passwordRule}</p>
<button class="button primary">${t.save}</button>
</form>`,
  );
}

export const wordPage = (language: Language, title: Message, text: Message) =>
  brandedPage(language, texts[language][title], `<p>${texts[language][text]}</p>`);
