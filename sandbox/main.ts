import { existsSync } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { startSandbox } from './server';
import { PASSWORD, people } from './world/people';

const port = Number(process.env.PORT ?? 4100);

const terminal = process.env.LC_ALL || process.env.LC_MESSAGES || process.env.LANG || '';
const language = terminal.startsWith('fr') ? 'fr' : 'en';

const texts = {
  en: {
    app: 'Tessarin runs at',
    phone: 'on a simulated phone at',
    mail: 'and its mail arrives at',
    call: 'The care team calls at',
    kit: 'Its components are at',
    network: 'Everybody in this network can open it at',
    people: `Sign in as one of these, with the password ${PASSWORD}:`,
    help: [
      'Maya has conversations already, under Chat › Inbox, and her nurse answers. A new one begins under Chat › Get care.',
      'Olivia, Noah and Zoé come through their employer: on the sign-in page, choose “Continue with Fernhill Foods”.',
      'To sign in as another person, choose Account › Sign Out, or open a private window.',
      'The bug-shaped button, on the pages that lead into the app, is for testers: it answers the page for you.',
    ],
    end: 'Ctrl+C ends it.',
  },
  fr: {
    app: 'Tessarin se trouve à',
    phone: 'sur un téléphone simulé à',
    mail: 'et son courrier arrive à',
    call: 'L’équipe de soins appelle depuis',
    kit: 'Ses composants sont à',
    network: 'Tout le monde sur ce réseau peut l’ouvrir à',
    people: `Connectez-vous comme l’une de ces personnes, avec le mot de passe ${PASSWORD} :`,
    help: [
      'Maya a déjà des conversations, sous Discussion › Messages, et son infirmière répond. Une nouvelle commence sous Discussion › Soins.',
      'Olivia, Noah et Zoé passent par leur employeur : à la page de connexion, choisissez « Continuer avec Aliments Fernhill ».',
      'Pour vous connecter comme une autre personne, choisissez Compte › Se déconnecter, ou ouvrez une fenêtre privée.',
      'Le bouton avec un insecte, sur les pages qui mènent à l’application, sert aux testeurs : il répond à la page pour vous.',
    ],
    end: 'Ctrl+C y met fin.',
  },
}[language];

const width = (words: string[]) => Math.max(...words.map((word) => word.length)) + 2;

/** The people to sign in as, one in each line. */
function peopleTable(): string {
  const names = width(people.map(({ name }) => name));
  const emails = width(people.map(({ email }) => email));
  return people
    .map(({ name, email, road }) => `  ${name.padEnd(names)}${email.padEnd(emails)}${road[language]}`)
    .join('\n');
}

/** The address at which phones in the same network find this computer. */
const networkAddress = process.env.NETWORK
  ? Object.values(networkInterfaces())
      .flatMap((addresses) => addresses ?? [])
      .find(({ family, internal }) => family === 'IPv4' && !internal)?.address
  : undefined;

// With `npm run dev`, the app has another address and runs either in the browser or on the simulated phone.
const { SHOWN_AT, SHOWN_ON = 'browser phone' } = process.env;

startSandbox({ port, networkAddress }).then((running) => {
  const url = SHOWN_AT ?? running.url;
  const places = [
    ...(SHOWN_ON.includes('browser') ? [[texts.app, url]] : []),
    ...(SHOWN_ON.includes('phone') ? [[texts.phone, `${url}/phone/`]] : []),
    [texts.mail, `${url}/mailbox`],
    [texts.call, `${url}/practitioner/`],
    ...(existsSync(join(__dirname, '../build/kit')) ? [[texts.kit, `${url}/kit/`]] : []),
    ...(networkAddress ? [[texts.network, `http://${networkAddress}:${port}`]] : []),
  ] as [string, string][];
  const column = width(places.map(([name]) => name));
  console.log(`\n${places.map(([name, address]) => `  ${name.padEnd(column)}${address}`).join('\n')}`);
  console.log(`\n  ${texts.people}\n\n${peopleTable()}\n`);
  console.log(`${texts.help.map((line) => `  ${line}`).join('\n')}\n\n  ${texts.end}\n`);
});
