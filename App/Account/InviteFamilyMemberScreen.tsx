import { useForm } from 'react-hook-form';
import { Image, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ControllerInput } from '../Components/forms/ControllerInput';
import { canSubmit } from '../Components/forms/canSubmit';
import { hideKeyboard } from '../Components/forms/hideKeyboard';
import { ValidationRegex } from '../Components/forms/ValidationRegex';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { familyActions, selectFamilyState } from '../Session/state/family';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Images, Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';

const text = I18n.group('FamilyScreen.addAdult');

/** The smallest phones have no room for the picture. */
const isLowScreen = Metrics.screenHeight < 569;

const plain = (email: string) => email.toLowerCase().trim();

/** Invites an adult, who then gets a separate account. */
export function InviteFamilyMemberScreen() {
  const dispatch = useAppDispatch();
  const { members, requestRunning } = useAppSelector(selectFamilyState);
  const { control, formState, handleSubmit } = useForm({ defaultValues: { email: '' }, mode: 'all' });
  const isKnown = (email: string) => Object.values(members).some((member) => member?.email === plain(email));

  const send = () => {
    hideKeyboard();
    return handleSubmit(({ email }) => dispatch(familyActions.adultInviteRequest({ email: plain(email) })))();
  };

  return (
    <AccountPage isBusy={requestRunning} style={accountStyles.column}>
      {!isLowScreen && <Image source={Images.adultInvite} resizeMode="contain" style={accountStyles.picture} />}
      <Typography variant={isLowScreen ? 'h3' : 'h2'}>
        {text('body', { productName: I18n.t('ProductName') })}
      </Typography>
      <View role="list">
        {['bullet1', 'bullet2', 'bullet3'].map((bullet) => (
          <BulletListItem key={bullet} text={text(bullet)} />
        ))}
      </View>
      <ControllerInput
        control={control}
        name="email"
        rules={{
          required: text('error.invalidEmail'),
          pattern: { value: ValidationRegex.email, message: text('error.invalidEmail') },
          validate: { checkDuplicateFamilyMembers: (email) => !isKnown(email) || text('error.alreadyFamilyMember') },
        }}
        label={text('email')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        onSubmitEditing={send}
        testID="emailFormInput"
      />
      <Button
        title={text('button')}
        widthVariant="full"
        analyticsName="FamilyScreen.addAdult"
        isLoading={requestRunning}
        disabled={!canSubmit(formState) || requestRunning}
        onPress={send}
      />
    </AccountPage>
  );
}

export default InviteFamilyMemberScreen;
