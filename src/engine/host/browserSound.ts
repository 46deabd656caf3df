import { type PlaySound, untracked } from "./host.ts";

const touches = ["pointerdown", "pointerup", "touchend", "keydown"];

let isTouched = false;
/** Browsers block audio until the first touch, so nothing needs loading before it. */
const touched = new Promise<void>((resolve) => {
  for (const event of touches) addEventListener(event, () => resolve(), { capture: true, once: true });
}).then(() => {
  isTouched = true;
});

let context: AudioContext | null = null;

/** During a phone call the context stands still; what began then would all play afterwards. */
export const isAudible = () => isTouched && !document.hidden && (!context || context.state === "running");

function open(): AudioContext {
  const opened = new AudioContext();
  // Phones suspend audio again after a call.
  const resume = () => opened.resume().catch(() => {});
  const wake = () => {
    if (!document.hidden && opened.state !== "running") void resume();
  };
  for (const event of touches) addEventListener(event, wake, true);
  document.addEventListener("visibilitychange", () => void (document.hidden ? opened.suspend() : resume()));
  return opened;
}

/** Loads a sound file; null gives a short placeholder tone. */
export async function loadBrowserSound(file: string | null): Promise<PlaySound> {
  if (!isTouched) await untracked(touched);
  context ??= open();
  const { destination } = context;
  const buffer = file ? await context.decodeAudioData(await (await fetch(file)).arrayBuffer()) : tone(context);
  return ({ loop, volume, onEnd }) => {
    const source = new AudioBufferSourceNode(destination.context, { buffer });
    const gain = new GainNode(destination.context, { gain: volume });
    source.connect(gain).connect(destination);
    if (loop) Object.assign(source, { loop: true, loopStart: loop.from, loopEnd: loop.to });
    source.onended = onEnd;
    source.start();
    return {
      // A jump, even a small one in a fade, would click.
      setVolume: (value) => void gain.gain.setTargetAtTime(value, gain.context.currentTime, 0.01),
      stop() {
        source.onended = null;
        source.stop();
      },
    };
  };
}

function tone({ sampleRate }: AudioContext): AudioBuffer {
  const buffer = new AudioBuffer({ length: sampleRate * 3, sampleRate });
  const samples = buffer.getChannelData(0);
  for (let at = 0; at < sampleRate * 0.2; at++) {
    const seconds = at / sampleRate;
    samples[at] = 0.25 * Math.sin(2 * Math.PI * 880 * seconds) * Math.exp(-seconds * 25);
  }
  return buffer;
}
