/*
 * Shows the player's income and rank with a list of ways to earn more, taken from the server's
 * reply. `render` builds the frame once and keeps references to the parts that change; `draw` then
 * fills these from `this.data`, so it needs `render` to have run. The rank button and the rows
 * lead out of the dialog, which closes before they go on.
 */
import { valueToStore } from "#core/data/freshness.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Bar, colours, Dialog, ItemRow, Line, Name, Scroll, TextButton, Tile } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { type Label, Layout, type Node } from "#engine";
import type { SpeedWay } from "../../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    BuildSpeedUpView: Reply<"/island/show-speed-map">;
  }
}

/** The town's income, the player's rank by it, and the ways to raise it. */
export class BuildSpeedUpView extends BaseView<"BuildSpeedUpView"> {
  private eSpeed!: Label;
  private rank!: Label;
  private eContent!: Node;

  override render() {
    return (
      <Dialog title="speed11" width={690} onClose={() => this.close()} onBackdrop={() => this.close()}>
        <ItemRow
          size={[630, 124]}
          tile={<Tile src="image/main/income" size={[92, 92]} colour="orange" />}
          action={
            <TextButton name="BtnRank" text="speed15" isSmall colour="blue" onClick={() => this.onClickGoRank()} />
          }
        >
          <Layout type="row" spacing={4} height={38}>
            <Line text="speed12" />
            <Name ref={(label) => (this.eSpeed = label)} fontSize={30} color={colours.greenEdge} />
          </Layout>
          <Layout type="row" spacing={4} height={38}>
            <Line text="speed14" />
            <Name name="Rank" ref={(label) => (this.rank = label)} fontSize={30} />
          </Layout>
        </ItemRow>
        <Scroll width={630} most={540} ref={(column) => (this.eContent = column)} />
      </Dialog>
    );
  }

  override draw() {
    const { rank, list } = this.data;
    // The shop below may hold levels that the server has not been told of.
    this.eSpeed.values = { 1: formatNum(Number(valueToStore(this.data, "speed"))) };
    this.eSpeed.text = "speed13";
    // A numeric rank is formatted; a rank that comes as text is shown as it is.
    this.rank.string = typeof rank === "number" ? formatNum(rank) : rank;
    // Rows are only ever appended below, so without this a second `draw` would list each way
    // twice.
    this.eContent.removeChildren();
    for (const way of list) this.eContent.add(<BuildSpeedUpItem way={way} />);
  }

  private onClickGoRank() {
    // The dialog closes in any case; if no `showRankView` service is registered, nothing follows.
    this.close();
    services.showRankView?.("speed");
  }
}

/**
 * One way to more income, with its progress. The server sends finished texts, hence `string` here,
 * where the dialog's own labels pass text keys as `text`.
 */
function BuildSpeedUpItem({ way }: { way: SpeedWay }) {
  const { goto, title, des, vals, unitName, btnName, icon } = way;
  const [now, target] = vals;
  // Shared by the row and its button. It closes the other views too, not just this dialog, before
  // it follows the server's `goto`.
  const go = () => {
    UIView._ins.closeAllView();
    DataProxy.gotoAimNew(goto);
  };
  // The bar repeats the unit on both sides: `vals` of [3, 10] with the unit "x" reads "3x / 10x".
  return (
    <ItemRow
      size={[590, 186]}
      tile={<Tile src={`image/${icon}`} size={[100, 100]} />}
      action={<TextButton name="BtnGo" string={btnName} isSmall colour="orange" onClick={go} />}
      onClick={go}
    >
      <Name string={title} />
      <Line string={des} fontSize={24} />
      <Bar size={[250, 32]} format={() => `${now}${unitName} / ${target}${unitName}`} max={target} value={now} />
    </ItemRow>
  );
}
