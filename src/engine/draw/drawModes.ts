import {
  type BatchableElement,
  type BatcherOptions,
  BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  type Effect,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  type RenderGroup,
  RenderGroupPipe,
  roundPixelsBitGl,
  Shader,
} from "pixi.js";
import { FadingBatcher } from "./batcher.ts";

/** The shader code that each mode applies to every pixel. */
const modes = {
  plain: "",
  /** Greyscale. */
  grey: "finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.299, 0.587, 0.114)));",
  /** Discards transparent pixels, for stencils. */
  cutout: "if (finalColor.a < 0.5) discard;",
};

/**
 * Draws a view and its children in another mode. It costs only a shader switch, so a list may be full of greyed-out
 * buttons.
 */
export class DrawMode implements Effect {
  readonly pipe = "drawMode";
  readonly priority = 0;
  constructor(readonly name: keyof typeof modes) {}
  destroy() {}
}

/** The stack of active modes while the renderer traverses the tree. */
const within: string[] = [];
/** The modes around each render group, by its instruction set: those are built later, and less often. */
const around = new WeakMap<InstructionSet, string>();

class DrawModePipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: "drawMode" };
  push(mode: DrawMode) {
    within.push(mode.name);
  }
  pop() {
    within.pop();
  }
  destroy() {}
}

// These two replace the renderer's own pipes, whose names and types they inherit.
class Batches extends BatcherPipe {
  override buildStart(instructions: InstructionSet) {
    within.length = 0;
    const outer = around.get(instructions);
    if (outer) within.push(outer);
    super.buildStart(instructions);
  }

  override addToBatch(element: BatchableElement, instructions: InstructionSet) {
    const { batcherName } = element;
    const mode = within.at(-1) ?? "plain";
    if (batcherName !== mode && (batcherName === "default" || batcherName in modes)) element.batcherName = mode;
    super.addToBatch(element, instructions);
  }
}

class Groups extends RenderGroupPipe {
  override addRenderGroup(group: RenderGroup, instructions: InstructionSet) {
    const mode = within.at(-1) ?? "plain";
    if (around.get(group.instructionSet) !== mode) group.structureDidChange = true;
    around.set(group.instructionSet, mode);
    super.addRenderGroup(group, instructions);
  }
}

function makeBatcher(name: string, end: string) {
  let shader: Shader | null = null;
  const make = (maxTextures: number) =>
    new Shader({
      glProgram: compileHighShaderGlProgram({
        name,
        bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, { name, fragment: { end } }],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    });
  return class extends FadingBatcher {
    constructor(options: BatcherOptions) {
      super(options);
      shader ??= make(options.maxTextures);
      Object.assign(this, { name, shader });
    }
  };
}

extensions.remove(BatcherPipe, RenderGroupPipe);
extensions.add(Batches, Groups, DrawModePipe);
for (const [name, end] of Object.entries(modes)) {
  extensions.add({ type: ExtensionType.Batcher, name, ref: makeBatcher(name, end) });
}
