import { StyleSheet } from 'react-native';
import { Typography } from '../Components/texts/Typography';

/** A text answer, as the member's bubble shows it. */
export const AnswerText = ({ children, isShort }: { children?: string | null; isShort?: boolean }) => (
  <Typography color="darkText" align="right" numberOfLines={isShort ? 1 : undefined} style={styles.text}>
    {children}
  </Typography>
);

const styles = StyleSheet.create({ text: { fontSize: 16, lineHeight: 20 } });
