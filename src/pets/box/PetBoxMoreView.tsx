/*
 * Lets the player choose between opening one box and opening as many as the keys allow, up to a
 * limit. Nothing is stored here: `draw` and `count` read the keys held each time, and every
 * opening draws the view again until the keys no longer pay for one box, when it closes. Opening
 * several with a full roster first asks for consent if some pets would not fit in the free places
 * of the bin.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dialog, Name } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite } from "#engine";
import { getPetAdultGenusList, getPetMaxCnt, PetGenus } from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import { KeyButton } from "./KeyButton.tsx";
import { keysHeld, openMany, openOne } from "./opening.ts";
import type { PetBoxConfig } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetBoxMoreView: PetBoxConfig;
  }
}

const mostAtOnce = 10;

/** Opens one box of a kind, or as many as the keys pay for. */
export class PetBoxMoreView extends BaseView<"PetBoxMoreView"> {
  private icon!: Sprite;
  private one!: KeyButton;
  private many!: KeyButton;
  private manyLabel!: Label;

  override render() {
    return (
      <Dialog title="ui_pets439" onClose={() => this.onClickBtnClose()}>
        <Node size={[540, 260]}>
          <Sprite src="image/pets/box/glow" scale={1.6} />
          <Sprite ref={(icon) => (this.icon = icon)} fit={[240, 240]} />
        </Node>
        <Node size={[540, 140]}>
          <Name text="ui_pets509" x={-135} y={48} />
          <Name ref={(label) => (this.manyLabel = label)} name="ManyLabel" x={135} y={48} />
          <KeyButton
            ref={(button) => (this.one = button)}
            name="BtnOne"
            x={-135}
            y={-26}
            onClick={() => this.open(1)}
          />
          <KeyButton
            ref={(button) => (this.many = button)}
            name="BtnMany"
            x={135}
            y={-26}
            onClick={() => this.open(this.count)}
          />
        </Node>
      </Dialog>
    );
  }

  /**
   * Whole boxes that the keys pay for, capped at ten. At a cost of 5, 23 keys give 4 and 57 keys
   * give 10 rather than 11. Fewer keys than one box costs give 0, which `draw` takes as the sign
   * to close.
   */
  private get count() {
    return Math.min(mostAtOnce, Math.floor(keysHeld(this.data) / this.data.costNum));
  }

  override draw() {
    const { data: box, count } = this;
    if (count === 0) return this.close();
    this.icon.src = getRewardObj(box.type).icon;
    this.one.show(box, keysHeld(box), box.costNum, String);
    // The needed amount is for the whole batch: 4 boxes at a cost of 5 with 23 keys read "23/20".
    this.many.show(box, keysHeld(box), box.costNum * count, String);
    this.manyLabel.string = i18n.t("ui_pets440", { 1: count });
  }

  private open(count: number) {
    const { id } = this.data;
    // The reply can arrive after the view has gone, and drawing then would touch nodes that no
    // longer exist.
    const opened = () => this.isValid && this.draw();
    // Also taken by the right-hand button when the keys pay for just one box. The roster is not
    // checked on this path.
    if (count === 1) return openOne({ id }, opened);
    const send = () => openMany(id, count, opened);
    const isRosterFull = getPetAdultGenusList(PetGenus.Dog, null).length >= getPetMaxCnt(PetGenus.Dog);
    // Counts the pets beyond the free places in the bin. With 10 boxes and 4 free places it is 6,
    // and a full roster brings the alert; with 10 or more free places the request goes out at
    // once.
    const lost = count - LoginData.trashCanFree;
    if (!isRosterFull || lost <= 0) return send();
    ViewManager._ins.showAlert({
      title: i18n.t("ui_main8"),
      desc: i18n.t("ui_pets445", { 1: count, 2: lost }),
      confirmBtnLabel: i18n.t("ui_pets447"),
      confirmCallback: send,
      cancelBtnLabel: i18n.t("ui_pets446"),
      cancelCallback: PetNewCtl.openRecycle,
    });
  }

  private onClickBtnClose() {
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
    this.close();
  }
}
