import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type Notice, NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { device } from '../../Platform/device';
import { permissions } from '../../Platform/permissions';
import type { PermissionStatus } from '../../Platform/permissions.types';
import { checkLocationService, checkLocationState, requestLocationService } from '../../Session/devicePermissions';
import { useAppDispatch } from '../../Store/hooks';
import { Colors } from '../../Themes/colors';
import { PatientHistoryTypes } from '../state/actions';
import type { ChatChannel } from '../state/records';

type LocationState = { permission: PermissionStatus | null; isServiceOn: boolean };

const notice = (texts: string, onPress: () => void): Notice => ({
  title: I18n.t(`${texts}Title`),
  text: I18n.t(`${texts}Text`),
  onPress,
});

/** The care team must know where members are, because some practitioners may only work in one province. */
function locationNotice({ permission, isServiceOn }: LocationState): Notice | undefined {
  if (device.platform === 'web') return undefined;
  switch (permission) {
    case 'granted':
      if (device.platform !== 'android' || isServiceOn) return undefined;
      return notice('GeolocationServiceScreen.locationPermissionsDisabled', requestLocationService);
    case 'denied':
      return notice('GeolocationScreen.locationPermissionsSkipped', () => navigate('updateGeolocation'));
    case 'unavailable':
      return notice('GeolocationScreen.locationPermissionsUnavailable', permissions.openSettings);
    default:
      return notice('GeolocationScreen.locationPermissionsDisabled', permissions.openSettings);
  }
}

type Props = { conversation?: ChatChannel; channelId: string };

/** The strip above the messages. It shows one notice at a time; being offline comes first. */
export function Notices({ conversation, channelId }: Props) {
  const dispatch = useAppDispatch();
  const [location, setLocation] = useState<LocationState>({ permission: 'granted', isServiceOn: true });

  // Checked at every drawing, because apps aren't told when members change this in the system's settings.
  useEffect(() => {
    if (device.platform === 'web') return;
    let isShown = true;
    const take = (part: Partial<LocationState>) => {
      if (!isShown) return;
      setLocation((held) => {
        const next = { ...held, ...part };
        return next.permission === held.permission && next.isServiceOn === held.isServiceOn ? held : next;
      });
    };
    checkLocationState().then(
      (permission) => take({ permission }),
      () => {},
    );
    checkLocationService().then(
      (isServiceOn) => take({ isServiceOn }),
      () => {},
    );
    return () => {
      isShown = false;
    };
  });

  const missingData: Notice | undefined = conversation?.missingData
    ? {
        title: I18n.t('ConversationScreen.missingData.title'),
        text: I18n.t('ConversationScreen.missingData.text'),
        onPress: () => dispatch(PatientHistoryTypes.fetchAllPostsForChannel(channelId)),
        iconName: 'refresh',
      }
    : undefined;
  const shown = missingData ?? locationNotice(location);

  return <NoticeBarContainer top localNotices={shown && [shown]} containerStyle={styles.strip} />;
}

const styles = StyleSheet.create({
  // Only as high as its text. `flex: 0` alone would give it no height in browsers.
  strip: { flex: 0, flexBasis: 'auto', flexShrink: 0, zIndex: 1, backgroundColor: Colors.elementsBg },
});
