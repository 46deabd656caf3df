import { pointOut } from "#core/kit/buttons/press.ts";
import { Ground } from "#core/kit/index.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { Component, Node } from "#engine";
import { CardGrid } from "../card/CardGrid.tsx";
import { cardParts } from "../card/PetsCardItem.tsx";
import type { SpeciesTabs } from "../card/PetsPairTitleItem.tsx";
import {
  getPetAdultGenusList,
  type ListedPet,
  PetGenus,
  type PetTitle,
  type RosterEntry,
  restLeft,
} from "../model/PetsProxy.ts";

/** The adults to choose a parent from, those with the least rest left first. */
export class PetPicker extends Component {
  /** Called for a tap on a pet that is free to pair. */
  onPick: (adult: ListedPet) => void = () => {};
  /** Returns the ids to mark. */
  chosen: () => number[] = () => [];
  private tabs!: SpeciesTabs;
  private list!: BaseList<RosterEntry>;
  private filter: PetTitle = { genus: PetGenus.Dog, species: null };

  override render() {
    return (
      <Node name="PetPicker" size={[660, 620]} touch={{}}>
        <Ground src="image/kit/dialog_field" />
        <Node margins={{ left: 0, right: 0, top: 14, bottom: 10 }}>
          <CardGrid
            parts={cardParts.pairing}
            onCard={(card) => card.adult && card.isCanCheck() && this.onPick(card.adult)}
            onTab={(title) => {
              this.filter = title;
              this.list.setDataProvider(this.entries);
            }}
            tabsRef={(tabs) => (this.tabs = tabs)}
            listRef={(list) => (this.list = list)}
          />
        </Node>
      </Node>
    );
  }

  /** Lists all species, from the top. */
  reset() {
    this.tabs.reset();
  }

  /** Draws the eye to the pets, for a tap on a parent's empty place. */
  pointOut() {
    pointOut(this.list.node);
  }

  /** Redraws the cards in place, if it shows. */
  refresh() {
    if (this.node.active) this.list.replaceAll(this.entries);
  }

  private get entries() {
    const { genus, species } = this.filter;
    return getPetAdultGenusList(genus, species, false, ...this.chosen()).sort((a, b) => restLeft(a) - restLeft(b));
  }
}
