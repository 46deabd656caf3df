/*
 * Draws a reward box of the damage bar, open or closed depending on the guild's damage.
 */
import { Caption, ComIconBubbleClick, colours } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite, use } from "#engine";
import { bossPicture } from "../items.ts";
import { guildOctopusData } from "../record.ts";
import type { OctopusRewardBox } from "../wire.ts";

/** A reward box on the damage bar. */
export class GuildOctopusRewardItem extends BaseItem<OctopusRewardBox> {
  override onData() {
    const { score, rewards } = this.data;
    // Damage equal to the score is enough. The state is fixed when the box is drawn, so new damage
    // shows only after `onData` runs again.
    const isReached = score <= guildOctopusData.hurt;
    // The bubble is given just the first reward, even if the box holds several.
    const bubble = use(ComIconBubbleClick, { data: Object.keys(rewards)[0] ?? "" });
    this.node.removeChildren();
    this.node.add(
      <Node>
        <Sprite
          name="Icon"
          src={bossPicture(`main/ui_18_${Number(isReached)}`)}
          fit={[76, 76]}
          y={50}
          components={[bubble]}
        />
        <Sprite name="GotTip" src={bossPicture("main/tick")} x={28} y={32} active={isReached} />
        <Caption name="Score" string={String(score)} y={-34} fontSize={24} outlineColor={colours.pillEdge} />
      </Node>,
    );
  }
}
