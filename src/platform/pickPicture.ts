import type { ImagePickerAsset, ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { Platform } from 'react-native';
import type { LocalFile } from './pickFile';

export interface PictureOptions {
  width?: number;
  height?: number;
  /** The user may cut the picture to the asked shape. */
  cropping?: boolean;
}

/** What a camera or an album gives. */
type Picture = Pick<ImagePickerAsset, 'uri' | 'width' | 'height' | 'mimeType' | 'fileSize'>;

const largest = 1600;

/** Small enough for a weak network: as large as asked for, or as a screen shows it. */
async function shrink(picture: Picture, { width, height }: PictureOptions): Promise<LocalFile> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const context = ImageManipulator.manipulate(picture.uri);
  // A logo keeps its transparent ground. As a JPEG, which screenshots become, it would turn black.
  const isPng = picture.mimeType === 'image/png' && (picture.fileSize ?? 0) < 1_000_000;
  // Phones see to that by themselves: `tools/patch-packages.mjs`.
  if (!isPng && Platform.OS === 'web') context.extent({ backgroundColor: 'white', width: picture.width, height: picture.height });
  const isLandscape = picture.width > picture.height;
  if (width && height) context.resize({ width, height });
  else if (Math.max(picture.width, picture.height) > largest) context.resize(isLandscape ? { width: largest } : { height: largest });
  const rendered = await context.renderAsync();
  const { uri } = await rendered.saveAsync({ format: isPng ? SaveFormat.PNG : SaveFormat.JPEG, compress: 0.82 });
  const name = `${Date.now()}.${isPng ? 'png' : 'jpg'}`;
  return { name, size: picture.fileSize ?? 0, path: uri, content: { uri, name, type: isPng ? 'image/png' : 'image/jpeg' } };
}

const settingsFor = ({ width = 1, height = 1, cropping = false }: PictureOptions): ImagePickerOptions => ({
  mediaTypes: ['images'],
  allowsEditing: cropping,
  aspect: [width, height],
  quality: 1,
});

/** What lies in a cloud may not be had just now, and a phone may not know a picture's format. */
async function readable<Answer>(reading: Promise<Answer>): Promise<Answer> {
  try {
    return await reading;
  } catch {
    throw '图片无法读取，请重试或选择其他图片';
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

/** With the phone's own camera. */
export async function takeElsewhere(options: PictureOptions): Promise<LocalFile | undefined> {
  const { launchCameraAsync } = await import('expo-image-picker');
  return read(launchCameraAsync, options);
}
