type Text = string | number | undefined;

const phases = { before: '正在加载...', after: '暂无数据', error: '加载失败，请下拉重试' };

/** What a list shows in place of rows: while it loads, when nothing was found, after a failure. */
export const emptyData = (phase: keyof typeof phases): string => phases[phase];

/** Whether the device has no room for a file or a record. */
export const isFull = (failure: unknown): boolean => /disk is full|ENOSPC|No space left|out of space|QuotaExceeded/.test(String(failure));

/** The message of a failure for the user: its own text, unless that is for developers, as the English text of a fault in the code. */
export function failureText(failure: unknown, otherwise = '应用出错了，请核对后重试'): string {
  if (failure instanceof Error && isFull(failure)) return '手机存储空间不足，请清理后重试';
  if (failure instanceof Error) return /[\u4e00-\u9fff]/.test(failure.message) ? failure.message : otherwise;
  if (typeof failure === 'object' && failure && 'message' in failure) return String(failure.message);
  return typeof failure === 'string' || typeof failure === 'number' ? String(failure) : '';
}

export const trim = (text: Text): string => String(text ?? '').trim();

/** The non-empty parts of a name, with a blank or another separator between them. */
export const getFormatShowName = (parts: Text[] | null | undefined, separator = ' '): string =>
  (parts ?? []).map(trim).filter(Boolean).join(separator);

/** "138****5678" */
export const encryptedPhone = (phone: Text): string => String(phone ?? '').replace(/^(\d{3})\d{4}/, '$1****');

interface SerialNumber {
  bits?: number | string;
  /** Fills the places in front. */
  identifier?: string;
}

/** "007" */
export function serialNumber(value: Text, options: SerialNumber | number = {}): string {
  const { bits = 3, identifier = '0' } = typeof options === 'number' ? { bits: options } : options;
  return String(value ?? '').padStart(Number(bits), identifier);
}

/** One packing of a product: how many of the smaller unit make the larger one. */
export interface Packing {
  packageValue?: Text | null;
  smallUnitName?: string;
  packingName?: string;
  bigUnitName?: string;
  /** A text that the server has already made of all levels, or the levels. */
  packageValueList?: string | Packing[];
}

/** "10个/箱": the text of one packing, of a list of levels, or of the product line that holds them. */
export function getFormatProductAttrs(packing: string | Packing | Packing[] | undefined): string {
  if (!packing || typeof packing === 'string') return packing || '';
  if (Array.isArray(packing)) return getFormatShowName(packing.map(getFormatProductAttrs));
  if (packing.packageValueList) return getFormatProductAttrs(packing.packageValueList);
  const { packageValue, smallUnitName, packingName, bigUnitName } = packing;
  const largerUnit = packingName || bigUnitName;
  return packageValue ? `${packageValue}${smallUnitName ?? ''}${largerUnit ? '/' + largerUnit : ''}` : '';
}
