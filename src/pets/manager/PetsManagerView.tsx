/*
 * Shows the pets of the chosen species as a grid of cards, with a count against the limit. The
 * tabs set the filter, and `refreshList` turns it into entries for both the grid and the count.
 * Changes made in other views arrive as events and lead to the same refresh. A tap on a card opens
 * the pet's sheet, or for a free place leads to the ways of getting more.
 */
import { colours, Dialog, Fit, IconButton, Line, Name } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { CardGrid } from "../card/CardGrid.tsx";
import { cardParts } from "../card/PetsCardItem.tsx";
import type { SpeciesTabs } from "../card/PetsPairTitleItem.tsx";
import { showPetScoreUpView } from "../home/pills.tsx";
import {
  getPetAdultGenusList,
  getPetMaxCnt,
  isPet,
  PetGenus,
  type PetTitle,
  pet,
  type RosterEntry,
} from "../model/PetsProxy.ts";

/** The roster as cards, by species. */
export class PetsManagerView extends BaseView {
  private tabs!: SpeciesTabs;
  private list!: BaseList<RosterEntry>;
  private count!: Label;
  private limitNote!: Node;
  private help!: Node;
  private helpLabel!: Label;
  /**
   * Stays in step with the tabs through `onTab`; a null species means the whole genus.
   */
  private filter: PetTitle = { genus: PetGenus.Dog, species: null };

  /**
   * The argument of `PetsRefreshManager` arrives as `keepsPlace`: locking and releasing send true,
   * while a rename sends nothing and so sets the list anew.
   */
  override readonly handlers = {
    [EventConst.PetsRefreshManager]: this.refreshList,
    [EventConst.RefreshPetOfId]: this.draw,
  };

  override render() {
    this.limitNote = <Line name="LimitNote" text="ui_pets361" y={-484} fontSize={24} />;
    this.help = (
      <Sprite name="Help" src="image/kit/info" size={[620, 130]} anchor={[1, 1]} x={316} y={392}>
        <Line
          ref={(label) => (this.helpLabel = label)}
          name="HelpLabel"
          x={-310}
          y={-63}
          fontSize={24}
          color={colours.text}
          components={[use(Fit, { width: 570 })]}
        />
      </Sprite>
    );
    return (
      <Dialog title="ui_pets96" width={690} height={1080} onClose={() => this.hide()}>
        <Line text="ui_pets95" x={-306} y={426} anchor={[0, 0.5]} fontSize={28} />
        <Name ref={(label) => (this.count = label)} name="Count" x={-220} y={426} anchor={[0, 0.5]} />
        <IconButton kind="info" name="BtnHelp" x={280} y={426} onClick={() => this.onBtnHelpClick()} />
        <Node size={[640, 840]} y={-34}>
          <CardGrid
            parts={cardParts.manager}
            onCard={({ data }) => this.onClickBtnSelectPet(data)}
            onTab={(title) => {
              this.filter = title;
              this.refreshList();
            }}
            tabsRef={(tabs) => (this.tabs = tabs)}
            listRef={(list) => (this.list = list)}
          />
        </Node>
        {this.limitNote}
        {this.help}
      </Dialog>
    );
  }

  override onOpen() {
    this.tabs.reset();
    // Closing stops the tween that would have hidden the note, so it can still be active from last
    // time.
    this.help.active = false;
  }

  override draw() {
    this.limitNote.active = Boolean(pet.Data.petLimitDes);
    this.refreshList(true);
  }

  override onClose() {
    stopTweens(this.help);
  }

  private refreshList(keepsPlace?: boolean) {
    const { genus, species } = this.filter;
    const entries = getPetAdultGenusList(genus, species, true);
    // Replacing the entries keeps the scroll position; a new provider is for a changed filter,
    // where the old position means nothing.
    if (keepsPlace) this.list.replaceAll(entries);
    else this.list.setDataProvider(entries);
    // The entries can include places without a pet, so only real pets are counted. With two
    // species and a limit of 3 for each, one species counts up to 3 and the whole genus up to 6.
    this.count.string = `${entries.filter(isPet).length}/${getPetMaxCnt(genus, species)}`;
  }

  private onClickBtnSelectPet(entry: RosterEntry) {
    if (isPet(entry)) return openView(ViewType.PetsManagerInfoView, entry);
    // A locked place does not react; any other place without a pet closes the roster and goes on
    // to the score view.
    if (entry.lockIsland) return;
    this.hide();
    showPetScoreUpView();
  }

  private onBtnHelpClick() {
    const { help } = this;
    this.helpLabel.string = i18n.t("ui_pets86", { 1: pet.Data.samePetLimit });
    // A second tap must stop the first tween, or its pending end would hide the note too early.
    // Each tap thus gives a full run: 0.3 seconds to grow from the upper right corner, then 3
    // seconds on show.
    stopTweens(help);
    help.active = true;
    help.scale = 0;
    tween(help).to(0.3, { scale: 1 }, "backOut").delay(3).set({ active: false }).start();
  }
}
