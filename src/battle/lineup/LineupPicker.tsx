/*
 * Holds the common part of the team pickers: a sheet with the chosen pets, tabs by nature, a list
 * of cards and the buttons for filling and saving. Card taps arrive as events and lead to toggle;
 * every change of the team goes through select, which updates the sheet, the save button and the
 * list together. A subclass supplies save and may narrow rows and freePets. The guide runs over
 * the same screen and can stop the list from scrolling.
 */
import type { Payload } from "#core/declared.ts";
import type { Views } from "#core/feature.ts";
import { Panel, pointOut, Tabs, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Layout, type Node } from "#engine";
import { getPetAdultNatureList, getPetNatureKey, PetNature, pet } from "#pets/model/PetsProxy.ts";
import { petsOf, smash, teamSize } from "../model/PetSmashProxy.ts";
import { LineupSheet } from "./LineupSheet.tsx";
import { PetTeamItem, type TeamPet } from "./PetTeamItem.tsx";
import { AttributeTip, BonusTable } from "./tips.tsx";

/**
 * In the order of the tabs, since onSelect looks the nature up by tab index. null stands for pets
 * of all natures.
 */
const filters = [null, PetNature.Loyalty, PetNature.Brave, PetNature.Gentle, PetNature.Lively];
const { GuidePetSmash } = GuideEventType;
/** The guide's step that points at the first card. */
const pickStep = 5;

/** The base of the views that pick six pets. A subclass sets the first selection when it opens, and saves the last. */
export abstract class LineupPicker<Name extends keyof Views = never> extends BaseView<Name> {
  protected title!: Label;
  /**
   * Starts as the very array of the saved team, so it must be replaced and never changed in place;
   * toggle and fill both build new arrays.
   */
  protected selection = smash.Data.team.list;
  private nature: number | null = null;
  private sheet!: LineupSheet;
  private list!: BaseList;
  private saveButton!: Node;
  protected saveLabel!: Label;
  /** The row of buttons at the lower edge. */
  protected footer!: Node;

  override readonly handlers = {
    [EventConst.SmashLineupClickItem]: this.toggle,
    [EventConst.SmashLineupShowItemTipProp]: this.showAttributes,
    [EventConst.RefreshPetList]: this.rebind,
  };

  override render() {
    this.saveButton = (
      <TextButton
        name="SaveBtn"
        text="ui_pets246"
        labelRef={(label) => (this.saveLabel = label)}
        size={[300, 96]}
        onClick={() => this.save()}
      />
    );
    return (
      <Panel title="ui_pets404" titleRef={(label) => (this.title = label)} onBack={() => this.close()}>
        <LineupSheet ref={(sheet) => (this.sheet = sheet)} margins={{ top: 6 }} onInfo={() => this.showBonuses()} />
        <Tabs
          name="ToggleNode"
          names={filters.map((nature) => (nature ? getPetNatureKey(nature) : "ui_pets08"))}
          width={720}
          margins={{ top: 436 }}
          onSelect={(index) => this.filter(filters[index] ?? null)}
        />
        <BaseList
          name="PetList"
          ref={(list) => (this.list = list)}
          item={PetTeamItem}
          layoutType="grid"
          spacingX={30}
          spacingY={10}
          left={8}
          top={6}
          width={676}
          margins={{ top: 524, bottom: 130 }}
        />
        <Layout
          ref={({ node }) => (this.footer = node)}
          type="row"
          spacing={40}
          align="center"
          height={96}
          margins={{ bottom: 28 }}
        >
          <TextButton name="OnKeyBtn" text="ui_pets247" colour="orange" onClick={() => this.fill()} />
          {this.saveButton}
        </Layout>
      </Panel>
    );
  }

  protected abstract save(): void;

  /** Below the sheet, whose bonuses it explains. */
  private showBonuses() {
    const { node } = this.sheet;
    // The sheet's lower edge lies half its height below its centre, so at a height of 400 the
    // point is y = -200. It goes through world space to reach this view's coordinates.
    const foot = this.node.toLocal(node.toWorld({ x: 0, y: -node.height / 2 }));
    this.node.add(<BonusTable ids={this.selection} top={foot.y - 8} />);
  }

  /** Whether the pet league's guide may go on here. */
  protected readonly isGuided: boolean = true;

  override onOpen() {
    if (!this.isGuided) return;
    // Locks the list at once, while the guide itself is asked for 0.1 seconds later.
    this.lockListForGuide();
    this.scheduleOnce(() => this.askForGuide(), 0.1);
  }

  /** Keeps those of the chosen pets that are still owned. */
  override draw() {
    // If one of six saved pets is gone, five ids remain and select hides the save button until a
    // sixth is chosen.
    this.select(petsOf(this.selection).map(({ id }) => id));
  }

  /**
   * The list must not scroll during the pick step, or the card pointed at would move away. An
   * arrow keeps this when the guide calls it back, and the validity check covers a call after the
   * view has closed.
   */
  private lockListForGuide = () => {
    if (this.node.isValid) this.list.scrollView.vertical = services.getGuideStep?.(GuidePetSmash) !== pickStep;
  };

  private askForGuide() {
    const askToPick = () => {
      this.lockListForGuide();
      services.showGuide?.(GuidePetSmash, pickStep, this.lockListForGuide);
    };
    // askToPick is passed on as the callback of the step before and also called directly below, so
    // the scroll lock is worked out anew each time.
    services.showGuide?.(GuidePetSmash, pickStep - 1, askToPick);
    askToPick();
    for (const step of [6, 7, 8, 9]) services.showGuide?.(GuidePetSmash, step);
  }

  protected rows(): TeamPet[] {
    // Depends on both the tab and the selection, which is why filter and select each fetch the
    // rows again.
    return getPetAdultNatureList(this.nature, ...this.selection);
  }

  /** The pets that the one-key button chooses from, best first. */
  protected freePets() {
    return pet.Data.adultList;
  }

  private rebind() {
    this.list.replaceAll(this.rows());
  }

  private filter(nature: number | null) {
    this.nature = nature;
    this.list.setDataProvider(this.rows());
  }

  /**
   * An override has to call this one, or the sheet, the save button and the list would keep
   * showing the former team.
   */
  protected select(ids: number[]) {
    this.selection = ids;
    this.sheet.data = ids;
    this.saveButton.active = ids.length >= teamSize;
    this.rebind();
  }

  private toggle(id: number) {
    const { selection } = this;
    // Removal is tested before the size, so a full team can still give up a pet; only adding one
    // more brings the tip.
    if (selection.includes(id)) this.select(selection.filter((other) => other !== id));
    else if (selection.length >= teamSize) TipDefeat.show(i18n.t("ui_pets313"));
    else this.select([...selection, id]);
  }

  private fill() {
    // Replaces the whole team instead of filling its gaps. With only four free pets it selects
    // those four, and the save button stays hidden.
    this.select(
      this.freePets()
        .slice(0, teamSize)
        .map(({ id }) => id),
    );
    this.filter(this.nature);
    pointOut(this.saveButton);
  }

  private showAttributes({ prop, pos }: Payload<"SmashLineupShowItemTipProp">) {
    // The event gives a world position, which is turned into this view's space before the tip is
    // placed.
    this.node.add(<AttributeTip prop={prop} at={this.node.toLocal(pos)} />);
  }
}
