import './textSize';

import { Text, TextInput } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import styled from 'styled-components/native';

jest.mock('deployment-settings', () => ({ __esModule: true, default: { ALLOW_TEXT_FONT_SCALING: false } }));

const Title = styled.Text``;

test('a deployment can keep all texts at one size', async () => {
  let page: ReactTestRenderer | undefined;
  await act(async () => {
    page = create(
      <>
        <Text />
        <Title />
        <TextInput />
      </>,
    );
  });
  const atOneSize = { props: { allowFontScaling: false } };
  expect(page?.toJSON()).toMatchObject([atOneSize, atOneSize, atOneSize]);
});
