import { StyleSheet, View } from 'react-native';
import { Spinner } from '../Components/motion/Spinner';
import { Icon } from '../Components/pictures/Icon';
import { LiveView } from '../Components/texts/LiveView';
import { Typography } from '../Components/texts/Typography';
import { Metrics } from '../Themes';

export enum StepStatus {
  LOADING = 'loading',
  SUCCESS = 'success',
  ERROR = 'error',
}

const marks = {
  [StepStatus.LOADING]: <Spinner color="accent" />,
  [StepStatus.SUCCESS]: <Icon variant="material" src="check" color="success" />,
  [StepStatus.ERROR]: <Icon variant="material" src="close" color="error" />,
};

export const ChecklistItem = ({ status, title }: { status: StepStatus; title: string }) => (
  <View style={styles.item} role="listitem">
    {marks[status]}
    <Typography variant="bodySmallBold" style={styles.title}>
      {title}
    </Typography>
  </View>
);

/** What happens while the member waits. `currentStepIndex` steps have begun; the last of these is still running. */
export function IntakeWaitingSteps({
  steps,
  currentStepIndex = steps.length + 1,
}: {
  steps: readonly string[];
  currentStepIndex?: number;
}) {
  return (
    <LiveView style={styles.steps} role="list" spoken={steps[currentStepIndex - 1]}>
      {steps.slice(0, currentStepIndex).map((title, index) => (
        <ChecklistItem
          // biome-ignore lint/suspicious/noArrayIndexKey: steps have no id, and never change places
          key={index}
          title={title}
          status={index === currentStepIndex - 1 ? StepStatus.LOADING : StepStatus.SUCCESS}
        />
      ))}
    </LiveView>
  );
}

const styles = StyleSheet.create({
  steps: { gap: 12 },
  item: { flexDirection: 'row', alignItems: 'flex-start', gap: Metrics.baseMargin / 2 },
  title: { flex: 1 },
});
