import { type Label, Layout, type NodeProps, ScrollView, Sprite, use } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import type { RewardEntry } from "../../state/Global.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj, handleRewardsToArray } from "../../utils/rewards.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";

export interface RewardCellData extends RewardEntry {
  /** It was claimed already. */
  isGot?: boolean;
}

/** A reward as lists and offers show it; a tap explains it: `<RewardCell data={{ type: "gold", cnt: 500 }} />`. */
export class RewardCell extends BaseItem<RewardCellData> {
  private tile!: Sprite;
  private icon!: Sprite;
  /** The amount label; pop-ups count it up. */
  amount!: Label;
  private double!: Sprite;
  private got!: Sprite;
  private info!: ComIconBubbleClick;

  override render() {
    this.info = use(ComIconBubbleClick);
    return (
      <Sprite
        ref={(tile) => (this.tile = tile)}
        src="image/common/com_quality_bg0"
        size={[112, 117]}
        components={[this.info]}
      >
        <Sprite name="Shadow" src="image/kit/shadow" size={[74, 20]} y={-18} />
        <Sprite name="icon" ref={(icon) => (this.icon = icon)} y={14} fit={[76, 64]} />
        <Caption ref={(label) => (this.amount = label)} y={-28} fontSize={27} components={[use(Fit, { width: 92 })]} />
        <Sprite ref={(double) => (this.double = double)} src="image/kit/level_plate" size={[66, 36]} x={32} y={50}>
          <Caption text="guild279" fontSize={22} y={1} outlineColor={colours.orangeEdge} outlineWidth={2} />
        </Sprite>
        <Sprite ref={(got) => (this.got = got)} src="image/kit/white_24" size={[106, 106]} y={3} opacity={190}>
          <Sprite src="image/kit/check" />
        </Sprite>
      </Sprite>
    );
  }

  override onData() {
    const { type, cnt, double, isGot = false } = this.data;
    const { icon, quality, shadow } = getRewardObj(type);
    this.tile.src = `image/common/com_quality_bg${Math.min(quality, 7)}`;
    this.icon.src = icon;
    // Without an amount the picture has the whole tile.
    Object.assign(this.icon.node, cnt > 0 ? { y: 14, scale: 1 } : { y: 3, scale: 1.2 });
    this.node.find("Shadow")!.active = shadow > 0 && cnt > 0;
    this.amount.string = cnt > 0 ? `x${formatNum(cnt)}` : "";
    this.double.node.active = Boolean(double);
    this.got.node.active = isGot;
    this.info.data = type;
  }
}

interface RowProps extends NodeProps {
  rewards: Rewards;
  isGot?: boolean;
  /** The cells shrink to keep within it; when they would become unreadable, the row scrolls sideways. */
  maxWidth?: number;
}

const [cellWidth, cellHeight, gap] = [112, 117, 12];
/** Below it the counts cannot be read. */
const smallestScale = 0.8;

/** All rewards of a record side by side. */
export function RewardRow({ rewards, isGot, maxWidth = Number.POSITIVE_INFINITY, scale = 1, ...place }: RowProps) {
  const cells = handleRewardsToArray(rewards).map((entry) => <RewardCell data={{ ...entry, isGot }} />);
  const width = Math.max(0, cells.length * (cellWidth + gap) - gap);
  const shown = Math.min(scale, Math.max(maxWidth / width, smallestScale));
  const row = (props: NodeProps) => (
    <Layout type="row" align="center" spacing={gap} size={[width, cellHeight]} {...props}>
      {cells}
    </Layout>
  );
  if (width * shown <= maxWidth + 0.5) return row({ ...place, scale: shown });
  // The window ends in the middle of a cell, which shows that more follow.
  const inSight = Math.floor(maxWidth / shown / (cellWidth + gap) - 0.5) + 0.5;
  return (
    <ScrollView horizontal vertical={false} size={[inSight * (cellWidth + gap), cellHeight]} {...place} scale={shown}>
      {row({})}
    </ScrollView>
  );
}
