/*
 * Shows one incident in three rows: the culprit with the message, the number of attacks or
 * adverts, and the total loss. `typeIcon` picks the pictures, texts and totals throughout, while
 * the figures come from the served incident. Draw rebuilds the rows and then the button, which
 * leads to the warrant dialog. The answer from there returns as an event, updates `beWanted` on
 * the incident and rebuilds the button alone.
 */
import type { Served } from "#core/data/served.ts";
import { ComHead, colours, Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { markup, Node, RichText, Sprite } from "#engine";
import { paramText } from "#hud/news/newsValues.ts";
import type { AttackEventDetail, WarrantReply } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    AttackInfoView: { incident: Served<AttackEventDetail>; typeIcon: "attack" | "ad" };
  }
}

/**
 * Bold, coloured and outlined by tags, so the result belongs in a RichText; a plain label would
 * show the tags themselves.
 */
const stressed = (amount: string | number) =>
  `<b><outline color=#FFFFFF width=3><color=#F16243>${amount}</color></outline></b>`;

/** Who has raided the town, how often, and what it has cost. */
export class AttackInfoView extends BaseView<"AttackInfoView"> {
  /**
   * Empty until onOpen points it at the same Served object that the view reads its incident from.
   */
  override record: BaseView["record"] = undefined;
  private picture!: Sprite;
  private rows!: Node;
  private action = <Node size={[360, 96]} />;

  override render() {
    return (
      <Dialog title="ui_main74" spacing={18} onClose={() => this.close()}>
        <Sprite name="ImageBg" ref={(picture) => (this.picture = picture)} size={[560, 230]} />
        <Field ref={(rows) => (this.rows = rows)} spacing={10} />
        {this.action}
      </Dialog>
    );
  }

  override readonly handlers = { [EventConst.RefreshAttackRankView]: this.takeWarrant };

  /**
   * Read anew at each use, so a value replaced inside the Served object is picked up. It must hold
   * a value before the first draw, which the `!` takes for granted.
   */
  private get incident() {
    return this.data.incident.value!;
  }

  override onOpen() {
    this.record = this.data.incident;
  }

  override draw() {
    const { typeIcon } = this.data;
    const { msgShowItem: event, attackCnt, attackGold, adCnt, adPerson } = this.incident;
    const isAttack = typeIcon === "attack";
    // The text's placeholders count from 1, the array from 0: two params become the values 1 and
    // 2.
    const values = Object.fromEntries(event.params.map((param, index) => [index + 1, paramText(param)]));
    // Spread into the RichText below, either as a finished string for the gold lost or as a text
    // key with the number of people filled in.
    const loss = isAttack
      ? { string: stressed(formatNum(attackGold)) }
      : { text: "ui_main77" as const, values: { 1: markup(stressed(adPerson)) } };
    const lossIcon = isAttack ? "image/comIcon/comIcon_gold" : "image/events/attack/attack_icon_person";
    this.picture.src = `image/events/attack/attack_image_${typeIcon}`;
    // It shows the damage, of which a foiled attempt has done none.
    this.picture.node.active = event.beAttackType > 0;
    const rows = [
      <ItemRow size={[540, 190]} tile={<ComHead name="Head" data={event} number="prestige" />}>
        <Name name="NameLabel" string={event.name} />
        <RichText
          name="Des"
          text={event.content}
          values={values}
          fontSize={24}
          color={colours.text}
          align="left"
          isOnLight
        />
        <Line name="TimeLabel" string={showNowTime(event.at)} fontSize={22} />
      </ItemRow>,
      <ItemRow
        size={[540, 112]}
        tile={<Tile src={`image/comIcon/offlie_icon_${typeIcon}`} size={[88, 88]} colour="red" />}
      >
        <Line name="AttackTypeLabel" text={isAttack ? "ui_main75" : "ui_main83"} />
        <Name name="AttackCnt" string={String(isAttack ? attackCnt : adCnt)} />
      </ItemRow>,
      <ItemRow size={[540, 112]} tile={<Tile src={lossIcon} size={[88, 88]} colour="orange" />}>
        <Line text="ui_main76" />
        <RichText name="LossCnt" {...loss} fontSize={32} color={colours.text} align="left" />
      </ItemRow>,
    ];
    // Cleared before the new rows go in, or a redraw would show them twice.
    this.rows.removeChildren();
    for (const row of rows) this.rows.add(row);
    this.showButton();
  }

  /** A purchase of a card sends the same event, without an `item`: it must leave the button usable. */
  private takeWarrant({ item }: WarrantReply) {
    // Stored on the incident, not just on the button, so a later draw shows the same state.
    this.incident.beWanted = item !== undefined;
    this.showButton();
  }

  private showButton() {
    const isWanted = this.incident.beWanted;
    this.action.removeChildren();
    // A new button replaces the old one, since colour, label and usability change together. With 2
    // cards the red label ends in "(2)"; once the culprit is wanted, it is grey and cannot be
    // pressed.
    this.action.add(
      <TextButton
        name="BtnWanted"
        size={[360, 96]}
        colour={isWanted ? "grey" : "red"}
        string={isWanted ? i18n.t("ui_enemy1", { 1: "" }) : `${i18n.t("ui_enemy3")}(${LoginData.wantedCard})`}
        ref={(button) => (button.interactable = !isWanted)}
        onClick={() => this.openWarrant()}
      />,
    );
  }

  private openWarrant() {
    const { isSpared, msgShowItem } = this.incident;
    // A spared beginner is ruled out here, before the warrant dialog could offer a card for
    // diamonds.
    if (isSpared) TipDefeat.show(i18n.t("raid_beginner"));
    else openView(ViewType.WantedView, msgShowItem.uid);
  }
}
