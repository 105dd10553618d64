import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch } from '../Store/hooks';
import { LocationPage } from './LocationPage';

/** Asks for the location permission, either before the tabs or later from a conversation. */
export function GeolocationScreen() {
  const dispatch = useAppDispatch();
  return (
    <LocationPage
      infoText="GeolocationScreen.infoText"
      button="GeolocationScreen.shareMyLocationButton"
      onPress={() => dispatch(PatientTypes.patientLocationPermissionRequest(false))}
      pictureHeight={140}
    />
  );
}

export default GeolocationScreen;
