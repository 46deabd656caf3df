/*
 * Shows a dialog with the pet score and place on top and a scrolling list of ways to raise the
 * score below. `render` builds the frame and keeps references to two labels and the list's column,
 * and `draw` then fills these from the view's data. Each way becomes a row that leads to another
 * part of the game and closes the dialog.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Dialog, ItemRow, Line, Name, Scroll, TextButton, Tile } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, type Node } from "#engine";
import { RankZoneCtl } from "./RankZoneCtl.ts";
import type { PetScoreUpReply, ScoreUpWay } from "./wire.ts";

/**
 * Ties the view's name to its data, which gives `this.data` its type in `draw`.
 */
declare module "#core/feature.ts" {
  interface Views {
    PetScoreUpView: PetScoreUpReply;
  }
}

/** The player's pet score and place, and the ways to raise them. */
export class PetScoreUpView extends BaseView<"PetScoreUpView"> {
  private score!: Label;
  private rank!: Label;
  private ways!: Node;

  override render() {
    const goRank = () => RankZoneCtl.showRankPetView("pet");
    return (
      <Dialog title="speed20" width={690} spacing={20} onClose={() => this.close()}>
        <ItemRow
          size={[630, 124]}
          tile={<Tile src="image/main/pet_Icon" size={[92, 92]} colour="orange" />}
          action={<TextButton name="BtnRank" text="speed15" isSmall size={[190, 72]} colour="blue" onClick={goRank} />}
        >
          <Layout type="row" align="center" spacing={4} height={38}>
            <Line text="ui_pets311" />
            <Name name="Score" ref={(label) => (this.score = label)} fontSize={30} color={colours.greenEdge} />
          </Layout>
          <Layout type="row" align="center" spacing={4} height={38}>
            <Line text="speed14" />
            <Name name="Rank" ref={(label) => (this.rank = label)} fontSize={30} />
          </Layout>
        </ItemRow>
        <Scroll width={630} most={660} spacing={12} ref={(column) => (this.ways = column)} />
      </Dialog>
    );
  }

  /**
   * Needs the references that `render` sets. It writes only texts and rows, so the frame stays as
   * it is when the data is drawn again.
   */
  override draw() {
    const { totalPetScore, rank, list } = this.data;
    this.score.string = formatNum(totalPetScore);
    // The place can also come as text, which is shown unchanged; only a number is formatted.
    this.rank.string = typeof rank === "number" ? formatNum(rank) : rank;
    // Without this, a second draw would add the rows below the old ones.
    this.ways.removeChildren();
    for (const way of list) this.ways.add(this.renderWay(way));
  }

  private renderWay({ title, btnName, icon, goto }: ScoreUpWay) {
    // Shared by the button and the whole row, so a tap on either leads to the same place.
    const onClickGoTo = () => {
      DataProxy.gotoAimNew(goto);
      this.close();
    };
    return (
      <ItemRow
        name="PetScoreUpItem"
        size={[590, 118]}
        tile={<Tile src={`image/${icon}`} size={[90, 90]} />}
        action={<TextButton name="BtnGo" string={btnName} isSmall colour="orange" onClick={onClickGoTo} />}
        onClick={onClickGoTo}
      >
        <Name string={title} />
      </ItemRow>
    );
  }
}
