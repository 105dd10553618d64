import { Image, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';

type FileViewerModalProps = {
  src: string;
  /** The file's name. */
  label?: string;
  isOpened: boolean;
  handleCloseModal: () => void;
};

/** Shows a picture over the whole window. Any press or the Escape key closes it. */
export function FileViewerModal({ src, label, isOpened, handleCloseModal }: FileViewerModalProps) {
  return (
    <ModalWindow visible={isOpened} onRequestClose={handleCloseModal} label={label} testID="file-viewer">
      <Pressable style={[styles.layer, blur]} onPress={handleCloseModal} tabIndex={-1}>
        <Image source={{ uri: src }} resizeMode="contain" style={styles.picture} aria-label={label} />
      </Pressable>
      <View style={styles.corner}>
        <TouchableOpacity
          onPress={handleCloseModal}
          accessibilityRole="button"
          aria-label={I18n.t('AccessibilityIcons.close')}
          testID="close-icon"
        >
          <Icon variant="material" src="close" size={50} color="white" />
        </TouchableOpacity>
      </View>
    </ModalWindow>
  );
}

const blur: object = { backdropFilter: 'blur(5px)' };

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  picture: { width: '90%', height: '90%', borderRadius: Metrics.baseMargin },
  corner: { position: 'absolute', top: Metrics.baseMargin, right: Metrics.baseMargin, width: 50, height: 50 },
});
