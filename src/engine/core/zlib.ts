import { unzlibSync } from 'fflate';

/** Unpacks a zlib stream. One that was cut or changed on its way throws: the library itself does not compare checksums. */
export function inflate(data: Uint8Array): Uint8Array {
  const bytes = unzlibSync(data);
  const end = data.length - 4;
  const expected = ((data[end] << 24) | (data[end + 1] << 16) | (data[end + 2] << 8) | data[end + 3]) >>> 0;
  if (adler32(bytes) !== expected) throw new RangeError('the compressed data are damaged');
  return bytes;
}

function adler32(bytes: Uint8Array): number {
  let a = 1;
  let b = 0;
  for (let i = 0; i < bytes.length; ) {
    // The sums stay below 2^32 for 5552 bytes, so the remainder is taken that seldom.
    const end = Math.min(i + 5552, bytes.length);
    for (; i < end; i++) b += a += bytes[i];
    a %= 65521;
    b %= 65521;
  }
  return ((b << 16) | a) >>> 0;
}
