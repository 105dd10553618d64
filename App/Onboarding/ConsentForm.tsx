import { StyleSheet, View } from 'react-native';
import { Checkbox } from '../Components/forms/Checkbox';
import { RadioGroup } from '../Components/forms/RadioGroup';
import { ResponsiveWebView } from '../Components/web/ResponsiveWebView';
import { selectIsConnected } from '../Core/state/appSession';
import { I18n } from '../I18n/I18n';
import { useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { WebContentView } from '../Wellness/WebContentView';
import type { ConsentFormState } from './consentForms';

type Props = {
  form: ConsentFormState;
  isChild: boolean;
  onChange: (change: Partial<ConsentFormState>) => void;
};

/** A document that the member reads and accepts. For a child, the member first says whether they may decide for it. */
export function ConsentForm({ form: { member, uri, loaded, state }, isChild, onChange }: Props) {
  const isConnected = useAppSelector(selectIsConnected);
  const { givenName, familyName } = member;
  const isShown = !loaded || state === 'displayed';
  const label = isChild ? 'ConsentScreen.accept.dependant' : 'ConsentScreen.accept.primary';

  return (
    <View style={styles.form}>
      {isChild && (
        <RadioGroup
          label={I18n.t('ConsentScreen.guardianshipConfirmation', { givenName, familyName })}
          options={[
            { label: I18n.t('ConsentScreen.actions.yes'), value: true },
            { label: I18n.t('ConsentScreen.actions.no'), value: false },
          ]}
          currentValue={state && state !== 'not_applicable'}
          onPress={(isParent) => {
            if (!isParent) onChange({ state: 'not_applicable' });
            else if (state !== 'accept') onChange({ state: 'displayed' });
          }}
        />
      )}
      {(state === 'displayed' || state === 'accept') && (
        <Checkbox
          status={state === 'accept' ? 'checked' : 'unchecked'}
          disabled={!loaded}
          label={I18n.t(label, { givenName, familyName })}
          onPress={() => onChange({ state: state === 'accept' ? 'displayed' : 'accept' })}
          testID="CONSENT_SCREEN_ACCEPT_CHECK"
        />
      )}
      <View style={!isShown && styles.collapsed} aria-hidden={!isShown}>
        <ResponsiveWebView style={styles.document}>
          {/* Mounted again when the network returns, so that a document that failed to load is loaded. */}
          {(isConnected || loaded) && (
            <WebContentView
              uri={uri}
              title={I18n.t('ConsentScreen.signupFlow.title')}
              screen="consent"
              autoHeight
              showInnerShadow
              onLoad={() => onChange({ loaded: true })}
            />
          )}
        </ResponsiveWebView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Metrics.baseMargin / 2 },
  document: { height: 'auto' },
  // The document stays loaded. It must be invisible, or the keyboard could still reach it in browsers.
  collapsed: { height: 0, opacity: 0, overflow: 'hidden', visibility: 'hidden' } as object,
});
