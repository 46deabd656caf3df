/*
 * Builds one island's row for the ledger, with its total and a button that folds a grid of shop
 * cells in and out. The set of unfolded islands belongs to the caller and is changed in place, so
 * the choice outlives a rebuild of the rows. A tap on a shop cell leaves the ledger and goes to
 * that shop's target.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Fit, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getBuildShowImage } from "#core/utils/ResourceUrl.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import type { Ledger } from "../wire.ts";

/** One island of the ledger. Its shops show if `unfolded` has the island. */
export function StoreLedgerItem({ entry, unfolded }: { entry: Ledger; unfolded: Set<number> }) {
  const { island, islandName, gold, builds } = entry;
  let words: Label;
  // The node is made before the button, because caption reads its active flag. Three cells of 180
  // with two gaps of 10 fill the width of 560 exactly.
  const shops = (
    <Layout name="Shops" type="grid" spacing={10} width={560} active={unfolded.has(island)}>
      {builds.map((shop) => (
        <StoreLedgerShopCell island={island} {...shop} />
      ))}
    </Layout>
  );
  const caption = () => (shops.active ? "speed05" : "speed06");
  // The flag must flip before caption is asked, or the button would keep the text of the state
  // just left. words is filled by labelRef when the button is made, hence before any tap.
  const toggle = () => {
    shops.active = !shops.active;
    if (shops.active) unfolded.add(island);
    else unfolded.delete(island);
    words.text = caption();
  };
  // An island without shops has nothing to unfold; the false that results is turned into undefined
  // for the row's action.
  const button = builds.length > 0 && (
    <TextButton
      name="BtnFold"
      text={caption()}
      colour="blue"
      isSmall
      labelRef={(label) => (words = label)}
      onClick={toggle}
    />
  );
  return (
    <Layout name={`Island${island}`} type="column" align="center" spacing={10} width={560}>
      <ItemRow size={[560, 96]} colour="orange" action={button || undefined}>
        <Name string={`${i18n.t(islandName)}：${formatNum(gold)}`} fontSize={32} />
      </ItemRow>
      {shops}
    </Layout>
  );
}

function StoreLedgerShopCell({ island, id, name, gold, second, goto }: Ledger["builds"][number] & { island: number }) {
  const visit = () => {
    // The shop's panel shows the island above it, which these views would cover.
    UIView._ins.destroyAllView();
    DataProxy.gotoAimNew(goto);
  };
  // A function, so that the name and the coin row each get their own Fit. 156 leaves 12 on either
  // side of the 180 wide cell.
  const narrow = () => [use(Fit, { width: 156 })];
  return (
    <Node name={`Shop${id}`} size={[180, 262]} components={[use(Button, { onClick: visit })]}>
      <Sprite src="image/kit/row" size={[180, 262]} />
      <Tile src={getBuildShowImage(island, id, 2)} size={[152, 120]} share={0.9} y={56} />
      <Name text={name} fontSize={28} y={-26} components={narrow()} />
      <Layout type="row" align="center" spacing={6} height={34} y={-64} components={narrow()}>
        <Sprite src="image/kit/coin" size={[30, 30]} />
        <Name string={formatNum(gold)} fontSize={28} color={colours.orangeEdge} />
      </Layout>
      <Line string={formatTimeUnit(second * 1000)} fontSize={22} y={-99} />
    </Node>
  );
}
