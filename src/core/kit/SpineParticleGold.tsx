import { Component, Label, Node, Sprite, tween, type Vec2 } from "#engine";
import { getRandomRange } from "../utils/random.ts";
import { colours } from "./colours.ts";

interface Range {
  min: number;
  max: number;
}

/** A burst: times in milliseconds, lengths in the space of the burst's parent, angles in degrees. */
export interface GoldGushParams {
  x: number;
  y: number;
  totalCount: number;
  /** The time between two pieces. */
  emission_rate: number;
  startoffset: Vec2;
  /** 0 is straight up, positive to the right. */
  direction: Range;
  speedX: Range;
  speedY: Range;
  gravity: Vec2;
  /** `adjust` multiplies the scale on every frame. */
  scale: Range & { adjust: number };
  rotation: Range & { speed: number };
  /** The height at which a piece vanishes. */
  removeY: Range;
  /** A number that rises over the burst. */
  coinNum?: string;
}

interface Piece {
  node: Node;
  speedX: number;
  speedY: number;
  floor: number;
}

const draw = ({ min, max }: Range) => getRandomRange(min, max);

/** Pieces that shoot up, tumble and fall. The burst ends with its last piece. */
export class SpineParticleGold extends Component {
  private params!: GoldGushParams;
  private pictures: string[] = [];
  private passTime = 0;
  private createCount = 0;
  private runingList: Piece[] = [];

  /** Each piece shows one of the pictures. */
  initItem(params: GoldGushParams, pictures: string[]) {
    this.params = params;
    this.pictures = pictures;
    this.node.position = params;
    if (params.coinNum) this.showNumber(params.coinNum);
  }

  private showNumber(text: string) {
    const number = (
      <Label string={text} y={50} scale={0} font="Title" fontSize={48} outlineColor={colours.text} outlineWidth={5} />
    );
    this.node.add(number);
    tween(number)
      .to(0.4, { y: 80, scale: 0.7 }, "backOut")
      .delay(0.75)
      .to(0.25, { opacity: 0 }, "sineOut")
      .call(() => number.destroy())
      .start();
  }

  override update(seconds: number) {
    const { params, runingList: running } = this;
    const ms = seconds * 1000;
    this.passTime += ms;
    while (this.createCount < params.totalCount && this.passTime >= params.emission_rate) {
      this.passTime -= params.emission_rate;
      this.createCount++;
      running.push(this.emit());
    }
    const growth = params.scale.adjust ** (seconds * 60);
    for (const piece of [...running]) {
      const { node } = piece;
      node.x += piece.speedX * ms;
      node.y += piece.speedY * ms;
      piece.speedX -= params.gravity.x * ms;
      piece.speedY -= params.gravity.y * ms;
      node.scale *= growth;
      node.angle += params.rotation.speed * ms;
      if (node.y > piece.floor) continue;
      running.splice(running.indexOf(piece), 1);
      node.destroy();
    }
    if (this.createCount === params.totalCount && this.node.children.length === 0) this.node.destroy();
  }

  private emit(): Piece {
    const { startoffset, direction, speedX, speedY, scale, rotation, removeY } = this.params;
    const src = this.pictures[this.createCount % this.pictures.length]!;
    const angle = (draw(direction) * Math.PI) / 180;
    const node = (
      <Sprite
        src={src}
        x={getRandomRange(-startoffset.x, startoffset.x)}
        y={getRandomRange(-startoffset.y, startoffset.y)}
        scale={draw(scale)}
        angle={draw(rotation)}
      />
    );
    this.node.add(node);
    return {
      node,
      speedX: Math.sin(angle) * draw(speedX),
      speedY: Math.cos(angle) * draw(speedY),
      floor: draw(removeY),
    };
  }
}

/** Starts a burst. */
export function gush(params: GoldGushParams, parent: Node, pictures: string[]): Node {
  const node = new Node("SpineParticleGold");
  node.addComponent(SpineParticleGold).initItem(params, pictures);
  return parent.add(node);
}
