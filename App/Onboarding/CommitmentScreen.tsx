import { useEffect, useState } from 'react';
import { Button } from '../Components/buttons/Button';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { isCommitmentsRequiredState } from '../Session/state/gateSelectors';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Images } from '../Themes';
import { OnboardingScreen } from './OnboardingScreen';
import { SelectableCard } from './SelectableCard';
import { useDevShortcut } from './useDevShortcut';

/** Leaves out commitments without texts, which would be empty cards. */
const knownCommitments = () =>
  AppConfig.COMMITMENT.commitments.filter((key) => I18n.exists(`CommitmentScreen.commitments.${key}.title`));

function Drawing({ name }: { name: string }) {
  const Commitment = Images.commitments[name as keyof typeof Images.commitments];
  return Commitment ? <Commitment fillLine={Colors.text} accentFillLine={Colors.accent} /> : null;
}

/** Asks new members for some promises before the first consultation. Members tick each one, so that they read it. */
export function CommitmentScreen() {
  const dispatch = useAppDispatch();
  const isRequired = useAppSelector(isCommitmentsRequiredState);
  const [selected, setSelected] = useState<string[]>([]);
  const commitments = knownCommitments();
  const submit = () => dispatch(PatientTypes.submitCommitment());

  // Links can open this screen, too. Members without required commitments continue at once.
  useEffect(() => {
    if (!isRequired) dispatch(PatientTypes.submitCommitment());
  }, [isRequired, dispatch]);
  useDevShortcut('Skip', submit);
  if (!isRequired) return null;

  const toggle = (key: string) =>
    setSelected(selected.includes(key) ? selected.filter((other) => other !== key) : [...selected, key]);

  return (
    <OnboardingScreen title={I18n.t('CommitmentScreen.title')} subtitle={I18n.t('CommitmentScreen.subtitle')}>
      {commitments.map((key) => (
        <SelectableCard
          key={key}
          title={I18n.t(`CommitmentScreen.commitments.${key}.title`)}
          subtitle={I18n.t(`CommitmentScreen.commitments.${key}.description`)}
          icon={<Drawing name={key} />}
          isSelected={selected.includes(key)}
          onPress={() => toggle(key)}
          testID={`commitment-${key}`}
        />
      ))}
      <Button
        title={I18n.t('CommitmentScreen.ctaButton')}
        widthVariant="full"
        analyticsName="agreeCommitment"
        testID="commitment-cta-button"
        disabled={selected.length !== commitments.length}
        onPress={submit}
      />
    </OnboardingScreen>
  );
}

export default CommitmentScreen;
