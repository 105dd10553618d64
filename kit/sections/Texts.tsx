import { Spinner } from '../../App/Components/motion/Spinner';
import { Icon } from '../../App/Components/pictures/Icon';
import { Typography, type TypographyVariant } from '../../App/Components/texts/Typography';
import { Images } from '../../App/Themes';
import { say } from '../address';
import { Column, Columns, Example, Section } from '../Section';

const headings: TypographyVariant[] = ['h1', 'h2', 'h3', 'h4'];
const bodies: TypographyVariant[] = [
  'bodyLargeBold',
  'bodyLarge',
  'subheaderBold',
  'subheader',
  'bodyNormalBold',
  'bodyNormal',
  'bodySmallBold',
  'bodySmall',
  'captionBold',
  'caption',
  'buttonText',
  'link',
];

export const Texts = () => (
  <Section id="texts" title="Texts and icons">
    <Columns>
      {[headings, bodies].map((variants) => (
        <Column key={variants[0]}>
          {variants.map((variant) => (
            <Example key={variant} name={variant}>
              <Typography variant={variant}>
                {say(
                  'A nurse answers within minutes, day and night.',
                  'Une infirmière vous répond en quelques minutes, jour et nuit.',
                )}
              </Typography>
            </Example>
          ))}
        </Column>
      ))}
    </Columns>
    <Example name="Icon: material, materialIcons, ionicons, image, svg, svgUrl">
      <Icon variant="material" src="chevron-right" color="accent" size={30} />
      <Icon variant="materialIcons" src="qr-code" color="text" size={30} />
      <Icon variant="ionicons" src="warning" color="error" size={30} />
      <Icon variant="image" src={Images.closeIcon} color="text" size={30} />
      <Icon variant="svg" src={Images.messageTextIconFilled} color="accent" />
      <Icon variant="svgUrl" src="/drawings/icons/heart-pulse.svg" color="accent" />
    </Example>
    <Example name="Spinner">
      <Spinner />
      <Spinner color="accent" size="large" />
    </Example>
  </Section>
);
