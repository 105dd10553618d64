import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';
import { ChangeTargetModal } from './ChangeTargetModal';
import { PromptNewTargetModal } from './PromptNewTargetModal';

type Props = {
  isChangeTargetModalOpen: boolean;
  currentTarget?: number;
  /** What the service suggests. */
  newTarget?: number;
  onChangeTargetModalClose: () => void;
};

/** The weekly target: the member changes it, or answers a suggestion. */
export function TargetModals({
  isChangeTargetModalOpen,
  currentTarget = 0,
  newTarget = 0,
  onChangeTargetModalClose,
}: Props) {
  const dispatch = useAppDispatch();
  const { retry } = useAppSelector(selectActiveMinutes).updateWeeklyTarget;
  /** Another suggestion, or another target, is another question. */
  const question = `${currentTarget} ${newTarget}`;
  const [answered, setAnswered] = useState<string>();
  const isAsked = currentTarget > 0 && newTarget > 0 && currentTarget !== newTarget && answered !== question;

  // The sheet has gone back to the target that still holds.
  useEffect(() => {
    if (retry && isChangeTargetModalOpen) dispatch(ActiveMinutesTypes.resetUpdateWeeklyTarget());
  }, [retry, isChangeTargetModalOpen, dispatch]);

  const submit = (...change: Parameters<typeof ActiveMinutesTypes.updateWeeklyTarget>) => {
    setAnswered(question);
    dispatch(ActiveMinutesTypes.updateWeeklyTarget(...change));
  };

  return (
    <>
      <ChangeTargetModal
        isVisible={isChangeTargetModalOpen}
        currentTarget={currentTarget || undefined}
        hasFailed={retry}
        onClose={onChangeTargetModalClose}
        onSubmit={submit}
      />
      <PromptNewTargetModal
        isVisible={isAsked && !isChangeTargetModalOpen}
        currentTarget={currentTarget}
        newTarget={newTarget}
        onAccept={() => submit(newTarget, 'accept_prompt')}
        onDecline={() => submit(currentTarget, 'decline_prompt')}
        onClose={() => submit(currentTarget, 'postpone_prompt')}
      />
    </>
  );
}
