import { DOMAdapter, ExtensionType, extensions, type GlTexture, ImageSource, Texture, WebGLRenderer } from "pixi.js";
import type { Size } from "../math.ts";

/** More would make the shader slow to build and to run, while a screen shows a handful of sheets. */
const texturesPerDraw = 8;

export async function openRenderer(canvas: HTMLCanvasElement, pixels: Size) {
  const renderer = new WebGLRenderer();
  const context = openContext(canvas);
  const endAnswers = answerForContext(context);
  await renderer.init({
    canvas,
    context,
    backgroundAlpha: 0,
    antialias: false,
    autoDensity: false,
    // Resizing a canvas later is slow.
    ...pixels,
    // Skip loading the renderer's events, DOM elements and filters: none is used.
    skipExtensionImports: true,
  });
  endAnswers();
  renderer.limits.maxBatchableTextures = Math.min(renderer.limits.maxBatchableTextures, texturesPerDraw);
  return renderer;
}

/** Without WebGL 2 there is no context here, and the renderer falls back to what is available. */
function openContext(canvas: HTMLCanvasElement) {
  const context = canvas.getContext("webgl2", { antialias: false, stencil: true });
  if (!context) return null;
  // The renderer queries a dozen texture formats that we don't use, and each query blocks.
  const getExtension = context.getExtension.bind(context) as (name: string) => never;
  return Object.assign(context, {
    getExtension: (name: string) => (/compress|float|anisotropic/.test(name) ? null : getExtension(name)),
  });
}

/**
 * While it starts, the renderer opens a second WebGL context, only to query shader precision, and compiles a test shader
 * to find out how many textures one can choose from. Both wait for the GPU, and every WebGL 2 device has what we need, so
 * the queries are stubbed. Returns a function that removes the stubs.
 */
function answerForContext(context: WebGL2RenderingContext | null) {
  const adapter = DOMAdapter.get();
  const second = { isContextLost: () => false, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  const getContext = () => second;
  DOMAdapter.set({ ...adapter, createCanvas: () => ({ getContext }) as unknown as HTMLCanvasElement });
  const { getShaderParameter } = context ?? {};
  if (context) context.getShaderParameter = () => true;
  return () => {
    DOMAdapter.set(adapter);
    if (context) context.getShaderParameter = getShaderParameter!;
  };
}

/** Decodes a picture and premultiplies its alpha off the main thread, so that the upload needs no conversion. */
export const decodePicture = (file: Blob) => createImageBitmap(file, { premultiplyAlpha: "premultiply" });

/** A picture that the GPU alone keeps, so that it takes its memory only once. */
class SheetSource extends ImageSource {
  override uploadMethodId = "sheet";
  /** It goes with its texture, never by itself. */
  override autoGarbageCollect = false;

  constructor(
    options: ConstructorParameters<typeof ImageSource>[0],
    private load: () => Promise<ImageBitmap>,
  ) {
    super(options);
  }

  /** Brings the picture back after the GPU has lost it, as happens to pages that were long in the background. */
  async restore(pause = 1000) {
    const picture = await this.load().catch(() => null);
    if (this.destroyed) picture?.close();
    else if (picture) {
      this.resource = picture;
      this.update();
    } else setTimeout(() => this.restore(2 * pause), pause);
  }
}

/**
 * Uploads a picture to the GPU now, rather than with all others in the first frame that shows it. `load` decodes it, and
 * is called again if the GPU loses it.
 */
export async function makeTexture(
  renderer: WebGLRenderer,
  resolution: number,
  load: () => Promise<ImageBitmap>,
  decoded = load(),
) {
  const options = { resource: await decoded, resolution, alphaMode: "premultiplied-alpha" } as const;
  const source = renderer.context.webGLVersion === 2 ? new SheetSource(options, load) : new ImageSource(options);
  renderer.texture.initSource(source);
  return new Texture({ source });
}

/**
 * Chromium copies an upload through a small buffer, and makes the page wait while it grows for a large one. Other
 * browsers may convert the whole picture for each part of it.
 */
const pixelsPerUpload = "userAgentData" in navigator ? 65_536 : Number.POSITIVE_INFINITY;

/** Sheets never change, and immutable texture storage is faster to fill and to draw from the first time. */
function upload(source: SheetSource, texture: GlTexture, gl: WebGL2RenderingContext) {
  const { pixelWidth: width, pixelHeight: height } = source;
  if (texture.width !== width) gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, width, height);
  Object.assign(texture, { width, height });
  const picture = source.resource as ImageBitmap | null;
  if (!picture) {
    source.restore();
    return;
  }
  const rows = Math.min(Math.ceil(pixelsPerUpload / width), height);
  for (let y = 0; y < height; y += rows) {
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, y, width, Math.min(rows, height - y), gl.RGBA, gl.UNSIGNED_BYTE, picture);
  }
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
  picture.close();
  source.resource = null as never;
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: "sheet", ref: { id: "sheet", upload } });
