/*
 * Shows the pet rankings, chosen by two tab groups: zone or total, and all pets or one species.
 * Both groups pass their choice to `RankLists`, which holds the current pair and its reply. A
 * change leads to `draw`, which takes everything from there; a failure just sets the tabs back to
 * the pair still held.
 */
import { Caption, colours, Fit, Panel } from "#core/kit/index.ts";
import { getPetImage } from "#core/kit/pets/petPictures.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite, Toggle, ToggleGroup, use } from "#engine";
import { RankLists } from "./RankLists.ts";
import { PetRankName, type PetScoreType, petScoreTypes, rankTypes } from "./RankZoneM.ts";
import { listBetween, listWidth, MayorRow, ownHead, ZoneTabs } from "./rankParts.tsx";
import type { RankEntry, RankZoneReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    RankZonePetView: { data: RankZoneReply; scoreType: PetScoreType };
  }
}

/**
 * Keyed by the full type, so a species added to `petScoreTypes` does not compile until it has a
 * tab here.
 */
const speciesTabs: Record<PetScoreType, { text: TextKey; icon: string }> = {
  pet: { text: "rankzone011", icon: "image/main/pet_Icon" },
  pet10010: { text: "ui_pets44", icon: getPetImage(10010) },
  pet10020: { text: "ui_pets45", icon: getPetImage(10020) },
  pet10030: { text: "ui_pets46", icon: getPetImage(10030) },
  pet10040: { text: "ui_pets47", icon: getPetImage(10040) },
  pet10050: { text: "ui_pets48", icon: getPetImage(10050) },
};

/**
 * The own row supplies none of these three fields.
 */
type Row = Omit<RankEntry, "like" | "prestige" | "isVip">;

/** The ranking by the score of all pets, or of one species. */
export class RankZonePetView extends BaseView<"RankZonePetView"> {
  private lists!: RankLists<PetScoreType>;
  private eRankTypeLabel!: Label;
  private zoneTabs!: ToggleGroup;
  /**
   * The index is that of `petScoreTypes`, from which the tabs are built in the same order. `lists`
   * is read at the time of a tap, so it may be assigned after this field.
   */
  private eToggles = use(ToggleGroup, { onSelect: (index) => this.lists.select({ scoreType: petScoreTypes[index] }) });
  private ranking!: Ranking<Row>;

  override render() {
    return (
      <Panel title={PetRankName.pet} titleRef={(label) => (this.eRankTypeLabel = label)} onBack={() => this.close()}>
        <ZoneTabs
          margins={{ centerX: 0, top: 12 }}
          ref={(group) => (this.zoneTabs = group)}
          onSelect={(rankType) => this.lists.select({ rankType })}
        />
        <Sprite
          name="eToggles"
          src="image/kit/dialog_field"
          size={[listWidth, 150]}
          margins={{ centerX: 0, top: 108 }}
          components={[this.eToggles]}
        >
          <Layout type="row" align="center" height={134}>
            {petScoreTypes.map((type) => (
              <SpeciesTab type={type} />
            ))}
          </Layout>
        </Sprite>
        <Ranking<Row>
          ref={(ranking) => (this.ranking = ranking)}
          {...listBetween(270, 24)}
          row={(entry) => <MayorRow player={entry} rank={entry.rank} score={formatNum(entry.score)} />}
        />
      </Panel>
    );
  }

  override onOpen() {
    // Starts from the reply the view was opened with, so the first list needs no request here.
    // Replies can arrive after closing, hence the `isValid` checks in both callbacks.
    this.lists = new RankLists(this, this.data.scoreType, this.data.data, {
      onChange: () => this.isValid && this.draw(),
      onFail: () => this.isValid && this.selectTabs(),
    });
  }

  /**
   * Sets both groups from the held pair, since a tap may have moved a tab whose list then failed
   * to load.
   */
  private selectTabs() {
    this.zoneTabs.selected = rankTypes.indexOf(this.lists.rankType);
    this.eToggles.selected = petScoreTypes.indexOf(this.lists.scoreType);
  }

  override draw() {
    const { rankType, scoreType, reply } = this.lists;
    this.selectTabs();
    // Replaces the title for all pets that `render` starts with.
    this.eRankTypeLabel.text = PetRankName[scoreType];
    const own = { ...ownHead(), rank: reply.myRank, score: reply.myScore };
    // The key joins both choices, as in "zone pet10010", so that two lists of the same species are
    // told apart. A `myRank` of 0 makes the own row unlisted.
    this.ranking.show(reply.list, { own, of: `${rankType} ${scoreType}` });
  }
}

/**
 * Six tabs of 116 take 696 of the strip's 710, so a seventh would not fit at this width.
 */
function SpeciesTab({ type }: { type: PetScoreType }) {
  const { text, icon } = speciesTabs[type];
  let name!: Label;
  // The chosen tab has white text with an outline of 4; the others use the tab colour without an
  // outline.
  const onShow = (isOn: boolean) => {
    name.color = isOn ? colours.white : colours.tab;
    name.outlineWidth = isOn ? 4 : 0;
  };
  return (
    <Node name={type} size={[116, 134]} components={[use(Toggle, { onShow, pressedScale: 0.96 })]}>
      <Sprite name="checkmark" src="image/rankZone/tab_on" />
      <Sprite src={icon} fit={[72, 72]} y={22} />
      <Caption
        ref={(label) => (name = label)}
        text={text}
        y={-32}
        fontSize={24}
        outlineColor={colours.orangeEdge}
        components={[use(Fit, { width: 102 })]}
      />
    </Node>
  );
}
