import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '../../Components/buttons/Buttons';
import { I18n } from '../../I18n/I18n';
import { useFilePicker } from '../../Messaging/useFilePicker';
import type { PickedFile } from '../../Services/chatRecords';
import { Metrics } from '../../Themes';
import type { AnswerFormProps } from '../prompt';

/** Lets the member choose a picture or a document, which is then sent at once. */
export function IntakePhoto({ disabled, sendAnswer }: AnswerFormProps<[file: PickedFile]>) {
  const { openFilePicker, actionSheet } = useFilePicker({ showFiles: true, submitCallback: sendAnswer });
  return (
    <View style={styles.form}>
      <SecondaryButton
        slim
        leftIcon="add-photo-alternate"
        title={I18n.t('IntakeComponent.upload')}
        analyticsName="IntakeComponent.takePhoto"
        disabled={disabled}
        onPress={openFilePicker}
      />
      {actionSheet}
    </View>
  );
}

const styles = StyleSheet.create({ form: { marginBottom: Metrics.bottomSpace + Metrics.baseMargin } });
