import { startSandbox } from './server';

const port = Number(process.env.PORT ?? 4100);

startSandbox({ port }).then(
  ({ url }) => {
    console.log(`\n  Tessarin runs at        ${url}`);
    console.log(`  on a simulated phone at ${url}/phone/\n`);
    console.log('  Ctrl+C ends it.\n');
  },
  (error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error;
    console.error(`\nPort ${port} or ${port + 1} is in use. End the other program, or choose a port: PORT=4200 npm start\n`);
    process.exit(1);
  },
);
