import { List } from '../Components/cards/List';
import { ListItem } from '../Components/cards/ListItem';
import { NetworkWrapper } from '../Components/layout/NetworkWrapper';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { Format } from '../Session/profileFormats';
import { familyActions, selectFamilyState } from '../Session/state/family';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { AccountPage } from './AccountPage';

const text = I18n.group('FamilyScreen.DependentProfileScreen');
const profileText = I18n.group('ProfileScreen');

/** The profile of a child. */
export function DependentProfileScreen({ route }: ScreenProps<'dependentProfile'>) {
  const dispatch = useAppDispatch();
  const { members, requestRunning } = useAppSelector(selectFamilyState);
  const { childId = '' } = route.params ?? {};
  const child = Object.hasOwn(members, childId) ? members[childId] : undefined;

  if (!child) {
    return (
      <AccountPage>
        <NetworkWrapper
          loading={requestRunning}
          error={!requestRunning}
          refresh={() => dispatch(familyActions.fetchFamilyRequest())}
        />
      </AccountPage>
    );
  }
  const { givenName, familyName, birthdate, healthcardUrl } = child;
  const rows = [
    ['FIRST_NAME_INPUT', text('givenName'), givenName],
    ['LAST_NAME_INPUT', text('familyName'), familyName],
    ['BIRTHDAY_PICKER', text('bday'), birthdate && dayjs(birthdate).format(Format.DISPLAY_DATE)],
  ] as const;
  return (
    <AccountPage>
      <List>
        {rows.map(([id, title, value]) => (
          <ListItem
            key={id}
            title={title}
            rightTitle={value ?? ''}
            hideIconComponent
            testID={`DEPENDENT_PROFILE_SCREEN_${id}`}
          />
        ))}
        <ListItem
          title={profileText('photoID')}
          rightTitle={profileText(healthcardUrl ? 'photoIDOnFile' : 'photoIDMissing')}
          onPress={() => navigate('updateDependentPhotoId', { childProfile: child })}
          testID="DEPENDENT_PROFILE_SCREEN_PHOTO_ID"
        />
      </List>
    </AccountPage>
  );
}

export default DependentProfileScreen;
