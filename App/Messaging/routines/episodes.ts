import { CommonActions } from '@react-navigation/native';
import { isUnclear } from '@tessarin/http';
import { Quillfen } from '@tessarin/service-clients/quillfen';
import type { Episode } from '@tessarin/service-clients/tradwen.types';
import { toast } from '../../Components/windows/toasts';
import { AppConfig } from '../../Config/AppConfig';
import { LoggerTypes } from '../../Core/state/logger';
import { _Sprig } from '../../Core/surveys';
import { I18n } from '../../I18n/I18n';
import { getCurrentRouteName, navigate, navigationRef, replace } from '../../Navigation/navigation';
import { CONVERSATION_ROUTES } from '../../Navigation/routes';
import { errors } from '../../Platform/errors';
import { flags } from '../../Platform/flags';
import { CoreDataApi } from '../../Services/coreDataApi';
import { describeFailure } from '../../Services/describeFailure';
import { checkLocationService } from '../../Session/devicePermissions';
import { resetTo } from '../../Session/goOnTo';
import { memberGateway } from '../../Session/routines/memberServices';
import { repeatWhileUnclear } from '../../Session/routines/repeatWhileUnclear';
import { alongside } from '../../Session/routines/sessionScope';
import { selectAccessToken, selectLoginState } from '../../Session/state/login';
import { PatientTypes, selectPatientProfile } from '../../Session/state/patient';
import { call, delay, put, type Routine, select } from '../../Store/effects';
import { closeConversation } from '../closeConversation';
import { isPatientVisiblePost } from '../posts/classify';
import { addCommandSlots } from '../posts/commands';
import { PatientHistoryTypes, type SurveyData } from '../state/actions';
import { selectChannel, selectHistory } from '../state/history';
import {
  chatApi,
  fetchEpisodes,
  fetchNewPostsForChannel,
  fetchNewPostsRequestHelper,
  POSTS_PER_PAGE,
  selectMemberId,
} from './fetching';

const { createEpisodeSuccess, createEpisodeFailure, resetChannels } = PatientHistoryTypes;

type Opening = { ctaId?: string | null; commandPost?: string; replaceCurrentScene?: boolean };

/** Members must be able to reach the care team even if the device can't tell whether location services are on. */
function* locationServiceIsOn(): Routine<boolean> {
  try {
    return Boolean(yield* call(checkLocationService));
  } catch {
    return false;
  }
}

const commands: Readonly<Record<string, string>> = AppConfig.EPISODE_CREATION_COMMANDS;

/** The bot's first command in a new conversation. If it is empty, the bot gets none. */
const commandFor = ({ ctaId, commandPost }: Opening): string =>
  commandPost ??
  (ctaId && Object.hasOwn(commands, ctaId) ? commands[ctaId] : undefined) ??
  AppConfig.SUPPORTED_CHAT_BOT.default_intent_command;

function* sendCommand(episodeId: string, command: string, slots: Record<string, unknown>): Routine {
  const gateway = yield* memberGateway();
  yield* repeatWhileUnclear(() => gateway.sendCommand(episodeId, addCommandSlots(command, slots)));
}

/** Whether the bot may ask its questions on the whole screen. */
const mayUseFullScreen = () => flags.booleanVariation('request-fsui-from-bm', true);

/** Passes the result to the conversation screen that waits for it. The member may have opened another one meanwhile. */
function tellConversation(outcome: { channelId: string } | { hasFailed: true }, about?: string): void {
  const { routes = [] } = navigationRef.getRootState() ?? {};
  const isWaiting = ({ name, params }: { name: string; params?: { channelId?: string; about?: string } }) =>
    CONVERSATION_ROUTES.includes(name) && !params?.channelId && params?.about === about;
  const conversation = routes.findLast(isWaiting);
  if (conversation) navigationRef.dispatch({ ...CommonActions.setParams(outcome), source: conversation.key });
}

/** What the conversations that are being created are about. */
const beingCreated = new Set<string>();

/**
 * Opens the conversation's screen at once; its episode follows later. If the same conversation is already being
 * created, a second press only shows it, so that the care team doesn't get two.
 */
function* open(about: string, begin: () => Routine<Episode>, replaceCurrentScene = false): Routine {
  if (replaceCurrentScene) replace('newConversation', { about });
  else navigate('newConversation', { about });
  if (beingCreated.has(about)) return;
  beingCreated.add(about);
  try {
    const { id } = yield* begin();
    tellConversation({ channelId: id }, about);
    yield* alongside(fetchNewPostsForChannel, { channelId: id });
  } catch (error) {
    tellConversation({ hasFailed: true }, about);
    yield* put(createEpisodeFailure(error));
    yield* put(LoggerTypes.error(`Error creating a new episode: ${describeFailure(error)}`));
  } finally {
    beingCreated.delete(about);
  }
}

type About = { health_issue_type_id: string };

/**
 * Opens an episode. After an unclear answer, it looks for the new one, so that the next try doesn't open another: the
 * app didn't know it before, and it has no posts.
 */
function* openEpisode(about?: About): Routine<Episode> {
  const { createEpisode: create, getMemberEpisodes } = yield* memberGateway();
  const memberId = yield* select(selectMemberId);
  const { episodes: known, isEpisodesKnown } = yield* select(selectHistory);
  try {
    return yield* call(create, memberId, about);
  } catch (error) {
    // If the list hasn't been loaded before, old conversations would seem to be new.
    if (!isUnclear(error) || !isEpisodesKnown) throw error;
    const { items } = yield* repeatWhileUnclear(() => getMemberEpisodes(memberId));
    for (const episode of items) {
      if (!Object.hasOwn(known, episode.id) && (yield* isSilent(episode.id))) return episode;
    }
    throw error;
  }
}

/** Episodes whose first command has failed, by member and topic. The next try continues them. */
const unfinished = new Map<string, Episode>();

/** The command may have arrived all the same, and the member may have had the whole conversation since then. */
function* isStillNew({ id }: Episode): Routine<boolean> {
  const { active, allMembers = [] } = (yield* select(selectChannel, id)) ?? {};
  const { messagingUserId } = yield* select(selectLoginState);
  return active !== false && !allMembers.includes(messagingUserId ?? '');
}

/** Opens an episode and gives the bot its first command. */
function* beginWith(command: string, slots: Record<string, unknown>, about?: About): Routine<Episode> {
  const topic = JSON.stringify([yield* select(selectMemberId), command, about]);
  const begun = unfinished.get(topic);
  const episode = begun && (yield* isStillNew(begun)) ? begun : yield* openEpisode(about);
  unfinished.set(topic, episode);
  if (command) yield* sendCommand(episode.id, command, slots);
  unfinished.delete(topic);
  return episode;
}

function* begin(opening: Opening): Routine<Episode> {
  const locationPermission = yield* locationServiceIsOn();
  const command = commandFor(opening);
  const episode = yield* beginWith(command, { fullscreen_enabled: yield* call(mayUseFullScreen) });
  yield* put(createEpisodeSuccess(episode, opening.ctaId, command, locationPermission));
  return episode;
}

export const createEpisode = (opening: Opening): Routine =>
  open(commandFor(opening), () => begin(opening), opening.replaceCurrentScene);

type Launch = { command: string; healthIssueTypeId?: string };

function* beginAboutHealthIssue({ command, healthIssueTypeId }: Launch): Routine<Episode> {
  const locationPermission = yield* locationServiceIsOn();
  const { defaultHealthIssueTypeId } = yield* select(({ features }) => features);
  const about = defaultHealthIssueTypeId && healthIssueTypeId ? { health_issue_type_id: healthIssueTypeId } : undefined;
  const episode = yield* beginWith(command, { fullscreen_enabled: true }, about);
  yield* put(createEpisodeSuccess(episode, '123', command, locationPermission));
  return episode;
}

export const launchEpisodeCommand = (launch: Launch): Routine =>
  open(`${launch.command} ${launch.healthIssueTypeId}`, () => beginAboutHealthIssue(launch));

function* coreData(): Routine<Quillfen> {
  return new Quillfen(yield* select(selectAccessToken), AppConfig.QUILLFEN_DOMAIN);
}

const CREATED = 201;

/** Whether a conversation has no visible posts yet. */
function* isSilent(channelId: string): Routine<boolean> {
  // The channel may already be loaded. If it isn't, its newest posts are enough to tell.
  if ((yield* select(selectChannel, channelId))?.order.length) return false;
  const newest = { limit: POSTS_PER_PAGE };
  const { error, posts = {} } = yield* fetchNewPostsRequestHelper({ channelId }, yield* chatApi(), newest);
  return !error && !Object.values(posts).some(isPatientVisiblePost);
}

/** Members have a single conversation with their coach, which is never replaced. */
function* beginCoaching(opening: Opening): Routine<Episode> {
  const { eligibleServices } = yield* select(selectPatientProfile);
  if (!eligibleServices.icbt_guided) {
    throw new Error('Tried to create an iCBT guided episode without access to the service.');
  }
  const locationPermission = yield* locationServiceIsOn();
  const { data: episode, status } = yield* call((yield* coreData()).getOrCreateIcbtEpisode);
  const command = commandFor(opening);
  // The first command may have been lost, and without it neither side would start the conversation.
  if (command && (status === CREATED || (yield* isSilent(episode.id)))) {
    yield* sendCommand(episode.id, command, { fullscreen_enabled: yield* call(mayUseFullScreen) });
    yield* put(createEpisodeSuccess(episode, opening.ctaId, command, locationPermission));
  }
  return episode;
}

export const getOrCreateIcbtEpisode = (opening: Opening): Routine =>
  open(commandFor(opening), () => beginCoaching(opening), opening.replaceCurrentScene);

type Kind = {
  command: 'wbiAssessment' | 'healthProfile';
  name: string;
  service_id: string;
  slots?: Record<string, unknown>;
};

/**
 * Each member has one conversation for each kind of questionnaire. The bot starts the questions again each time, and
 * old posts are not shown.
 */
function* restartQuestionnaire(
  request: () => Promise<{ data: Episode; status: number }>,
  { command: key, name, service_id, slots }: Kind,
  ctaId = 'not provided',
): Routine<Episode> {
  const command = commands[key];
  if (!command) throw new Error(`Config.EPISODE_CREATION_COMMANDS.${key} required`);
  const locationPermission = yield* locationServiceIsOn();
  const { data, status } = yield* call(request);
  // The service may return only the id. The inbox needs `service_id` to leave out questionnaires.
  const episode = { service_id, ...data };
  if (status !== 200 && status !== CREATED) {
    throw new Error(`get or create ${name} episode failed`, { cause: { status, data: episode } });
  }
  yield* sendCommand(episode.id, command, { fullscreen_enabled: true, ...slots });
  yield* put(createEpisodeSuccess(episode, ctaId, command, locationPermission));
  yield* fetchNewPostsForChannel({ channelId: episode.id });
  yield* put(resetChannels([episode.id]));
  return episode;
}

function* failQuestionnaire(error: unknown): Routine {
  yield* put(createEpisodeFailure(error));
  errors.captureException(error);
  yield* put(LoggerTypes.error((error as Error)?.message));
}

export function* getOrCreateWbiEpisode({ ctaId }: { ctaId?: string }): Routine {
  const screen = getCurrentRouteName();
  try {
    const { getOrCreateWbiEpisode: request } = yield* coreData();
    const kind: Kind = { command: 'wbiAssessment', name: 'wbi', service_id: 'wellbeing_index_assessment' };
    const episode = yield* restartQuestionnaire(request, kind, ctaId);
    const exitAlert = Object.fromEntries(
      ['title', 'description', 'continue', 'exit'].map((part) => [
        part,
        I18n.t(`WellBeingIndexScreen.intakeExitAlert.${part}`),
      ]),
    );
    // Don't interrupt members who have moved on to another screen.
    if (getCurrentRouteName() === screen) navigate('newConversation', { exitAlert, channelId: episode.id });
  } catch (error) {
    yield* failQuestionnaire(error);
    toast.show({ text1: I18n.t('WellBeingIndexScreen.takeAssessmentError') });
  }
}

/** The caller shows the conversation, before or after this returns its episode. */
export function* getOrCreateHealthProfileEpisode({ ctaId }: { ctaId?: string }): Routine<Episode | undefined> {
  try {
    const { getOrCreateHealthProfileEpisode: request } = yield* coreData();
    const slots = { exit_to_link: ctaId === 'onboarding' ? 'commitment' : 'profile' };
    const kind: Kind = { command: 'healthProfile', name: 'health profile', service_id: 'health_profile', slots };
    const episode = yield* restartQuestionnaire(request, kind, ctaId);
    tellConversation({ channelId: episode.id });
    return episode;
  } catch (error) {
    yield* failQuestionnaire(error);
    return undefined;
  }
}

/** During sign-up. If the questions can't be asked now, the member goes on without them. */
export function* askAboutHealth(): Routine {
  const episode = yield* getOrCreateHealthProfileEpisode({ ctaId: 'onboarding' });
  if (episode) return resetTo('healthProfileConversation', { channelId: episode.id, isOnboarding: true });
  yield* put(PatientTypes.setHealthProfileSuccess());
  yield* put(PatientTypes.submitHealthProfileCompleted());
}

/** The toast must wait until the screen has closed, or it would disappear with it. */
const CLOSING_MILLISECONDS = 500;

function* leave(channelId: string): Routine {
  closeConversation(channelId);
  yield* delay(CLOSING_MILLISECONDS);
}

export function* archiveEpisode({
  channelId,
  sprigSurveyData,
}: {
  channelId: string;
  sprigSurveyData?: SurveyData;
}): Routine {
  try {
    const { updateEpisodeState } = CoreDataApi.create(yield* select(selectAccessToken));
    yield* repeatWhileUnclear(() => updateEpisodeState(channelId, 'archived'));
    yield* fetchEpisodes();
    yield* put(PatientHistoryTypes.archiveEpisodeSuccess());
    yield* leave(channelId);
    toast.show({ type: 'success', text1: I18n.t('Intake.toast.success') });
    if (sprigSurveyData?.trackName) _Sprig.track(sprigSurveyData.trackName, sprigSurveyData.eventProperties);
  } catch (error) {
    yield* put(PatientHistoryTypes.archiveEpisodeError(error));
    yield* put(LoggerTypes.error(`Error updating episode: ${describeFailure(error)}`));
    yield* leave(channelId);
    toast.show({ type: 'error', text1: I18n.t('Intake.toast.error') });
  }
}
