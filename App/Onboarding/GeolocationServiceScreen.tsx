import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch } from '../Store/hooks';
import { LocationPage } from './LocationPage';

/**
 * Members can switch off Android's location services for all apps at once. This screen asks them to switch the services
 * on.
 */
export function GeolocationServiceScreen() {
  const dispatch = useAppDispatch();
  return (
    <LocationPage
      infoText="GeolocationServiceScreen.infoText"
      button="GeolocationServiceScreen.activateLocationServiceButton"
      onPress={() => dispatch(PatientTypes.patientLocationServiceAccess(false))}
      pictureHeight={160}
      isPlain
    />
  );
}

export default GeolocationServiceScreen;
