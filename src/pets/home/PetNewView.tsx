import { LoginData } from "#core/data/LoginData.ts";
import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Panel } from "#core/kit/index.ts";
import { DiamondPill, FoodPill, ToyPill } from "#core/kit/pets/pills.tsx";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/ways.ts";
import { fill, Layout, Node, Sprite } from "#engine";
import { PetsBusinessGate } from "../business/PetsBusinessGate.tsx";
import { getPetChildDataByIdx, pet, refreshData } from "../model/PetsProxy.ts";
import { PetGuideStep, showPetGuide } from "../nursery/guide.ts";
import { PetsAdornBedItem } from "../nursery/PetsAdornBedItem.tsx";
import { ActivityColumn } from "./ActivityColumn.tsx";
import { passPetSecond } from "./countdown.ts";
import { Guest } from "./Guest.ts";
import { ScorePill } from "./pills.tsx";
import { Roster } from "./Roster.tsx";

const sceneHeight = 610;
const bedPlaces = [
  { x: -6, y: -10 },
  { x: -152, y: -222 },
  { x: 140, y: -222 },
];
/** The paid staff member who raises the pedigree of newborns. */
const breeder = 1003;

/** The hub of the pets: the nursery, the roster, and the ways to every pet activity. */
export class PetNewView extends BaseView<"PetNewView"> {
  eBtnClose!: Node;
  eLeftActNode!: Node;
  ePetBusinessGate!: PetsBusinessGate;
  ePetTrainingGate!: Node;
  ePetGiftGate!: Node;
  ePetRollerGate!: Node;
  private staff!: Guest;
  private roster!: Roster;
  private activities!: ActivityColumn;
  private readonly mPetBeds: PetsAdornBedItem[] = [];

  override readonly handlers = {
    [EventConst.RefreshPets]: this.refresh,
    [EventConst.PetFeedBtnClick]: (bed: number) => this.mPetBeds[bed]?.onClickBtnFeed(false),
    [EventConst.PetFeedAllBtnClick]: (bed: number) => this.mPetBeds[bed]?.onClickBtnAllFeed(false),
    [EventConst.refreshPetStuff]: this.showStaff,
    [EventConst.initPetGate]: this.showGates,
    [EventConst.startPetBusiness]: this.announceBusiness,
    [EventConst.PetsRefreshManager]: (keepsPlace?: boolean) => this.roster.show(keepsPlace),
    [EventConst.GuidePetAnimation]: () => showPetGuide(PetGuideStep.secondDog),
  };

  override render() {
    const gate = (item: string) => <Guest name={item} item={item} size={[110, 122]} active={false} />;
    this.ePetTrainingGate = gate("PaidPetTrainingGate");
    this.ePetGiftGate = gate("PaidPetGiftGate");
    this.ePetRollerGate = gate("PaidPetRollerGate");
    this.eLeftActNode = (
      <Layout
        name="eLeftActNode"
        type="column"
        align="center"
        spacing={8}
        anchor={[0.5, 1]}
        x={-316}
        y={226}
        scale={0.86}
      >
        <PetsBusinessGate ref={(made) => (this.ePetBusinessGate = made)} name="ePetBusinessGate" active={false} />
        {this.ePetTrainingGate}
        {this.ePetGiftGate}
        {this.ePetRollerGate}
      </Layout>
    );
    const panel = (
      <Panel title="ui_pets09" onBack={() => this.hide()} corner={<DiamondPill />}>
        <Node name="ViewNode" margins={fill}>
          <Node size={[750, sceneHeight]} margins={{ centerX: 0, top: 0 }} touch={{ end: () => this.roster.fold() }}>
            <Sprite src="image/pets/home/room" y={-10} />
            <Node name="ePetsBeds">
              {bedPlaces.map((place) => (
                <PetsAdornBedItem ref={(bed) => this.mPetBeds.push(bed)} {...place} />
              ))}
            </Node>
            <FoodPill x={-262} y={266} />
            <ToyPill x={-54} y={266} />
            <ScorePill x={164} y={266} />
            <Guest
              ref={(made) => (this.staff = made)}
              item="SpecialStaffItem"
              x={-196}
              y={160}
              onReady={() => this.showStaff()}
            />
            {this.eLeftActNode}
            <ActivityColumn ref={(made) => (this.activities = made)} x={320} y={266} />
          </Node>
          <Roster ref={(made) => (this.roster = made)} margins={{ left: 0, right: 0, top: sceneHeight, bottom: 0 }} />
        </Node>
      </Panel>
    );
    this.eBtnClose = [...panel.walk()].find(({ name }) => name === "BtnBack")!;
    return panel;
  }

  /** The badge of the breeder; null while he is not hired. */
  get eSpecialStaffItem() {
    const badge = this.staff.guest?.node;
    return badge?.active ? badge : null;
  }

  override onOpen() {
    refreshData(this.data);
    copy(this.data, "petTag", "trashCanFree");
    if (copy(this.data, "petProp")) EventCenter.dispatchEvent(EventConst.RefreshPetProp);
    const step = services.getGuideStep?.(GuideEventType.GuidePet) ?? 0;
    if (!pet.Data.isInit && step < PetGuideStep.secondDog)
      services.setGuideStep?.(GuideEventType.GuidePet, PetGuideStep.secondDog);
    this.refresh();
    this.roster.show();
    this.schedule(this.tick, 1);
  }

  override onEffectComplete() {
    showPetGuide(PetGuideStep.puppy, PetGuideStep.feedInBed, PetGuideStep.secondDog, PetGuideStep.freeBed);
  }

  override onClose() {
    this.unschedule(this.tick);
  }

  /** The feed button of the first bed with a child, or else the first bed's add button. */
  getGuideNode() {
    return this.mPetBeds.find(({ child }) => child)?.FeedBtn ?? this.mPetBeds[0]?.AddNode ?? null;
  }

  private refresh() {
    for (const [index, bed] of this.mPetBeds.entries()) bed.initStatus(getPetChildDataByIdx(index + 1));
    this.activities.refresh();
    this.showStaff();
    this.showGates();
  }

  private tick = () => {
    for (const child of passPetSecond()) {
      const bed = this.mPetBeds[child.idx - 1];
      if (child.remain > 0) bed?.updateTime(child.remain);
      else bed?.initStatus(child);
    }
  };

  private showStaff() {
    this.staff.guest?.init?.(breeder);
  }

  private showGates() {
    const { trainingPetGift, petGift, petRollerGift } = LoginData.paid ?? {};
    const gates = [
      [this.ePetTrainingGate, trainingPetGift?.endRemain],
      [this.ePetGiftGate, petGift?.endRemain],
      [this.ePetRollerGate, petRollerGift?.endRemain],
      [this.ePetBusinessGate.node, pet.Data.petBusiness?.remain],
    ] as const;
    for (const [gate, seconds = 0] of gates) gate.active = seconds > 0;
    this.eLeftActNode.active = gates.some(([gate]) => gate.active);
  }

  private announceBusiness() {
    openView(ViewType.PetsBusinessStartView);
    this.showGates();
    this.ePetBusinessGate.dot.count = true;
  }
}
