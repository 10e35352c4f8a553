import { AES, DES, ECB, Pkcs7, TripleDES, Utf8, WordArray } from 'crypto-es';

/** The cipher for payloads, as the server hands it out. */
export interface CipherKey {
  key: string;
  type: 'DESede' | 'DES' | 'AES';
}

type Operation = (bytes: Uint8Array, key: string) => Uint8Array;
type Cipher = Pick<typeof AES, 'encrypt' | 'decrypt'>;

// The settings that the platform's servers use if only the cipher's name is given. The key is the UTF-8 bytes of its text.
const settings = { mode: ECB, padding: Pkcs7 };

function toBytes({ words, sigBytes }: WordArray): Uint8Array {
  if (sigBytes < 0) throw new Error('The payload was enciphered with another key');
  return Uint8Array.from({ length: sigBytes }, (_, index) => words[index >>> 2]! >>> (24 - (index % 4) * 8));
}

const encrypt =
  (cipher: Cipher): Operation =>
  (bytes, key) =>
    toBytes(cipher.encrypt(new WordArray(bytes), Utf8.parse(key), settings).ciphertext!);

const decrypt =
  (cipher: Cipher): Operation =>
  (bytes, key) =>
    toBytes(cipher.decrypt({ ciphertext: new WordArray(bytes) }, Utf8.parse(key), settings));

export const [tripleDESEncrypt, desEncrypt, aesEncrypt] = [encrypt(TripleDES), encrypt(DES), encrypt(AES)];
export const [tripleDESDecrypt, desDecrypt, aesDecrypt] = [decrypt(TripleDES), decrypt(DES), decrypt(AES)];

export const encodeMap: Record<CipherKey['type'], Operation> = { DESede: tripleDESEncrypt, DES: desEncrypt, AES: aesEncrypt };
export const decodeMap: Record<CipherKey['type'], Operation> = { DESede: tripleDESDecrypt, DES: desDecrypt, AES: aesDecrypt };
