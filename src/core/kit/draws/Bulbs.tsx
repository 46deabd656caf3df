import { Component, Sprite, type Vec2 } from "#engine";

/** Seconds between two blinks. */
const [calm, excited] = [0.6, 0.12];

/** A chain of lamps, of which every other one is lit in turn. */
export class Bulbs extends Component {
  places: Vec2[] = [];
  private phase = 0;

  override onLoad() {
    for (const place of this.places) this.node.add(<Sprite {...place} />);
    this.blink();
    this.hurry(false);
  }

  hurry(isOn: boolean) {
    this.schedule(this.blink, isOn ? excited : calm);
  }

  private blink = () => {
    this.phase++;
    for (const [index, bulb] of this.node.children.entries()) {
      bulb.getComponent(Sprite)!.src = `image/kit/bulb_${(index + this.phase) % 2 ? "on" : "off"}`;
    }
  };
}
