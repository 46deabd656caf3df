/*
 * Draws one roster cell that can change between pet, free slot and locked slot whenever it gets
 * new data. `render` builds the parts for all three, and `onData` switches them on or off, then
 * leaves a pet's own values to `showPet`. The level arrow also follows the food between two data
 * changes. A tap is decided by the same kinds of entry.
 */
import { Caption, colours, Dot, Fit, Follow, Line, PetTile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { PairingOverlay } from "../card/overlays.tsx";
import { limitText } from "../card/PetsCardItem.tsx";
import { canLevelUp, isPet, pet, type RosterEntry } from "../model/PetsProxy.ts";
import type { ListedPet } from "../model/roster.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import { showPetScoreUpView } from "./pills.tsx";

/** A cell of the home's roster: a pet, a free slot or a locked slot. */
export class PetNewItem extends BaseItem<RosterEntry> {
  private tile!: PetTile;
  private details!: Node;
  private nameLabel!: Label;
  private limitLabel!: Label;
  private level!: Label;
  private arrow!: Node;
  private sellLock!: Node;
  private slotLock!: Node;
  private natureIcon!: Sprite;
  private natureLabel!: Label;
  private dot!: Dot;
  private pairing!: PairingOverlay;

  override render() {
    this.arrow = <Sprite name="UpArrow" src="image/kit/arrow_up" fit={[40, 40]} x={70} y={-44} />;
    this.sellLock = (
      <Sprite name="eSellLock" src="image/pets/details/disc" size={[50, 50]} x={-68} y={46}>
        <Sprite src="image/comPet/petNew/infoIcon/lock" fit={[32, 32]} />
      </Sprite>
    );
    this.slotLock = (
      <Node name="SlotLock">
        <Sprite src="image/kit/lock" fit={[70, 70]} y={54} />
        <Line ref={(label) => (this.limitLabel = label)} name="Limit" {...limitText} y={-44} />
      </Node>
    );
    // A change in food can alter whether a pet may level up, so this event redraws the arrow alone
    // and not the whole cell.
    const followFood = use(Follow, { events: [EventConst.RefreshPetProp], run: () => this.showArrow() });
    this.details = (
      <Node name="Details" components={[followFood]}>
        <Sprite src="image/comPet/card/plate" size={[172, 36]} y={-84} />
        <Caption
          ref={(label) => (this.nameLabel = label)}
          name="NameLabel"
          y={-84}
          fontSize={27}
          outlineWidth={2}
          outlineColor={colours.pillEdge}
          components={[use(Fit, { width: 156 })]}
        />
        <Caption ref={(label) => (this.level = label)} name="Level" anchor={[0, 0.5]} x={-86} y={-48} fontSize={27} />
        <Sprite ref={(icon) => (this.natureIcon = icon)} fit={[44, 44]} x={64} y={82} />
        <Caption
          ref={(label) => (this.natureLabel = label)}
          name="Nature"
          x={64}
          y={52}
          fontSize={26}
          outlineWidth={3}
        />
        {this.arrow}
        {this.sellLock}
        <PairingOverlay ref={(overlay) => (this.pairing = overlay)} />
        <Dot ref={(dot) => (this.dot = dot)} x={90} y={108} />
      </Node>
    );
    return (
      <Node
        name="PetNewItem"
        size={[170, 204]}
        components={[use(Button, { onClick: () => this.onTap(), pressedScale: 0.96 })]}
      >
        <Node scale={0.85}>
          <PetTile ref={(tile) => (this.tile = tile)} />
          {this.details}
          {this.slotLock}
        </Node>
      </Node>
    );
  }

  /**
   * Sets every switch on each call, because a cell may have shown another kind of entry before. A
   * pet shows `details`; a slot with `lockIsland` set shows `slotLock` and hides the icon; a slot
   * without it shows neither, just the free-slot picture.
   */
  override onData() {
    const { data, tile } = this;
    // Comes before the lines that set the frame and the icon of a slot, so that those pictures are
    // the last ones written.
    tile.data = data;
    this.details.active = isPet(data);
    this.slotLock.active = !isPet(data) && Boolean(data.lockIsland);
    tile.icon.node.active = !this.slotLock.active;
    if (isPet(data)) return this.showPet(data);
    if (data.lockIsland) tile.frame.src = "image/comPet/quality/panel_rank_lock";
    tile.icon.src = "image/comPet/petImage/icon_pet_free";
    // Also written for a free slot, where it stays out of sight because `slotLock` is off.
    this.limitLabel.string = pet.Data.petLimitDes;
  }

  /**
   * Fills the parts inside `details`, which `onData` has just switched on. The level is the first
   * entry of `lvls`, so [12, 3] reads "lv.12". `lock` and `dot` are numbers, and anything above 0
   * counts as set.
   */
  private showPet(adult: ListedPet) {
    this.nameLabel.string = adult.name;
    this.level.string = `lv.${adult.lvls[0]}`;
    this.showArrow();
    this.sellLock.active = adult.lock > 0;
    this.dot.count = adult.dot > 0;
    this.pairing.data = adult;
    PetNewCtl.setNewNature(this.natureIcon, this.natureLabel, adult.nature);
  }

  /**
   * The food event can reach a cell that has no data or holds a slot, hence both checks. For a
   * slot the arrow keeps its old state, which does not show as `details` is off.
   */
  private showArrow() {
    if (this.data && isPet(this.data)) this.arrow.active = canLevelUp(this.data);
  }

  /**
   * A pet opens its info view, and a free slot opens the score view. A locked slot does nothing.
   */
  private onTap() {
    const { data } = this;
    if (isPet(data)) openView(ViewType.PetInfoView, data);
    else if (!data.lockIsland) showPetScoreUpView();
  }
}
