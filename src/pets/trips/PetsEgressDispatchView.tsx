/*
 * Fills the five slots of a party and sends it on a trip to one group's place. `dispatchData`
 * holds the choice; card taps, slot taps and the automatic fill change it, and `showParty` then
 * derives the level, finds, card list and buttons from it. `send` does not close the view:
 * `takeTrips` stores the reply and dispatches `RefreshEgressList`, upon which `draw` finds the
 * place no longer idle and closes.
 */
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import {
  Caption,
  colours,
  Ground,
  Line,
  Name,
  Panel,
  PetTile,
  pointOut,
  RewardCell,
  TextButton,
} from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum, sumBy } from "#core/utils/numbers.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Node, Sprite, use } from "#engine";
import { CardGrid } from "../card/CardGrid.tsx";
import { cardParts } from "../card/PetsCardItem.tsx";
import type { SpeciesTabs } from "../card/PetsPairTitleItem.tsx";
import {
  getEgressGroupMaxData,
  getPetAdultGenusList,
  PetGenus,
  type PetTitle,
  pet,
  type RosterEntry,
} from "../model/PetsProxy.ts";
import type { PetAdultData, PetOuting, PetOutingConfig } from "../wire.ts";
import { TripLevelBar } from "./TripLevelBar.tsx";
import { statusOf, TripStatus, takeTrips, tripClock } from "./trips.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * Only `group` is read from this data; the current state of the place is looked up in
     * `pet.Data.outings`.
     */
    PetsEgressDispatchView: PetOuting;
  }
}

/**
 * The slots are laid out around index 2 as the middle, so another size needs another offset in
 * `showParty`.
 */
const partySize = 5;
const topLevel = 5;
/**
 * Only the trip entry of the status counts here; a pet that rests or is offered for pairing
 * passes.
 */
const freePets = () => pet.Data.adultList.filter(({ status }) => !status[2]);
const expOf = (party: PetAdultData[]) => sumBy(party, ({ exp }) => exp);

/** What a level may bring: the ranges of its rewards, then the special box. */
function finds(row: PetOutingConfig, rows: PetOutingConfig[]) {
  const ranges = row.rewardType.map((type, index) => ({
    type,
    words: row.rewardNum[index]?.map((count) => formatNum(count)).join("~"),
  }));
  // The first row in config order, so the rows must ascend by level for this to be the lowest
  // level with a box. It is 0 when no row has one.
  const firstLucky = rows.find(({ specialWeight }) => specialWeight > 0)?.lvl ?? 0;
  // A weight of 0.25 reads "25%". At weight 0 the text names the level from which the box can be
  // found.
  const chance =
    row.specialWeight > 0 ? `${Math.round(100 * row.specialWeight)}%` : i18n.t("ui_pets101", { 1: firstLucky });
  // The sheet has room for three cells, at x -220, 0 and 220. The box comes last, so a row with
  // three reward types leaves it out.
  return [...ranges, { type: "petSpeBox", words: chance }].slice(0, 3);
}

/** Chooses the party for a trip, and shows what its level brings. */
export class PetsEgressDispatchView extends BaseView<"PetsEgressDispatchView"> {
  override readonly handlers = { [EventConst.RefreshEgressList]: this.draw };
  /**
   * One entry per slot, `undefined` when empty. Gaps are kept, so taking out one pet does not move
   * the others.
   */
  private dispatchData: (PetAdultData | undefined)[] = Array(partySize).fill(undefined);
  private filter: PetTitle = { genus: PetGenus.Dog, species: null };
  /**
   * Stays in the tree for the life of the view; `showParty` replaces its children.
   */
  private sheet = <Node />;
  private levelBar!: TripLevelBar;
  private tabs!: SpeciesTabs;
  private list!: BaseList<RosterEntry>;
  private goButton!: Button;

  private get party() {
    return this.dispatchData.filter((member) => member !== undefined);
  }

  private get rows() {
    return pet.Data.outingConfig.filter(({ group }) => group === this.data.group);
  }

  /**
   * The last row whose need is met, which relies on ascending `exp`. With needs of 0, 100 and 300,
   * a party worth 250 gets the second row. Below every need the first row stands in, and a group
   * without rows gives `undefined`.
   */
  private get levelRow() {
    const exp = expOf(this.party);
    return this.rows.findLast((row) => row.exp <= exp) ?? this.rows[0];
  }

  override render() {
    return (
      <Panel title="ui_pets38" onBack={() => this.close()}>
        <Node size={[710, 430]} margins={{ centerX: 0, top: 12 }}>
          <Ground src="image/kit/row" />
          <Line text="ui_pets42" y={184} />
          <TripLevelBar ref={(bar) => (this.levelBar = bar)} x={-120} y={-24} />
          {this.sheet}
        </Node>
        <Node margins={{ left: 30, right: 30, top: 456, bottom: 140 }}>
          <CardGrid
            parts={cardParts.trip}
            onCard={({ adult }) => adult && this.toggle(adult)}
            onTab={(title) => {
              // Must be set before `cards()` runs, which reads the filter.
              this.filter = title;
              this.list.setDataProvider(this.cards());
            }}
            tabsRef={(tabs) => (this.tabs = tabs)}
            listRef={(list) => (this.list = list)}
          />
        </Node>
        <Node size={[700, 96]} margins={{ centerX: 0, bottom: 28 }}>
          <TextButton name="BtnOnekey" text="ui_pets40" colour="blue" x={-160} onClick={() => this.fill()} />
          <TextButton
            name="BtnDispatch"
            ref={(button) => (this.goButton = Object.assign(button, { onRefuse: () => pointOut(this.list.node) }))}
            text="ui_pets41"
            x={160}
            onClick={() => this.confirm()}
          />
        </Node>
      </Panel>
    );
  }

  override onOpen() {
    // The needs depend on the group and not on the party, so they are handed over here, while
    // `showParty` keeps moving the bar's target.
    this.levelBar.thresholds = this.rows.map(({ exp }) => exp);
    this.tabs.reset();
  }

  /** Closes once a party is on its way. Pets that have left on another trip meanwhile leave this one. */
  override draw() {
    const place = pet.Data.outings.find(({ group }) => group === this.data.group);
    // `statusOf` counts a locked place as idle once enough pets are obtained, so the view stays
    // open for it although the stored status still says locked.
    if (place && statusOf(place) !== TripStatus.idle) return this.close();
    const free = freePets();
    // Matching by id also swaps in the fresh objects, so `exp` is current. An empty slot has no
    // id, finds nothing and stays empty.
    this.dispatchData = this.dispatchData.map((member) => free.find(({ id }) => id === member?.id));
    this.showParty();
  }

  private cards() {
    return getPetAdultGenusList(this.filter.genus, this.filter.species, false, ...this.party.map(({ id }) => id));
  }

  /**
   * Every change of `dispatchData` must end here, since nothing else brings the screen in line
   * with it.
   */
  private showParty() {
    const { party, levelRow, rows } = this;
    this.levelBar.target = expOf(party);
    this.list.replaceAll(this.cards());
    this.goButton.interactable = party.length > 0;
    this.sheet.removeChildren();
    this.sheet.add(
      <Node>
        {this.dispatchData.map((member, slot) => (
          <Node
            name="PartySlot"
            size={[124, 148]}
            x={134 * (slot - 2)}
            y={84}
            components={[use(Button, { onClick: () => (member ? this.setSlot(slot) : pointOut(this.list.node)) })]}
          >
            {member ? <PetTile data={member} scale={0.62} /> : <Sprite src="image/pets/boost/empty" />}
          </Node>
        ))}
        {levelRow && <Name name="Duration" string={tripClock(levelRow.time)} x={220} y={-24} />}
        {levelRow &&
          finds(levelRow, rows).map(({ type, words }, index) => (
            <Node x={220 * (index - 1)} y={-114}>
              <RewardCell data={{ type, cnt: 0 }} scale={0.86} />
              <Caption name="Range" string={words} fontSize={26} color={colours.text} outlineWidth={0} y={-68} />
            </Node>
          ))}
      </Node>,
    );
  }

  private setSlot(slot: number, member?: PetAdultData) {
    this.dispatchData[slot] = member;
    this.showParty();
  }

  private toggle(adult: PetAdultData) {
    if (adult.status[2]) return;
    // Looking for the pet before a free slot lets a second tap remove it even from a full party.
    // The ids are compared because a refresh may have replaced the objects.
    const taken = this.dispatchData.findIndex((member) => member?.id === adult.id);
    const free = this.dispatchData.indexOf(undefined);
    if (taken >= 0) this.setSlot(taken);
    else if (free >= 0) this.setSlot(free, adult);
    else TipDefeat.show(i18n.t("tips53"));
  }

  /** Takes free pets in roster order, no more than the top level needs. */
  private fill() {
    // Without data for the group this is 0, and just the first slot is filled.
    const enough = getEgressGroupMaxData(this.data.group)?.exp ?? 0;
    const free = freePets();
    // A slot is filled while the pets before it fall short. With 100 needed and pets worth 40, 50,
    // 30 and 60, the sums before the slots are 0, 40, 90 and 120, so three pets go. The earlier
    // choice is replaced.
    this.dispatchData = this.dispatchData.map((_, slot) =>
      slot === 0 || expOf(free.slice(0, slot)) < enough ? free[slot] : undefined,
    );
    this.showParty();
    pointOut(this.goButton.node);
  }

  private confirm() {
    const { length } = this.party;
    // Asks only if a slot is empty, the level is below the top and free pets are left over. Party
    // members still count as free, so three chosen out of three go without a question, while three
    // out of eight at level 2 raise it.
    const couldDoBetter = length < partySize && (this.levelRow?.lvl ?? 0) < topLevel && length < freePets().length;
    if (!couldDoBetter) return this.send();
    ViewManager._ins.showAlert({
      title: i18n.t("ui_main8"),
      desc: i18n.t("ui_pets97"),
      confirmBtnLabel: i18n.t("ui_pets41"),
      confirmCallback: () => this.send(),
    });
  }

  private send() {
    const petIds = JSON.stringify(this.party.map(({ id }) => id));
    submit(ServerMsg.pet_out, { petIds, group: this.data.group }, { onReply: takeTrips });
  }
}
