import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch } from '../Store/hooks';
import { LocationPage } from './LocationPage';

/** Android lets members switch the location services off for all apps at once: asks for them back. */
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
