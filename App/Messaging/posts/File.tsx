import { memo, type ReactNode, useEffect, useReducer, useRef, useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { ActionCard } from '../../Components/cards/ActionCard';
import { selectIsConnected } from '../../Core/state/appSession';
import { I18n } from '../../I18n/I18n';
import { alert } from '../../Platform/alert';
import { device } from '../../Platform/device';
import { documents } from '../../Platform/documents';
import { openExternal } from '../../Platform/links';
import { MattermostApi } from '../../Services/chatApi';
import type { FileInfo } from '../../Services/chatRecords';
import { selectAccessToken } from '../../Session/state/login';
import { useAppSelector } from '../../Store/hooks';
import { Colors } from '../../Themes';
import { usePost } from '../conversation/contexts';
import { usePostMenu } from '../conversation/usePostMenu';
import { trackPress } from '../trackPress';
import { download } from './attachedFiles';
import { FileViewerModal } from './FileViewerModal';

const PICTURES = ['jpg', 'jpeg', 'png', 'gif'];

const FIRST_PAUSE = 2000;

/** Counts the tries to load a file. The pauses between them grow. */
function useTries() {
  const [tries, next] = useReducer((count: number) => count + 1, 0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const tryAgain = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(next, FIRST_PAUSE * 2 ** tries);
  };
  return { tries, tryAgain };
}

/** Loads the file's details and link from the chat server. Both are missing while the file is still being sent. */
function useFile() {
  const { post } = usePost();
  const accessToken = useAppSelector(selectAccessToken);
  const isConnected = useAppSelector(selectIsConnected);
  const [info, setInfo] = useState<FileInfo>();
  const [link, setLink] = useState('');
  const { tries, tryAgain } = useTries();
  const fileId = post.file_ids?.[0];

  // biome-ignore lint/correctness/useExhaustiveDependencies: each try sends new requests
  useEffect(() => {
    // After a loss of the connection, the file is loaded once it is back.
    if (!fileId || post.isLocal || !isConnected) return;
    let isShown = true;
    const api = MattermostApi.create(accessToken);
    api.getPostFileInfo({ postId: post.id }).then(
      ([first]) => isShown && setInfo(first),
      () => isShown && tryAgain(),
    );
    api.getPublicUrl({ fileId }).then(
      (address) => isShown && setLink(address),
      () => isShown && tryAgain(),
    );
    return () => {
      isShown = false;
    };
  }, [post, accessToken, fileId, isConnected, tries]);

  return { info, link, accessToken, tries, tryAgain };
}

const Loading = () => (
  <View style={styles.picture} testID="LOADING_STATE">
    <ActivityIndicator size="large" color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
  </View>
);

const Frame = ({ children }: { children: ReactNode }) => <View style={styles.frame}>{children}</View>;

/** A picture or document that the member or the care team has sent. */
export const File = memo(() => {
  const { isMember } = usePost();
  const { info, link, accessToken, tries, tryAgain } = useFile();
  const { openPostMenu, actionSheet } = usePostMenu();
  const [isLoading, setIsLoading] = useState(false);
  const [isViewerOpen, setIsViewerOpen] = useState(false);

  if (!info) {
    return (
      <Frame>
        {isMember ? (
          <TouchableOpacity onLongPress={openPostMenu} activeOpacity={0.8} focusable={false}>
            <Loading />
          </TouchableOpacity>
        ) : (
          <Loading />
        )}
        {actionSheet}
      </Frame>
    );
  }

  const { name, extension } = info;
  const isDocument = extension === 'pdf';
  if (!isDocument && !PICTURES.includes(extension)) {
    return (
      <ActionCard
        title={I18n.t('ConversationScreen.restricted.main')}
        subtitle={I18n.t('ConversationScreen.restricted.subText')}
        iconName="information"
      />
    );
  }

  async function viewOnPhone() {
    setIsLoading(true);
    try {
      const file = await download(link, name, accessToken);
      setIsLoading(false);
      await documents.view(file);
    } catch (error) {
      setIsLoading(false);
      alert('', error instanceof Error ? error.message : String(error), [{ text: 'OK' }]);
    }
  }

  function view() {
    if (!link) return;
    trackPress('Attachment tap');
    if (device.platform !== 'web') viewOnPhone();
    else if (isDocument) openExternal(link).catch((error) => alert('', error.message, [{ text: 'OK' }]));
    else setIsViewerOpen(true);
  }

  if (isDocument) {
    return (
      <ActionCard
        title={name}
        subtitle={I18n.t('ConversationScreen.file', { extension: extension.toUpperCase() })}
        iconName="download"
        isLoading={isLoading}
        onPress={view}
        containerStyle={isMember && styles.ofMember}
      />
    );
  }
  return (
    <Frame>
      <TouchableOpacity onPress={view} accessibilityRole="button" aria-label={name} testID="IMAGE">
        {isLoading || !link ? (
          <Loading />
        ) : (
          <Image key={tries} source={{ uri: link }} onError={tryAgain} resizeMode="cover" style={styles.picture} />
        )}
      </TouchableOpacity>
      {device.platform === 'web' && (
        <FileViewerModal
          src={link}
          label={name}
          isOpened={isViewerOpen}
          handleCloseModal={() => setIsViewerOpen(false)}
        />
      )}
    </Frame>
  );
});

const styles = StyleSheet.create({
  frame: { marginBottom: 6, borderRadius: 10, backgroundColor: Colors.practitionerMsgBg },
  picture: { width: 240, height: 300, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  ofMember: { width: 250 },
});
