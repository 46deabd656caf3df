/*
 * Builds two pop-up sheets for the race: one lists the rewards by rank, the other the ways to earn
 * prestige. Both wrap their rows in Tip, which supplies the ground, the banner, the mask that
 * closes the sheet and the opening and closing animation. Creating a tip starts its animation at
 * once, and closing it destroys the whole node.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Ground, ItemRow, Line, Name, RewardCell, TextButton, Tile } from "#core/kit/index.ts";
import { Banner } from "#core/kit/panels/Dialog.tsx";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { actTip } from "#core/utils/StaticFunc.ts";
import { type Children, fill, Layout, Node, tween } from "#engine";
import { raceImages } from "./state.ts";
import type { ComparisonRankReward } from "./wire.ts";

/** A sheet over the track; a tap beside its buttons closes it. */
function Tip({ name, title, children }: { name: string; title: TextKey; children?: Children }) {
  const sheet = (
    <Layout type="column" align="center" spacing={10} padding={30} paddingTop={100} width={620}>
      <Ground src="image/kit/dialog" margins={{ left: 0, right: 0, top: 0, bottom: -12 }} />
      <Banner title={title} width={500} />
      {children}
    </Layout>
  );
  // It may name tip before that is assigned, because it runs only on a tap, when both nodes exist.
  // The destroy is passed as a callback to actTip, so the layer does not go before the closing
  // step has had its turn.
  const close = () => {
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    actTip(sheet, false, () => tip.destroy());
  };
  const tip = (
    <Node name={name} margins={fill}>
      <Ground name="BtnCloseTip" src="image/kit/item_mask" touch={{ end: close }} />
      {sheet}
    </Node>
  );
  actTip(sheet);
  return tip;
}

/**
 * Passed straight to map, so the second argument is the row's position in the list, not its rank.
 * Ranks 1 to 3 get their own ground and a badge; from 4 on the row is plain and shows the rank as
 * text.
 */
function ComparisonRewardItem({ rank, rewardsList }: ComparisonRankReward, index: number) {
  const row = (
    <Node size={[560, 128]} scale={0}>
      <Ground src={`image/comRank/row_${rank <= 3 ? rank : "plain"}`} />
      {rank <= 3 ? (
        <RankBadge rank={rank} x={-206} />
      ) : (
        <Name text="guildMatch17" values={{ 1: rank }} fontSize={30} x={-206} />
      )}
      {rewardsList.map(({ type, val }, slot) => (
        <RewardCell data={{ type, cnt: val }} scale={0.84} x={-50 + 110 * slot} y={2} />
      ))}
    </Node>
  );
  // The row is built at scale 0 and stays out of sight until this runs. Rows appear one after
  // another: index 0 waits 0.2 s, index 5 waits 0.2 + 0.03 * 5 = 0.35 s.
  tween(row)
    .delay(0.2 + 0.03 * index)
    .to(0.2, { scale: 1 }, "backOut")
    .start();
  return row;
}

export const RewardsTip = ({ rankRewards }: { rankRewards: ComparisonRankReward[] }) => (
  <Tip name="RewardsTip" title="lottery7">
    <Line text="ui_selectionNew12" color={colours.text} fontSize={28} />
    {rankRewards.map(ComparisonRewardItem)}
  </Tip>
);

/**
 * The order also picks the picture: index 0 uses way1 and index 3 uses way4, so moving an entry
 * needs the images moved too.
 */
const ways = [
  { text: "ui_selectionNew8", code: "visitor" },
  { text: "ui_selectionNew9", code: "upgrade" },
  { text: "ui_selectionNew10", code: "upgrade" },
  { text: "ui_selectionNew11", code: "pet" },
] as const;

/** The ways to earn prestige. `leave` is called before one is taken that is open. */
export function PrestigeTip({ leave }: { leave: () => void }) {
  const rows = ways.map(({ text, code }, index) => {
    const isLocked = code === "pet" && !DataProxy.isUnlockFeature(FeatureType.Pet);
    // Shared by the row and its button. A locked way skips leave, so the caller's screen stays,
    // yet the code still goes to gotoAimNew.
    const go = () => {
      if (!isLocked) leave();
      DataProxy.gotoAimNew(code);
    };
    return (
      <ItemRow
        size={[560, 140]}
        tile={<Tile src={`${raceImages}way${index + 1}`} size={[110, 110]} colour="blue" />}
        action={<TextButton name="BtnGo" text="ui_main42" colour="orange" isSmall onClick={go} />}
        onClick={go}
      >
        <Name text={text} fontSize={30} />
        {isLocked && <Line text="ui_unlock27" values={{ 1: LoginData.mainSystemUnlock.pet ?? 0 }} />}
      </ItemRow>
    );
  });
  return (
    <Tip name="PrestigeTip" title="ui_selectionNew6">
      {rows}
    </Tip>
  );
}
