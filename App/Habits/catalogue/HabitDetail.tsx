import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ButtonShare } from '../../Components/buttons/ButtonShare';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Card } from '../../Components/cards/Card';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Icon } from '../../Components/pictures/Icon';
import { LoadingPicture } from '../../Components/pictures/LoadingPicture';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { toast } from '../../Components/windows/toasts';
import { withModalToast } from '../../Components/windows/withModalToast';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { useShareDeepLinkFromConfig } from '../../Wellness/share';
import { HabitTypes } from '../state/actions';
import { entryOf, selectHabits } from '../state/habits';
import type { Habit, HabitContent } from '../state/records';
import { useAfterClosing } from '../useAfterClosing';
import { HabitStateLabel } from './HabitStateLabel';

const SCREEN = 'habitDetailScreen';
const TODAY_MILLISECONDS = 300;

/** The page of a habit: what it is good for, and a button to add it. */
export function HabitDetail({ navigation, route }: ScreenProps<typeof SCREEN>) {
  const { id, hideCTAs = false } = route.params ?? {};
  const dispatch = useAppDispatch();
  const { habit, habitContent } = useAppSelector(selectHabits);
  const content = entryOf(habitContent, id)?.data;
  const { share } = useShareDeepLinkFromConfig(
    'HABIT_DETAILS_SCREEN_DEEP_LINK_URL',
    { services: 'wellness_habits', id, share: true },
    { analyticsName: SCREEN },
  );

  const load = useCallback(() => void (id && dispatch(HabitTypes.getSingleHabit(id))), [dispatch, id]);
  useEffect(() => {
    load();
    if (id) dispatch(HabitTypes.getHabitContent(id));
  }, [load, dispatch, id]);
  useLayoutEffect(() => {
    navigation.setOptions({
      headerRight: () => <ButtonShare onPress={share} testID="shareHabitDetailsBtn" />,
    });
  }, [navigation, share]);

  // Until the request begins, the store still has the previously opened habit.
  const found = isWhole(habit.data) && habit.data.identifier === id ? habit.data : undefined;
  useEffect(() => {
    if (!found) return;
    const mark = found.state === 'ongoing' ? 'Added' : 'Not added';
    _Analytics.trackScreen(`${SCREEN}: ${found.identifier} : ${I18n.serverString(found.title)} : ${mark}`);
  }, [found]);

  if (habit.loading || habit.retry) {
    return (
      <View style={styles.page}>
        <NetworkWrapper
          loading={habit.loading}
          error={habit.retry}
          refresh={load}
          explanation={I18n.t('error.page')}
          testID="retry"
        />
      </View>
    );
  }
  if (!found) return <View style={styles.page} />;
  return (
    <ResponsiveScrollView style={styles.page} contentContainerInnerStyle={styles.content}>
      <Picture uri={found.image?.src} />
      <Typography variant="h2" testID="title">
        {I18n.serverString(found.title)}
      </Typography>
      <HabitStateLabel state={found.state} />
      {!hideCTAs && <HabitCta habit={found} content={content} onLeave={() => navigation.goBack()} />}
      <TessarinMarkdown markdown={I18n.serverString(found.description)} />
      <Expert expert={content?.expert} />
    </ResponsiveScrollView>
  );
}

export default withModalToast(HabitDetail);

const isWhole = (habit?: Partial<Habit>): habit is Habit => habit?.identifier !== undefined;

type CtaProps = { habit: Habit; content?: HabitContent; onLeave: () => void };

/** Adds the habit, or opens its settings. In both cases Today is shown next. */
function HabitCta({ habit, content, onLeave }: CtaProps) {
  const dispatch = useAppDispatch();
  const afterClosing = useAfterClosing();
  const { loading, retry, started } = useAppSelector(selectHabits).startHabit;
  const { identifier: id } = habit;

  const navigateToWellnessCenterHabits = () => {
    onLeave();
    afterClosing(TODAY_MILLISECONDS, () => navigate('todayTab'));
  };
  /** Without this, the result of a habit that was added from an earlier page would take effect here. */
  const [hasPressed, setHasPressed] = useState(false);
  const goOnToToday = useEffectEvent(navigateToWellnessCenterHabits);
  useEffect(() => {
    if (hasPressed && started) goOnToToday();
  }, [hasPressed, started]);
  useEffect(() => {
    if (hasPressed && retry) toast.show({ text1: I18n.t('HabitDetailScreen.retryHabitCta') });
  }, [hasPressed, retry]);

  const isRunning = useRef(loading);
  isRunning.current = loading;
  useEffect(
    () => () => {
      // While a habit is being added, the service accepts no other, so the next page must still see the running
      // request.
      if (!isRunning.current) dispatch(HabitTypes.resetStartHabit());
    },
    [dispatch],
  );

  const addHabit = () => {
    _Analytics.trackEvent('button_click', {
      button_value: `addHabit: ${id} : ${I18n.serverString(habit.title)}`,
      trigger: SCREEN,
    });
    _Sprig.track('HABIT_ADDED');
    setHasPressed(true);
    dispatch(HabitTypes.startHabit(id, (content?.relatedContent?.length ?? 0) > 0));
  };
  const editHabit = () => {
    dispatch(HabitTypes.setHabitListDeferredActions(true, { id, showModifyModal: true }));
    navigateToWellnessCenterHabits();
  };

  return habit.state === 'ongoing' ? (
    <PrimaryButton title={I18n.t('HabitDetailScreen.editHabitCta')} onPress={editHabit} style={styles.cta} />
  ) : (
    <PrimaryButton
      title={I18n.t('HabitDetailScreen.addHabitCta')}
      onPress={addHabit}
      disabled={loading || (hasPressed && started)}
      showActivityIndicator={loading}
      style={styles.cta}
    />
  );
}

function Picture({ uri }: { uri?: string }) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={styles.picture}>
      {!isLoaded && <LoadingPicture />}
      {uri && <Image source={{ uri }} onLoad={() => setIsLoaded(true)} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const Expert = ({ expert }: Pick<HabitContent, 'expert'>) =>
  expert ? (
    <Card style={styles.expert} testID="expertTile">
      <View style={styles.caption}>
        <Icon variant="material" src="check-circle-outline" size={Metrics.icons.small} color="accent" />
        <Typography variant="bodySmall" style={styles.name}>
          {I18n.t('HabitDetailScreen.expertCaption')}
        </Typography>
      </View>
      <View style={styles.person}>
        {expert.profile_picture && <Image source={{ uri: expert.profile_picture.url }} style={styles.portrait} />}
        <View style={styles.name}>
          <Typography variant="h4">{expert.name}</Typography>
          <Typography>{expert.job_title}</Typography>
        </View>
      </View>
    </Card>
  ) : null;

const { baseMargin, bottomSpace, avatar } = Metrics;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  content: { gap: baseMargin, padding: baseMargin, paddingTop: 0, paddingBottom: baseMargin + bottomSpace },
  picture: { height: 238, marginHorizontal: -baseMargin, overflow: 'hidden' },
  cta: { marginHorizontal: 0 },
  expert: { gap: baseMargin, borderRadius: 12 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  person: { flexDirection: 'row', alignItems: 'center', gap: baseMargin },
  portrait: avatar,
  name: { flexShrink: 1 },
});
