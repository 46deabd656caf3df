import { Layout, Sprite, use } from "#engine";
import type { RewardEntry } from "../../state/Global.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";
import { Name } from "../values/labels.tsx";

/** A reward as small as a line of text, for rows with no room for a `RewardCell`; a tap explains it. */
export const RewardChip = ({ type, cnt }: RewardEntry) => (
  <Layout type="row" align="center" spacing={4} height={36} components={[use(ComIconBubbleClick, { data: type })]}>
    <Sprite src={getRewardObj(type).icon} fit={[34, 34]} />
    <Name string={formatNum(cnt)} fontSize={24} color={colours.tab} />
  </Layout>
);
