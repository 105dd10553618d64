import { useEffect, useRef, useState } from 'react';
import { selectSelectedChallenge } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { type PlainButtonProps, PrimaryButton } from '../../Components/buttons/Buttons';
import { Animation } from '../../Components/motion/Animation';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';

const CELEBRATION_MILLISECONDS = 1500;

type Props = Pick<PlainButtonProps, 'style'> & {
  onSend?: () => void;
  /** Called after the celebration. */
  onJoined?: () => void;
  /** Set for team challenges, where the member chooses a team to join. */
  chooseTeam?: () => void;
};

export function JoinButton({ onSend, onJoined, chooseTeam, style }: Props) {
  const dispatch = useAppDispatch();
  const { challenge, inChallenge, joining, retry } = useAppSelector(selectSelectedChallenge);
  const [isSent, setIsSent] = useState(false);
  const hasJoined = isSent && !joining && inChallenge;

  const finish = useRef(onJoined);
  finish.current = onJoined;
  useEffect(() => {
    if (!hasJoined) return;
    const timer = setTimeout(() => finish.current?.(), CELEBRATION_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [hasJoined]);

  const join = () => {
    _Analytics.trackEvent('button_click', {
      button_value: 'Join challenge',
      trigger: `Join challenge id: ${challenge.id}`,
    });
    _Sprig.track('WELLNESS_CENTER_JOINED_CHALLENGE');
    if (challenge.type === 'team') return chooseTeam?.();
    setIsSent(true);
    onSend?.();
    dispatch(WellnessCenterTypes.joinIndividualChallenge(challenge.id));
  };

  if (hasJoined) {
    return (
      <Animation text="🔥" numberOfElems={25} testID="confetti">
        <Animation text="💯" numberOfElems={20}>
          <PrimaryButton title={I18n.t('WellnessCenter.challenges.successJoin')} style={style} />
        </Animation>
      </Animation>
    );
  }
  const hasFailed = isSent && !joining && retry;
  return (
    <PrimaryButton
      title={I18n.t(`WellnessCenter.challenges.${hasFailed ? 'retryJoin' : 'join'}`)}
      onPress={join}
      disabled={joining}
      showActivityIndicator={joining}
      style={style}
    />
  );
}
