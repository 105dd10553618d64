import { StyleSheet, View } from 'react-native';
import { Avatar } from '../../Components/pictures/Avatar';
import { Typography } from '../../Components/texts/Typography';
import { RichText } from '../../I18n/RichText';

type Props = { assigneePicture?: string | null; assigneeFirstName?: string | null };

/** Shows, under a conversation's title, which practitioner looks after it. */
export function EpisodeAssignee({ assigneePicture, assigneeFirstName }: Props) {
  return (
    <View style={styles.container}>
      {!!assigneePicture && <Avatar size="small" source={{ uri: assigneePicture }} />}
      <Typography variant="bodySmall" color="dim" style={styles.text}>
        <RichText
          textKey="ConversationScreen.assignee.userAssigned"
          values={{ name: assigneeFirstName }}
          tags={[<Typography key="name" variant="bodySmallBold" color="dim" />]}
        />
      </Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
