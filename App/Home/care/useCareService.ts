import { AppConfig } from '../../Config/AppConfig';
import { _Analytics } from '../../Core/analytics';
import { _Sprig } from '../../Core/surveys';
import { PatientHistoryTypes } from '../../Messaging/state/actions';
import { navigate } from '../../Navigation/navigation';
import { findScreen } from '../../Navigation/screens';
import { openExternal } from '../../Platform/links';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { getMicroAppTitle, MICRO_APP_TRACKING_TEXT } from '../../Wellness/microApps';
import { getCtaAction } from '../careIcons';
import type { Service, ServiceCategory } from '../state/serviceCategories';

type Category = Pick<ServiceCategory, 'name' | 'placeholderHealthIssueTypeId'>;

/** Services whose screen doesn't exist in this build are not offered. */
export const canOpen = ({ actionType }: Service) => actionType !== 'navigation' || findScreen('microApp') !== undefined;

/** Opens the search for care nearby. */
function openHealthNavigation(category: Category): void {
  const { appId, microAppProps } = getCtaAction('navigation');
  if (!appId) return;
  const title = getMicroAppTitle(appId);
  const trigger = `${MICRO_APP_TRACKING_TEXT[appId]} - ${category.name}`;
  _Analytics.trackEvent('button_click', { button_text: title, button_value: 'Open microapp', trigger });
  navigate('microApp', { microAppProps: { appId, ...microAppProps }, title });
}

/** Returns a function that opens a service: a conversation, a page, or the search for care nearby. */
export function useCareService(category: Category) {
  const dispatch = useAppDispatch();
  const hasOneWellBeingConversation = useAppSelector(({ features }) => features.stressScoreToWBI);

  function startConversation(command: string): void {
    if (hasOneWellBeingConversation && command === AppConfig.EPISODE_CREATION_COMMANDS.wbiAssessment) {
      dispatch(PatientHistoryTypes.getOrCreateWbiEpisodeRequest());
    } else {
      dispatch(PatientHistoryTypes.launchEpisodeCommand(command, category.placeholderHealthIssueTypeId ?? undefined));
    }
  }

  return ({ name, actionType, actionValue }: Service): void => {
    _Sprig.track(`TILE_CLICKED_${category.name}_${name}`);
    if (actionType === 'navigation') openHealthNavigation(category);
    else if (actionType === 'url') openExternal(actionValue ?? '').catch(() => {});
    else if (actionValue) startConversation(actionValue);
  };
}
