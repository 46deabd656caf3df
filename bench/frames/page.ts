import { Container, WebGLRenderer } from "pixi.js";
import { startBrowser } from "#engine/host/browser.ts";
import type { Scene } from "../scene.ts";
import { framesToOpen } from "./opening.ts";

/**
 * Measures the script time of a scene's frames. Engine and bare renderer alternate in one page, so that the machine's
 * load affects both alike. The engine's frames are stepped by hand.
 */
const frameTime = 1000 / 60;
/** A round is long enough to hold whatever happens a few times a second. */
const framesPerRound = 12;
const rounds = 80;
/** Rounds that run before the code has been optimised. */
const warmUp = 20;

const files = import.meta.glob<{ default: Scene }>("../scenes/*.tsx");
let next: FrameRequestCallback = () => {};
window.requestAnimationFrame = (run) => {
  next = run;
  return 0;
};

async function measure(name: string) {
  const { default: scene } = await files[`../scenes/${name}.tsx`]!();
  await startBrowser(document.querySelector("#game")!);
  const moveOurs = await scene.ours();

  const renderer = new WebGLRenderer();
  await renderer.init({ antialias: false, width: innerWidth, height: innerHeight, backgroundAlpha: 0 });
  const root = new Container({ scale: innerWidth / 750, y: innerHeight });
  const moveBare = await scene.bare(root);

  let now = performance.now();
  const ours = () => {
    moveOurs(frameTime / 1000);
    now += frameTime;
    next(now);
  };
  const bare = () => {
    moveBare(frameTime / 1000);
    renderer.render(root);
  };
  const canvases = [document.querySelector("canvas")!, renderer.canvas];
  const time = (frame: () => void, canvas: HTMLCanvasElement) => {
    const gl = canvas.getContext("webgl2")!;
    let sum = 0;
    for (let index = 0; index < framesPerRound; index++) {
      const begin = performance.now();
      frame();
      sum += performance.now() - begin;
      // Waits for the GPU, which would otherwise delay a later frame.
      gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    }
    return sum / framesPerRound;
  };
  const results: { ours: number; bare: number }[] = [];
  for (let round = 0; round < rounds; round++) {
    results.push({ ours: time(ours, canvases[0]!), bare: time(bare, canvases[1]!) });
    if (round % 5 === 0) await new Promise((resolve) => setTimeout(resolve));
  }
  const { title, goal, isDifference } = scene;
  return { title, goal, isDifference, results: results.slice(warmUp) };
}

/** Starts the engine, and returns the function that runs its next frame. */
async function start() {
  await startBrowser(document.querySelector("#game")!);
  let now = performance.now();
  return () => {
    now += frameTime;
    next(now);
  };
}

const measureOpening = async () => framesToOpen(await start());
const measureChat = async () => (await import("./chat.tsx")).timeChat(await start());

Object.assign(window, { measure, measureOpening, measureChat });
