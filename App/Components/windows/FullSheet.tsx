import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { ApplicationStyles, Colors, Metrics } from '../../Themes';
import { Icon } from '../pictures/Icon';
import { ModalWindow } from './ModalWindow';

type Props = {
  isVisible: boolean;
  onClose: () => void;
  /** Called when the sheet has closed: now another window can open, or the screen can change. */
  onClosed?: () => void;
  label: string;
  /** Shown beside the close button. */
  title?: ReactNode;
  closeTestID?: string;
  testID: string;
  children: ReactNode;
};

/** A sheet that slides up and covers nearly the whole screen. */
export const FullSheet = ({ isVisible, onClose, onClosed, label, title, closeTestID, testID, children }: Props) => (
  <ModalWindow
    visible={isVisible}
    onRequestClose={onClose}
    onClosed={onClosed}
    label={label}
    animationType="slide"
    testID={testID}
  >
    <View style={styles.sheet}>
      <View style={styles.header}>
        <TouchableOpacity
          onPress={onClose}
          accessibilityRole="button"
          aria-label={I18n.t('AccessibilityIcons.close')}
          style={styles.close}
          testID={closeTestID}
        >
          <Icon variant="materialIcons" src="close" color="text" />
        </TouchableOpacity>
        {title}
      </View>
      {children}
    </View>
  </ModalWindow>
);

const { baseMargin, statusBarHeight } = Metrics;

const styles = StyleSheet.create({
  sheet: {
    ...ApplicationStyles.shadowHeavy,
    // On wide windows, the page is visible on both sides and has the same colour.
    boxShadow: '0 0 16px rgba(0, 0, 0, 0.25)',
    flex: 1,
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    marginTop: statusBarHeight + baseMargin,
    backgroundColor: Colors.appBg,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  header: { flexDirection: 'row', alignItems: 'center', paddingTop: baseMargin / 2, paddingRight: baseMargin * 1.5 },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginLeft: baseMargin / 2 },
});
