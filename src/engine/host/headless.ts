import { DOMAdapter, Texture } from "pixi.js";
import { WebSocket } from "ws";
import { type Host, passingStorage, setHost, type TextFieldOptions, track } from "./host.ts";

let field: TextFieldOptions | null = null;

/** Replaces the text of the field that a tap has opened. */
export function typeText(text: string) {
  if (!field) throw new Error("No text field is open");
  field.onInput(text);
}

/** Runs the engine without a screen: updates, layout and touches work, and nothing is drawn. */
export function startHeadless(options: { loadJson?: Host["loadJson"] } = {}) {
  // The renderer asks for a canvas to measure texts.
  const context = {
    font: "",
    letterSpacing: "0px",
    measureText(text: string) {
      const size = Number(/(\d+(\.\d+)?)px/.exec(this.font)?.[1] ?? 10);
      // At 20px, a Latin letter followed by a Chinese character measures 0.55 * 20 + 20 = 31. A
      // font without a px size counts as 10px.
      const width = [...text].reduce((sum, sign) => sum + (sign.charCodeAt(0) > 0x2e80 ? size : size * 0.55), 0);
      return {
        width,
        actualBoundingBoxAscent: size * 0.8,
        actualBoundingBoxDescent: size * 0.2,
        actualBoundingBoxLeft: 0,
        actualBoundingBoxRight: width,
        fontBoundingBoxAscent: size * 0.9,
        fontBoundingBoxDescent: size * 0.2,
      };
    },
    fillText() {},
    strokeText() {},
    clearRect() {},
    getImageData: (_x: number, _y: number, width: number, height: number) => ({
      data: new Uint8ClampedArray(width * height * 4),
    }),
  };
  // Every created canvas is this one object, so a font or size set through one shows in all.
  const canvas = { width: 1, height: 1, getContext: () => context, style: {} };
  const adapter = DOMAdapter.get();
  DOMAdapter.set({
    ...adapter,
    createCanvas: () => canvas as unknown as HTMLCanvasElement,
    getCanvasRenderingContext2D: () => class {} as unknown as { prototype: CanvasRenderingContext2D },
    getNavigator: () => ({ userAgent: "", gpu: null }),
    getBaseUrl: () => "",
  });

  setHost({
    loadTexture: async () => Texture.WHITE,
    freeTexture() {},
    loadJson: options.loadJson ?? (async () => ({})),
    loadFonts: async () => {},
    openTextField(_node, options) {
      field = options;
      return {
        text: options.text,
        place() {},
        close() {
          // A field that closes after another has opened must not clear the newer one.
          if (field === options) field = null;
        },
      };
    },
    openSocket(address, events) {
      const socket = new WebSocket(address);
      // Tests wait for the connection, so that it takes none of the game's time.
      track(new Promise((resolve) => socket.once("open", resolve).once("close", resolve)));
      socket.on("open", () => events.onOpen());
      socket.on("message", (data) => events.onText(String(data)));
      socket.on("error", (error) => events.onError(error));
      socket.on("close", () => events.onClose());
      return { send: (text) => socket.send(text), close: () => socket.close() };
    },
    isAudible: () => true,
    // Playback never calls `onEnd` here.
    loadSound: async () => () => ({ setVolume() {}, stop() {} }),
    storage: passingStorage(),
  });
}
