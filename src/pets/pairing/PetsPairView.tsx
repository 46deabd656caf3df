/*
 * Lets the player choose two pets, previews the species and pedigree of their child, and sends the
 * pair to be bred. The ids in `selectIds` are the one record of the choice: taps in the picker and
 * on the slots both end in `toggle`, which changes that list and then redraws picker and preview.
 * The pets themselves are looked up again through `parents` on each use, so that the preview
 * follows the model. The reply goes to `takeBirth`, which merges it and opens the birth scene, and
 * then the view hides.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { bounce } from "#core/kit/effects/bounce.ts";
import { Line, Name, Panel, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite } from "#engine";
import { canPair, getPedigreeString, getPetDataById, getPetImage } from "../model/PetsProxy.ts";
import { isPetGuideAt, PetGuideStep, showPetGuide } from "../nursery/guide.ts";
import { ParentSlot } from "./ParentSlot.tsx";
import { PetPicker } from "./PetPicker.tsx";
import { takeBirth } from "./requests.ts";
import type { PairingReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    GuidePetAnimation: boolean | undefined;
  }
}

/** Breeds a child from two of the player's own pets. */
export class PetsPairView extends BaseView {
  override readonly handlers = { [EventConst.RefreshPetOfId]: this.draw };
  /**
   * Kept in the order of picking: index 0 fills the slot at x -150 and index 1 the one at x 150.
   */
  private selectIds: number[] = [];
  /**
   * The refs in `render` fill this from left to right, and its length of 2 also serves as the
   * limit of a choice.
   */
  private readonly slots: ParentSlot[] = [];
  private picker!: PetPicker;
  private photos!: Node;
  private pedigree!: Label;
  private pairButton!: Node;

  override render() {
    this.pairButton = (
      <TextButton
        name="BtnPair"
        text="ui_pets63"
        colour="pink"
        margins={{ centerX: 0, bottom: 24 }}
        onClick={() => this.onClickBtnPair()}
      />
    );
    return (
      <Panel title="ui_pets09" onBack={() => this.hide()}>
        <Node size={[750, 430]} margins={{ centerX: 0, top: 0 }}>
          <Sprite name="LeftCurtain" src="image/pets/pairing/curtain" x={-320} y={30} />
          <Sprite name="RightCurtain" src="image/pets/pairing/curtain" x={320} y={30} scaleX={-1} />
          {[-150, 150].map((x, place) => (
            <ParentSlot
              ref={(slot) => this.slots.push(slot)}
              name={`PetItem${place + 1}`}
              x={x}
              y={76}
              onAdd={() => this.picker.pointOut()}
              onCard={() => this.toggle(this.selectIds[place])}
            />
          ))}
          <Sprite src="image/pets/home/heart" y={76} />
          <Sprite src="image/kit/row" size={[600, 146]} y={-130}>
            <Line text="ui_pets06" x={-120} y={46} fontSize={24} />
            <Layout
              ref={({ node }) => (this.photos = node)}
              name="ChildPhotos"
              type="row"
              spacing={8}
              height={84}
              x={-120}
              y={-14}
            />
            <Line text="ui_pets07" x={170} y={46} fontSize={24} />
            <Name ref={(label) => (this.pedigree = label)} name="ChildPedigree" x={170} y={-12} />
          </Sprite>
        </Node>
        <PetPicker
          ref={(picker) => (this.picker = picker)}
          margins={{ centerX: 0, top: 432, bottom: 134 }}
          chosen={() => this.selectIds}
          onPick={({ id }) => this.toggle(id)}
        />
        {this.pairButton}
      </Panel>
    );
  }

  override onOpen() {
    this.selectIds = [];
    this.picker.reset();
  }

  override draw() {
    // Pets that can no longer be paired drop out, and the rest move up: if 4 fails in [4, 9], then
    // 9 takes the first slot.
    this.selectIds = this.parents.filter(canPair).map(({ id }) => id);
    this.picker.refresh();
    this.showChoice();
  }

  override onEffectComplete() {
    const { firstParent, secondParent, pair } = PetGuideStep;
    // Parents that were chosen before a restart are forgotten.
    if (isPetGuideAt(secondParent, pair)) services.setGuideStep?.(GuideEventType.GuidePet, firstParent);
    showPetGuide(firstParent);
    // The comparison with false matters: without the service the result is undefined, and no event
    // goes out.
    if (services.isGuideEnd?.(GuideEventType.GuidePet) === false)
      EventCenter.dispatchEvent(EventConst.GuidePetAnimation, false);
  }

  private get parents() {
    // An id without a record adds nothing, so the result may be shorter than `selectIds`.
    return this.selectIds.flatMap((id) => getPetDataById(id) ?? []);
  }

  private toggle(id: number | undefined) {
    // A slot that holds no pet yet passes undefined.
    if (id === undefined) return;
    // With [4, 9] chosen, a tap on 4 leaves [9], while a tap on 7 changes nothing and makes both
    // slots bounce.
    if (this.selectIds.includes(id)) this.selectIds = this.selectIds.filter((other) => other !== id);
    else if (this.selectIds.length < this.slots.length) this.selectIds.push(id);
    // One of the chosen must go first.
    else for (const { node } of this.slots) bounce(node);
    this.picker.refresh();
    this.showChoice();
  }

  private showChoice() {
    const { parents, slots } = this;
    for (const [place, slot] of slots.entries()) slot.data = { adult: parents[place] };
    // The set merges equal species: parents of 3 and 3 give one photo, while 3 and 5 give two and
    // then the null photo.
    const kinds: (number | null)[] = [...new Set(parents.map(({ species }) => species))];
    // Parents of two species may have a child of a third.
    if (kinds.length === slots.length) kinds.push(null);
    this.photos.removeChildren();
    for (const kind of kinds) this.photos.add(<Sprite name="ChildPhoto" src={getPetImage(kind)} size={[84, 84]} />);
    this.pedigree.string = getPedigreeString(parents[0]?.id, parents[1]?.id);
    this.pairButton.active = parents.length === slots.length;
  }

  private onClickBtnPair() {
    // Both records are held until the reply, because the birth scene needs their species after the
    // model has been updated.
    const [one, other] = this.parents;
    if (!one || !other) return;
    const onReply = (reply: PairingReply) => {
      takeBirth(reply, one.species, other.species);
      this.hide();
    };
    submit(ServerMsg.pet_mate_by_self, { petId1: one.id, petId2: other.id }, { onReply });
  }
}
