import { LoginTypes, type SignupProps, selectLoginState } from '../Session/state/login';
import { selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';

/** A sign-up inside the app, and how the last one went. */
export function useAccountCreation() {
  const dispatch = useAppDispatch();
  const { createAccountRunning, error, username, password } = useAppSelector(selectLoginState);
  const { requestRunning } = useAppSelector(selectPatientState);
  return {
    attemptCreateAccount: (signupProps: SignupProps) => dispatch(LoginTypes.createAccountRequest(signupProps)),
    isBusy: createAccountRunning || requestRunning,
    error,
    /** Of the sign-up that was refused. */
    refused: { username: username ?? '', password: password ?? '' },
  };
}
