/*
 * Joins the yard's scene, its buttons and its walking pets into one view. Reply data goes through
 * `draw` to `takeHomeData`, while `handlers` pass events on to the scene, the HUD and `Walkers`;
 * `refreshPets` brings these in line with the current data. During the first part of the pet guide
 * `isGuide` keeps the walkers hidden and `GuidePets` plays in their place, until `endGuideAnim`
 * switches back. `onClose` ends the timers, the walkers and the yard's dialogs.
 */
import type { Events } from "#core/feature.ts";
import { DiamondPill } from "#core/flows/more/pills.tsx";
import { Panel } from "#core/kit/index.ts";
import type { Pushes, Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Vec2 } from "#engine";
import { pet } from "../model/PetsProxy.ts";
import { guidedNode, showChildren, takeHomeData } from "../nursery/beds.ts";
import { PetGuideStep, showOpeningGuide, showPetGuide } from "../nursery/guide.ts";
import { PetsUI } from "./PetsUI.tsx";
import { Walkers } from "./Walkers.ts";
import { YardScene } from "./YardScene.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetsView: Reply<"/pet/show">;
  }
  interface Events {
    PetTaskComplete: Pushes["pet:book"];
  }
}

type TaskNotice = Events["PetTaskComplete"];

/** The dialogs that close with the yard. */
const dialogs = [
  "PetsPairView",
  "PetsManagerView",
  "PetsPairChatView",
  "PetsPairInfoView",
  "PetsCultivatingView",
  "PetsCultivatingFinishView",
  "PetsEgressView",
  "PetsActivityPhotoHelpView",
  "PetsActivityPhotoView",
  "PetsBoostView",
  "PetsDexPreviewView",
  "PetsDexTaskView",
  "PetsDexView",
  "PetsGetGoldView",
  "PetsLotteryView",
  "PetsManagerChangeNameView",
  "PetsManagerInfoView",
  "PetsManagerTipView",
  "PetsSellView",
  "PetsSmashUnlockView",
] as const;

const openNotice = (data: TaskNotice) => UIView._ins.showView(ViewType.PetsTaskComplete, LayerType.topLayer, { data });

/** The yard in which the adults walk about, with the nursery and a button for every pet activity. */
export class PetsView extends BaseView<"PetsView"> {
  walkers!: Walkers;
  private scene!: YardScene;
  private hud!: PetsUI;
  /** True during the first part of the pet guide. */
  private isGuide = false;
  /** A task notice that waits for the end of a reveal. */
  private completeData: TaskNotice | null = null;

  override readonly handlers = {
    [EventConst.RefreshPets]: this.refreshPets,
    [EventConst.GuidePetAnimation]: this.startGuideAnim,
    [EventConst.PetTaskComplete]: this.showTaskComplete,
    [EventConst.PetTaskIsPetFinish]: this.showTaskCompleteFinish,
    // These are arrow functions because `scene`, `walkers` and `hud` are set in `render`, after
    // this field has been initialised. A bed number that the scene lacks is ignored.
    [EventConst.PetFeedBtnClick]: (bed: number) => this.scene.beds[bed]?.onClickBtnFeed(false),
    [EventConst.PetFeedAllBtnClick]: (bed: number) => this.scene.beds[bed]?.onClickBtnAllFeed(false),
    [EventConst.PetTouchEvent]: (place: Vec2) => this.walkers.eventTouchPets(place),
    [EventConst.PetBetweenEventStart]: ({ pet1, pet2 }: Events["PetBetweenEventStart"]) =>
      this.walkers.eventPetBetweenStart(pet1, pet2),
    [EventConst.refreshPetStuff]: () => this.hud.staff.refresh(),
    [EventConst.initPetGate]: () => this.hud.gates.refresh(),
    [EventConst.startPetBusiness]: () => this.hud.gates.announceBusiness(),
  };

  override render() {
    const panel = (
      <Panel title="ui_petYard" onBack={() => this.onClickBtnClose()} corner={<DiamondPill />}>
        <YardScene ref={(scene) => (this.scene = scene)} />
        <PetsUI ref={(hud) => (this.hud = hud)} />
      </Panel>
    );
    // The refs above have filled `scene` and its `map` by now, so the walkers have to be made
    // after the panel.
    this.walkers = new Walkers(this.scene.map);
    return panel;
  }

  override onOpen() {
    // Without a guide service the step counts as Infinity, so the guide is taken as done and the
    // pets walk at once.
    const step = services.getGuideStep?.(GuideEventType.GuidePet) ?? Infinity;
    this.isGuide = Boolean(this.data.isInit) && step < PetGuideStep.secondDog;
    this.walkers.setHidden(this.isGuide);
    const { petFight } = LoginData.activity;
    // The step must be exactly 0. Without a guide service it is undefined, and the check is not
    // scheduled.
    const isBattleNew = petFight && !petFight.unlock && services.getGuideStep?.(GuideEventType.GuidePetSmash) === 0;
    if (isBattleNew) this.schedule(this.checkBattleGuide);
  }

  override draw() {
    takeHomeData(this.data);
  }

  override onEffectComplete() {
    showOpeningGuide();
  }

  override onClose() {
    this.unscheduleAll();
    this.walkers.destroy();
    for (const name of dialogs) UIView._ins.destroyView(ViewType[name]);
  }

  getGuideNode() {
    return guidedNode(this.scene.beds);
  }

  private onClickBtnClose() {
    endFinger();
    this.close();
  }

  private refreshPets() {
    this.walkers.initPets();
    // The cast is read from the walkers, so `initPets` has to run first. With fewer than two pets
    // the scene stays empty, and a later refresh tries again.
    if (this.isGuide) this.scene.guidePets.cast(this.walkers.pets.map(({ data }) => data));
    showChildren(this.scene.beds);
    this.hud.staff.refresh();
    this.hud.gates.refresh();
  }

  // --- Task notices ---

  private showTaskComplete(notice: TaskNotice) {
    // A notice with `isPet` is held until `PetTaskIsPetFinish`; another one arriving before that
    // replaces it.
    if (notice.isPet) this.completeData = notice;
    else openNotice(notice);
  }

  private showTaskCompleteFinish() {
    // The notice is dropped once opened, so a second finish event does not show it again.
    if (this.completeData) openNotice(this.completeData);
    this.completeData = null;
  }

  // --- Guides ---

  private startGuideAnim(play = true) {
    // Outside the guide the event has no effect. Without a payload it plays the scene, and with
    // false it ends the guide.
    if (!this.isGuide) return;
    if (play) this.scene.guidePets.play(() => showPetGuide(PetGuideStep.secondDog));
    else this.endGuideAnim();
  }

  private endGuideAnim() {
    this.isGuide = false;
    this.scene.guidePets.clear();
    this.walkers.setHidden(false);
    this.walkers.initPets();
  }

  /** Introduces the battles once the player has enough pets and nothing else is on the screen. */
  private checkBattleGuide = () => {
    // An unknown need counts as Infinity, so the guide does not start. With a need of 3, two
    // adults return on the next line and the timer tries again.
    const needed = LoginData.activity.petFight?.unlockNeedPet ?? Infinity;
    if (Global.actPetFeel || needed > pet.Data.adultList.length) return;
    if (!UIView._ins.isHideAllView(true, ViewType.PetsView)) return;
    // The early returns above leave the timer running; it stops here, just before the guide is
    // shown.
    this.unschedule(this.checkBattleGuide);
    services.showGuide?.(GuideEventType.GuidePetSmash, 0);
  };
}
