/*
 * Shows the pet that works in a shop, or an empty slot, and opens the choice of pets. The shop's
 * record gives the pet's id and rate; the pet itself is looked up by that id, and its presence
 * decides the picture, the badge, the button and the text. The row does not store a choice itself:
 * it passes onChoiceClosed along, so that the owner can supply the data again afterwards.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { awaitsPrestige } from "#core/flows/navigation/ways.ts";
import { ItemRow, Line, PetsQualityItem, TextButton, Tile } from "#core/kit/index.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { endFinger } from "#core/view/hands.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Label, Node, type Sprite } from "#engine";
import { getPetDataById, getPetImage } from "#pets/model/PetsProxy.ts";
import { goldPetOf } from "../../model/shopRecord.ts";

const emptySlot = "image/main/pet_Icon";

/** A pet that works in the shop raises its income. */
export class GoldPetRow extends BaseItem<IslandBuild> {
  /**
   * The owner sets this to redraw after the choice. It is read at the time of the tap, so it may
   * be set later than `render`.
   */
  onChoiceClosed = () => {};
  private picture!: Sprite;
  private quality!: PetsQualityItem;
  private about!: Label;
  private addPetNode!: Node;
  private changePetBtn!: Node;

  override render() {
    // The row and both of its buttons share this handler.
    const onClick = () => this.choose();
    const look = { isSmall: true, colour: "orange", onClick } as const;
    this.addPetNode = <TextButton name="addPetNode" text="petrate0014" {...look} />;
    this.changePetBtn = <TextButton name="changePetBtn" text="ui_pets201" {...look} />;
    const action = (
      <Node size={[160, 72]}>
        {this.addPetNode}
        {this.changePetBtn}
      </Node>
    );
    const tile = (
      <Tile ref={(icon) => (this.picture = icon)} name="PetSlot" size={[76, 76]} share={0.9} colour="orange">
        <PetsQualityItem ref={(badge) => (this.quality = badge)} anchor={[0, 0.5]} x={-46} y={32} scale={0.55} />
      </Tile>
    );
    return (
      <ItemRow size={[690, 104]} tile={tile} action={action} onClick={onClick}>
        <Line ref={(label) => (this.about = label)} />
      </ItemRow>
    );
  }

  override onData() {
    const { rate, petId } = goldPetOf(this.data);
    const pet = getPetDataById(petId);
    this.picture.src = pet ? getPetImage(pet.species, pet.quality) : emptySlot;
    this.quality.node.active = Boolean(pet);
    // Without a pet the badge is hidden and keeps its last data.
    if (pet) this.quality.data = pet;
    this.addPetNode.active = !pet;
    this.changePetBtn.active = Boolean(pet);
    // The rate is a fraction: 0.25 is shown as 25.
    this.about.values = { 1: Math.round(rate * 100) };
    this.about.text = pet ? "petrate0020" : "petrate0016";
  }

  private choose() {
    endFinger();
    if (awaitsPrestige(FeatureType.Pet, "ui_main71")) return;
    const options = { data: this.data, closeCall: this.onChoiceClosed, afterClosing: true };
    UIView._ins.showView(ViewType.GoldPetsSelectView, LayerType.uiLayer, options);
  }
}
