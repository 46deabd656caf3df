import type { Head } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Name } from "#core/kit/index.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { Layout, Sprite } from "#engine";

const nameWidth = 12;

/** A player's gender and name, or the remark that this player gave them. */
export const PlayerName = ({ player }: { player: Head }) => (
  <Layout type="row" spacing={6} align="center" height={38}>
    <Sprite src={genderUrl(player.gender)} fit={[28, 28]} />
    <Name name="Name" fontSize={30} ref={(label) => DataProxy.setName(player, label, nameWidth)} />
  </Layout>
);
