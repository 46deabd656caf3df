import type { ItemConfig, Rewards } from "../data/wire.ts";
import type { RewardEntry } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import type { TextKey } from "../tables/TextKey.ts";
import { i18n } from "../text/i18n.ts";
import { rewardTypes } from "./rewardTypes.ts";

type Wording = "name" | "desc" | "qqDesc" | "unit";

/** How a reward is shown. "%s" in a description stands for the count. */
export interface RewardObj extends Omit<ItemConfig, "id" | "type" | Wording>, Record<Wording, string> {}

const plain: RewardObj = { icon: "", name: "", desc: "", qqDesc: "", unit: "", animation: "", quality: 0, shadow: 0 };

const textOf = (key: TextKey | "" = "") => i18n.t(key);

/** The look of a reward key. The server's table overrides the client's; an unknown key has an empty look. */
export function getRewardObj(type = "gold"): RewardObj {
  const item = LoginData.itemConfigs.find((config) => config.type === type);
  if (item) {
    const { icon, name, desc, qqDesc, unit, animation, quality, shadow } = item;
    return {
      icon: `image/comIcon/${icon}`,
      name: textOf(name),
      desc: textOf(desc),
      qqDesc: textOf(qqDesc),
      unit: textOf(unit),
      animation,
      quality,
      shadow,
    };
  }
  if (type.includes("card")) return card(Number.parseInt(type.replace(/card(New)?/, ""), 10));
  const jigsaw = /^jigsaw([1-9])$/.exec(type)?.[1];
  if (jigsaw) {
    const name = i18n.t("ui_main47", { 1: jigsaw });
    return { ...plain, icon: `image/jigsaw/jigsaw_big_1_${jigsaw}`, name, desc: name };
  }
  const known = rewardTypes[type.replace(/^redBag([6-9]|1\d|20)$/, "redBag5")];
  if (!known) return { ...plain };
  const name = i18n.t(known.name);
  const desc = known.counted === "named" ? `${name}x%s` : known.counted ? "x %s" : textOf(known.desc);
  return { ...plain, icon: `image/${known.icon}`, name, desc, unit: textOf(known.unit) };
}

function card(id: number): RewardObj {
  const name = LoginData.cardConfigs.find((config) => Number(config.id) === id)?.name;
  return { ...plain, icon: `image/card/card_role_${id}`, name: textOf(name), desc: "x %s" };
}

/** Rewards as a list, in the order in which they came. */
export const rewardEntries = (rewards: Rewards | null | undefined): RewardEntry[] =>
  Object.entries(rewards ?? {}).map(([type, cnt]) => ({ type, cnt }));

/** For a place that shows one reward. Without any, the type is empty and the count 0. */
export const firstReward = (rewards: Rewards | null | undefined): RewardEntry =>
  rewardEntries(rewards)[0] ?? { type: "", cnt: 0 };

/** Rewards as a list, sorted by their keys. */
export const handleRewardsToArray = (rewards: Rewards | null | undefined): RewardEntry[] =>
  Object.keys(rewards ?? {})
    .sort()
    .map((type) => ({ type, cnt: rewards![type]! }));
