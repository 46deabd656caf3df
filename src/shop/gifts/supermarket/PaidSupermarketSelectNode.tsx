import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { stage, type Vec2 } from "#engine";
import { ChoiceBubble } from "../../store/ChoiceBubble.tsx";
import type { MarketCandidate } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `pos` is the slot's place, seen from the middle of the screen. */
    PaidSupermarketSelectNode: { rewards: MarketCandidate[]; pos: Vec2 };
  }
  interface Events {
    PaidSupermarketSelectNode: MarketCandidate;
  }
}

/** Lets the player pick the reward for a slot of a supermarket box. */
export class PaidSupermarketSelectNode extends ChoiceBubble<"PaidSupermarketSelectNode"> {
  override draw() {
    const { rewards, pos } = this.data;
    this.offer(rewards, { slot: pos, room: 0.2 * stage.width, gap: 50 }, (candidate) =>
      EventCenter.dispatchEvent(EventConst.PaidSupermarketSelectNode, candidate),
    );
  }
}
