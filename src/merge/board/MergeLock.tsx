/*
 * Lays a cloud over one region of the merge board and lifts it once the player's prestige reaches
 * what the region needs. New data sizes and places the cloud and draws its label; a prestige
 * refresh redraws the label alone. A tap either complains or plays the lifting clip, after which
 * the unlock is recorded and the node destroys itself.
 */
import { Caption, colours, Follow } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Layout, Node, Skeleton, Sprite, tween, use } from "#engine";
import { mergeAction } from "../model/moveQueue.ts";
import type { MergeCloudRegion } from "../rules/types.ts";
import { cellPlace, cellSize } from "./geometry.ts";
import { rest, shake } from "./motions.ts";

/** A cloud over a part of the board, which lifts for enough prestige. */
export class MergeLock extends BaseItem<MergeCloudRegion> {
  private spine!: Skeleton;
  private needNode!: Node;
  private need!: Label;
  private needIcon!: Sprite;
  private needTip!: Label;
  private isClearing = false;

  override render() {
    const click = use(Button, { onClick: () => this.onClick(), pressedScale: 1 });
    // The event can come before the item has data, and showNeed reads needPrestige from it.
    const follow = use(Follow, { events: [EventConst.RefreshPrestige], run: () => this.data && this.showNeed() });
    return (
      <Node components={[click, follow]}>
        <Skeleton ref={(spine) => (this.spine = spine)} src="spine/merge/cloud" />
        <Node ref={(node) => (this.needNode = node)}>
          <Layout type="row" spacing={4} align="center" height={44} y={6}>
            <Sprite ref={(icon) => (this.needIcon = icon)} src={getRewardObj("prestige").icon} fit={[40, 40]} />
            <Caption ref={(label) => (this.need = label)} outlineColor={colours.blueEdge} />
          </Layout>
          <Caption
            ref={(label) => (this.needTip = label)}
            text="mergeDes208"
            y={-32}
            fontSize={22}
            color={colours.blueEdge}
            outlineWidth={0}
          />
        </Node>
      </Node>
    );
  }

  private get isReached() {
    return LoginData.prestige >= this.data.needPrestige;
  }

  private get clip() {
    return this.data.type === 1 ? "cloud2" : "cloud1";
  }

  override onData() {
    const columns = this.data.type === 1 ? 3 : 2;
    const { x, y } = cellPlace(this.data.begin);
    this.node.name = `cloud${this.data.id}`;
    // The cloud is two rows high, so its centre lies half a cell below the first row. Sideways it
    // moves by half the extra columns: one whole cellSize for three columns, half a cellSize for
    // two.
    this.node.position = { x: x + ((columns - 1) * cellSize) / 2, y: y - cellSize / 2 };
    this.node.resize(columns * cellSize, 2 * cellSize);
    this.spine.animation = `${this.clip}_1`;
    this.showNeed();
  }

  private showNeed() {
    const { isReached } = this;
    this.need.string = isReached ? i18n.t("mergeDes155") : String(this.data.needPrestige);
    this.needIcon.node.active = this.needTip.node.active = !isReached;
    // The endless swell below is started anew on each refresh while the region is reached, so the
    // spine is put to rest first.
    rest(this.spine.node);
    if (isReached)
      tween(this.spine.node).to(1.4, { scale: 1.1 }, "sineOut").to(0.6, { scale: 1 }, "sineIn").repeat().start();
  }

  private onClick() {
    if (!this.isReached) {
      SoundManager._ins.playEffect(SoundType.sound_error);
      return shake(this.spine.node, 5);
    }
    if (this.isClearing) return;
    // This is never set back, because the node is gone a second later. Until then it keeps further
    // taps from recording a second unlock.
    this.isClearing = true;
    // The parent is hidden rather than its parts, since a prestige refresh during the clip may
    // switch the icon and the tip on or off again.
    this.needNode.active = false;
    this.spine.play(`${this.clip}_2`);
    this.scheduleOnce(() => {
      mergeAction({ type: "unlock", id: this.data.id }, true);
      this.node.destroy();
    }, 1);
  }
}
