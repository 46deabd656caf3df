import { Component, inPolygon, type Vec2 } from "#engine";
import { PetsAdornItem } from "../nursery/PetsAdornItem.tsx";

const sortSeconds = 0.1;
const startDraws = 10;

/** Where pets may walk. Its node's children, pets and decorations, are sorted so that lower ones are in front. */
export class PetsMap extends Component {
  /** The outline of the walk area, in the node's space. */
  points: Vec2[] = [];
  private adorns: PetsAdornItem[] = [];
  private sinceSort = 0;

  override onLoad() {
    this.adorns = this.node.children.flatMap((child) => child.getComponent(PetsAdornItem) ?? []);
  }

  override update(seconds: number) {
    this.sinceSort += seconds;
    if (this.sinceSort < sortSeconds) return;
    this.sinceSort -= sortSeconds;
    this.sortChildren();
  }

  sortChildren() {
    this.node.sort(({ y }) => -y);
  }

  isInCollider(point: Vec2) {
    return inPolygon(point, this.points) && !this.adorns.some((adorn) => adorn.isInItem(point));
  }

  /** Whether the target lies in the area, and the way there crosses no decoration. */
  isLineInCollider(target: Vec2, start: Vec2) {
    return inPolygon(target, this.points) && !this.adorns.some((adorn) => adorn.isLineInItem(start, target));
  }

  /** A random free point, or the origin when a few draws have found none. */
  getStartPoint(): Vec2 {
    for (let draw = 0; draw < startDraws; draw++) {
      const point = { x: this.drawAlong("x"), y: this.drawAlong("y") };
      if (this.isInCollider(point)) return point;
    }
    return { x: 0, y: 0 };
  }

  private drawAlong(axis: "x" | "y") {
    const values = [0, ...this.points.map((point) => point[axis])];
    const least = Math.min(...values);
    return Math.floor(least + Math.random() * (Math.max(...values) - least));
  }
}
