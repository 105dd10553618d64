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
  /** The target that the service suggests. */
  newTarget?: number;
  onChangeTargetModalClose: () => void;
};

/** The sheets for the weekly target: one to change it, and one to answer a suggestion. */
export function TargetModals({
  isChangeTargetModalOpen,
  currentTarget = 0,
  newTarget = 0,
  onChangeTargetModalClose,
}: Props) {
  const dispatch = useAppDispatch();
  const { retry } = useAppSelector(selectActiveMinutes).updateWeeklyTarget;
  /** A new suggestion, or a new target, makes it a new question. */
  const question = `${currentTarget} ${newTarget}`;
  const [answered, setAnswered] = useState<string>();
  const isAsked = currentTarget > 0 && newTarget > 0 && currentTarget !== newTarget && answered !== question;

  // The open sheet has already gone back to the old target, so the failure is done with.
  useEffect(() => {
    if (retry && isChangeTargetModalOpen) dispatch(ActiveMinutesTypes.resetUpdateWeeklyTarget());
  }, [retry, isChangeTargetModalOpen, dispatch]);

  // If the answer to a suggestion couldn't be saved, the suggestion is shown again, so that the member can try again.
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

  // The service removes a suggestion once it is answered, but the sheet still shows it while it closes.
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
