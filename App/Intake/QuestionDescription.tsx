import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import styled from 'styled-components/native';
import { Avatar } from '../Components/pictures/Avatar';
import { Typography } from '../Components/texts/Typography';
import { Images, Metrics } from '../Themes';
import { AppointmentCardStatic } from './AppointmentCardStatic';
import type { Fullscreen } from './prompt';

export const DescriptionStyle = { card: 'card', card_with_aside: 'card_with_aside' } as const;

const Card = styled.View`
  gap: ${Metrics.baseMargin / 2}px;
  padding: ${Metrics.baseMargin}px;
  border-radius: ${Metrics.baseMargin}px;
  background-color: ${({ theme }) => theme.colors.clientCardBg};
`;

type Props = { children: ReactNode; member_app_fullscreen: Fullscreen };

/** The text below a question: plain, as a message from the care team, or with the appointment that it is about. */
export const QuestionDescription = memo(({ children, member_app_fullscreen }: Props) => {
  const { description_style, description_heading, description_subheading, ...more } = member_app_fullscreen;
  switch (description_style) {
    case DescriptionStyle.card:
      return (
        <View style={styles.frame}>
          <Card>
            <View style={styles.header}>
              <Avatar size="regular" source={Images.logoNurse} resizeMode="contain" />
              <Typography variant="h3" role="none" style={styles.heading}>
                {description_heading}
              </Typography>
            </View>
            {children}
          </Card>
        </View>
      );
    case DescriptionStyle.card_with_aside:
      return (
        <View style={styles.frame}>
          {children}
          <AppointmentCardStatic
            date={more.description_aside}
            timeslot={more.description_title}
            providerName={description_heading}
            providerRole={description_subheading}
            reasonForConsult={more.description_content}
          />
        </View>
      );
    default:
      return <View style={styles.frame}>{children}</View>;
  }
});

const styles = StyleSheet.create({
  frame: { width: '100%', flexGrow: 0, flexShrink: 3, gap: Metrics.baseMargin / 2 },
  header: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin / 2 },
  heading: { flexShrink: 1 },
});
