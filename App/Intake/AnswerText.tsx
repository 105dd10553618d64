import { StyleSheet } from 'react-native';
import { Typography } from '../Components/texts/Typography';

/** A text answer, as the member's bubble shows it. */
export const AnswerText = ({ children, numberOfLines }: { children?: string | null; numberOfLines?: number }) => (
  <Typography color="darkText" align="right" numberOfLines={numberOfLines} style={styles.text}>
    {children}
  </Typography>
);

const styles = StyleSheet.create({ text: { fontSize: 16, lineHeight: 20 } });
