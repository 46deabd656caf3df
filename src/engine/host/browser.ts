import type { WebGLRenderer } from "pixi.js";
import { filesOf, type PictureManifest, setPictureManifest } from "../draw/pictures.ts";
import { hover, isTouched, touchCancel, touchEnd, touchMove, touchStart, wheel } from "../input/touch.ts";
import type { Vec2 } from "../math.ts";
import { stage } from "../scene/stage.ts";
import { forgetPaintedTexts, paintTexts } from "../text/inscription.ts";
import { setTextResolution } from "../text/painting.ts";
import { phrases } from "../text/phrases.ts";
import { forgetWidths } from "../text/typeset.ts";
import { clock } from "../time/clock.ts";
import { timeJumped, watchSleep } from "../time/sleep.ts";
import { openBrowserField } from "./browserField.ts";
import { decodePicture, makeTexture, openRenderer } from "./browserRenderer.ts";
import { isAudible, loadBrowserSound } from "./browserSound.ts";
import {
  type FontShare,
  type Host,
  passingStorage,
  roomyStorage,
  type Socket,
  type SocketEvents,
  setHost,
  track,
} from "./host.ts";

async function load(file: string): Promise<Response> {
  const reply = await fetch(file);
  if (!reply.ok) throw new Error(`${file} answers ${reply.status}`);
  return reply;
}

/** Merely accessing `localStorage` throws when the browser blocks storage. */
function openStorage() {
  try {
    return localStorage ? roomyStorage(localStorage) : passingStorage();
  } catch {
    return passingStorage();
  }
}

let renderer: WebGLRenderer;
let manifestLoaded: Promise<void>;

/** What index.html has begun to load while the scripts were on their way, by path. */
const { early = {} } = globalThis as { early?: Record<string, Promise<unknown>> };

async function unlessEarly<Content>(file: string, load: () => Promise<Content>): Promise<Content> {
  const path = `/${file}`;
  const begun = early[path] as Promise<Content> | undefined;
  delete early[path];
  return begun ? begun.catch(load) : load();
}

/** Sheets that were decoded ahead of their use, by file. */
const decoded = new Map<string, Promise<ImageBitmap>>();
/** How long such a sheet waits to be used, in milliseconds. */
const keepDecoded = 60_000;

const decode = (file: string, first?: Promise<unknown>) =>
  unlessEarly(file, async () => {
    const data = await (await load(file)).blob();
    await first;
    return decodePicture(data);
  });

/**
 * Loads the sheets of these pictures, and decodes them once `first` has ended. Their upload, which blocks the main
 * thread, waits for their use.
 */
export async function decodeAhead(paths: string[], first?: Promise<unknown>) {
  await manifestLoaded;
  for (const file of filesOf(paths)) {
    const picture = decode(file, first);
    decoded.set(file, picture);
    picture.catch(() => decoded.delete(file));
  }
  setTimeout(() => decoded.clear(), keepDecoded);
}

function loadTexture(file: string, resolution: number) {
  const picture = decoded.get(file);
  decoded.delete(file);
  return makeTexture(renderer, resolution, () => decode(file), picture);
}

const browserHost: Host = {
  loadTexture,
  freeTexture: (texture) => texture.destroy(true),
  loadJson: (file) => track(unlessEarly(file, async () => (await load(file)).json())),
  loadFonts,
  openTextField: (node, options) => openBrowserField(document.querySelector("canvas")!, node, options),
  openSocket: openBrowserSocket,
  isAudible,
  loadSound: loadBrowserSound,
  storage: openStorage(),
};

interface FontEntry {
  family: string;
  file: string;
  weight: string;
  unicodeRange?: string;
  language?: string;
  share: FontShare;
}

let fontList: Promise<unknown> | null = null;
/** Loaded and loading fonts, by file. */
const faces = new Map<string, Promise<FontFace>>();
/** The language that the spare fonts were offered for. */
let spareLanguage: string | null = null;
/** After this many milliseconds a spare font that has failed to load may be asked for again. */
const sparePause = 10_000;

const makeFace = ({ family, file, weight, unicodeRange }: FontEntry) =>
  new FontFace(family, `url(${file})`, { weight, unicodeRange, display: "swap" });

async function loadFonts(language: string, shares: FontShare[] = ["first", "common", "rare"]) {
  const isNew = spareLanguage !== language;
  // Until a language's own characters are there, its texts would ask for the spare fonts.
  if (isNew) withdrawFonts();
  fontList ??= browserHost.loadJson("fonts.json");
  fontList.catch(() => (fontList = null));
  const fonts = (await fontList) as FontEntry[];
  const wanted = fonts.filter((font) => shares.includes(font.share) && (font.language ?? language) === language);
  const fresh = wanted.filter(({ file }) => !faces.has(file));
  for (const font of fresh) {
    const face = makeFace(font);
    const usable = face.load().then(() => {
      document.fonts.add(face);
      return face;
    });
    faces.set(font.file, usable);
    usable.catch(() => faces.delete(font.file));
  }
  const loaded = await Promise.all(wanted.map(({ file }) => faces.get(file)!));
  // The browser asks the one that was added last first, which may be one of another language.
  for (const face of isNew ? loaded : []) {
    document.fonts.delete(face);
    document.fonts.add(face);
  }
  if (shares.includes("rare") && spareLanguage !== language) {
    spareLanguage = language;
    const spare = fonts.filter(({ share }) => share === "spare");
    for (const own of spare.filter((font) => font.language === language)) {
      const isAlike = (font: FontEntry) => font.family === own.family && font.unicodeRange === own.unicodeRange;
      offerFonts([own, ...spare.filter((font) => font !== own && isAlike(font))]);
    }
  }
  if (fresh.length || isNew) redrawTexts();
}

/**
 * Lets the browser load the first of these fonts once a text has a character that all others lack. The next one is
 * offered when it is there: until then the browser would ask for both.
 */
function offerFonts(fonts: FontEntry[]) {
  const [font, ...rest] = fonts;
  if (!font) return;
  const face = makeFace(font);
  // In front: the browser asks it last.
  const others = [...document.fonts];
  document.fonts.clear();
  for (const each of [face, ...others]) document.fonts.add(each);
  const failed = () => {
    document.fonts.delete(face);
    setTimeout(() => {
      offerFonts(fonts);
      redrawTexts();
    }, sparePause);
  };
  face.loaded.then(() => {
    offerFonts(rest);
    redrawTexts();
  }, failed);
}

/** Takes back the offered fonts that no text has needed. */
function withdrawFonts() {
  spareLanguage = null;
  for (const face of [...document.fonts]) if (face.status === "unloaded") document.fonts.delete(face);
}

/** Shows existing labels in the fonts that are there now. */
function redrawTexts() {
  forgetWidths();
  forgetPaintedTexts();
  phrases.refresh();
}

function openBrowserSocket(address: string, events: SocketEvents): Socket {
  const socket = new WebSocket(address);
  socket.onopen = () => events.onOpen();
  socket.onmessage = ({ data }) => events.onText(String(data));
  socket.onerror = (event) => events.onError(event);
  socket.onclose = () => events.onClose();
  return { send: (text) => socket.send(text), close: () => socket.close() };
}

/** What stays in sight below a text field when the keyboard comes, in pixels of the page. */
const belowField = 16;
/** A keyboard that closes takes about so long to give the page its height back, in milliseconds. */
const keyboardPause = 300;
/** Frames keep no finger waiting longer, in milliseconds. */
const longestWait = 5000;
/** No slow frame takes so long, in milliseconds. */
const jump = 10_000;

/** Fits the stage to the page; returns its size on the page and in pixels. */
function fitStage() {
  const { width, height } = stage.fit({ width: innerWidth, height: innerHeight });
  const density = Math.min(devicePixelRatio, 3);
  return { width, height, pixels: { width: Math.round(width * density), height: Math.round(height * density) } };
}

/** Draws the stage into the page and drives the clock by the screen's frames. */
export async function startBrowser(parent: HTMLElement) {
  setHost(browserHost);
  manifestLoaded = browserHost.loadJson("pictures.json").then((json) => setPictureManifest(json as PictureManifest));

  // The page may have created the canvas already, while it was waiting for scripts.
  const canvas = parent.querySelector("canvas") ?? parent.appendChild(document.createElement("canvas"));
  renderer = await openRenderer(canvas, fitStage().pixels);
  await manifestLoaded;

  /** The lower edge of the focused field with the game in its place, and how far the game has moved up for it. */
  let [fieldEnd, lifted] = [0, 0];
  addEventListener("focusin", ({ target }) => {
    fieldEnd = (target as Element).getBoundingClientRect().bottom + lifted;
  });
  let next: ReturnType<typeof setTimeout> | undefined;
  const fitLater = (ms: number) => {
    clearTimeout(next);
    next = setTimeout(fitScreen, ms);
  };
  const fitScreen = () => {
    // A button must not move away from under the finger.
    if (isTouched()) return fitLater(100);
    const isTyping = document.activeElement?.matches("input, textarea");
    lifted = isTyping ? Math.max(0, fieldEnd + belowField - innerHeight) : 0;
    parent.style.transform = lifted ? `translateY(${-lifted}px)` : "";
    // An on-screen keyboard may shrink the page; the game keeps its size behind it.
    if (isTyping) return;
    const { width, height, pixels } = fitStage();
    canvas.style.width = `${width}px`;
    canvas.style.height = `${height}px`;
    const scale = pixels.width / stage.width;
    setTextResolution(Math.min(Math.max(scale, 1), 2));
    renderer.resize(pixels.width, pixels.height);
    stage.root.view.scale.set(scale);
    stage.root.view.position.set(0, stage.height * scale);
  };
  fitScreen();
  addEventListener("resize", fitScreen);
  addEventListener("focusout", () => fitLater(keyboardPause));

  const slept = watchSleep();
  let last = performance.now();
  // A finger that came after the last frame has not seen more than that frame. Some browsers count from another beginning.
  const lateness = ({ timeStamp }: Event) => (last - timeStamp < longestWait ? Math.max(last - timeStamp, 0) : 0);
  listen(canvas, (event) => clock.now - lateness(event));
  const passed = (now: number) => {
    const ms = Math.max(now - last, 0) + slept();
    last = now;
    return ms;
  };
  const frame = (now: number) => {
    const ms = passed(now);
    clock.step(ms);
    if (ms > jump) timeJumped.emit();
    paintTexts();
    renderer.render(stage.root.view);
    requestAnimationFrame(frame);
  };
  requestAnimationFrame(frame);
  // A hidden page gets no frames, but timers must still fire.
  setInterval(() => {
    if (!document.hidden) return;
    clock.now += passed(performance.now());
    clock.runTimers();
  }, 1000);
  // Phones stop a hidden page altogether, and its listeners ask how long it was away before the next frame.
  clock.catchUp = () => void (clock.now += passed(performance.now()));
  document.addEventListener("visibilitychange", clock.catchUp);
}

/** `timeOf` tells when something happened, on the game's clock. */
function listen(canvas: HTMLCanvasElement, timeOf: (event: Event) => number) {
  const place = (event: MouseEvent): Vec2 => {
    const box = canvas.getBoundingClientRect();
    return {
      x: ((event.clientX - box.left) / box.width) * stage.width,
      y: (1 - (event.clientY - box.top) / box.height) * stage.height,
    };
  };
  canvas.style.touchAction = "none";
  canvas.addEventListener("pointerdown", (event) => {
    canvas.setPointerCapture(event.pointerId);
    const finger = place(event);
    touchStart(event.pointerId, finger, finger, timeOf(event));
  });
  canvas.addEventListener("pointermove", (event) => {
    if (!event.buttons) return hover(place(event));
    // On a slow device one event stands for several.
    const path = event.getCoalescedEvents?.() ?? [];
    for (const step of path.length ? path : [event]) touchMove(event.pointerId, place(step));
  });
  canvas.addEventListener("pointerleave", () => hover(null));
  canvas.addEventListener("pointerup", (event) => touchEnd(event.pointerId, place(event)));
  canvas.addEventListener("pointercancel", (event) => touchCancel(event.pointerId));
  canvas.addEventListener("contextmenu", (event) => event.preventDefault());
  canvas.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      wheel(-event.deltaY / 100, place(event));
    },
    { passive: false },
  );
}
