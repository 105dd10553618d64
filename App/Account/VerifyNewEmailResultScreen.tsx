import { useEffect, useState } from 'react';
import { Button } from '../Components/buttons/Button';
import { Typography } from '../Components/texts/Typography';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import type { ScreenNavigation, ScreenProps } from '../Navigation/screenOptions';
import { selectAccessToken } from '../Session/state/login';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { VerificationCard } from './VerificationCard';

const text = I18n.group('VerifyNewEmailScreen');

const look = { widthVariant: 'full', analyticsName: 'Submit VerifyNewEmailScreen' } as const;

/** Stores the new address when the member leaves the page in any way, including with the back button. */
function useRecordOnLeaving(navigation: ScreenNavigation): void {
  const dispatch = useAppDispatch();
  const { new_email } = useAppSelector(selectPatientState).changeEmailToken;
  const isSignedIn = Boolean(useAppSelector(selectAccessToken));
  useEffect(() => {
    if (!new_email || !isSignedIn) return;
    return navigation.addListener('beforeRemove', () => {
      dispatch(PatientTypes.changeEmailSuccess(new_email));
      // After a sign-in just for this change, the app starts again, as the welcome screen doesn't show the session.
      if (!navigation.getState().routes.some(({ name }) => name === 'tabbar')) dispatch(StartupTypes.startup());
    });
  }, [dispatch, navigation, new_email, isSignedIn]);
}

function Success({ navigation, email }: { navigation: ScreenNavigation; email?: string }) {
  const dispatch = useAppDispatch();
  const [isGoingOn, setIsGoingOn] = useState(false);
  useRecordOnLeaving(navigation);
  return (
    <VerificationCard navigation={navigation} isClosable={false}>
      <Typography variant="h2" align="center">
        {text('success.title')}
      </Typography>
      <Typography align="center">{text('success.body1', { email })}</Typography>
      <Button
        {...look}
        title={text('success.continue')}
        isLoading={isGoingOn}
        disabled={isGoingOn}
        onPress={() => {
          setIsGoingOn(true);
          dispatch(PatientTypes.runStartupAfterChangeEmail());
        }}
      />
    </VerificationCard>
  );
}

/** The result of changing the address. */
export function VerifyNewEmailResultScreen({ navigation, route }: ScreenProps<'verifyNewEmailResult'>) {
  const { success, email, errorType = 'tokenInvalid' } = route.params ?? {};
  if (success) return <Success navigation={navigation} email={email} />;
  return (
    <VerificationCard navigation={navigation}>
      <Typography variant="h2" align="center">
        {text(`error.${errorType}.title`)}
      </Typography>
      <Typography align="center">{text(`error.${errorType}.body1`)}</Typography>
      <Typography align="center">{text(`error.${errorType}.body2`)}</Typography>
      <Button
        {...look}
        title={text('error.ctaContactUs')}
        onPress={() => handlePressContactSupport('VerifyNewEmailResultScreen')}
      />
    </VerificationCard>
  );
}

export default VerifyNewEmailResultScreen;
