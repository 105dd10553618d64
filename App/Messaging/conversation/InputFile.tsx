import { StyleSheet, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import type { PickedFile } from '../../Services/chatRecords';
import { ComposerCard } from './ComposerCard';

type Props = { fileData: PickedFile; onCancel: () => void; onSubmit: () => void };

/** A chosen file that the member still has to send. */
export function InputFile({ fileData, onCancel, onSubmit }: Props) {
  const isPdf = fileData.fileType === 'application/pdf';
  return (
    <ComposerCard onCancel={onCancel} onSubmit={onSubmit}>
      <View style={styles.file}>
        <Icon
          variant="material"
          src={isPdf ? 'file-outline' : 'image'}
          size={24}
          color="accent"
          testID={isPdf ? 'icon-file' : 'icon-image'}
        />
        <Typography style={styles.name}>{fileData.fileName}</Typography>
      </View>
    </ComposerCard>
  );
}

const styles = StyleSheet.create({
  file: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  // Phones give pictures long names without spaces. Browsers only wrap them if the text may shrink.
  name: { flexShrink: 1, minWidth: 0 },
});
