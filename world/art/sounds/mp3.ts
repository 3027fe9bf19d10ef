import { Mp3Encoder } from '@breezystack/lamejs';
import { sampleRate } from './synth';

/** At this sample rate a frame holds half as much as at the higher ones. */
const frameSamples = 576;
/** Silence that the encoder puts in front. */
const encoderDelay = 576;

/** Encodes one channel as MP3 at a constant rate. */
export function encodeMp3(samples: Int16Array, kilobits = 64): Uint8Array {
  const encoder = new Mp3Encoder(1, sampleRate, kilobits);
  const parts: Uint8Array[] = [];
  for (let at = 0; at < samples.length; at += frameSamples) {
    parts.push(Uint8Array.from(encoder.encodeBuffer(samples.subarray(at, at + frameSamples))));
  }
  parts.push(Uint8Array.from(encoder.flush()));
  const sound = Buffer.concat(parts);
  return Buffer.concat([infoFrame(sound, samples.length, kilobits), sound]);
}

/** A silent first frame that tells players how much silence to cut at both ends, so that music loops without a gap. */
function infoFrame(sound: Buffer, length: number, kilobits: number): Buffer {
  const frame = Buffer.alloc((72 * kilobits * 1000) / sampleRate);
  sound.copy(frame, 0, 0, 4);
  const frames = Math.round(sound.length / frame.length);
  const tag = 4 + 9;
  frame.write('Info', tag, 'latin1');
  frame.writeUInt32BE(3, tag + 4);
  frame.writeUInt32BE(frames, tag + 8);
  frame.writeUInt32BE(sound.length + frame.length, tag + 12);
  frame.write('LAME3.100', tag + 16, 'latin1');
  const padding = Math.max(0, frames * frameSamples - length - encoderDelay);
  const silence = (encoderDelay << 12) | Math.min(4095, padding);
  frame.writeUIntBE(silence, tag + 16 + 21, 3);
  return frame;
}
