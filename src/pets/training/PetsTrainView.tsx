/*
 * Lets the player pick a pet on one of two tabs, see its next step and train it through a server
 * request. The lists and dot counts live in the shared `pet.trainData`, which `draw` fills from
 * the view's data and `take` updates from each reply. `select` redraws everything that depends on
 * the chosen pet, so changes to a list become visible only through it. `train` runs in a fixed
 * order: request, `take`, celebration, redraw, prestige, and finally the reveal if the reply
 * brings an adult.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { send } from "#core/flows/send.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dot, Empty, Panel, PetFigure, PetTile, Tabs, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Node, Skeleton, Sprite, use } from "#engine";
import { petHome } from "../home/petHome.ts";
import { takeShops } from "../manager/actions.ts";
import { pet, setPetDot, takePets } from "../model/PetsProxy.ts";
import { presentOnePet } from "../reveal/presentPet.ts";
import { PetDot, type PetTrainData, type PetTrainEntry } from "../wire.ts";
import { TrainingSheet } from "./TrainingSheet.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetsTrainView: PetTrainData;
  }
}

type StepReply = Reply<"/pet/train/train">;

/**
 * The order matters: index 0 shows the training condition, index 1 is treated as the advanced tab
 * in `train` and `take`, and the dots follow the same order. `list` names the field of
 * `pet.trainData` that holds the tab's pets.
 */
const tabs = [
  { text: "ui_pets257", empty: "ui_pets261", list: "trainList", path: ServerMsg.pet_fight_train, effect: "animation2" },
  {
    text: "ui_pets258",
    empty: "ui_pets262",
    list: "advancedList",
    path: ServerMsg.pet_fight_advanced,
    effect: "animation3",
  },
] as const;

/** Keeps the order of a list: a pet takes its new record, or leaves. */
const updated = (list: PetTrainEntry[], byId: Record<number, PetTrainEntry> = {}) =>
  list.flatMap(({ id }) => byId[id] ?? []);

/** Raises SSR pets to UR, and URs further. */
export class PetsTrainView extends BaseView<"PetsTrainView"> {
  private tabIndex = 0;
  private selected = 0;
  /**
   * Created once and kept; `select` only replaces its children. The figure and the effect are
   * siblings of it, so they survive each redraw.
   */
  private sheet = <Node y={170} />;
  private figure!: PetFigure;
  private effect!: Skeleton;
  private list!: BaseList<PetTrainEntry>;
  /**
   * Filled by the refs in `render`, left tab first, so that an index here is also a tab index.
   */
  private dots: Dot[] = [];

  private get tab() {
    return tabs[this.tabIndex]!;
  }

  /**
   * Read anew at each use, because `take` puts new arrays into `pet.trainData`.
   */
  private get entries() {
    return pet.trainData[this.tab.list];
  }

  override render() {
    return (
      <Panel title="ui_pets257" onBack={() => this.close()}>
        <Tabs
          name="Tabs"
          names={tabs.map(({ text }) => text)}
          width={700}
          y={530}
          onSelect={(index) => this.showTab(index)}
        />
        {[-24, 322].map((x) => (
          <Dot ref={(dot) => this.dots.push(dot)} x={x} y={558} />
        ))}
        {this.sheet}
        <PetFigure ref={(figure) => (this.figure = figure)} x={-186} y={144} scale={0.9} />
        <Skeleton ref={(effect) => (this.effect = effect)} src="spine/miniGames/pets/train" x={-186} y={240} />
        <BaseList<PetTrainEntry>
          name="Pets"
          ref={(list) => (this.list = list)}
          item={listRow([170, 216], (entry: PetTrainEntry, index) => this.cell(entry, index))}
          layoutType="horizontal"
          size={[680, 220]}
          y={-254}
        />
      </Panel>
    );
  }

  override draw() {
    // Must come first: the dots and `entries` below read from the shared data. The selection stays
    // if its index still exists, and otherwise returns to the first pet.
    pet.trainData = this.data;
    this.showDots();
    this.select(this.entries[this.selected] ? this.selected : 0);
  }

  private showDots() {
    const { trainDot, advancedDot } = pet.trainData;
    for (const [tab, count] of [trainDot, advancedDot].entries()) this.dots[tab]!.count = count > 0;
  }

  private cell(entry: PetTrainEntry, index: number) {
    return (
      <Node name="PetsTrainItem" size={[160, 192]} components={[use(Button, { onClick: () => this.select(index) })]}>
        <PetTile data={entry} scale={0.8} />
        {index === this.selected && <Sprite src="image/comPet/card/chosen" size={[168, 198]} />}
        <Dot count={Boolean(entry.dot)} x={66} y={84} />
      </Node>
    );
  }

  private showTab(index: number) {
    this.tabIndex = index;
    this.select(0);
    this.list.scrollToIndex(0);
  }

  /**
   * Also handles an empty tab: `entry` is then undefined, the figure is hidden and a notice takes
   * the place of the sheet.
   */
  private select(index: number) {
    const entry = this.entries[index];
    // Set before the list is refilled, since `cell` compares its index with `selected` to draw the
    // frame.
    this.selected = index;
    this.list.replaceAll(this.entries);
    this.figure.node.active = Boolean(entry);
    this.sheet.removeChildren();
    if (!entry) return void this.sheet.add(<Empty text={this.tab.empty} y={-100} />);
    this.figure.data = entry;
    this.sheet.add(<TrainingSheet entry={entry} hasCondition={this.tabIndex === 0} />);
    this.sheet.add(<Sprite src="image/kit/dialog_field" size={[700, 240]} y={-424} />);
    this.sheet.add(
      <TextButton
        name="BtnTrain"
        ref={(button) => (button.interactable = Boolean(entry.dot))}
        text={this.tab.text}
        size={[320, 100]}
        y={-640}
        onClick={() => this.train(entry)}
      />,
    );
  }

  private async train({ id, quality, qualityLvl }: PetTrainEntry) {
    // Keeps the list from before the request. `take` replaces arrays and does not change them in
    // place, so the old length can still be compared afterwards.
    const { tab, entries } = this;
    // `from` joins the current quality and level, so "SSR" and 2 are sent as "SSR2".
    const reply: StepReply = await send(tab.path, { id, from: `${quality}${qualityLvl}` }, { holdPrestige: true });
    this.take(reply);
    if (tab === tabs[1]) services.showPetScoreUpTitle?.();
    await this.celebrate();
    // An unchanged length on the advanced tab means that the pet is still listed, so it stays
    // selected. In the other cases the tab starts again at its first pet.
    if (tab === tabs[1] && this.entries.length === entries.length) this.select(this.selected);
    else this.showTab(this.tabIndex);
    this.flyPrestige(reply);
    // `isUR` makes the finish view show its final state at once, without the build-up.
    if (reply.showAdult) await presentOnePet({ ...reply.showAdult, isUR: true });
  }

  private take(reply: StepReply) {
    const { trainData } = pet;
    takeShops(reply);
    takePets(reply);
    // A count that the reply leaves out keeps its old value, while a 0 is taken over and clears
    // the dot.
    trainData.trainDot = reply.trainDot ?? trainData.trainDot;
    trainData.advancedDot = reply.advancedDot ?? trainData.advancedDot;
    // The other tab's pets are updated too: the materials that they need have been spent.
    if (reply.trainListMap) trainData.trainList = updated(trainData.trainList, reply.trainListMap);
    // On the advanced tab the present pets take their new records in place. Training on the first
    // tab can bring a new pet into the advanced list, so there the reply's whole list replaces the
    // old one.
    if (this.tabIndex === 1) trainData.advancedList = updated(trainData.advancedList, reply.advancedListMap);
    else trainData.advancedList = reply.advancedList ?? trainData.advancedList;
    // One dot stands for both tabs, so it gets the sum: 2 and 1 give 3.
    setPetDot(PetDot.training, trainData.trainDot + trainData.advancedDot);
  }

  private async celebrate() {
    // Touches stay covered for the 0.6 seconds of the effect, and `finally` lifts the cover even
    // if a step in between throws.
    const uncover = coverTouches(this);
    try {
      this.showDots();
      this.effect.play(this.tab.effect);
      this.figure.play("win_01");
      SoundManager._ins.playEffect(SoundType.card_level_up);
      await this.after(0.6);
    } finally {
      uncover();
    }
  }

  private flyPrestige(reply: StepReply) {
    // Compared before `refreshPrestige`, so against the prestige held until now. A reply without
    // prestige counts as 0 and ends here.
    if ((reply.prestige ?? 0) <= LoginData.prestige) return;
    DataProxy.refreshPrestige(reply);
    // The flight has a target only while `PetNewView` is shown and the pet home exists; without
    // one it also makes no sound.
    const target = UIView._ins.isShow(ViewType.PetNewView) ? petHome()?.eBtnClose.toWorld() : undefined;
    ViewManager._ins.showPrestigeAction(this.effect.node, { scale: 2, target, hasSound: Boolean(target) });
  }
}
