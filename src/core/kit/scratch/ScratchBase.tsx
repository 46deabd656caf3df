import {
  Component,
  cornersOf,
  crossesEdge,
  Drawing,
  inRect,
  type Label,
  Mask,
  Node,
  type Rect,
  Sprite,
  stopTweens,
  type Touch,
  tween,
  use,
  type Vec2,
} from "#engine";

/** The side of a cell of the progress grid. */
const cellSide = 40;
const brushRadius = 30;

type Finger = Pick<Touch, "x" | "y" | "last">;

const isWithin = ({ x, y }: Vec2, rect: Rect) =>
  x > rect.x && x < rect.x + rect.width && y > rect.y && y < rect.y + rect.height;

/**
 * A cover that is scratched off: `<ScratchBase size={[400, 80]} cover="image/…" />`. It listens to no touches; its owner
 * forwards them, so that one stroke can cross several covers.
 */
export class ScratchBase extends Component {
  /** The picture of the cover, stretched to the node. */
  cover = "";
  /** Shows the scratched share at each `updateProgress`. */
  progress: Label | null = null;
  private maskNode!: Node;
  private stencil!: Drawing;
  private polygonPointsList: { rect: Rect; isHit: boolean }[] = [];
  /** The points of the current stroke. */
  private tempDrawPoints: Vec2[] = [];
  private isInRect = false;

  override render() {
    this.stencil = use(Drawing);
    const mask = use(Mask, { stencil: this.stencil, inverted: true });
    this.maskNode = <Node name="maskNode" components={[this.stencil, mask]} />;
    return <Node name="ScratchNode">{this.maskNode}</Node>;
  }

  override onLoad() {
    const { width, height, anchorX, anchorY } = this.node;
    this.maskNode.add(<Sprite src={this.cover} size={[width, height]} anchor={[anchorX, anchorY]} />);
    this.buildGrid();
  }

  /** Covers everything again. */
  reset() {
    stopTweens(this.maskNode);
    this.maskNode.opacity = 255;
    this.stencil.clear();
    this.tempDrawPoints = [];
    this.buildGrid();
  }

  /** Fades the rest of the cover away. */
  clearAll() {
    tween(this.maskNode).to(0.4, { opacity: 0 }).start();
  }

  /** Uncovers a rectangle without counting it as progress. */
  clearRect(rect: Rect) {
    this.stencil.rect(rect);
  }

  /** From 0 to 1. */
  getScratchProgress(): number {
    const cells = this.polygonPointsList;
    return cells.filter(({ isHit }) => isHit).length / (cells.length || 1);
  }

  updateProgress() {
    if (this.progress) this.progress.string = this.getScratchProgress().toFixed(2);
  }

  touchStartEvent(touch: Finger) {
    const point = this.node.toLocal(touch);
    this.isInRect = inRect(point, this.node.box);
    if (this.isInRect) this.paint(point);
  }

  touchMoveEvent(touch: Finger) {
    const { node } = this;
    const [point, before] = [node.toLocal(touch), node.toLocal(touch.last)];
    const wasInRect = this.isInRect;
    this.isInRect = inRect(point, node.box);
    if (this.isInRect) {
      if (!wasInRect) this.paint(before);
      this.paint(point);
      return;
    }
    if (crossesEdge(before, point, cornersOf(node.box))) {
      // Twice, since the stroke trails the finger by one point.
      this.paint(point);
      this.paint(point);
    }
    this.touchEndEvent();
  }

  touchEndEvent() {
    this.tempDrawPoints = [];
  }

  private buildGrid() {
    const { box } = this.node;
    this.polygonPointsList = [];
    for (let x = 0; x < box.width; x += cellSide) {
      for (let y = 0; y < box.height; y += cellSide) {
        const rect = { x: box.x + x, y: box.y + y, width: cellSide, height: cellSide };
        this.polygonPointsList.push({ rect, isHit: false });
      }
    }
  }

  private paint(point: Vec2) {
    const [from, to] = this.tempDrawPoints.slice(-2);
    this.tempDrawPoints.push(point);
    if (from && to) this.stencil.line(from, to, 2 * brushRadius);
    else this.stencil.circle(point, brushRadius);
    for (const cell of this.polygonPointsList) {
      cell.isHit ||= from && to ? crossesEdge(from, to, cornersOf(cell.rect)) : isWithin(point, cell.rect);
    }
  }
}
