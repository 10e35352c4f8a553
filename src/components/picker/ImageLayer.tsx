import { unit } from '@/core/unit';
import { type PictureOptions, pickPicture } from '@/platform/pickPicture';
import type { LocalFile } from '@/platform/pickFile';
import { showPicker } from './showPicker';
import { takePicture } from './takePicture';

export const pictureWays = [
  { label: '拍照', value: takePicture },
  { label: '从相册选择', value: pickPicture },
];

/** Lets the user take a picture or choose one. `callback` is not called if they leave without a picture. */
export const ImageLayer = {
  show(options: PictureOptions, callback: (file: LocalFile) => void): void {
    const pick = async (way: typeof pickPicture): Promise<void> => {
      try {
        const file = await way(options);
        if (file) callback(file);
      } catch (message) {
        unit.Toast.show(message);
      }
    };
    showPicker({ items: pictureWays, placeholder: '选择图片', onSubmit: ({ value }) => void pick(value) });
  },
};
