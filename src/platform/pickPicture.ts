import type { ImagePickerAsset, ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { Platform } from 'react-native';
import { isFull } from '@/core/unit/texts';
import type { LocalFile } from './pickFile';

export interface PictureOptions {
  width?: number;
  height?: number;
  /** Lets the user crop the picture to the shape of `width` and `height`. */
  cropping?: boolean;
}

/** A picture from the camera or the album. */
type Picture = Pick<ImagePickerAsset, 'uri' | 'width' | 'height' | 'mimeType' | 'fileSize'>;

const largest = 1600;

/** Makes a picture small enough for a weak network: as large as asked for, or at most as large as a screen. */
async function shrink(picture: Picture, { width, height }: PictureOptions): Promise<LocalFile> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const context = ImageManipulator.manipulate(picture.uri);
  // Small PNGs such as logos stay PNGs: in a JPEG, their transparent background turns black. Large ones such as screenshots become JPEGs.
  const isPng = picture.mimeType === 'image/png' && (picture.fileSize ?? 0) < 1_000_000;
  // A transparent background becomes white. On phones, a patch of the package does that: `tools/patch-packages.mjs`.
  if (!isPng && Platform.OS === 'web') context.extent({ backgroundColor: 'white', width: picture.width, height: picture.height });
  const isLandscape = picture.width > picture.height;
  if (width && height) context.resize({ width, height });
  else if (Math.max(picture.width, picture.height) > largest) context.resize(isLandscape ? { width: largest } : { height: largest });
  const rendered = await context.renderAsync();
  const format = isPng ? SaveFormat.PNG : SaveFormat.JPEG;
  // Only this text tells the size on all devices. It has four characters for three bytes.
  const { uri, base64 = '' } = await rendered.saveAsync({ format, compress: 0.82, base64: true });
  const name = `${Date.now()}.${isPng ? 'png' : 'jpg'}`;
  return { name, size: Math.floor(base64.length * 0.75), path: uri, content: { uri, name, type: isPng ? 'image/png' : 'image/jpeg' } };
}

const settingsFor = ({ width = 1, height = 1, cropping = false }: PictureOptions): ImagePickerOptions => ({
  mediaTypes: ['images'],
  allowsEditing: cropping,
  aspect: [width, height],
  quality: 1,
});

/** A picture in a cloud may be unavailable, and a phone may not support its format. */
async function readable<Answer>(reading: Promise<Answer>): Promise<Answer> {
  try {
    return await reading;
  } catch (error) {
    throw isFull(error) ? error : '图片无法读取，请重试或选择其他图片';
  }
}

export const toFile = (picture: Picture, options: PictureOptions): Promise<LocalFile> => readable(shrink(picture, options));

async function read(launch: typeof launchImageLibraryAsync, options: PictureOptions): Promise<LocalFile | undefined> {
  const { assets } = await readable(launch(settingsFor(options)));
  return assets?.[0] && toFile(assets[0], options);
}

export async function pickPicture(options: PictureOptions = {}): Promise<LocalFile | undefined> {
  const picker = await import('expo-image-picker');
  return read(picker.launchImageLibraryAsync, options);
}

/** Takes a picture with the phone's own camera application. */
export async function takeElsewhere(options: PictureOptions): Promise<LocalFile | undefined> {
  const { launchCameraAsync } = await import('expo-image-picker');
  return read(launchCameraAsync, options);
}
