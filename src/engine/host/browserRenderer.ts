import { DOMAdapter, ExtensionType, extensions, type GlTexture, ImageSource, Texture, WebGLRenderer } from "pixi.js";
import type { Size } from "../math.ts";

/** More would make the shader slow to build and to run, while a screen shows a handful of sheets. */
const texturesPerDraw = 8;

export async function openRenderer(canvas: HTMLCanvasElement, pixels: Size) {
  const renderer = new WebGLRenderer();
  const endAnswers = answerForContext();
  await renderer.init({
    canvas,
    context: openContext(canvas),
    backgroundAlpha: 0,
    antialias: false,
    autoDensity: false,
    // The graphics memory is slow to give a canvas another size.
    ...pixels,
    // Nothing of the renderer's own events, page elements and filters is used here, and they would be loaded now.
    skipExtensionImports: true,
  });
  endAnswers();
  renderer.limits.maxBatchableTextures = Math.min(renderer.limits.maxBatchableTextures, texturesPerDraw);
  return renderer;
}

/** Without WebGL 2 there is no context here, and the renderer tries what else there is. */
function openContext(canvas: HTMLCanvasElement) {
  const context = canvas.getContext("webgl2", { antialias: false, stencil: true });
  if (!context) return null;
  // The renderer asks for a dozen formats of textures that no picture of ours has, and waits for each answer.
  const getExtension = context.getExtension.bind(context) as (name: string) => never;
  return Object.assign(context, {
    getExtension: (name: string) => (/compress|float|anisotropic/.test(name) ? null : getExtension(name)),
  });
}

/**
 * The renderer's library opens a second graphics context, which is slow, only to ask how precise shaders can be. What
 * it needs is the least that every device with WebGL 2 has. The answer puts an end to this.
 */
function answerForContext() {
  const adapter = DOMAdapter.get();
  const context = { isContextLost: () => false, getShaderPrecisionFormat: () => ({ precision: 23 }) };
  const getContext = () => context;
  DOMAdapter.set({ ...adapter, createCanvas: () => ({ getContext }) as unknown as HTMLCanvasElement });
  return () => DOMAdapter.set(adapter);
}

/** Puts a picture file into the graphics memory: now, and not all at once with the first frame that shows it. */
export async function makeTexture(renderer: WebGLRenderer, file: Blob, resolution: number) {
  // Mixed with its opacity here, off the script's thread, the graphics memory takes the picture as it is.
  const resource = await createImageBitmap(file, { premultiplyAlpha: "premultiply" });
  const source = new ImageSource({ resource, resolution, alphaMode: "premultiplied-alpha" });
  if (renderer.context.webGLVersion === 2) source.uploadMethodId = "sheet";
  renderer.texture.initSource(source);
  return new Texture({ source });
}

/** Sheets never change, and room of a fixed size is quicker to fill and to draw from for the first time. */
function upload(source: ImageSource, texture: GlTexture, gl: WebGL2RenderingContext) {
  const { pixelWidth: width, pixelHeight: height } = source;
  if (texture.width !== width) gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, width, height);
  gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, 0, gl.RGBA, gl.UNSIGNED_BYTE, source.resource as ImageBitmap);
  Object.assign(texture, { width, height });
}

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: "sheet", ref: { id: "sheet", upload } });
