import type { TargetChangeType } from '@tessarin/service-clients/activeMinutes.types';
import { useEffect, useRef, useState } from 'react';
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

  // The member is told to try again, and needs the offer for that.
  const lastChange = useRef<TargetChangeType>(undefined);
  useEffect(() => {
    const hasAnswered = lastChange.current === 'accept_prompt' || lastChange.current === 'decline_prompt';
    if (retry && hasAnswered) setAnswered(undefined);
  }, [retry]);

  const submit = (target: number, changeType?: TargetChangeType) => {
    lastChange.current = changeType;
    setAnswered(question);
    dispatch(ActiveMinutesTypes.updateWeeklyTarget(target, changeType));
  };

  // The service withdraws an offer as soon as it is answered, while the sheet is still closing.
  const offer = useRef({ currentTarget, newTarget });
  if (isAsked) offer.current = { currentTarget, newTarget };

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
        {...offer.current}
        onAccept={() => submit(newTarget, 'accept_prompt')}
        onDecline={() => submit(currentTarget, 'decline_prompt')}
        onClose={() => submit(currentTarget, 'postpone_prompt')}
      />
    </>
  );
}
