import { Icon } from '../Components/pictures/Icon';
import { I18n } from '../I18n/I18n';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { InfoCard } from './InfoCard';
import { selectIsSearchingInvitations } from './state/coverage';

/** For members who have never had coverage. */
export function ZeroEligibilityInfoCard({ testId }: { testId?: string }) {
  const dispatch = useAppDispatch();
  const isSearching = useAppSelector(selectIsSearchingInvitations);
  return (
    <InfoCard
      testId={testId}
      icon={<Icon variant="material" src="lock-outline" size={40} color="accent" />}
      title={I18n.t('ZeroEligibilityInfoCard.title')}
      subtitle={I18n.t('ZeroEligibilityInfoCard.subtitle.todayScreen')}
      buttonText={I18n.t('ZeroEligibilityInfoCard.button')}
      buttonAnalyticsName="Zero Eligibility"
      busy={isSearching}
      onButtonPressed={() => dispatch(PatientTypes.unchallengedInvitationSearchRequest())}
    />
  );
}
