import type { ImageRequireSource } from 'react-native';
import { extensionOf } from '@/core/fileKinds';
import { uploadReferer } from '@/core/unit/files';

interface FileType {
  suffixes: string[];
  picture: ImageRequireSource;
  /** Lies behind the picture where documents are listed by their kind. */
  ground: string;
}

const other = '99';

const fileTypes: Record<string, FileType> = {
  '1': { suffixes: ['jpg', 'gif', 'png', 'jpeg'], picture: require('@/assets/images/file/picture.png'), ground: '#33333373' },
  '2': { suffixes: ['doc', 'docx'], picture: require('@/assets/images/file/word.png'), ground: '#dbe8ff' },
  '3': { suffixes: ['xls', 'xlsx'], picture: require('@/assets/images/file/xls.png'), ground: '#ddf6ec' },
  '4': { suffixes: ['ppt', 'pps', 'pptx'], picture: require('@/assets/images/file/ppt.png'), ground: '#fff1e2' },
  '5': { suffixes: ['pdf'], picture: require('@/assets/images/file/pdf.png'), ground: '#ffe8e8' },
  '6': { suffixes: ['txt'], picture: require('@/assets/images/file/txt.png'), ground: '#999' },
  '7': { suffixes: ['zip', 'rar', 'gz', 'gzip'], picture: require('@/assets/images/file/zip.png'), ground: '#999' },
  '8': { suffixes: ['mp4', 'mov', 'flv', 'wmv', 'mp3'], picture: require('@/assets/images/file/video.png'), ground: '#00c4654f' },
  [other]: { suffixes: [], picture: require('@/assets/images/file/unkown.png'), ground: '#33333373' },
};

const getFileSuffix = (name?: string): string => extensionOf(name ?? '');

const getFileType = (suffix: string): string => Object.keys(fileTypes).find((code) => fileTypes[code]!.suffixes.includes(suffix)) ?? other;

const getFileDefaultPic = (code: string): ImageRequireSource => (fileTypes[code] ?? fileTypes[other]!).picture;

/** The picture that stands for a file, found by its name, path or address. */
const getFileIcon = (name?: string): ImageRequireSource => getFileDefaultPic(getFileType(getFileSuffix(name)));

const getFileGround = (name?: string): string => fileTypes[getFileType(getFileSuffix(name))]!.ground;

/** The header that the file server wants with every picture request. */
const getImageReferer = (referer?: string): { referer: string } => ({ referer: referer || uploadReferer() });

export const fileTypeIcons = { getFileSuffix, getFileType, getFileDefaultPic, getFileIcon, getFileGround, getImageReferer };
