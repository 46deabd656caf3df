import { type Node, Sprite, stopTweens, tween, type Vec2 } from "#engine";

/** From the mooring to the open sea. */
const away: Vec2 = { x: -750, y: -500 };

/** The boat that brings visitors to the pier. */
export class Boat {
  private mooring: Vec2;

  constructor(private node: Node) {
    this.mooring = node.position;
  }

  private get openSea(): Vec2 {
    return { x: this.mooring.x + away.x, y: this.mooring.y + away.y };
  }

  /** Sails in with visitors. A call during the trip restarts it. */
  boatComing(moored: () => void) {
    this.put("boat2", this.openSea);
    tween(this.node).delay(0.5).to(2, this.mooring, "sineOut").call(moored).start();
  }

  boatGoOut(gone: () => void) {
    this.put("boat1", this.mooring);
    tween(this.node).delay(0.5).to(2, this.openSea, "sineOut").set({ active: false }).call(gone).start();
  }

  private put(picture: string, place: Vec2) {
    stopTweens(this.node);
    this.node.position = place;
    this.node.active = true;
    const sprite = this.node.getComponent(Sprite);
    if (sprite) sprite.src = `image/island1/${picture}`;
    tween(this.node).to(0.9, { angle: 2 }, "sineInOut").to(0.9, { angle: -2 }, "sineInOut").repeat().start();
  }
}
