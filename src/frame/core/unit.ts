import { Toast } from '@/components/overlay/Toast';
import * as device from '@/platform/device';
import { getFlatData, getTreeData } from './trees';
import * as dates from './unit/dates';
import { debounce } from './unit/debounce';
import * as files from './unit/files';
import { currency, math, percent } from './unit/money';
import * as random from './unit/random';
import * as records from './unit/records';
import { store } from './unit/store';
import * as texts from './unit/texts';
import { warn } from './unit/warn';

type Ciphers = typeof import('./unit/ciphers');

/** Evaluated when first used: the library behind it costs more than all the others here together. */
const ciphers = (): Ciphers => require('./unit/ciphers') as Ciphers;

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
  md5: (text: string): string => ciphers().md5Encode(text),
  md5Encode: (text: string): string => ciphers().md5Encode(text),
  desEncrypt: (text: string, key: string): string => ciphers().desEncrypt(text, key),
  desDecrypt: (text: string, key: string): string => ciphers().desDecrypt(text, key),
  /** The cipher library itself, for other ciphers and encodings. */
  get cipherLibrary(): Ciphers['cipherLibrary'] {
    return ciphers().cipherLibrary;
  },
};
