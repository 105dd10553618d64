import { useEffect, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnyPost } from '../Messaging/state/records';
import type { FileInfo, PickedFile } from '../Services/chatRecords';
import { AnswerText } from './AnswerText';

/** Finds the pictures of sent answers: first the files of a post, then the link to one of them. */
export type Resolvers = {
  resolveAttachmentUrl: (fileId: string) => Promise<string>;
  resolveGetPostFileMetadata: (postId: string) => Promise<readonly FileInfo[]>;
};

type AttachmentImageProps = { source?: string; localSource?: PickedFile; imageStyle: StyleProp<ImageStyle> };

/** Shows the picture from the device until the sent one has loaded on top of it. */
const AttachmentImage = ({ source, localSource, imageStyle }: AttachmentImageProps) => (
  <>
    {localSource?.fileUri && (
      <Image source={{ uri: localSource.fileUri }} style={[StyleSheet.absoluteFill, imageStyle]} testID="localImage" />
    )}
    {source && <Image source={{ uri: source }} style={[StyleSheet.absoluteFill, imageStyle]} testID="remoteImage" />}
  </>
);

const isDocument = ({ extension }: FileInfo) => extension === 'pdf';

type AttachmentProps = Resolvers & { answer: AnyPost; style: StyleProp<ViewStyle>; imageStyle: StyleProp<ImageStyle> };

/** The picture that the member has sent as an answer. For a document, only its name is shown. */
export function Attachment({
  answer,
  resolveAttachmentUrl,
  resolveGetPostFileMetadata,
  style,
  imageStyle,
}: AttachmentProps) {
  const { localFile } = answer;
  const [source, setSource] = useState<string>();
  const [info, setInfo] = useState<FileInfo>();
  const postId = answer.file_ids?.[0] || answer.filenames?.[0] ? answer.id : undefined;

  useEffect(() => {
    if (!postId) return;
    let isShown = true;
    resolveGetPostFileMetadata(postId)
      .then(([file]) => {
        if (isShown) setInfo(file);
        return file && !isDocument(file) ? resolveAttachmentUrl(file.id) : undefined;
      })
      .then(
        (address) => isShown && setSource(address),
        // The answer has been sent, so members needn't know that its picture could not be loaded.
        () => {},
      );
    return () => {
      isShown = false;
    };
  }, [postId, resolveAttachmentUrl, resolveGetPostFileMetadata]);

  if (localFile?.fileType === 'application/pdf') return <AnswerText>{localFile.fileName}</AnswerText>;
  if (info && isDocument(info)) return <AnswerText>{info.name}</AnswerText>;
  return (
    <View style={style}>
      <AttachmentImage source={source} localSource={localFile} imageStyle={imageStyle} />
    </View>
  );
}
