import { Caption, colours } from "#core/kit/index.ts";
import { Component, Node, Skeleton, Sprite, stopTweens, tween, type Vec2 } from "#engine";
import { percentOf, zoneAt, zoneBorders, zoneCount } from "./woodZones.ts";

/** Seconds from one end of the dial to the other. */
const sweep = 0.67;
const labelRadius = 205;

function placeOf(zone: number) {
  const angle = (zoneBorders[zone]! + zoneBorders[zone + 1]!) / 2;
  const radians = (angle * Math.PI) / 180;
  return { x: -labelRadius * Math.cos(radians), y: -labelRadius * Math.sin(radians), angle: angle + 90 };
}

/** The wood factory's half dial; its origin is the pointer's hub. */
export class WoodDial extends Component {
  weights: number[] = [];
  private face!: Sprite;
  private pointer!: Node;
  private labels: Node[] = [];
  private flash!: Skeleton;

  override render() {
    return (
      <Node>
        <Sprite src="image/dice/factory/dial_ground" y={-40} anchor={[0.5, 0]} />
        <Sprite
          name="Bar"
          ref={(face) => (this.face = face)}
          src="image/dice/factory/dial"
          anchor={[0.5, 0]}
          fillType="horizontal"
        />
        <Skeleton name="PointSpine" ref={(flash) => (this.flash = flash)} src="spine/dice/woodZone" active={false} />
        <Sprite
          name="Point"
          ref={({ node }) => (this.pointer = node)}
          src="image/dice/factory/pointer"
          anchor={[0.82, 0.5]}
        />
      </Node>
    );
  }

  /** Fills the dial and brings in its labels. */
  load() {
    this.labels = Array.from({ length: zoneCount }, (_, zone) => {
      const string = `x${percentOf(zone, this.weights) / 100}`;
      const label = (
        <Caption
          string={string}
          {...placeOf(zone)}
          fontSize={42}
          outlineColor={colours.orangeEdge}
          outlineWidth={5}
          scale={0.1}
          opacity={0}
        />
      );
      tween(label)
        .delay(0.1 * zone)
        .to(0.2, { scale: 1, opacity: 255 }, "backOut")
        .start();
      return this.node.add(label);
    });
    this.face.fillRange = 0.5;
    return tween(this.face).to(0.4, { fillRange: 1 }).played();
  }

  /** Swings until it is stopped; `atMiddle` is called whenever the pointer stands upright. */
  swing(atMiddle = () => {}) {
    const swing = tween(this.pointer);
    for (const angle of [-180, 0])
      swing
        .to(sweep / 2, { angle: -90 })
        .call(atMiddle)
        .to(sweep / 2, { angle });
    swing.repeat().start();
  }

  /** Stops the pointer and returns its zone. */
  stop(): number {
    stopTweens(this.pointer);
    return zoneAt(this.pointer.angle);
  }

  /** Lights a zone and flies its label over the middle of the screen to a place on the stage. */
  async celebrate(zone: number, middle: Vec2, goal: Vec2) {
    const { pointer, flash, node } = this;
    Object.assign(flash.node, placeOf(zone), { active: true });
    flash.play(zone === this.weights.length - 1 ? "animation01" : "animation02", { loop: 3 });
    const { angle } = pointer;
    await tween(pointer)
      .to(0.1, { angle: angle + 2 }, "elasticOut")
      .to(0.08, { angle }, "elasticOut")
      .played();
    for (const [index, label] of this.labels.entries()) label.active = index === zone;
    await tween<Node>(this.labels[zone]!)
      .to(0.4, { ...node.toLocal(middle), scale: 2, angle: 0 })
      .delay(0.3)
      .to(0.2, { ...node.toLocal(goal), scale: 0 })
      .played();
  }
}
