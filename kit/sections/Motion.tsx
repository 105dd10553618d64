import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../App/Components/buttons/Button';
import { NetworkWrapper } from '../../App/Components/layout/NetworkWrapper';
import { Animation } from '../../App/Components/motion/Animation';
import { Shimmer } from '../../App/Components/motion/Shimmer';
import { Typography } from '../../App/Components/texts/Typography';
import { Tooltip } from '../../App/Components/windows/Tooltip';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

function Celebration() {
  const [isDone, setIsDone] = useState(false);
  return (
    <Animation text="🔥" numberOfElems={25} disabled={!isDone} testID="confetti">
      <Button
        variant={isDone ? 'success' : 'secondary'}
        title={isDone ? say('Done', 'Fait') : say('Mark as done', 'Marquer comme fait')}
        onPress={() => setIsDone(!isDone)}
      />
    </Animation>
  );
}

const Bubble = () => (
  <Typography color="background">{say('24 active minutes on Tuesday', '24 minutes d’activité mardi')}</Typography>
);

const Day = ({ name, disabled }: { name: string; disabled?: boolean }) => (
  <Tooltip content={<Bubble />} disabled={disabled} analyticsName={`Kit ${name}`}>
    <Typography variant={disabled ? 'subheader' : 'link'} style={{ paddingVertical: 14 }}>
      {name}
    </Typography>
  </Tooltip>
);

export function Motion() {
  const [isLoading, setIsLoading] = useState(false);
  return (
    <Section id="motion" title="Placeholders, confetti and tooltips">
      <Columns>
        <Column>
          <Example name="Shimmer">
            <Shimmer width={48} height={48} shimmerStyle={{ borderRadius: 24 }} />
            <View style={{ gap: 8 }}>
              <Shimmer />
              <Shimmer width={140} />
            </View>
          </Example>
        </Column>
        <Column>
          <Example name="NetworkWrapper: loading, failed">
            <NetworkWrapper loading />
            <NetworkWrapper error={!isLoading} loading={isLoading} refresh={() => setIsLoading(true)} />
          </Example>
        </Column>
        <Column>
          <Example name="Animation">
            <Celebration />
          </Example>
        </Column>
      </Columns>
      <Example
        name="Tooltip: at the left edge, disabled, at the right edge"
        style={{ justifyContent: 'space-between' }}
      >
        <Day name={say('Tuesday', 'Mardi')} />
        <Day name={say('Sunday', 'Dimanche')} disabled />
        <Day name={say('Friday', 'Vendredi')} />
      </Example>
    </Section>
  );
}
