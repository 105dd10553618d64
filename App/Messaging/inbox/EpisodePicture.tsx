import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { getServiceCategoryIcon } from '../../Home/careIcons';
import { Images } from '../../Themes';
import { standInTint } from '../practitionerDisplay';
import { MattermostAvatar } from './MattermostAvatar';

type Props = {
  avatarUrl?: string;
  healthIssueTypeIcon?: string;
  avatarStyle?: StyleProp<ImageStyle>;
  /** In editions with a single colour, the icons for kinds of care keep their own colours on Today. */
  keepsCategoryColours?: boolean;
};

/** Shows the last author, or else an icon for the topic, or else the care team's logo. */
export function EpisodePicture({ avatarUrl, healthIssueTypeIcon, avatarStyle, keepsCategoryColours = false }: Props) {
  if (avatarUrl) return <MattermostAvatar picture={avatarUrl} style={avatarStyle} />;
  const source = healthIssueTypeIcon ? getServiceCategoryIcon(healthIssueTypeIcon) : Images.logoNurse;
  const tintColor = healthIssueTypeIcon && keepsCategoryColours ? undefined : standInTint();
  return <Image source={source} tintColor={tintColor} resizeMode="contain" style={styles.icon} />;
}

const styles = StyleSheet.create({ icon: { width: 32, height: 32 } });
