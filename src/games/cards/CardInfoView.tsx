/*
 * Shows one card in a dialog and sends its unlock or upgrade. The card is looked up by id in the
 * shared record whenever it is needed, so draw shows the new state as soon as a reply has been
 * stored. onOpen sets the name, the portrait and the locked animation, while draw handles what an
 * upgrade changes. A reply first updates the shared data and the town, then informs the opener,
 * and only then touches the view, if it is still open.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Bar, colours, Dialog, Field, Line, Name, Rays, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, type Label, Node, RichText, Skeleton, Sprite } from "#engine";
import { refreshIslandData } from "#town/model/IslandProxy.ts";
import { portraitOf } from "./CardItem.tsx";
import { card, staffCards, takeCardDot } from "./card.ts";
import { canUpgrade, isMaxed, type StaffCard } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `callback` gets the card after each upgrade. */
    CardInfoView: { data: StaffCard; callback?: (upgraded: StaffCard) => void };
  }
}

/**
 * Follows `firstCardStep`, which is 2 in CardView, within the same guide.
 */
const upgradeStep = 3;

/**
 * The order matters: canUpgrade is also false for a finished card, which would otherwise get the
 * text for missing pieces. At level 0 with 10 of 10 pieces the result is "card36", at level 2 with
 * 10 of 10 "card28", and with 4 of 10 "card27".
 */
function actionText(staff: StaffCard) {
  if (isMaxed(staff)) return "card35";
  if (!canUpgrade(staff)) return "card27";
  return staff.lvl === 0 ? "card36" : "card28";
}

/** Stores the upgraded card, and the buildings whose income it has changed. */
function takeUpgrade({ card: upgraded, cardDot, islandBuilds, publics }: Reply<"/card/upgrade">) {
  takeCardDot(cardDot);
  // Swaps the card with the same id and keeps the order and length of the list. An id that is not
  // in it changes nothing.
  card.cardData.cards = card.cardData.cards.map((one) => (one.id === upgraded.id ? upgraded : one));
  // Sent after the swap, because CardView counts the cards again on this event and must find the
  // new level.
  EventCenter.dispatchEvent(EventConst.CardViewRefreshCnt);
  // The reply may lack either list. A missing one is left out altogether, so that no undefined
  // value is passed on in its place.
  refreshIslandData({ ...(islandBuilds && { islandBuilds }), ...(publics && { publics }) });
  // The buildings are announced one by one, and only after the island data has been refreshed.
  for (const building of [...(islandBuilds ?? []), ...(publics ?? [])]) {
    EventCenter.dispatchEvent(EventConst.RefreshBuildingStatus, building);
  }
}

/** A staff member's effect, with the button that unlocks or upgrades the card. */
export class CardInfoView extends BaseView<"CardInfoView"> {
  override readonly hasBanner = true;
  override readonly record = staffCards;
  private title!: Label;
  private portrait!: Sprite;
  private unlockSpine!: Skeleton;
  private levelUpSpine!: Skeleton;
  private level!: Label;
  private barHolder!: Node;
  private effect!: RichText;
  private upgradeBtn!: Button;
  private upgradeLabel!: Label;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} spacing={18} onClose={() => this.close()}>
        <Node size={[400, 290]}>
          <Rays side={400} />
          <Sprite ref={(portrait) => (this.portrait = portrait)} fit={[230, 280]} />
          <Skeleton ref={(made) => (this.unlockSpine = made)} src="spine/card/unlock" active={false} />
          <Skeleton ref={(made) => (this.levelUpSpine = made)} src="spine/card/levelUp" active={false} />
        </Node>
        <Name name="Level" ref={(label) => (this.level = label)} />
        <Node ref={(holder) => (this.barHolder = holder)} size={[380, 38]} />
        <Field spacing={8}>
          <Line text="card44" />
          <RichText
            name="Effect"
            ref={(made) => (this.effect = made)}
            fontSize={28}
            maxWidth={530}
            color={colours.text}
            isOnLight
          />
        </Field>
        <TextButton
          name="upgradeBtn"
          size={[320, 96]}
          ref={(button) => (this.upgradeBtn = button)}
          labelRef={(label) => (this.upgradeLabel = label)}
          onClick={() => this.upgradeBtnClick()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    const { staff } = this;
    this.title.text = DataProxy.getCardNameById(staff.id);
    this.portrait.src = portraitOf(staff);
    // An opened card needs no lock animation, so this one shows from the start only at level 0.
    // The same skeleton later plays the unlocking.
    this.unlockSpine.node.active = staff.lvl === 0;
    if (staff.lvl === 0) this.unlockSpine.play("unlock2");
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideUnlockHall, upgradeStep);
  }

  private get staff() {
    // The shared record wins over the card passed in, which goes stale after an upgrade. That one
    // serves only when the record has no card with its id.
    const { data } = this.data;
    return card.cardData.cards.find(({ id }) => id === data.id) ?? data;
  }

  override draw() {
    const { staff } = this;
    const { lvl, piece, needPiece, skillDes, value, addValue } = staff;
    Object.assign(this.level, { values: { 1: lvl }, text: "card37" });
    // Both numbers get one decimal, so 5 reads "5.0" and 1.25 is shortened too.
    Object.assign(this.effect, { values: { 1: value.toFixed(1), 2: addValue.toFixed(1) }, text: skillDes });
    this.upgradeLabel.text = actionText(staff);
    // Disabled both for a finished card and for one that is short of pieces; the label says which.
    this.upgradeBtn.interactable = canUpgrade(staff);
    // A new bar, so that it grows from 0.
    this.barHolder.removeChildren();
    const bar = this.barHolder.add(
      <Bar name="Pieces" max={needPiece} seconds={0.3} size={[380, 38]} format={() => `${piece}/${needPiece}`} />,
    );
    // The bar stops at full while its text keeps the true count: 12 pieces of 10 fill it to 10 but
    // read "12/10".
    bar.getComponent(Bar)!.value = Math.min(piece, needPiece);
  }

  private upgradeBtnClick() {
    // Read before the request. Once the reply is stored, `staff` already has the new level, and an
    // unlock could no longer be told from an upgrade.
    const { id, lvl, needPiece: price } = this.staff;
    const { callback } = this.data;
    const onReply = (reply: Reply<"/card/upgrade">) => {
      takeUpgrade(reply);
      // Called before the check below, so the opener learns of the upgrade even if this dialog has
      // been closed in the meantime.
      callback?.(reply.card);
      if (!this.isValid) return;
      if (lvl === 0) celebrate(this.unlockSpine, "unlock", SoundType.card_unlock);
      else celebrate(this.levelUpSpine, "store_upgrade02", SoundType.card_level_up);
      this.draw();
    };
    submit(ServerMsg.card_upgrade, { id, price }, { onReply });
  }
}

/**
 * Both skeletons share this: the node is made active before playing, since it may be hidden, and
 * hides itself again when the animation ends.
 */
function celebrate(skeleton: Skeleton, animation: string, sound: string) {
  skeleton.node.active = true;
  skeleton.play(animation, { onEnd: () => (skeleton.node.active = false) });
  SoundManager._ins.playEffect(sound);
}
