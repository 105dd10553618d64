import { StyleSheet } from 'react-native';
import { Typography } from '../Components/texts/Typography';

/** An answer in words, as it stands in the member's bubble. */
export const AnswerText = ({ children }: { children?: string | null }) => (
  <Typography color="darkText" align="right" style={styles.text}>
    {children}
  </Typography>
);

const styles = StyleSheet.create({ text: { fontSize: 16, lineHeight: 20 } });
