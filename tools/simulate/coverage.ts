import type { Path } from "#core/net/wire.ts";
import { account } from "../../server/account/feature.ts";
import type { Feature } from "../../server/core/feature.ts";
import { features } from "../../server/features.ts";
import { feedback } from "../../server/hud/feedback/feature.ts";
import { news } from "../../server/hud/news/feature.ts";
import { notices } from "../../server/hud/notices/feature.ts";
import { settings } from "../../server/hud/settings/feature.ts";
import { platform } from "../../server/platform/feature.ts";
import type { Mayor } from "./Mayor.ts";

/** Settings, texts to read and the hosts' services are nothing to play. */
const others: Feature[] = [account, settings, feedback, news, notices, platform];
const playable: Feature[] = features.filter((feature) => !others.includes(feature));

/** The server's features in which the player has neither done nor bought anything, each by its first endpoint or product. */
export function unplayed({ hasWorked, player }: Mayor): string[] {
  return playable.flatMap(({ handlers = {}, products = [] }) => {
    const paths = Object.keys(handlers) as Path[];
    const isPlayed = paths.some((path) => hasWorked.get(path)) || products.some(({ id }) => id in player.bought);
    return isPlayed ? [] : (paths[0] ?? products[0]?.id ?? []);
  });
}
