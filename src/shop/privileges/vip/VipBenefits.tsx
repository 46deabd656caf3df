/*
 * Draws a benefit as an icon tile with a line of text, and sets eight of them in two columns for
 * the VIP tab. The counts come from the card's record; the trial's dialog uses the single line
 * with a width of its own.
 */
import { colours, Fit, Line, Tile } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Layout, Node, Sprite, use } from "#engine";
import type { VipCardRecord } from "../wire.ts";

interface BenefitProps {
  /** The number of its icon. */
  icon: number;
  text: TextKey;
  /**
   * Fills the text's placeholder. Undefined leaves it empty, while 0 is shown as 0.
   */
  count?: number;
  isLifeOnly?: boolean;
  /**
   * Places are counted from the middle. At 336 the tile's centre is at -136 and the text starts at
   * -94 with 258 to fit in, which ends it 4 before the right edge.
   */
  width?: number;
}

/** One thing that a VIP gets. What only the life card brings wears its crown. */
export function Benefit({ icon, text, count, isLifeOnly, width = 336 }: BenefitProps) {
  return (
    <Node size={[width, 64]}>
      <Tile
        src={`image/paid/vip/unlock${icon}`}
        colour={isLifeOnly ? "purple" : "orange"}
        size={[60, 60]}
        x={32 - width / 2}
      >
        {isLifeOnly && <Sprite src="image/kit/pass_crown" fit={[32, 32]} x={-24} y={26} />}
      </Tile>
      <Line
        text={text}
        values={{ 1: count ?? "" }}
        color={colours.text}
        x={74 - width / 2}
        anchor={[0, 0.5]}
        components={[use(Fit, { width: width - 78 })]}
      />
    </Node>
  );
}

/** All benefits in two columns. */
export const VipBenefits = ({ vip: { dayRewards, offlineHour } }: { vip: VipCardRecord }) => (
  <Layout type="row" align="start" spacing={10}>
    <Layout type="column" spacing={6}>
      <Benefit icon={1} text="ui_shop115" count={dayRewards.diamond} />
      <Benefit icon={8} text="ui_shop241" count={dayRewards.mergeEnergy} />
      <Benefit icon={2} text="ui_shop116" count={dayRewards.videoCard} />
      <Benefit icon={4} text="ui_shop118" />
    </Layout>
    <Layout type="column" spacing={6}>
      <Benefit icon={3} text="ui_shop117" />
      <Benefit icon={5} text="ui_shop119" count={offlineHour} isLifeOnly />
      <Benefit icon={6} text="ui_shop120" isLifeOnly />
      <Benefit icon={7} text="ui_shop121" isLifeOnly />
    </Layout>
  </Layout>
);
