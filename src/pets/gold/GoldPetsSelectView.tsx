/*
 * Lists the free pets first and then those that already serve a shop. `draw` does not build the
 * rows but queues functions that make them, and `addRows` takes these from the queue in portions,
 * so that the opening effect has few nodes to carry. A free pet is placed at once, while a bound
 * one goes through the dialog of `GoldPetsChangeView`. On the way the view reports its steps to
 * the guide, if one is running.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { Dialog, Name, Scroll } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import type { Label, Node, ScrollView } from "#engine";
import { showPetBoxView } from "../box/feature.ts";
import { getPetSelectList } from "../model/PetsProxy.ts";
import { GoldGuideStep, placeGoldPet } from "./placement.ts";
import { GoldPetSelectItem, GoldPetSelectTitle, NoFreePet, rowWidth } from "./rows.tsx";

/**
 * The view's data is the shop itself, not an object around it.
 */
declare module "#core/feature.ts" {
  interface Views {
    GoldPetsSelectView: IslandBuild;
  }
}

const guide = GuideEventType.GuideTask_AddGoldPet;
/** The rows that may be seen at once; the others are made after the opening effect. */
const earlyRows = 9;

/** Chooses the pet that raises a shop's income. */
export class GoldPetsSelectView extends BaseView<"GoldPetsSelectView"> {
  private speed!: Label;
  private eContent!: Node;
  private scroll!: ScrollView;
  /**
   * Tells `draw` whether the opening effect is over. Before that it may make only the early rows,
   * as `onEffectComplete` adds the others; afterwards it must make them all itself.
   */
  private hasEntered = false;
  /** Make the rows that are still missing. */
  private late: (() => Node)[] = [];

  override render() {
    return (
      <Dialog title="petrate001" width={700} spacing={20} onClose={() => this.hide()}>
        <Name ref={(label) => (this.speed = label)} name="ShopSpeed" fontSize={30} />
        <Scroll
          width={rowWidth + 34}
          most={740}
          spacing={10}
          ref={(column) => (this.eContent = column)}
          scrollRef={(scroll) => (this.scroll = scroll)}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // Each opening has its own effect, so a true left from an earlier one would make the whole
    // list at once.
    this.hasEntered = false;
    this.scroll.scrollToOffset({ y: 0 });
    if (services.getGuideStep?.(guide) !== GoldGuideStep.openChoice) return;
    // The cover and the timer below use the same 0.2 seconds, so the guide moves on as the cover
    // ends. A change to one needs the same change to the other.
    coverTouches(this, 0.2);
    this.scheduleOnce(() => services.nextGuide?.(guide, GoldGuideStep.openChoice), 0.2);
  }

  override draw() {
    const { freeArray, bindArray } = getPetSelectList(this.data.hasSetAllGoldPet ?? 0);
    this.speed.values = { 1: formatNum(this.data.buildSpeed) };
    this.speed.text = "petrate0022";
    // The queue holds functions, so a row costs nothing until it is called. With 12 free and 3
    // bound pets there are 1 + 12 + 1 + 3 = 17 entries: the first portion of 9 is the title and 8
    // pets, and 8 entries wait. The free title stays even without free pets, with `NoFreePet`
    // below it; the bound title needs at least one bound pet.
    this.late = [
      () => <GoldPetSelectTitle type="free" />,
      ...freeArray.map((adult) => () => (
        <GoldPetSelectItem type="free" data={adult} onClick={() => this.select(adult.id)} />
      )),
      ...(freeArray.length ? [] : [() => <NoFreePet onClick={() => this.getNewPet()} />]),
      ...(bindArray.length ? [() => <GoldPetSelectTitle type="bind" />] : []),
      ...bindArray.map((adult) => () => (
        <GoldPetSelectItem
          type={adult.bindBuild === this.data.name ? "here" : "bind"}
          data={adult}
          onClick={() => this.askToMove(adult.id)}
        />
      )),
    ];
    // A redraw starts from an empty column, since the new queue describes the whole list again.
    this.eContent.removeChildren();
    this.addRows(this.hasEntered ? this.late.length : earlyRows);
  }

  override onEffectComplete() {
    this.hasEntered = true;
    this.addRows(this.late.length);
  }

  /**
   * `splice` takes the rows out of the queue as it returns them, so the next call goes on where
   * this one stopped and no row is made twice. A count beyond the end just takes what is left.
   */
  private addRows(count: number) {
    for (const make of this.late.splice(0, count)) this.eContent.add(make());
  }

  /** The first free pet's button, or without one that of the first bound pet. */
  getGuideNode() {
    // The walk meets the rows in list order, and free pets are queued before bound ones, so the
    // first match is the right one. The shop's own pet has no button and is passed over. Null
    // means that no such row has been made.
    return [...this.eContent.walk()].find(({ name }) => name === "eSelectBtn" || name === "eChangeBtn") ?? null;
  }

  /**
   * The guide is moved on before the request, without waiting for the reply. The view hides only
   * once the pet is placed.
   */
  private async select(petId: number) {
    if (services.getGuideStep?.(guide) === GoldGuideStep.placed) {
      SoundManager._ins.playEffect(`sound/guide/${Global.language}/guide_addgoldpet_4`, { exclusive: true });
      // The last step has nothing to show or to tap.
      services.nextGuide?.(guide, GoldGuideStep.placed);
    }
    await placeGoldPet(this.data.id, petId);
    this.hide();
  }

  /**
   * Nothing is placed yet: this hands the shop and the pet to the dialog, which asks first. The
   * guide's step is reported here because the dialog knows nothing of the guide.
   */
  private askToMove(petId: number) {
    services.nextGuide?.(guide, GoldGuideStep.placed);
    openView(ViewType.GoldPetsChangeView, { buildData: this.data, petId });
    this.hide();
  }

  private getNewPet() {
    showPetBoxView();
    this.hide();
  }
}
