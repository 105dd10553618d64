import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { startSandbox } from './server';
import { PASSWORD, people } from './world/people';

const port = Number(process.env.PORT ?? 4100);

/** Who is there to sign in as, a line each. */
function peopleTable(): string {
  const width = (texts: string[]) => Math.max(...texts.map((text) => text.length)) + 2;
  const names = width(people.map(({ name }) => name));
  const emails = width(people.map(({ email }) => email));
  return people.map(({ name, email, road }) => `  ${name.padEnd(names)}${email.padEnd(emails)}${road.en}`).join('\n');
}

startSandbox({ port }).then(({ url }) => {
  console.log(`\n  Tessarin runs at        ${url}`);
  console.log(`  on a simulated phone at ${url}/phone/`);
  console.log(`  and its mail arrives at ${url}/mailbox`);
  console.log(`  The care team calls at  ${url}/practitioner/`);
  if (existsSync(join(__dirname, '../build/kit'))) console.log(`  Its components are at   ${url}/kit/`);
  console.log(`\n  Sign in as one of these, with the password ${PASSWORD}:\n`);
  console.log(`${peopleTable()}\n`);
  console.log('  Ctrl+C ends it.\n');
});
