import { createMp3Encoder } from "wasm-media-encoders";
import { rate, type Wave } from "../synth/wave.ts";

const encoder = await createMp3Encoder();
const samplesPerFrame = 1152;
/** What the encoder puts before the first sample. Decoders add their own 529 and know about them. */
const encoderDelay = 576;

/**
 * A silent first frame that tells players how much of the decoded sound is padding: without it every effect would
 * come 35 ms late.
 */
function infoFrame(frames: number, bytes: number, length: number): Buffer {
  const frame = Buffer.alloc(144);
  frame.writeUInt32BE(0xfffb18c4, 0);
  frame.write("Info", 21);
  frame.writeUInt32BE(3, 25);
  frame.writeUInt32BE(frames, 29);
  frame.writeUInt32BE(bytes + frame.length, 33);
  frame.write("LAME3.100", 37);
  frame.writeUIntBE(encoderDelay * 4096 + (frames * samplesPerFrame - encoderDelay - length), 58, 3);
  return frame;
}

function countFrames(mp3: Buffer): number {
  const kilobits = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
  let [frames, place] = [0, 0];
  while (place < mp3.length) {
    if (mp3.readUInt16BE(place) !== 0xfffb) throw new Error("The encoder wrote something else than MP3 frames");
    const sizes = mp3[place + 2]!;
    place += (144_000 * kilobits[sizes >> 4]!) / rate + ((sizes >> 1) & 1);
    frames++;
  }
  return frames;
}

/** Quality goes from 0, the best, to 9. */
export function encode(wave: Wave, quality: number): Buffer {
  encoder.configure({ channels: 1, sampleRate: rate, outputSampleRate: rate, vbrQuality: quality });
  const mp3 = Buffer.concat([Buffer.from(encoder.encode([wave])), Buffer.from(encoder.finalize())]);
  return Buffer.concat([infoFrame(countFrames(mp3), mp3.length, wave.length), mp3]);
}
