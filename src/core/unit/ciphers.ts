import { DES, ECB, MD5, Pkcs7, Utf8 } from 'crypto-es';

const settings = { mode: ECB, padding: Pkcs7 };

/** 32 hexadecimal characters. */
export const md5Encode = (text: string): string => MD5(text).toString();

/** DES in base64, as all of the platform's applications write it. Of the key's UTF-8 bytes the first eight count. */
export const desEncrypt = (text: string, key: string): string => DES.encrypt(text, Utf8.parse(key), settings).toString();

/** The deciphered text; empty if it was enciphered with another key or is damaged. */
export function desDecrypt(text: string, key: string): string {
  try {
    return DES.decrypt(text, Utf8.parse(key), settings).toString(Utf8);
  } catch {
    return '';
  }
}
