// Must come before any module that imports Text from the toolkit.
import './Config/textSize';

import { registerRootComponent } from 'expo';
import { App } from './App';
import { initSentry } from './Core/errorReporting';
import './Platform/restartAfterSaving';
import { withUpdates } from './Platform/updates';

initSentry();

registerRootComponent(
  withUpdates({
    checkFrequency: 'ON_APP_RESUME',
    installMode: 'ON_NEXT_RESTART',
    mandatoryInstallMode: 'ON_NEXT_SUSPEND',
    minimumBackgroundDuration: 600,
  })(App),
);
