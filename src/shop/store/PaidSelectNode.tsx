import { stage, type Vec2 } from "#engine";
import { bubbleWidth, ChoiceBubble } from "./ChoiceBubble.tsx";
import type { HotPackChoice } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `pos` is the slot's place on the stage. `onSelect` is not called when the player closes it without a choice. */
    PaidSelectNode: { options: HotPackChoice[]; pos: Vec2; onSelect: (option: HotPackChoice) => void };
  }
}

/** Lets the player pick a reward for a slot of a hot pack. */
export class PaidSelectNode extends ChoiceBubble<"PaidSelectNode"> {
  override draw() {
    const { options, pos, onSelect } = this.data;
    const rewards = options.map((option) => ({ option, type: option.rewardType, cnt: option.rewardVal }));
    const placing = { slot: this.node.toLocal(pos), room: (stage.width - bubbleWidth) / 2 - 10, gap: 74 };
    this.offer(rewards, placing, ({ option }) => onSelect(option));
  }
}
