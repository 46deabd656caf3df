/*
 * Lays out the pet home as a scene with three beds, pills, staff badge and gates above the roster,
 * and passes events on to the child concerned. While the tree is built, refs put the children into
 * fields, on which the handlers and the later hooks rely. New data goes from `draw` into
 * `takeHomeData` and then shows in the roster, while `RefreshPets` runs `refresh` for the beds,
 * activities, badge and gates. Feed events address a bed by its index in `mPetBeds`.
 */
import { DiamondPill, FoodPill, ToyPill } from "#core/flows/more/pills.tsx";
import { Panel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite } from "#engine";
import { guidedNode, showChildren, takeHomeData } from "../nursery/beds.ts";
import { isBehindBed, PetGuideStep, showOpeningGuide, showPetGuide } from "../nursery/guide.ts";
import { PetsAdornBedItem } from "../nursery/PetsAdornBedItem.tsx";
import type { PetsReply } from "../wire.ts";
import { ActivityColumn } from "./ActivityColumn.tsx";
import { OfferGates } from "./OfferGates.tsx";
import { showPetHand } from "./petHome.ts";
import { ScorePill } from "./pills.tsx";
import { Roster } from "./Roster.tsx";
import { StaffBadge } from "./StaffBadge.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetNewView: PetsReply;
  }
  interface Events {
    /** True keeps the scroll position of the roster lists. */
    PetsRefreshManager: boolean | undefined;
  }
}

/**
 * Used twice, as the height of the scene and as the roster's top margin, so that the roster begins
 * where the scene ends.
 */
const sceneHeight = 596;
const bedPlaces = [
  { x: -10, y: -10 },
  { x: -146, y: -222 },
  { x: 126, y: -222 },
];

/** The hub of the pets: the nursery, the roster, and the ways to every pet activity. */
export class PetNewView extends BaseView<"PetNewView"> {
  eBtnClose!: Node;
  gates!: OfferGates;
  private staff!: StaffBadge;
  private roster!: Roster;
  private activities!: ActivityColumn;
  /**
   * Filled by the refs in `render`, in the order of `bedPlaces`, so bed 0 of a feed event is the
   * one at x -10, y -10. An index without a bed does nothing.
   */
  private readonly mPetBeds: PetsAdornBedItem[] = [];

  override readonly handlers = {
    [EventConst.RefreshPets]: this.refresh,
    [EventConst.PetFeedBtnClick]: (bed: number) => this.mPetBeds[bed]?.onClickBtnFeed(false),
    [EventConst.PetFeedAllBtnClick]: (bed: number) => this.mPetBeds[bed]?.onClickBtnAllFeed(false),
    [EventConst.refreshPetStuff]: () => this.staff.refresh(),
    [EventConst.initPetGate]: () => this.gates.refresh(),
    [EventConst.startPetBusiness]: () => this.gates.announceBusiness(),
    [EventConst.PetsRefreshManager]: (keepsPlace?: boolean) => this.roster.show(keepsPlace),
    [EventConst.GuidePetAnimation]: () => showPetGuide(PetGuideStep.secondDog),
  };

  override render() {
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
            <FoodPill x={-264} y={266} />
            <ToyPill x={-50} y={266} />
            <ScorePill x={168} y={266} />
            <StaffBadge ref={(made) => (this.staff = made)} x={-196} y={160} />
            <OfferGates ref={(made) => (this.gates = made)} x={-316} y={226} scale={0.86} />
            <ActivityColumn ref={(made) => (this.activities = made)} x={320} y={266} />
          </Node>
          <Roster ref={(made) => (this.roster = made)} margins={{ left: 0, right: 0, top: sceneHeight, bottom: 0 }} />
        </Node>
      </Panel>
    );
    // `Panel` makes the back button itself, so it is picked out by name once the panel exists.
    this.eBtnClose = [...panel.walk()].find(({ name }) => name === "BtnBack")!;
    return panel;
  }

  /** The badge of the breeder; null while he is not hired. */
  get eSpecialStaffItem() {
    const badge = this.staff.component?.node;
    return badge?.active ? badge : null;
  }

  /**
   * The scroll to the top happens here because `draw` asks the roster to keep its place.
   */
  override onOpen() {
    this.roster.ePetList.scrollToIndex(0);
  }

  override draw() {
    // Goes first because `show` gets no data from the view and reads the pets through PetsProxy.
    takeHomeData(this.data);
    this.roster.show(true);
  }

  override onEffectComplete() {
    showOpeningGuide();
    if (isBehindBed()) showPetHand();
  }

  getGuideNode() {
    return guidedNode(this.mPetBeds);
  }

  /**
   * Leaves the roster alone, which is listed again through `draw` or `PetsRefreshManager`.
   */
  private refresh() {
    showChildren(this.mPetBeds);
    this.activities.refresh();
    this.staff.refresh();
    this.gates.refresh();
  }
}
