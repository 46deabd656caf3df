import { circle, HoleMask, stage, type Vec2 } from "#engine";

/** The dark layer of guides, with one hole on what the player should look at. Moves of the hole can be awaited. */
export class HollowOut extends HoleMask {
  circleTo(seconds: number, { x, y }: Vec2, radius: number, feather = 0) {
    return this.moveTo(seconds, circle(x, y, radius, feather));
  }

  rectTo(seconds: number, { x, y }: Vec2, width: number, height: number, round = 0, feather = 0) {
    return this.moveTo(seconds, { x, y, width, height, round, feather });
  }

  /** Lets the hole grow from where it is until nothing is dark any more. */
  async resetCircleTo(seconds: number) {
    const { x, y, feather } = this.hole;
    const radius = Math.hypot(stage.width / 2 + Math.abs(x), stage.height / 2 + Math.abs(y)) + feather;
    await this.circleTo(seconds, { x, y }, radius, feather);
  }

  /** Nothing is dark. A circle that closes in from here begins around the whole node. */
  nodeSize() {
    this.hole = circle(0, 0, this.around);
  }

  /** All is dark. */
  nodeSizeAll() {
    this.hole = circle(this.hole.x, this.hole.y, 0);
  }

  private get around() {
    return Math.hypot(this.node.width, this.node.height) / 2;
  }
}
