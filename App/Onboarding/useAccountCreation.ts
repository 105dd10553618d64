import { LoginTypes, type SignupProps, selectLoginState } from '../Session/state/login';
import { selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';

/** Starts a sign-up within the app, and gives the result of the last one. */
export function useAccountCreation() {
  const dispatch = useAppDispatch();
  const { createAccountRunning, error, username, password } = useAppSelector(selectLoginState);
  const { requestRunning } = useAppSelector(selectPatientState);
  return {
    attemptCreateAccount: (signupProps: SignupProps) => dispatch(LoginTypes.createAccountRequest(signupProps)),
    isBusy: createAccountRunning || requestRunning,
    error,
    /** From the last refused sign-up. */
    refused: { username: username ?? '', password: password ?? '' },
  };
}
