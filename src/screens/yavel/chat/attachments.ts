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

/** Gives the address of the stored file. */
export async function upload(file: LocalFile, kind: string, screen = screenInFront()): Promise<string> {
  ToastLoading.show('正在上传...');
  try {
    const uploaded = uploadService.uploadFile({ ...file, filename: file.name }, kind).finally(() => ToastLoading.hide());
    // In another company it would be sent in that account's name.
    const stored = await own(uploaded);
    return unit.getUploadUrl(pathOf(stored));
  } catch (failure) {
    // Whoever is elsewhere by then would not know what is asked.
    if (!isInterrupted(failure) || screenInFront() !== screen) throw failure;
    await offerAgain(failure);
    return upload(file, kind, screen);
  }
}

export const imageMessage = async (file: LocalFile): Promise<NewMessage> => ({ type: 'image', content: await upload(file, 'image') });

/** Nothing when the user leaves without a file. */
export async function fileMessage(): Promise<NewMessage | undefined> {
  const file = await pickFile();
  if (!file) return undefined;
  const { name: fileName, size: fileSize } = file;
  const address = await upload(file, 'file');
  return { type: 'file', content: { fileName, fileType: fileName.split('.').at(-1) ?? '', fileSize, address } };
}

/** Somebody's card, chosen among the user's friends. */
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
