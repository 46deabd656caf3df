/*
 * Draws an arena's badge as a stack of pictures with the name on top. Every change of data empties
 * the root and builds the stack again, so a cell can be given another arena. `icon` picks the
 * emblem, ribbon and text colours, while `id` picks the number mark.
 */
import { Caption } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, Sprite } from "#engine";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashGradeEntry } from "../wire.ts";

const folder = `${goldWashImages}guildGoldWashOtherInfo/`;
/**
 * Nine names in order of tier, then step. An `id` counts from 1, so 5 reads index 4, which is
 * `icon_badge_2_2`.
 */
const mBadgeNum = [1, 2, 3].flatMap((tier) => [1, 2, 3].map((step) => `icon_badge_${tier}_${step}`));
/**
 * This list and the next are read at `icon - 1`, so they must stay equally long and in the same
 * order.
 */
const mBadgeColor = [0xf9c495, 0x7cfffd, 0xffef43];
const mBadgeOutLineColor = [0x933a17, 0x206d94, 0x8a2fe3];

/** An arena's badge with its name, 170 x 170. `onShadow` leaves the shadow out. */
export class GuildGoldBadgeCell extends BaseItem<GoldWashGradeEntry & { onShadow?: boolean }> {
  override render() {
    return <Node size={[170, 170]} />;
  }

  override onData() {
    const { id, name, icon, onShadow } = this.data;
    this.node.removeChildren();
    this.node.add(
      <Node>
        {!onShadow && <Sprite src={`${folder}icon_badge_shadow`} y={-76} />}
        <Sprite src={`${folder}icon_badge_${icon}`} y={18} />
        <Sprite src={folder + mBadgeNum[id - 1]} y={20} />
        <Sprite src={`${folder}icon_badge_bg_${icon}`} y={-54} />
        <Caption
          name="ArenaName"
          string={name}
          y={-52}
          fontSize={28}
          color={mBadgeColor[icon - 1]}
          outlineColor={mBadgeOutLineColor[icon - 1]}
        />
      </Node>,
    );
  }
}
