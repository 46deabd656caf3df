import { colours, Fit, Line } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Layout, Node, Sprite, use } from "#engine";
import type { VipCardRecord } from "../wire.ts";

interface BenefitProps {
  /** The number of its icon. */
  icon: number;
  text: TextKey;
  count?: number;
  isLifeOnly?: boolean;
  width?: number;
}

/** One line of what a VIP gets. */
export function Benefit({ icon, text, count, isLifeOnly, width = 350 }: BenefitProps) {
  const words = { x: 58 - width / 2, anchor: [0, 0.5] as [number, number] };
  return (
    <Node size={[width, isLifeOnly ? 72 : 60]}>
      <Sprite src={`image/paid/vip/unlock${icon}`} fit={[48, 48]} x={26 - width / 2} />
      <Line
        {...words}
        text={text}
        values={{ 1: count ?? "" }}
        color={colours.text}
        y={isLifeOnly ? 15 : 0}
        components={[use(Fit, { width: width - 62 })]}
      />
      {isLifeOnly && <Line {...words} text="ui_shop122" fontSize={22} color={colours.purpleEdge} y={-16} />}
    </Node>
  );
}

export const VipBenefits = ({ vip: { dayRewards, offlineHour } }: { vip: VipCardRecord }) => (
  <Layout type="column" align="center" width={350} y={404} anchor={[0.5, 1]}>
    <Benefit icon={1} text="ui_shop115" count={dayRewards.diamond} />
    <Benefit icon={8} text="ui_shop241" count={dayRewards.mergeEnergy} />
    <Benefit icon={2} text="ui_shop116" count={dayRewards.videoCard} />
    <Benefit icon={3} text="ui_shop117" />
    <Benefit icon={4} text="ui_shop118" />
    <Benefit icon={5} text="ui_shop119" count={offlineHour} isLifeOnly />
    <Benefit icon={6} text="ui_shop120" isLifeOnly />
    <Benefit icon={7} text="ui_shop121" isLifeOnly />
  </Layout>
);
