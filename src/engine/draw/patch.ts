import {
  type BatchableMeshElement,
  type Batcher,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderPipe,
  Texture,
  ViewContainer,
} from "pixi.js";

/** A triangle mesh: vertex positions, y downwards, and their texture coordinates. */
export interface Shape {
  positions: Float32Array;
  uvs: Float32Array;
  indices: Uint16Array;
  /** For shapes made of quads: the opacity of each. */
  alphas?: Float32Array;
}

const nothing: Shape = { positions: new Float32Array(), uvs: new Float32Array(), indices: new Uint16Array() };

/** The batcher's record of a patch. */
class Piece implements BatchableMeshElement {
  readonly topology = "triangle-list";
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly roundPixels = 0;
  batcherName = "default";
  texture = Texture.EMPTY;
  /** The numbers of vertices and indices allocated in the batch. */
  attributeSize = 0;
  indexSize = 0;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null!;
  _batch: BatchableMeshElement["_batch"] = null!;

  positions = nothing.positions;
  uvs = nothing.uvs;
  indices = nothing.indices;
  alphas: Float32Array | undefined;

  constructor(private patch: Patch) {}

  /** Whether the shape needs another room in the batch than it has. */
  isReshaped = true;

  take({ positions, uvs, indices, alphas }: Shape) {
    if (positions !== this.positions || indices !== this.indices) {
      this.isReshaped ||= positions.length !== this.attributeSize * 2 || indices.length !== this.indexSize;
    }
    this.positions = positions;
    this.uvs = uvs;
    this.indices = indices;
    this.alphas = alphas;
  }

  makeRoom() {
    this.attributeSize = this.positions.length / 2;
    this.indexSize = this.indices.length;
    this.isReshaped = false;
  }

  get color() {
    return this.patch.groupColorAlpha;
  }
  get blendMode() {
    return this.patch.groupBlendMode;
  }
  get transform() {
    return this.patch.groupTransform;
  }
}

/** What a node draws: a textured mesh, or nothing. It may have children, which do not affect its size. */
export class Patch extends ViewContainer {
  override readonly renderPipeId = "patch";
  override readonly batched = true;
  override allowChildren = true;
  piece: Piece | null = null;

  constructor() {
    super({});
  }

  show(texture: Texture, shape: Shape) {
    this.piece ??= new Piece(this);
    this.piece.texture = texture;
    this.piece.take(shape);
    this.onViewUpdate();
  }

  clear() {
    if (this.piece) this.show(Texture.EMPTY, nothing);
  }

  protected override updateBounds() {
    this._bounds.clear();
    const { positions = [] } = this.piece ?? {};
    if (positions.length) this._bounds.addVertexData(positions as Float32Array, 0, positions.length);
  }
}

class PatchPipe implements RenderPipe<Patch> {
  static extension = { type: [ExtensionType.WebGLPipes], name: "patch" };

  constructor(private renderer: Renderer) {}

  addRenderable({ piece }: Patch, instructions: InstructionSet) {
    if (!piece) return;
    if (piece.isReshaped) piece.makeRoom();
    // A batch of nothing would be drawn as one of everything.
    if (piece.indexSize) this.renderer.renderPipes.batch.addToBatch(piece, instructions);
  }

  updateRenderable({ piece }: Patch) {
    if (piece?.indexSize) piece._batcher?.updateElement(piece);
  }

  /** Whether the batches must be rebuilt. */
  validateRenderable({ piece, globalDisplayStatus }: Patch) {
    if (!piece || globalDisplayStatus < 7) return false;
    if (piece.isReshaped || !piece.indexSize) return piece.isReshaped;
    return !piece._batch || !piece._batcher.checkAndUpdateTexture(piece, piece.texture);
  }
}

extensions.add(PatchPipe);
