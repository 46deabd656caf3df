/*
 * Shows the birth values of one pet and offers to lock, rename or release it. The frame with its
 * buttons is built once in `render`, while the part that depends on the pet is rebuilt by `draw`
 * from the roster's current record. Name, lock and rest time live in the frame, so each can be
 * refreshed alone: by the rename event, by the reply to a lock, and by a timer that runs every
 * second while the view is open.
 */
import { colours, Dialog, Fit, Line, Name, PetTile, SectionTitle, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { attributeNames, Fact, formatAttribute, RoundButton } from "../details/parts.tsx";
import {
  attributeIcons,
  formatPedigree,
  getPetDataById,
  getPetNatureIcon,
  getPetNatureKey,
  getPetSpeciesName,
  type ListedPet,
  restLeft,
} from "../model/PetsProxy.ts";
import { PetTip } from "../nursery/PetTip.tsx";
import { askRelease, toggleLock } from "./actions.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsManagerInfoView: ListedPet;
  }
}

/** What a pet was born with; it can be locked, renamed and released here. */
export class PetsManagerInfoView extends BaseView<"PetsManagerInfoView"> {
  /**
   * Holds only what `renderSheet` builds, so `draw` can empty it without touching the labels and
   * buttons around it.
   */
  private sheet!: Node;
  private nameLabel!: Label;
  private rest!: Label;
  private lockIcon!: Sprite;
  private lockLabel!: Label;
  private tip!: PetTip;

  override readonly handlers = { [EventConst.PetsRefreshPetInfo]: this.refreshName };

  override render() {
    // `toggleLock` writes the new state into `this.data` before it calls back, so `showLock`
    // already reads the new value.
    const lock = use(Button, { onClick: () => toggleLock(this.data, () => this.showLock()) });
    const rename = () => openView(ViewType.PetsManagerChangeNameView, this.data);
    return (
      <Dialog title="ui_pets96" height={880} onClose={() => this.hide()}>
        <Node ref={(node) => (this.sheet = node)} />
        <Name
          ref={(label) => (this.nameLabel = label)}
          name="PetName"
          x={-50}
          y={304}
          anchor={[0, 0.5]}
          components={[use(Fit, { width: 240 })]}
        />
        <RoundButton name="BtnRename" icon="image/pets/details/rename" x={240} y={304} onClick={rename} />
        <Fact name="Rest" text="ui_pets52" x={-50} y={76} ref={(label) => (this.rest = label)} />
        <Node name="BtnLock" size={[200, 56]} x={-176} y={56} components={[lock]}>
          <Sprite ref={(icon) => (this.lockIcon = icon)} fit={[40, 40]} x={-64} />
          <Line ref={(label) => (this.lockLabel = label)} x={22} color={colours.text} />
        </Node>
        <TextButton
          name="BtnSell"
          text="ui_pets49"
          colour="red"
          y={-346}
          onClick={() => askRelease(this.data, () => this.hide())}
        />
        <PetTip ref={(tip) => (this.tip = tip)} />
      </Dialog>
    );
  }

  override onOpen() {
    this.tip.hideTip(true);
    this.schedule(this.showRest, 1);
  }

  override draw() {
    const adult = getPetDataById(this.data.id);
    // The pet may have left the roster since the view was opened, and then there is nothing to
    // show.
    if (!adult) return this.hide();
    // Copies into the object that the view was opened with instead of replacing it, so what the
    // list entry has beyond the pet's record, such as its index, is kept.
    Object.assign(this.data, adult);
    // Without this, a second `draw` would lay a new sheet over the old one.
    this.sheet.removeChildren();
    this.sheet.add(this.renderSheet());
    this.refreshName(this.data.name);
    // Fills the label at once; the timer alone would leave it blank or stale for up to a second.
    this.showRest();
    this.showLock();
  }

  override onClose() {
    this.unschedule(this.showRest);
  }

  private renderSheet() {
    const { genus, species, nature, pedigree, prop1, score1 } = this.data;
    // Makes a tap on a part show its explanation. The closure uses `button` before the constant is
    // set, which works because it runs only on a tap. The tip is placed above the middle of the
    // part, by 0.6 of its height, in world coordinates.
    const explains = (text: TextKey) => {
      const button: Button = use(Button, {
        onClick: () => this.tip.showTip(button.node.toWorld({ x: 0, y: 0.6 * button.node.height }), text),
      });
      return [button];
    };
    // The text keys of the explanations are counted up from a base: nature 1 gives ui_pets80 and
    // nature 4 gives ui_pets83, while the three attributes give ui_pets104 to ui_pets106. The
    // attribute boxes stand at x -188, 0 and 188, so a fourth would fall outside the row.
    return (
      <Node>
        <PetTile data={this.data} x={-176} y={212} />
        <Fact text="ui_pets43" value={i18n.t(getPetSpeciesName(genus, species))} x={-50} y={238} />
        <Node name="Pedigree" size={[300, 52]} x={100} y={184} components={explains("ui_pets220")}>
          <Fact text="ui_pets07" value={formatPedigree(pedigree)} x={-150} />
        </Node>
        <Node name="Nature" size={[300, 52]} x={100} y={130} components={explains(`ui_pets${79 + nature}` as TextKey)}>
          <Fact text="ui_pets90" value={i18n.t(getPetNatureKey(nature))} x={-150} />
          <Sprite src={getPetNatureIcon(nature)} fit={[44, 44]} x={36} />
        </Node>
        <SectionTitle text="ui_pets362" y={-10} />
        {prop1.map((value, index) => (
          <Sprite
            name={`Prop${index + 1}`}
            src="image/kit/row"
            size={[176, 160]}
            x={(index - 1) * 188}
            y={-126}
            components={explains(`ui_pets${104 + index}` as TextKey)}
          >
            <Sprite src={attributeIcons[index]} fit={[52, 52]} y={40} />
            <Line text={attributeNames[index]} y={-4} fontSize={24} />
            <Name string={formatAttribute(value)} y={-40} />
          </Sprite>
        ))}
        <Line text="ui_pets363" x={-10} y={-250} anchor={[1, 0.5]} fontSize={28} />
        <Name name="Score" string={formatNumExp(Math.floor(score1))} x={10} y={-250} anchor={[0, 0.5]} fontSize={40} />
      </Node>
    );
  }

  private refreshName(name: string) {
    // Also updates the view's own data, which the rename event does not otherwise touch.
    this.nameLabel.string = this.data.name = name;
  }

  private showLock() {
    const isLocked = this.data.lock > 0;
    this.lockLabel.text = isLocked ? "mergeDes155" : "mergeDes154";
    this.lockIcon.src = isLocked ? "image/common/com_lock" : "image/common/com_unlock";
  }

  /**
   * An arrow function in a field, so that `schedule` and `unschedule` get the same function and it
   * keeps its `this`.
   */
  private showRest = () => {
    const seconds = restLeft(this.data);
    // The rest is in seconds and the formatter takes milliseconds, so 90 is passed as 90000; below
    // one second the text for a rested pet is shown.
    this.rest.string = seconds < 1 ? i18n.t("ui_pets53") : formatTimeUnit(seconds * 1000);
  };
}
