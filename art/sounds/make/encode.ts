import { createMp3Encoder } from "wasm-media-encoders";
import { rate, type Wave } from "../synth/wave.ts";

const encoder = await createMp3Encoder();
/** What the encoder puts before the first sample. Decoders add their own 529 and know about them. */
const encoderDelay = 576;

/** The two generations of MP3 that we write, by their sample rates. */
const formats = {
  32000: {
    frame: 1152,
    kilobits: [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
    info: { header: 0xfffb18c4, size: 144, at: 21 },
  },
  24000: {
    frame: 576,
    kilobits: [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
    info: { header: 0xfff344c4, size: 96, at: 13 },
  },
};
type Rate = keyof typeof formats;

/**
 * A silent first frame that tells players how much of the decoded sound is padding: without it every effect would
 * come 35 ms late.
 */
function infoFrame(format: Rate, mp3: Buffer, length: number): Buffer {
  const { frame, info } = formats[format];
  const frames = countFrames(format, mp3);
  const silent = Buffer.alloc(info.size);
  silent.writeUInt32BE(info.header);
  silent.write("Info", info.at);
  silent.writeUInt32BE(3, info.at + 4);
  silent.writeUInt32BE(frames, info.at + 8);
  silent.writeUInt32BE(mp3.length + info.size, info.at + 12);
  silent.write("LAME3.100", info.at + 16);
  silent.writeUIntBE(encoderDelay * 4096 + (frames * frame - encoderDelay - length), info.at + 37, 3);
  return silent;
}

function countFrames(format: Rate, mp3: Buffer): number {
  const { frame, kilobits, info } = formats[format];
  let [frames, place] = [0, 0];
  while (place < mp3.length) {
    if (mp3.readUInt16BE(place) !== info.header >>> 16)
      throw new Error("The encoder wrote something else than MP3 frames");
    const sizes = mp3[place + 2]!;
    place += Math.floor((125 * frame * kilobits[sizes >> 4]!) / format) + ((sizes >> 1) & 1);
    frames++;
  }
  return frames;
}

/** Quality goes from 0, the best, to 9. */
export function encode(wave: Wave, quality: number, format: Rate = rate): Buffer {
  encoder.configure({ channels: 1, sampleRate: rate, outputSampleRate: format, vbrQuality: quality });
  const mp3 = Buffer.concat([Buffer.from(encoder.encode([wave])), Buffer.from(encoder.finalize())]);
  return Buffer.concat([infoFrame(format, mp3, Math.round((wave.length * format) / rate)), mp3]);
}
