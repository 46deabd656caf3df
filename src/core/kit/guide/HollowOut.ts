import { circle, HoleMask, stage, type Vec2 } from "#engine";

/** The dark layer of guides, with one hole on what the player should look at. Moves of the hole can be awaited. */
export class HollowOut extends HoleMask {
  circleTo(seconds: number, { x, y }: Vec2, radius: number, feather = 0) {
    return this.moveTo(seconds, circle(x, y, radius, feather));
  }

  rectTo(seconds: number, { x, y }: Vec2, width: number, height: number, round = 0, feather = 0) {
    return this.moveTo(seconds, { x, y, width, height, round, feather });
  }

  /** Grows the hole until it covers the whole node. */
  async resetCircleTo(seconds: number) {
    const { x, y, feather } = this.hole;
    const radius = Math.hypot(stage.width / 2 + Math.abs(x), stage.height / 2 + Math.abs(y)) + feather;
    await this.circleTo(seconds, { x, y }, radius, feather);
  }

  /** Makes the hole as large as the node, so that nothing is dark. */
  nodeSize() {
    this.hole = circle(0, 0, this.around);
  }

  /** Closes the hole, so that everything is dark. */
  nodeSizeAll() {
    this.hole = circle(this.hole.x, this.hole.y, 0);
  }

  private get around() {
    return Math.hypot(this.node.width, this.node.height) / 2;
  }
}
