import { List } from '../Components/cards/List';
import { ListItem } from '../Components/cards/ListItem';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { RichText } from '../I18n/RichText';
import type { ScreenProps } from '../Navigation/screenOptions';
import { PatientTypes, selectPatientState } from '../Session/state/patient';
import { handlePressContactSupport } from '../Session/support';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AccountPage } from './AccountPage';

const text = I18n.group('ChangeEmailConfirmationScreen');
const aside = { marginHorizontal: Metrics.baseMargin * 1.5, marginBottom: Metrics.baseMargin };

/** Waits for the member to open the link in the new mailbox. */
export function ChangeEmailConfirmationScreen({ route }: ScreenProps<'changeEmailConfirmation'>) {
  const { email = '' } = route.params ?? {};
  const dispatch = useAppDispatch();
  const { changeEmailRunning } = useAppSelector(selectPatientState);
  return (
    <AccountPage>
      <Typography variant="h1" style={aside}>
        {text('title')}
      </Typography>
      <Typography style={aside}>
        <RichText
          textKey="ChangeEmailConfirmationScreen.description"
          values={{ email }}
          tags={[<Typography key="email" variant="bodyNormalBold" />]}
        />
      </Typography>
      <List>
        <ListItem
          title={text('resend')}
          disabled={changeEmailRunning}
          onPress={() => dispatch(PatientTypes.patientEmailChangeRequest(email, true))}
        />
        <ListItem
          title={text('support.title')}
          subtitle={text('support.subtitle')}
          iconName={AppConfig.CUSTOM_SUPPORT_PAGE ? 'chevron-right' : 'exit-to-app'}
          onPress={() => handlePressContactSupport('ChangeEmailConfirmationScreen')}
        />
      </List>
    </AccountPage>
  );
}

export default ChangeEmailConfirmationScreen;
