import { md5 as digest } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** The digest that the services' signs are made of, in hexadecimal. */
export function md5(text: string): string {
  return bytesToHex(digest(utf8ToBytes(text)));
}
