import type { ImageRequireSource } from 'react-native';
import { emoticonPictures } from '../emoticonPictures';

export interface Emoticon {
  /** What stands for it in a message. */
  name: string;
  /** Empty for characters that show themselves. */
  pic: ImageRequireSource | '';
}

const characters = ['😄', '😷', '😂', '😝', '😳', '😱', '😔', '😒', '🙏', '💪', '🎉', '🎁', '👻'];

export const emoticonList: Emoticon[] = [
  ...Object.entries(emoticonPictures).map(([name, pic]) => ({ name, pic })),
  ...characters.map((name) => ({ name, pic: '' as const })),
];

export type TextPiece = { text: string } | { pic: ImageRequireSource; text: string };

/** A message's text with its emoticons apart. */
export function splitEmoticons(text: string): TextPiece[] {
  return text.split(/(\[[^[\]]{1,3}\])/).flatMap((piece): TextPiece[] => {
    const pic = emoticonPictures[piece];
    if (pic) return [{ pic, text: piece }];
    return piece ? [{ text: piece }] : [];
  });
}
