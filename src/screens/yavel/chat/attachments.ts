import type { Collected } from '@/api/yavelCollection';
import type { Person } from '@/api/yavelFriend';
import { own } from '@/chat/initYavelData';
import type { Contact } from '@/chat/records';
import type { NewMessage } from '@/chat/send';
import { offerAgain } from '@/components/form/offerAgain';
import { pathOf } from '@/components/form/uploads';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { screenInFront } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { uploadService } from '@/core/services/uploadService';
import { type LocalFile, pickFile } from '@/platform/pickFile';
import { isInterrupted } from '@/platform/upload';
import { personId, personName } from '../people/people';

type Navigate = (route: string, params: object) => void;

/** Uploads a file. Returns the address of the stored file, or rejects with an empty text if the user stops it. */
export async function upload(file: LocalFile, kind: string, screen = screenInFront()): Promise<string> {
  const stopping = new AbortController();
  const wait = (text: string): void => ToastLoading.show(text, { onStop: () => stopping.abort() });
  const onProgress = (sent: number, total: number): void => wait(`正在上传 ${Math.floor((100 * sent) / total)}%`);
  wait('正在上传...');
  try {
    const options = { onProgress, signal: stopping.signal };
    const uploaded = uploadService.uploadFile({ ...file, filename: file.name }, kind, options).finally(() => ToastLoading.hide());
    // If the user changes to another company meanwhile, the file must not be sent in that account's name.
    const stored = await own(uploaded);
    return unit.getUploadUrl(pathOf(stored));
  } catch (failure) {
    // On another screen, the user would not understand the question whether to try again.
    if (!isInterrupted(failure) || screenInFront() !== screen) throw failure;
    await offerAgain(failure);
    return upload(file, kind, screen);
  }
}

export const imageMessage = async (file: LocalFile): Promise<NewMessage> => ({ type: 'image', content: await upload(file, 'image') });

/** Asks for a file and uploads it. Undefined if the user chooses none. */
export async function fileMessage(): Promise<NewMessage | undefined> {
  const file = await pickFile();
  if (!file) return undefined;
  const { name: fileName, size: fileSize } = file;
  const address = await upload(file, 'file');
  return { type: 'file', content: { fileName, fileType: fileName.split('.').at(-1) ?? '', fileSize, address } };
}

/** Asks for a friend, and sends that friend's card. */
export const selectCard = (navigate: Navigate, send: (message: NewMessage) => void): void =>
  navigate('YavelContactSelect', {
    title: '选择名片',
    tag: 'card',
    cb: (person: Person) => {
      const content: Contact = { chatUserId: personId(person), nickName: personName(person), headPortrait: person.headPortrait };
      send({ type: 'card', content });
    },
  });

export const selectCollection = (navigate: Navigate, send: (message: NewMessage) => void): void =>
  navigate('YavelCollection', { cb: (content: Collected) => send({ type: 'collection', content }) });
