import type { ImageRequireSource } from 'react-native';
import { extensionOf } from '@/core/fileKinds';
import { uploadReferer } from '@/core/unit/files';

interface FileType {
  suffixes: string[];
  picture: ImageRequireSource;
}

const other = '99';

const fileTypes: Record<string, FileType> = {
  '1': { suffixes: ['jpg', 'gif', 'png', 'jpeg'], picture: require('@/assets/images/file/picture.png') },
  '2': { suffixes: ['doc', 'docx'], picture: require('@/assets/images/file/word.png') },
  '3': { suffixes: ['xls', 'xlsx'], picture: require('@/assets/images/file/xls.png') },
  '4': { suffixes: ['ppt', 'pps', 'pptx'], picture: require('@/assets/images/file/ppt.png') },
  '5': { suffixes: ['pdf'], picture: require('@/assets/images/file/pdf.png') },
  '6': { suffixes: ['txt'], picture: require('@/assets/images/file/txt.png') },
  '7': { suffixes: ['zip', 'rar', 'gz', 'gzip'], picture: require('@/assets/images/file/zip.png') },
  '8': { suffixes: ['mp4', 'mov', 'flv', 'wmv', 'mp3'], picture: require('@/assets/images/file/video.png') },
  [other]: { suffixes: [], picture: require('@/assets/images/file/unkown.png') },
};

const getFileSuffix = (name?: string): string => extensionOf(name ?? '');

const getFileType = (suffix: string): string => Object.keys(fileTypes).find((code) => fileTypes[code]!.suffixes.includes(suffix)) ?? other;

const getFileDefaultPic = (code: string): ImageRequireSource => (fileTypes[code] ?? fileTypes[other]!).picture;

/** The picture that stands for a file, found by its name, path or address. */
const getFileIcon = (name?: string): ImageRequireSource => getFileDefaultPic(getFileType(getFileSuffix(name)));

/** The header that the file server wants with every picture request. */
const getImageReferer = (referer?: string): { referer: string } => ({ referer: referer || uploadReferer() });

export const fileTypeIcons = { getFileSuffix, getFileType, getFileDefaultPic, getFileIcon, getImageReferer };
