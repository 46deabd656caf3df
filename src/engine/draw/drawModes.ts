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

/** What the modes do to each dot before it is drawn. */
const modes = {
  plain: "",
  /** Without colours. */
  grey: "finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.299, 0.587, 0.114)));",
  /** Only where the picture is, for stencils. */
  cutout: "if (finalColor.a < 0.5) discard;",
};

/**
 * Draws a view with all its children in another way. It costs no more than a change of shaders, so that a list may be
 * full of buttons that are grey because they cannot be used now.
 */
export class DrawMode implements Effect {
  readonly pipe = "drawMode";
  readonly priority = 0;
  constructor(readonly name: keyof typeof modes) {}
  destroy() {}
}

/** The modes that the renderer is within while it goes through the tree. */
const within: string[] = [];
/** Those around nodes that are drawn apart, by their instructions: these are formed later, and less often. */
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

// These two take the place of the renderer's own pipes, whose names and kinds they inherit.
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
