/*
 * Shows one facility record as a list row and carries out its purchase or upgrade. `onData`
 * chooses what is visible from the record's unlock status and level. A tap on a price checks the
 * money, sends the request, and on success runs through `take`, which updates the shared island
 * model and then the row. Events afterwards tell the island and the surrounding panel what to
 * show.
 */
import type { IslandPublic } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Caption, colours, ItemRow, Line, Name, PriceButton, pointOut, Tile } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getFacilityIcon } from "#core/utils/ResourceUrl.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { endFinger } from "#core/view/hands.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, type Label, Node, Sprite, use } from "#engine";
import {
  getPublicById,
  islandData,
  PublicUnlockStatus,
  refreshPublicById,
  refreshPublicRewards,
} from "../../model/IslandProxy.ts";
import { takeGrowth, takePrestige } from "../growth.ts";
import { IncomeGain } from "../IncomeGain.tsx";
import { canPay } from "../payment.ts";

/** A facility's row: bought once there are enough shops, then upgraded level by level. */
export class BuildFacilityItem extends BaseItem<IslandPublic> {
  private picture!: Sprite;
  private words!: Label;
  private about!: Label;
  private buy!: PriceButton;
  private improve!: PriceButton;
  private income!: IncomeGain;
  private badge!: Node;
  private prestige!: Label;
  private complete!: Node;
  private lock!: Node;
  private level!: Label;

  override render() {
    // Reads the record when tapped, so a row that has since received other data names the right
    // number of shops.
    const explain = () => TipDefeat.show(i18n.t("ui_build41", { 1: this.data.unlock.needBuild }));
    const action = (
      <Node size={[180, 84]}>
        <PriceButton
          ref={(buy) => (this.buy = buy)}
          name="BtnBuild"
          colour="orange"
          y={10}
          onClick={(price) => this.build(price)}
        />
        <PriceButton
          ref={(button) => (this.improve = button)}
          name="BtnUpgrade"
          y={10}
          onClick={(price) => this.upgrade(price)}
        />
        <IncomeGain ref={(gain) => (this.income = gain)} y={-49} />
        <Sprite ref={(badge) => (this.badge = badge.node)} src="image/kit/star" size={[56, 56]} x={-92} y={48}>
          <Caption ref={(label) => (this.prestige = label)} y={-4} fontSize={24} outlineColor={colours.orangeEdge} />
        </Sprite>
        <Sprite ref={(mark) => (this.complete = mark.node)} src="image/kit/check" />
        <Sprite
          ref={(lock) => (this.lock = lock.node)}
          src="image/kit/lock"
          x={40}
          components={[use(Button, { onClick: explain })]}
        />
      </Node>
    );
    // A tap beside the button does not buy: it explains the lock, or else points out the action
    // area.
    return (
      <ItemRow
        size={[670, 156]}
        tile={<Tile share={0.92} size={[128, 128]} ref={(icon) => (this.picture = icon)} />}
        action={action}
        onClick={() => (this.lock.active ? explain() : pointOut(action))}
        touch={{ end: endFinger, swallow: false }}
      >
        <Name ref={(label) => (this.words = label)} />
        <Line ref={(label) => (this.about = label)} />
        <Line ref={(label) => (this.level = label)} color={colours.greenEdge} />
      </ItemRow>
    );
  }

  /**
   * Rows are reused, so each part is switched both on and off here. Exactly one of lock, buy
   * button, upgrade button and check mark is active for the three statuses: a built facility at
   * level 3 of 5 gets the upgrade button, at 5 of 5 the check mark.
   */
  override onData() {
    const { id, name, des, unlock, upgrade, addSpeed, addPrestige } = this.data;
    const isBuilt = unlock.unlock === PublicUnlockStatus.Finish;
    const canImprove = isBuilt && upgrade.lvl < upgrade.maxLvl;
    const isLocked = unlock.unlock === PublicUnlockStatus.Lock;
    // Each level costs three times as much as the last, so a series of quick taps buys only one.
    this.node.subject = `${id} ${upgrade?.lvl}`;
    // A record may have no `upgrade`, in which case the picture is that of level 0.
    this.picture.src = getFacilityIcon(islandData.islandIdx, id, upgrade?.lvl ?? 0);
    this.words.text = name;
    this.about.values = { 1: unlock.needBuild };
    this.about.text = isLocked ? "ui_build41" : des;
    this.lock.active = isLocked;
    this.level.node.active = isBuilt;
    this.level.values = { 1: upgrade?.lvl, 2: upgrade?.maxLvl };
    this.level.text = canImprove ? "ui_build21" : "ui_build20";
    this.buy.node.active = unlock.unlock === PublicUnlockStatus.Unlock;
    this.buy.data = { type: unlock.costType, val: unlock.costNum };
    this.improve.node.active = canImprove;
    // The guard also keeps `upgrade` from being read where the facility is not built and it may be
    // absent.
    if (canImprove) this.improve.data = { type: upgrade.costType, val: upgrade.costNum };
    // Zero empties the note, since `IncomeGain` shows only amounts above it.
    this.income.amount = isLocked ? 0 : addSpeed;
    this.badge.active = !isLocked && addPrestige > 0;
    this.prestige.string = `+${addPrestige}`;
    this.complete.active = isBuilt && !canImprove;
  }

  private get params() {
    return { islandId: islandData.islandIdx, publicId: this.data.id };
  }

  private build(price: number) {
    const { costType } = this.data.unlock;
    // Nothing is sent when the money is short. `BuildCreateView` handles the event: it closes and
    // offers ways to get more, or only shows a message if gold is short and going out is still
    // locked.
    if (!canPay(costType, price)) return EventCenter.dispatchEvent(EventConst.BuildJZShowTip, costType);
    submit(
      ServerMsg.island_public_unlock,
      { ...this.params, price },
      {
        holdPrestige: true,
        onReply: (reply) => {
          // Raised before the events below, so that their listeners already find it set.
          Global.isBuildingPublic = true;
          this.take(reply);
          // Makes the panel step aside before the island is told to build. It returns on
          // `IslandShowBuildCreateView`, or by itself after `longestAbsence`.
          EventCenter.dispatchEvent(EventConst.IslandHideBuildCreateView);
          EventCenter.dispatchEvent(EventConst.IslandBuildPublic, reply.public);
        },
      },
    );
  }

  private upgrade(price: number) {
    const { costType, lvl } = this.data.upgrade;
    if (!canPay(costType, price)) return EventCenter.dispatchEvent(EventConst.BuildJZShowTip, costType);
    submit(
      ServerMsg.island_public_upgrade,
      { ...this.params, fromLvl: lvl, price },
      {
        holdPrestige: true,
        onReply: (reply) => {
          // The id comes from the reply because `this.data` may belong to another facility by now.
          const { id } = reply.public;
          this.take(reply);
          EventCenter.dispatchEvent(EventConst.IslandBuildPicChange, id);
          // The panel stays open for an upgrade and moves its spotlight to the facility.
          EventCenter.dispatchEvent(EventConst.BuildCreateFocusPublic, id);
        },
      },
    );
  }

  /**
   * Serves both requests. The growth is taken before the notice, which reads its numbers as it is
   * created, and the model is refreshed before the row fetches its record from it. If the model
   * has no such record, the row keeps the one it has.
   */
  private take(reply: Reply<"/island-public/unlock">) {
    const { id } = reply.public;
    takeGrowth(reply);
    takePrestige(reply, this.node);
    services.showRankChangUpView?.();
    refreshPublicById(id, reply.public);
    refreshPublicRewards(reply);
    // The row may have been recycled for another facility.
    this.data = getPublicById(this.data.id) ?? this.data;
  }
}
