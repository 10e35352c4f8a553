import type { ImageRequireSource } from 'react-native';

/** The drawn emoticons by the text that stands for them in a message, in the order in which they are offered. */
export const emoticonPictures: Record<string, ImageRequireSource> = {
  '[微笑]': require('@/assets/images/yavel/emoticon/smile.png'),
  '[撇嘴]': require('@/assets/images/yavel/emoticon/pout.png'),
  '[爱心]': require('@/assets/images/yavel/emoticon/heart.png'),
  '[流泪]': require('@/assets/images/yavel/emoticon/tears.png'),
  '[害羞]': require('@/assets/images/yavel/emoticon/shy.png'),
  '[闭嘴]': require('@/assets/images/yavel/emoticon/silent.png'),
  '[睡]': require('@/assets/images/yavel/emoticon/sleep.png'),
  '[大哭]': require('@/assets/images/yavel/emoticon/cry.png'),
  '[尴尬]': require('@/assets/images/yavel/emoticon/awkward.png'),
  '[发怒]': require('@/assets/images/yavel/emoticon/angry.png'),
  '[调皮]': require('@/assets/images/yavel/emoticon/playful.png'),
  '[呲牙]': require('@/assets/images/yavel/emoticon/grin.png'),
  '[难过]': require('@/assets/images/yavel/emoticon/sad.png'),
  '[愉快]': require('@/assets/images/yavel/emoticon/joyful.png'),
  '[傲慢]': require('@/assets/images/yavel/emoticon/arrogant.png'),
  '[坏笑]': require('@/assets/images/yavel/emoticon/smirk.png'),
  '[阴险]': require('@/assets/images/yavel/emoticon/sly.png'),
  '[得意]': require('@/assets/images/yavel/emoticon/proud.png'),
  '[委屈]': require('@/assets/images/yavel/emoticon/wronged.png'),
  '[衰]': require('@/assets/images/yavel/emoticon/unlucky.png'),
};
