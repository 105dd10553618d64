import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { raised } from '../../Components/cards/raised';
import { Icon } from '../../Components/pictures/Icon';
import { TessarinMarkdown } from '../../Components/texts/TessarinMarkdown';
import { Typography } from '../../Components/texts/Typography';
import { AppConfig } from '../../Config/AppConfig';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { navigate } from '../../Navigation/navigation';
import type { TabName } from '../../Navigation/routes';
import { errors } from '../../Platform/errors';
import { useAppDispatch } from '../../Store/hooks';
import { Colors, Fonts, Images, Metrics } from '../../Themes';
import type { WbiRecommendation, WbiRecommendationAction } from '../state/recommendations';

/** The screens for the links in recommendations. */
const LINKS = new Map<string | undefined, TabName>([['icbt_toolkits', 'mindTab']]);

function follow(link?: string): void {
  const route = LINKS.get(link);
  if (!route) return;
  try {
    navigate(route);
  } catch (cause) {
    errors.captureException(new Error('navigate to link failed', { cause }));
  }
}

type Props = Pick<WbiRecommendation, 'recommendation' | 'actions'> & {
  score?: number;
  /** Replaces the default behaviour of the buttons. */
  onActionPress?: (action: WbiRecommendationAction) => void;
};

/** A recommendation of the well-being coach, with buttons to follow it. */
export function DefaultRecommendation({ recommendation, actions = [], score, onActionPress }: Props) {
  const dispatch = useAppDispatch();

  function press(pressed: WbiRecommendationAction) {
    const { action, command_post, link } = pressed;
    _Sprig.track(`WBI_RECOMMENDATION_CLICKED_${action.toUpperCase()}`);
    _Analytics.trackEvent('button_click', {
      button_value: action,
      trigger: 'wbi recommendation',
      screen_name: 'WellBeingIndexScreen.wellBeingIndexRecommendation',
      wbi_score: score,
    });
    if (onActionPress) return onActionPress(pressed);
    if (action === 'link') follow(link);
    // The command's text is ignored: only commands from the app itself are sent to the bot.
    if (action === 'newConsult' && command_post) {
      dispatch(
        PatientHistoryTypes.launchEpisodeCommand(AppConfig.EPISODE_CREATION_COMMANDS.mhIntake || '/r mh_intake'),
      );
    }
  }

  return (
    <View style={styles.row}>
      <Image source={Images.logoNurse} resizeMode="contain" style={styles.coach} />
      <View style={styles.column}>
        <Typography variant="caption" style={styles.author}>
          {I18n.t('WellBeingIndexScreen.recommendationAuthor')}
        </Typography>
        <View style={styles.bubble} testID="textBubble">
          <View style={styles.tail} />
          <TessarinMarkdown
            styles={{ p: { ...Fonts.style.body, marginBottom: 0 } }}
            markdown={I18n.serverString(recommendation)}
          />
        </View>
        {actions.map((action) => (
          <TouchableOpacity
            key={action.action + I18n.serverString(action.text)}
            accessibilityRole="button"
            onPress={() => press(action)}
            style={styles.action}
            testID="recommendationAction"
          >
            <Typography variant="buttonText" style={styles.actionText}>
              {I18n.serverString(action.text)}
            </Typography>
            <Icon variant="material" src="chevron-right" size={Metrics.icons.small} color="accent" />
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

const { baseMargin, avatar } = Metrics;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', paddingTop: baseMargin },
  coach: { width: avatar.width, height: avatar.height, marginRight: baseMargin * 0.75 },
  column: { flex: 1 },
  author: { color: Colors.textSecondary, paddingBottom: baseMargin / 4 },
  bubble: {
    padding: baseMargin * 0.75,
    marginBottom: 6,
    borderRadius: 10,
    borderBottomLeftRadius: 0,
    backgroundColor: Colors.elementsBorder,
  },
  tail: {
    position: 'absolute',
    left: 0,
    bottom: -6,
    borderTopWidth: 12,
    borderBottomWidth: 12,
    borderLeftWidth: 12,
    borderTopColor: 'transparent',
    borderBottomColor: 'transparent',
    borderLeftColor: Colors.elementsBorder,
  },
  action: {
    ...raised,
    flexDirection: 'row',
    alignItems: 'center',
    padding: baseMargin,
    marginTop: baseMargin / 2,
    borderRadius: 10,
    backgroundColor: Colors.elementsBg,
  },
  actionText: { flex: 1 },
});
