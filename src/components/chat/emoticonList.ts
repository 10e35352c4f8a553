import type { ImageRequireSource } from 'react-native';
import { emoticonPictures } from '../emoticonPictures';

export interface Emoticon {
  /** The text of the emoticon in a message. */
  name: string;
  /** Empty for emoticons that are characters themselves. */
  pic: ImageRequireSource | '';
}

const characters = ['😄', '😷', '😂', '😝', '😳', '😱', '😔', '😒', '🙏', '💪', '🎉', '🎁', '👻'];

export const emoticonList: Emoticon[] = [
  ...Object.entries(emoticonPictures).map(([name, pic]) => ({ name, pic })),
  ...characters.map((name) => ({ name, pic: '' as const })),
];

export type TextPiece = { text: string } | { pic: ImageRequireSource; text: string };

/** Splits the text of a message into texts and emoticons. */
export function splitEmoticons(text: string): TextPiece[] {
  return text.split(/(\[[^[\]]{1,3}\])/).flatMap((piece): TextPiece[] => {
    const pic = emoticonPictures[piece];
    if (pic) return [{ pic, text: piece }];
    return piece ? [{ text: piece }] : [];
  });
}
