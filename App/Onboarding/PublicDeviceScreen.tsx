import { useForm } from 'react-hook-form';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { Card } from '../Components/cards/Card';
import { ControllerCheckbox } from '../Components/forms/ControllerCheckbox';
import { ControllerRadioGroup } from '../Components/forms/ControllerRadioGroup';
import { Logo } from '../Components/pictures/Logo';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { LoginTypes, type PublicComputerAnswer, PublicComputerType, selectLoginState } from '../Session/state/login';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { gateStyles, wideButton } from './gateStyles';
import { useDevShortcut } from './useDevShortcut';

type Answers = { publicComputer: PublicComputerAnswer | null; dontAskPublicComputer: boolean };

const { ANSWERED_YES, ANSWERED_NO } = PublicComputerType;
const text = I18n.group('PublicComputerScreen');

/** Asks in browsers whether other people use this computer. If so, a session ends after a long absence. */
export function PublicDeviceScreen() {
  const dispatch = useAppDispatch();
  const { fetching } = useAppSelector(selectLoginState);
  const { control, handleSubmit, watch } = useForm<Answers>({
    defaultValues: { publicComputer: null, dontAskPublicComputer: false },
  });
  const submit = handleSubmit(({ publicComputer, dontAskPublicComputer }) => {
    if (publicComputer) dispatch(LoginTypes.submitPublicComputer({ publicComputer, dontAskPublicComputer }));
  });
  useDevShortcut('Private', () => dispatch(LoginTypes.submitPublicComputer({ publicComputer: ANSWERED_NO })));

  return (
    <ScrollView style={gateStyles.page} contentContainerStyle={styles.page}>
      <Card style={styles.card}>
        <Logo />
        <View style={styles.texts}>
          <Typography variant="h3" align="center">
            {text('title')}
          </Typography>
          <Typography align="center">{text('subtitle')}</Typography>
        </View>
        <View role="group" aria-label={text('title')}>
          <ControllerRadioGroup
            control={control}
            name="publicComputer"
            options={[
              { label: text('yes'), value: ANSWERED_YES },
              { label: text('no'), value: ANSWERED_NO },
            ]}
            buttonContainerStyle={styles.options}
          />
        </View>
        <ControllerCheckbox control={control} name="dontAskPublicComputer" label={text('remember')} />
        <PrimaryButton
          title={text('continue')}
          analyticsName="Next"
          disabled={fetching || watch('publicComputer') === null}
          showActivityIndicator={fetching}
          style={[styles.button, wideButton]}
          onPress={() => {
            Keyboard.dismiss();
            submit();
          }}
        />
      </Card>
    </ScrollView>
  );
}

export default PublicDeviceScreen;

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: Metrics.baseMargin },
  card: { width: '100%', maxWidth: 550, alignItems: 'center', gap: Metrics.baseMargin },
  texts: { gap: Metrics.baseMargin / 2 },
  options: { gap: 16, marginBottom: 16 },
  button: { alignSelf: 'stretch' },
});
