/*
 * Draws one prize on the tile of its grade, with its amount, and later sends its icon to the
 * matching counter. `onData` builds the content and keeps the icon, which `fly` copies; the copy
 * travels while the item itself is hidden. The end of the flight is announced by an event.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import type { RewardEntry } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite, tween, use } from "#engine";
import { cloneIcon } from "../supplies.tsx";
import { GradeTile } from "./GradeTile.tsx";

const flightSeconds = 0.5;

/**
 * The gold counter is looked up in another view than those of the other types.
 */
const counterOf = (type: string) =>
  findInView(type === "goldWashGold" ? ViewType.GuildGoldWashView : ViewType.GuildGoldWashTop, type);

/** One result of a wish. `isExtra` marks the draw that ten wishes bring on top. */
export class GuildGoldWashRewardItem extends BaseItem<RewardEntry & { isExtra: boolean }> {
  private icon!: Node;

  override render() {
    return <Node name="Result" size={[112, 114]} />;
  }

  override onData() {
    // A reward without a grade gets the tile of grade 1.
    const { type, cnt, rare = 1, isExtra } = this.data;
    this.icon = <Sprite src={getRewardObj(type).icon} fit={[72, 68]} y={14} />;
    this.node.removeChildren();
    this.node.add(
      <GradeTile rare={rare}>
        {this.icon}
        <Caption string={`x ${formatNum(cnt)}`} y={-32} fontSize={27} components={[use(Fit, { width: 100 })]} />
        {isExtra && (
          <Sprite name="Extra" src="image/kit/level_plate" size={[72, 36]} x={40} y={52} angle={-10}>
            <Caption text="goldWash_extraWish" fontSize={22} y={1} outlineColor={colours.orangeEdge} outlineWidth={2} />
          </Sprite>
        )}
      </GradeTile>,
    );
  }

  /** Hides, and lets its picture fly to its counter on the map. Without a counter the picture fades where it is. */
  fly() {
    const copy = cloneIcon(this.icon);
    const counter = counterOf(this.data.type);
    // The counter's place is converted into the space of the copy's parent, since the tween sets
    // local coordinates.
    const goal = counter ? { ...copy.parent!.toLocal(counter.toWorld()), scale: 0.2 } : { opacity: 0 };
    // Comes after the copying, so that the icon is seen once, as the copy.
    this.node.active = false;
    tween(copy)
      .to(flightSeconds, goal, "sineOut")
      .call(() => {
        copy.destroy();
        // Sent after a fade as well, so whoever waits for the landing is also told when there was
        // no counter.
        EventCenter.dispatchEvent(EventConst.GuildGoldWashRewardItemRecover);
      })
      .start();
  }
}
