import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../Components/buttons/Button';
import { List } from '../Components/cards/List';
import { ListItem } from '../Components/cards/ListItem';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { selectIsConnected } from '../Core/state/appSession';
import { useServiceFeatures } from '../Home/useServiceFeatures';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { alert } from '../Platform/alert';
import type { FamilyMember } from '../Services/memberRecords';
import { getNameDisplay } from '../Session/memberNames';
import { familyActions, selectFamilyState } from '../Session/state/family';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Images, Metrics } from '../Themes';
import { AccountPage, accountStyles } from './AccountPage';
import { getInvitedMembers, getRegisteredMembers } from './familyLists';

const text = I18n.group('FamilyScreen');

function AddButton(props: Pick<ButtonProps, 'title' | 'analyticsName' | 'onPress'>) {
  const isConnected = useAppSelector(selectIsConnected);
  return <Button {...props} widthVariant="full" disabled={!isConnected} />;
}

const addAdult = () => navigate('inviteFamilyMember');
const addChild = () => navigate('newDependent');

function ScreenWithoutFamily({ canCreateChild }: { canCreateChild: boolean }) {
  return (
    <View style={accountStyles.column} testID="no-family-view">
      <Image source={Images.familyScreenEmptyFamily} resizeMode="contain" style={accountStyles.picture} />
      <Typography align="center">{text('empty.body', { productName: I18n.t('ProductName') })}</Typography>
      <AddButton title={text('empty.buttonA')} analyticsName="FamilyScreen.empty.inviteAdult" onPress={addAdult} />
      <Typography variant="bodySmall" align="center">
        {text('empty.disclaimerA')}
      </Typography>
      {canCreateChild && (
        <>
          <AddButton title={text('empty.buttonC')} analyticsName="FamilyScreen.empty.addChild" onPress={addChild} />
          <Typography variant="bodySmall" align="center">
            {text('empty.disclaimerC')}
          </Typography>
        </>
      )}
    </View>
  );
}

function FamilyRow({ member }: { member: FamilyMember }) {
  const isChild = member.type === 'child';
  const { nameDisplay } = getNameDisplay(member.givenName, member.preferredName, null, false, member.familyName);
  return (
    <ListItem
      title={nameDisplay ?? member.email ?? ''}
      subtitle={isChild ? text('full.child') : (member.email ?? undefined)}
      hideIconComponent={!isChild}
      onPress={isChild ? () => navigate('dependentProfile', { childId: member.id }) : undefined}
      testID={isChild ? 'child-family-member' : 'registered-family-member'}
    />
  );
}

function InvitedFamily({ members, isBusy }: { members: FamilyMember[]; isBusy: boolean }) {
  const dispatch = useAppDispatch();
  if (members.length === 0) return null;

  function handleDeleteInvite({ id, email }: FamilyMember) {
    const cancel = () => dispatch(familyActions.cancelAdultInviteRequest({ memberId: id, email: email ?? '' }));
    alert(text('deleteInvite.title'), `${text('deleteInvite.body')}${email}?`, [
      { text: text('deleteInvite.cancel'), style: 'cancel' },
      { text: text('deleteInvite.delete'), onPress: cancel },
    ]);
  }

  return (
    <List>
      <Typography variant="h3" style={styles.heading}>
        {text('full.invited')}
      </Typography>
      {members.map((member) => (
        <ListItem
          key={member.id}
          title={member.email ?? ''}
          iconName={member.permissions === 'delete' ? 'close' : 'chevron-right'}
          disabled={isBusy}
          onPress={() => handleDeleteInvite(member)}
          testID="invited-family-member"
        />
      ))}
    </List>
  );
}

/** The family members who share the coverage, and those who have been invited. */
export function FamilyScreen() {
  const dispatch = useAppDispatch();
  const { members, requestRunning } = useAppSelector(selectFamilyState);
  const { id, hasFamilyAccess } = useAppSelector(selectPatientProfile);
  const canCreateChild = useServiceFeatures()('adding_children') && hasFamilyAccess;
  useEffect(() => {
    dispatch(familyActions.fetchFamilyRequest());
  }, [dispatch]);

  const registered = getRegisteredMembers(members, id);
  const invited = getInvitedMembers(members);
  if (registered.length + invited.length === 0) {
    return (
      <AccountPage footer={<TessarinBranding />}>
        <ScreenWithoutFamily canCreateChild={canCreateChild} />
      </AccountPage>
    );
  }
  return (
    <AccountPage
      isBusy={requestRunning}
      footer={
        <>
          <View style={styles.buttons}>
            {hasFamilyAccess && (
              <AddButton
                title={text('full.buttonA')}
                analyticsName="FamilyScreen.full.inviteAdult"
                onPress={addAdult}
              />
            )}
            {canCreateChild && (
              <AddButton title={text('full.buttonC')} analyticsName="FamilyScreen.full.addChild" onPress={addChild} />
            )}
          </View>
          <TessarinBranding />
        </>
      }
    >
      <View testID="with-family-view">
        <List>
          {registered.map((member) => (
            <FamilyRow key={member.id} member={member} />
          ))}
        </List>
        <InvitedFamily members={invited} isBusy={requestRunning} />
      </View>
    </AccountPage>
  );
}

export default FamilyScreen;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  heading: { margin: baseMargin * 1.5, marginBottom: baseMargin / 2 },
  buttons: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    padding: baseMargin,
    paddingBottom: baseMargin + bottomSpace,
    gap: baseMargin,
  },
});
