import { ByteBuffer } from 'engine';

/** Base64 for hosts whose messages come as text; not all of them offer `atob`. */
export class Base64Utils {
  static chars = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
  /** Place in the alphabet by character code. */
  static lookup: Uint8Array | null = null;

  static init(): Uint8Array {
    if (!Base64Utils.lookup) {
      Base64Utils.lookup = new Uint8Array(256);
      for (let i = 0; i < 64; i++) Base64Utils.lookup[Base64Utils.chars.charCodeAt(i)] = i;
    }
    return Base64Utils.lookup;
  }

  static encode(bytes: Uint8Array): string {
    const { chars } = Base64Utils;
    let text = '';
    for (let i = 0; i < bytes.length; i += 3) {
      const [a, b = 0, c = 0] = bytes.subarray(i, i + 3);
      text += chars[a >> 2] + chars[((a & 3) << 4) | (b >> 4)] + chars[((b & 15) << 2) | (c >> 6)] + chars[c & 63];
    }
    const missing = (3 - (bytes.length % 3)) % 3;
    return text.slice(0, text.length - missing) + '='.repeat(missing);
  }
  /** The text with its 16-bit byte length in front. */
  static encodeStr(text: string): string {
    const buffer = new ByteBuffer();
    buffer.writeUTF(text);
    return Base64Utils.encodeByte(buffer);
  }
  static encodeStr2(text: string): string {
    const buffer = new ByteBuffer();
    buffer.writeText(text);
    return Base64Utils.encodeByte(buffer);
  }
  static encodeByte(buffer: ByteBuffer, start = 0, end = -1): string {
    return Base64Utils.encode(buffer.toBytes().subarray(start, end === -1 ? buffer.length : end));
  }

  /** Characters outside the alphabet count as 0. */
  static decode(text: string): Uint8Array {
    const lookup = Base64Utils.init();
    const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
    const bytes = new Uint8Array(Math.max(0, Math.floor(text.length * 0.75) - padding));
    // Bytes past the end fall away.
    for (let i = 0, at = 0; i < text.length; i += 4) {
      let group = 0;
      for (let k = i; k < i + 4; k++) group = (group << 6) | lookup[text.charCodeAt(k)];
      bytes[at++] = group >> 16;
      bytes[at++] = group >> 8;
      bytes[at++] = group;
    }
    return bytes;
  }
  static decodeToByte(text: string): ByteBuffer {
    return new ByteBuffer(Base64Utils.decode(text));
  }
}
