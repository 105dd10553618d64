import { debugTools } from '../Core/debug/debugTable';
import { PatientTypes } from './state/patient';

debugTools[6] = {
  title: 'Reset Consent',
  onPress: ({ dispatch }) => dispatch(PatientTypes.patientProfileUpdateRequest({ hasConsented: false })),
};
