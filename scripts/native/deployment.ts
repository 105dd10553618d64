import sandbox from '../../App/Config/settings.sandbox';
import type { DeploymentSettings } from '../../App/Config/settings.types';

/** Settings of an imaginary deployment, which show whether its identifiers reach the native projects. */
const settings: DeploymentSettings = {
  ...sandbox,
  PROD: true,
  canada: { ...sandbox.canada, AUTH0: 'https://id.ca.example.org' },
  europe: { ...sandbox.europe, AUTH0: 'https://id.eu.example.org' },
  unitedStates: { ...sandbox.unitedStates, AUTH0: 'not yet' },
  ANDROID_APP_IDENTIFIER: 'org.example.member',
  BRANCH_KEY: 'key_live_example',
  SHARE_LINKS: 'https://links.example.org',
  BRANCH_LINKS: {
    ...sandbox.BRANCH_LINKS,
    qel: { dev: 'https://tests.example.org/app', prod: 'https://open.example.org/app' },
  },
};

export default settings;
