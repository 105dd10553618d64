import { useEffect, useMemo, useRef, useState } from 'react';
import { selectHistory } from '../Messaging/state/history';
import { navigationRef } from '../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import {
  askedFor,
  type BookingHostProps,
  type BookingProps,
  type Question,
  readBooking,
  wrapAnswer,
} from './bookingProps';
import { questionActions, selectQuestion } from './state/questions';

/** What both ways of booking need to know about the question that they answer. */
export type BookingFlow = {
  booking: BookingProps;
  question: Question;
  /** The question has been answered, or is being answered. */
  isBusy: boolean;
  /** Used when none of the times suits the member. */
  decline: (appointmentId?: string) => void;
};

/** An intake doesn't say which conversation it belongs to, so we take the open one. */
function useOpenChannel(): string {
  const lastSeen = useAppSelector((state) => selectHistory(state).currentChannelId);
  const [channelId] = useState(() => {
    const params = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined;
    return (params as { channelId?: string } | undefined)?.channelId ?? lastSeen ?? '';
  });
  return channelId;
}

/** Reads the question that a card or an intake asks, and closes the host once it is answered. */
export function useCompatibility(host: BookingHostProps): BookingFlow & { isAnswered: boolean } {
  const dispatch = useAppDispatch();
  const newest = useRef(host);
  newest.current = host;

  const openChannel = useOpenChannel();
  const channelId = host.post?.channel_id ?? host.channelId ?? openChannel;
  const postId = host.post?.id ?? host.questionId;
  const asked = JSON.stringify(readBooking(host));
  const { booking, question } = useMemo(() => {
    const booking: BookingProps = JSON.parse(asked);
    const sendAnswer: Question['sendAnswer'] = (answer) => wrapAnswer(newest.current, booking)(answer);
    const asks = askedFor(channelId, booking);
    return { booking, question: { id: postId ?? asks, asks, channelId, sendAnswer } };
  }, [channelId, postId, asked]);

  const [opened, setOpened] = useState('');
  useEffect(() => {
    dispatch(questionActions.opened(question));
    setOpened(question.id);
  }, [dispatch, question]);

  // Until this opening is registered, the status may be left over from an earlier one.
  const status = useAppSelector((state) => selectQuestion(state, question.id));
  const isAnswered = opened === question.id && status === 'answered';
  useEffect(() => {
    if (isAnswered) newest.current.close?.();
  }, [isAnswered]);

  return {
    booking,
    question,
    isBusy: status !== undefined,
    isAnswered,
    decline: (appointmentId) => dispatch(questionActions.declined({ question, appointmentId })),
  };
}
