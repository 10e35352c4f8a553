export type FileKind = 'pdf' | 'video' | 'office' | 'unkown';

const extensions: Record<Exclude<FileKind, 'unkown'>, string[]> = {
  pdf: ['pdf'],
  video: ['mp4', 'mov', 'flv'],
  office: ['doc', 'xls', 'ppt', 'docx', 'xlsx', 'pptx'],
};

/** The part of a file's name after the last dot, in lower case. Empty if there is no dot. */
export const extensionOf = (url = ''): string => /\.([^./]*)$/.exec(url)?.[1]!.toLowerCase() ?? '';

/** Which viewer shows the file at this address. */
export function getFileType(url = ''): FileKind {
  const extension = extensionOf(url);
  const kind = Object.entries(extensions).find(([, known]) => known.includes(extension));
  return (kind?.[0] as FileKind | undefined) ?? 'unkown';
}

/** A name or address, decoded. If it is wrongly encoded, it stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export const getFileName = (url = ''): string => decode(url.slice(url.lastIndexOf('/') + 1));
