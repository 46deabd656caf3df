/*
 * Draws a decoration and answers whether a point or a line of a path meets its outline. The
 * corners are kept on the collider in local coordinates, and `initPoints` converts them once for
 * the tests to use.
 */
import { Collider, Component, crossesEdge, inPolygon, Node, Sprite, type Vec2 } from "#engine";
import { AdornPath } from "../model/PetsProxy.ts";

/** A decoration on a pet map, with an outline that walking pets avoid. */
export class PetsAdornItem extends Component {
  protected image!: Sprite;
  private collider!: Collider;
  /** The outline in the coordinates of the decoration's parent. */
  private points: Vec2[] = [];

  override render() {
    return (
      <Node>
        <Sprite ref={(sprite) => (this.image = sprite)} name="Image" />
        <Collider ref={(collider) => (this.collider = collider)} name="Collider" corners={[]} />
      </Node>
    );
  }

  override onLoad() {
    this.initPoints();
  }

  /**
   * Call it again after the decoration has moved or changed its parent, as the converted points do
   * not follow. Without a parent the outline is empty.
   */
  initPoints() {
    const { node, corners } = this.collider;
    const map = this.node.parent;
    this.points = map ? (corners ?? []).map((corner) => map.toLocal(node.toWorld(corner))) : [];
  }

  /**
   * Replaces the outline, with `offset` added to each corner.
   */
  changeCollider(offset: Vec2, points: Vec2[]) {
    this.collider.corners = points.map(({ x, y }) => ({ x: x + offset.x, y: y + offset.y }));
    this.initPoints();
  }

  changeImage(name: string) {
    this.image.src = AdornPath + name;
  }

  isInItem(point: Vec2) {
    return inPolygon(point, this.points);
  }

  isLineInItem(from: Vec2, to: Vec2) {
    return crossesEdge(from, to, this.points);
  }
}
