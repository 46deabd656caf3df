import { middle } from "../results.ts";

export const frameLength = 1000 / 60;
const framesPerRound = 20;
const rounds = 3;

/** The processor time that the page's script thread has used, in milliseconds. Other programs add nothing to it. */
export const threadTime = () => (window as unknown as { threadTime(): Promise<number> }).threadTime();

/** The script time of one frame, in milliseconds. */
export async function timeFrames(frame: () => void) {
  // The first one catches up on all that has not been drawn.
  frame();
  const times: number[] = [];
  let begin = await threadTime();
  for (let round = 0; round < rounds; round++) {
    for (let index = 0; index < framesPerRound; index++) frame();
    const end = await threadTime();
    times.push((end - begin) / framesPerRound);
    begin = end;
  }
  return middle(times);
}

/** Runs frames until their code has been optimised. */
export async function warmUp(frame: () => void) {
  for (let round = 0; round < 8; round++) await timeFrames(frame);
}

/** Draw calls are sent as always, but fill no pixels: without a graphics card that would take most of the run. */
export function drawNoPixels() {
  const gl = document.querySelector("canvas")!.getContext("webgl2")!;
  gl.enable(gl.RASTERIZER_DISCARD);
}
