import { Toast } from '@/core/overlay/Toast';
import * as device from '@/platform/device';
import { getFlatData, getTreeData } from './trees';
import * as ciphers from './unit/ciphers';
import * as dates from './unit/dates';
import { debounce } from './unit/debounce';
import * as files from './unit/files';
import { currency, math, percent } from './unit/money';
import * as random from './unit/random';
import * as records from './unit/records';
import { store } from './unit/store';
import * as texts from './unit/texts';
import { warn } from './unit/warn';

/** The small things that every screen needs. Each is written and described in the file that its group is named after. */
export const unit = {
  Toast: { show: Toast.show, info: Toast.show, Toast },
  ...dates,
  math,
  currency,
  percent,
  ...texts,
  ...records,
  getTreeData,
  getFlatData,
  ...random,
  ...files,
  ...device,
  debounce,
  store,
  warn,
  // The cipher library is large. Through these functions, it is loaded only when it is used.
  md5: (text: string): string => ciphers.md5Encode(text),
  md5Encode: (text: string): string => ciphers.md5Encode(text),
  desEncrypt: (text: string, key: string): string => ciphers.desEncrypt(text, key),
  desDecrypt: (text: string, key: string): string => ciphers.desDecrypt(text, key),
};
