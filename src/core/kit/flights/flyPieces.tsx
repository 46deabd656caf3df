import { clock, Node, Pool, Sprite, tween, type Vec2 } from "#engine";
import type { PlainEvent } from "../../declared.ts";
import { EventCenter } from "../../EventCenter.ts";
import { Const } from "../../state/Const.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { getRandomRange } from "../../utils/random.ts";
import { FlyAction } from "./FlyAction.ts";
import { flightGroup } from "./flightGroup.tsx";

interface Flight {
  /** Flights with the same pool name reuse each other's pieces. */
  poolName: string;
  make: () => Node;
  count: number;
  /** Both on the stage. */
  from: Vec2;
  to: Vec2;
  /** The smallest and the largest scale of a piece on its way. */
  scale: [number, number];
  /** Called when the first piece has landed, and when the last has. */
  first?: () => void;
  last?: () => void;
}

const pools = new Map<string, Pool<Node>>();
/** The pools are emptied this many milliseconds after the last flight began. */
const poolLife = 20_000;
let emptying: number | undefined;

function emptyPools() {
  for (const pool of pools.values()) pool.clear();
}

/** Bursts pieces out of a point and flies them to another, one after the other. */
export function flyPieces({ poolName, make, count, from, to, scale, first, last }: Flight) {
  if (!count) return;
  const pool = pools.get(poolName) ?? new Pool(make);
  pools.set(poolName, pool);
  clock.cancel(emptying);
  emptying = clock.after(poolLife, emptyPools);
  const group = flightGroup("Pieces");
  const start = group.toLocal(from);
  const end = group.toLocal(to);
  for (let index = 0; index < count; index++) {
    const piece = pool.take();
    piece.position = start;
    piece.scale = 0;
    piece.opacity = 255;
    group.add(piece);
    const burst = { x: start.x + getRandomRange(-150, 150), y: start.y + getRandomRange(-150, 150) };
    const fly = () => {
      const side = { x: (burst.x - end.x) * 0.3 + getRandomRange(-120, 120), y: (burst.y - end.y) * 0.3 };
      const bend = { x: burst.x + side.x, y: burst.y + side.y };
      FlyAction.action(piece, [burst, bend, { x: end.x + side.x * 0.5, y: end.y + side.y }, end], {
        duration: 0.3,
        scale: 0.3,
        angle: 0,
        easing: "sineIn",
        done: land,
      });
    };
    const land = () => {
      piece.opacity = 0;
      const isLast = index === count - 1;
      if (isLast) {
        // Removed together: every single removal would make the renderer rebuild the layer.
        for (const landed of [...group.children]) pool.put(landed);
        group.destroy();
      }
      if (index === 0) first?.();
      if (isLast) last?.();
    };
    tween(piece)
      .delay(0.01 * index)
      .to(0.2, { ...burst, scale: getRandomRange(...scale), angle: getRandomRange(-90, 90) }, "sineOut")
      .delay(0.5)
      .call(fly)
      .start();
  }
}

interface Piece {
  src: string;
  /** Dispatched when the last piece has landed. */
  event?: PlainEvent;
  /** Coins turn over, other things sway. */
  turns?: boolean;
}

/** The pieces of the currencies. */
const pieces: Record<string, Piece> = {
  [Const.urlSpineGold]: { src: "image/kit/coin", event: EventConst.RefreshGold, turns: true },
  [Const.urlSpineDiamond]: { src: Const.urlDiamond, event: EventConst.RefreshDiamond },
  [Const.urlSpineEnergy]: { src: Const.urlEnergy, event: EventConst.RefreshEnergy },
  [Const.urlSpineWood]: { src: Const.urlWood, event: EventConst.RefreshWood },
  [Const.urlSpinePetBPScore]: { src: "image/kit/star", turns: true },
};

/** One piece of a currency, moving for as long as it lives. */
function currencyPiece(url: string): Node {
  const { src, turns } = pieces[url] ?? { src: url };
  const picture = <Sprite src={src} fit={[80, 80]} />;
  const time = getRandomRange(0.25, 0.4);
  if (turns) tween(picture).to(time, { scaleX: -1 }, "sineInOut").to(time, { scaleX: 1 }, "sineInOut").repeat().start();
  else tween(picture).to(time, { angle: 25 }, "sineInOut").to(time, { angle: -25 }, "sineInOut").repeat().start();
  return <Node>{picture}</Node>;
}

/** Flies a currency. The callback runs when the first piece lands; the last one refreshes the counter. */
export function flyCurrency(url: string, count: number, from: Vec2, to: Vec2, callback?: () => void) {
  const event = pieces[url]?.event;
  flyPieces({
    poolName: url,
    make: () => currencyPiece(url),
    count,
    from,
    to,
    scale: url === Const.urlSpineGold ? [0.55, 0.75] : [0.7, 0.9],
    first: callback,
    last: () => {
      if (event) EventCenter.dispatchEvent(event);
      EventCenter.dispatchEvent(EventConst.RefreshPrestige);
    },
  });
}
