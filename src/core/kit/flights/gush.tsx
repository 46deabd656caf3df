import { Label, Node, Particles, tween, use, type Vec2 } from "#engine";
import { colours } from "../../utils/colours.ts";

interface Range {
  min: number;
  max: number;
}

/** Pieces that shoot up, tumble and fall: times in milliseconds, lengths in the parent's space, angles in degrees. */
export interface GoldGushParams {
  x: number;
  y: number;
  totalCount: number;
  /** The time between two pieces. */
  emission_rate?: number;
  startoffset: Vec2;
  /** 0 is straight up, positive to the right. */
  direction?: Range;
  speedX: Range;
  speedY: Range;
  gravity?: Vec2;
  /** `adjust` multiplies the scale on every frame. */
  scale: Range & { adjust: number };
  rotation?: Range & { speed: number };
  /** The height at which a piece vanishes. */
  removeY: Range;
  /** A number that rises over the burst. */
  coinNum?: string;
}

/** What most bursts have in common. */
const usual = {
  emission_rate: 5,
  direction: { min: -30, max: 30 },
  gravity: { x: 0, y: 0.003 },
  rotation: { min: 0, max: 360, speed: 0.12 },
};

const middle = ({ min, max }: Range) => (min + max) / 2;

/** Starts a burst of pictures; it ends with its last piece. */
export function gush(params: GoldGushParams, parent: Node, pictures: string[]): Node {
  const { x, y, totalCount, startoffset, speedX, speedY, scale, removeY } = params;
  const { emission_rate, direction, gravity, rotation } = { ...usual, ...params };
  // Sideways pieces are slower than upward ones, which narrows the burst.
  const lean = middle(speedX) / middle(speedY);
  const narrow = (angle: number) => 90 - (Math.atan(Math.tan((angle * Math.PI) / 180) * lean) * 180) / Math.PI;
  const floor = middle(removeY);
  const fall = gravity.y * 1e6;
  const speed = speedY.max * 1000;
  const life = (speed + Math.sqrt(speed ** 2 - 2 * fall * Math.min(floor, 0))) / fall;

  const pieces = use(Particles, {
    pictures,
    rate: 1000 / emission_rate,
    life,
    speed: [speedY.min * 1000, speed],
    angle: [narrow(direction.max), narrow(direction.min)],
    gravity: -fall,
    spin: [rotation.speed * -1000, rotation.speed * 1000],
    size: [scale.min, scale.max],
    growth: scale.adjust ** (60 * life),
    area: [startoffset.x * 2, startoffset.y * 2],
    floor,
    fade: 0.1,
  });
  pieces.onEnd = () => pieces.node.destroy();
  const node = parent.add(<Node name="SpineParticleGold" x={x} y={y} components={[pieces]} />);
  pieces.stream(totalCount);
  if (params.coinNum) riseNumber(params.coinNum, x, y, parent);
  return node;
}

function riseNumber(text: string, x: number, y: number, parent: Node) {
  const number = (
    <Label
      string={text}
      x={x}
      y={y + 50}
      scale={0}
      font="Title"
      fontSize={48}
      outlineColor={colours.text}
      outlineWidth={5}
    />
  );
  parent.add(number);
  tween(number)
    .to(0.4, { y: y + 80, scale: 0.7 }, "backOut")
    .delay(0.75)
    .to(0.25, { opacity: 0 }, "sineOut")
    .call(() => number.destroy())
    .start();
}

/** The pictures of its pieces. */
export const confetti = [1, 2, 3, 4, 5, 6].map((number) => `image/kit/confetti${number}`);

/** A pop of confetti. */
export function popShred(x: number, y: number, parent: Node): Node {
  const pieces = use(Particles, {
    pictures: confetti,
    life: [0.8, 1.3],
    speed: [250, 1100],
    angle: [25, 155],
    gravity: -2200,
    spin: [-500, 500],
    size: [0.7, 1.2],
  });
  pieces.onEnd = () => pieces.node.destroy();
  const node = parent.add(<Node name="SpineShred" x={x} y={y} components={[pieces]} />);
  pieces.burst(36);
  return node;
}
