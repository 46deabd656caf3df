import { Node, Sprite, use } from "#engine";
import type { RewardEntry } from "../../state/Global.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";

/** A reward without a tile, for the slots of a wheel or a running light; a tap explains it. */
export const PrizeSlot = ({ type, cnt, prefix = "x" }: RewardEntry & { prefix?: string }) => (
  <Node name="Prize" size={[100, 110]} components={[use(ComIconBubbleClick, { data: type })]}>
    <Sprite name="Icon" src={getRewardObj(type).icon} fit={[78, 74]} y={16} />
    <Caption string={prefix + formatNum(cnt)} y={-36} fontSize={27} components={[use(Fit, { width: 104 })]} />
  </Node>
);
