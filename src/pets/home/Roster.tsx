/*
 * Lists the adult dogs of one species in a grid, under a bar with the filter, the count and two
 * action buttons. A tap on a tab goes through `select`, which stores the tab in the module's
 * `chosenTab`, to `show`, which reads the pets from the model and fills both labels, the
 * controller and the grid. The filter list opens and closes through `unfold`, and touches on the
 * roster's ground or grid close it through `fold`.
 */
import { Caption, colours, Fit, Ground, Line, Name, TextButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { openView } from "#core/view/openView.ts";
import { Button, Component, type Label, Layout, Node, Sprite, use } from "#engine";
import {
  getPetAdultGenusList,
  getPetMaxCnt,
  getPetTitleList,
  isPet,
  PetGenus,
  type RosterEntry,
} from "../model/PetsProxy.ts";
import { PetNewCtl } from "../PetNewCtl.ts";
import { PetName } from "../PetNewM.ts";
import { PetNewItem } from "./PetNewItem.tsx";

/** The filter's tabs from top to bottom, as indices into `getPetTitleList`. */
const tabOrder = [0, 3, 1, 2, 4, 5];

/** Outlives the view, which is made anew after a navigation. */
let chosenTab = 0;

/** The home's list of adults, with its species filter and the buttons that act on it. */
export class Roster extends Component {
  /**
   * Public because the pet home scrolls it to the top on opening.
   */
  ePetList!: BaseList<RosterEntry>;
  private eSelectLabel!: Label;
  private eCntLabel!: Label;
  private filterList!: Node;
  private arrow!: Node;

  override render() {
    // The arrow and the filter list are made before the main tree, which takes them in as finished
    // nodes, so that `unfold` can reach both through fields.
    this.arrow = <Sprite src="image/pets/home/fold" x={96} y={4} />;
    this.filterList = (
      <Layout
        name="FilterList"
        type="column"
        align="center"
        spacing={6}
        padding={18}
        width={250}
        margins={{ left: 22, top: 84 }}
        active={false}
        touch={{}}
      >
        <Ground src="image/kit/info" />
        {tabOrder.map((tab) => (
          <TextButton
            name={`Tab${tab}`}
            text={PetName[tab]}
            colour="blue"
            isSmall
            size={[210, 66]}
            onClick={() => this.select(tab)}
          />
        ))}
      </Layout>
    );
    // The filter button toggles through `unfold` directly and so doesn't play the sound that
    // `fold` plays.
    return (
      <Node name="Roster">
        <Ground
          src="image/kit/dialog"
          margins={{ left: -8, right: -8, top: 0, bottom: -70 }}
          touch={{ end: () => this.fold() }}
        />
        <Node size={[750, 72]} margins={{ centerX: 0, top: 14 }}>
          <Sprite
            name="BtnFilter"
            src="image/kit/btn_blue_small"
            size={[256, 72]}
            x={-228}
            components={[use(Button, { onClick: () => this.unfold(!this.filterList.active) })]}
          >
            <Caption
              ref={(label) => (this.eSelectLabel = label)}
              name="eSelectLabel"
              x={-16}
              y={4}
              fontSize={28}
              outlineColor={colours.blueEdge}
              components={[use(Fit, { width: 184 })]}
            />
            {this.arrow}
          </Sprite>
          <Line text="ui_pets95" x={-26} y={18} fontSize={22} />
          <Name ref={(label) => (this.eCntLabel = label)} name="eCntLabel" x={-32} y={-12} fontSize={28} />
          <TextButton
            name="BtnPair"
            text="ui_pets02"
            colour="pink"
            isSmall
            x={114}
            onClick={() => openView(ViewType.PetsPairInfoView)}
          />
          <TextButton
            name="BtnRecycle"
            text="ui_pets382"
            colour="orange"
            isSmall
            x={278}
            onClick={PetNewCtl.openRecycle}
          />
        </Node>
        <BaseList<RosterEntry>
          ref={(list) => (this.ePetList = list)}
          name="ePetList"
          item={PetNewItem}
          layoutType="grid"
          size={[722, 400]}
          spacingX={8}
          spacingY={6}
          left={9}
          top={6}
          bottom={10}
          margins={{ centerX: 0, top: 88, bottom: 98 }}
          touch={{ end: () => this.fold(), cancel: () => this.fold() }}
        />
        <Hosted item="ChatGate" margins={{ centerX: 0, bottom: 12 }} />
        {this.filterList}
      </Node>
    );
  }

  /** Lists the pets of the chosen species; `keepsPlace` keeps the scroll position. */
  show(keepsPlace = false) {
    const genus = PetGenus.Dog;
    // Null when the title list has no entry for the tab or the entry has no species. The entries
    // and the maximum are then both asked for with null, so the two halves of the count keep to
    // the same choice.
    const species = getPetTitleList(genus)[chosenTab]?.species ?? null;
    const entries = getPetAdultGenusList(genus, species, true);
    // Entries that fail `isPet` are listed but not counted: with 7 entries, 5 of them pets, and a
    // maximum of 20, the count reads 5/20.
    const count = `${entries.filter(isPet).length}/${getPetMaxCnt(genus, species)}`;
    this.eSelectLabel.string = `${i18n.t(PetName[chosenTab] ?? "")}(${count})`;
    this.eCntLabel.string = count;
    // The controller gets the very array that the grid is given next, so both start from the same
    // pets in the same order.
    PetNewCtl.mPetData = entries;
    if (keepsPlace) this.ePetList.replaceAll(entries);
    else this.ePetList.setDataProvider(entries);
  }

  /**
   * Many touches end here, also while the filter is closed, so the early return keeps the sound
   * for a real closing.
   */
  fold() {
    if (!this.filterList.active) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    this.unfold(false);
  }

  /**
   * Switches the list and flips the arrow together; setting `active` elsewhere would leave the
   * arrow pointing the wrong way.
   */
  private unfold(isUnfolded: boolean) {
    this.filterList.active = isUnfolded;
    this.arrow.scaleY = isUnfolded ? -1 : 1;
  }

  /**
   * A tab without an entry in the title list changes nothing: with four titles, tabs 4 and 5 are
   * ignored. Otherwise the pets are listed anew without keeping the scroll position, and the
   * filter stays open.
   */
  private select(tab: number) {
    if (!getPetTitleList(PetGenus.Dog)[tab]) return;
    chosenTab = tab;
    this.show();
  }
}
