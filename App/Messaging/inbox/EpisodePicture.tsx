import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { getServiceCategoryIcon } from '../../Home/careIcons';
import { Images } from '../../Themes';
import { standInTint } from '../practitionerDisplay';
import { MattermostAvatar } from './MattermostAvatar';

type Props = {
  avatarUrl?: string;
  healthIssueTypeIcon?: string;
  avatarStyle?: StyleProp<ImageStyle>;
  /** In editions of one colour, the pictures of the kinds of care keep theirs on Today. */
  keepsCategoryColours?: boolean;
};

/** Who wrote last in a conversation, else what it is about, else the care team. */
export function EpisodePicture({ avatarUrl, healthIssueTypeIcon, avatarStyle, keepsCategoryColours = false }: Props) {
  if (avatarUrl) return <MattermostAvatar picture={avatarUrl} style={avatarStyle} />;
  const source = healthIssueTypeIcon ? getServiceCategoryIcon(healthIssueTypeIcon) : Images.logoNurse;
  const tintColor = healthIssueTypeIcon && keepsCategoryColours ? undefined : standInTint();
  return <Image source={source} tintColor={tintColor} resizeMode="contain" style={styles.icon} />;
}

const styles = StyleSheet.create({ icon: { width: 32, height: 32 } });
