import type { RewardsListEntry } from "#core/data/wire.ts";
import { RewardCell } from "#core/kit/index.ts";
import { Layout, type NodeProps } from "#engine";

/** A stage's rewards side by side, in the server's order. */
export const StageRewards = ({ list = [], ...place }: NodeProps & { list?: RewardsListEntry[] }) => (
  <Layout name="Rewards" type="row" align="center" spacing={12} height={117} {...place}>
    {list.map(({ type, val }) => (
      <RewardCell data={{ type, cnt: val }} />
    ))}
  </Layout>
);
