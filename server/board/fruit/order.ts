import { type FruitBox, FruitBoxStatus, type FruitOrderRecord, FruitUnlockStatus } from "#board/fruit/wire.ts";
import { secondsTo } from "../../core/clock.ts";
import { Refusal } from "../../core/refusal.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { raisedBy } from "../../games/cards/effects.ts";
import { guildOf } from "../../guild/guilds.ts";
import { systemUnlock } from "../../hud/unlock/feature.ts";
import { worthOf } from "../worth.ts";
import { boxPrizes, firstOrder, fruitIds, order, speedUp } from "./tables.ts";

/** `NotEnough` stands for every open box; what the player can do with it depends on their fruit. */
const { NotEnough: Open, CanFill, CanAsk, Filled, Helped, CanGotReward } = FruitBoxStatus;

export interface FruitOrder {
  /** How many orders the player has been given. */
  count: number;
  boxes: FruitBox[];
  /** The boxes of sent orders, whose rewards are not yet collected. */
  sent: FruitBox[];
  backAt: number;
  /** The order's one request to the guild; `id` is that of its chat message. */
  ask: { id: number; boxId: number } | null;
  /** The player has asked without a guild: this order offers it again only when they have joined one. */
  hasAskedAlone?: boolean;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    fruit: FruitOrder;
  }
}

export const noOrder = (): FruitOrder => ({ count: 0, boxes: [], sent: [], backAt: 0, ask: null });

export const priceOf = ({ fruitId, need }: FruitBox) => ({ [`fruit${fruitId}`]: need });

export const isOpen = ({ status }: FruitBox) => status === Open;

export function unlockStatus({ player }: Visit): FruitUnlockStatus {
  if (hasUnlocked(player, "fruit")) return FruitUnlockStatus.Unlock;
  const isOffered = systemUnlock(player).running.some(({ system, canUnlock }) => system === "fruit" && canUnlock);
  return isOffered ? FruitUnlockStatus.CanUnlock : FruitUnlockStatus.Lock;
}

export function nextOrder(visit: Visit) {
  const { random } = visit;
  const { fruit } = visit.player;
  const isFirst = fruit.count === 0;
  const kinds = random.shuffle(fruitIds);
  fruit.boxes = boxPrizes.map(({ key, count }, index) => ({
    id: fruit.count * boxPrizes.length + index + 1,
    fruitId: kinds[index % kinds.length]!,
    need: isFirst ? firstOrder.need : random.whole(order.leastNeed, order.mostNeed),
    status: Open,
    friend: null,
    rewards: {
      [key]: raisedBy(
        visit.player,
        "fruitRewards",
        key === "gold" || key === "wood" ? worthOf(visit, key, count) : count,
      ),
    },
  }));
  fruit.count++;
  fruit.ask = null;
  fruit.hasAskedAlone = false;
  if (isFirst) for (const box of fruit.boxes) grant(visit, priceOf(box));
}

/** The order, for an action on it. Refuses while the plane is away. */
export function orderAtAirport({ player, now }: Visit): FruitOrder {
  if (now < player.fruit.backAt) throw new Refusal("fruit16");
  return player.fruit;
}

/** Sends the plane off when all boxes are closed. The next order shows when it is back. */
export function sendIfPacked(visit: Visit) {
  const { fruit } = visit.player;
  if (!fruit.boxes.every(({ status }) => status === Filled || status === Helped)) return;
  fruit.sent.push(...fruit.boxes);
  fruit.backAt = visit.now + (fruit.count === 1 ? firstOrder : order).flightSeconds * 1000;
  nextOrder(visit);
  visit.did("fruitOrder");
}

export function fruitRecord(visit: Visit): FruitOrderRecord {
  const { fruit, bag } = visit.player;
  const bags = fruitIds.map((id) => bag[`fruit${id}`] ?? 0);
  const backRemain = secondsTo(fruit.backAt, visit.now);
  const mayAsk = !fruit.ask && (!fruit.hasAskedAlone || Boolean(guildOf(visit)));
  const statusOf = (box: FruitBox) => {
    if (!isOpen(box)) return box.status;
    if (bags[box.fruitId - 1]! >= box.need) return CanFill;
    return mayAsk ? CanAsk : Open;
  };
  const boxes = backRemain
    ? fruit.sent.slice(-boxPrizes.length)
    : [
        ...fruit.sent.map((box) => ({ ...box, status: CanGotReward })),
        ...fruit.boxes.map((box) => ({ ...box, status: statusOf(box) })),
      ];
  return { status: unlockStatus(visit), backRemain, boxes, bags, ...speedUp };
}
