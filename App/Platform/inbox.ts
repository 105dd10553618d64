import { startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import type { OpenInbox } from './inbox.types';

/** Otherwise the mail program would open inside this app, and close with it. */
const FLAG_ACTIVITY_NEW_TASK = 0x10000000;

export const openInbox: OpenInbox = async () => {
  if (Platform.OS === 'ios') await Linking.openURL('message:');
  else
    await startActivityAsync('android.intent.action.MAIN', {
      category: 'android.intent.category.APP_EMAIL',
      flags: FLAG_ACTIVITY_NEW_TASK,
    });
};
