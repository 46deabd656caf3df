import { shortages } from "../../../server/resources/tables/shortages.ts";
import { shopDiamondItemConfigs } from "../../../server/shop/diamondItems.ts";
import { comeOnSteps } from "../../../server/shop/gifts/tables.ts";
import { staff } from "../../../server/shop/privileges/tables.ts";
import { prestigeGift } from "../../../server/shop/welfare/tables.ts";
import type { Mayor } from "../Mayor.ts";

const plenty = 700;

/** What the shop gives away, and the staff that is hired for diamonds. */
export function shop(mayor: Mayor) {
  mayor.watches("/pay-shop/luck-roll");
  if (mayor.onceToday("shop")) {
    mayor.tries("claim", "/pay-shop/got-free-rewards");
    mayor.tries("wheel", "/pay-shop/luck-roll", { rewardType: 0 });
    for (const index of prestigeGift.steps.keys()) mayor.tries("claim", "/paid/prestige-gift/got", { idx: index + 1 });
    mayor.repeats("claim", "/paid/cool-gift/got");
    for (const { id } of comeOnSteps) mayor.tries("claim", "/paid/limit-gift/got-come-on-gift-rewards", { id });
    for (const way of shortages.diamond.ways)
      if ("id" in way) mayor.watches("/player/got-resource-pop-rewards", { id: way.id });
  }
  mayor.tries("wheel", "/paid/limit-gift/got-free-super-jackpot");
  for (const name of ["diceMaster", "manager", "breeder"] as const) {
    const { uuid, costNum } = staff[name];
    const isHired = (mayor.player.staffUntil[name] ?? 0) > mayor.now;
    if (!isHired && mayor.treats("staff", costNum)) mayor.tries("choice", "/pay-special-staff/buy", { uuid });
  }
}

/** Buys for diamonds what is missing to this count, if they can be spared. Returns whether the count is there. */
export function stockUp(mayor: Mayor, type: string, count: number) {
  const { id, num, money } = shopDiamondItemConfigs.find((item) => item.type === type)!;
  const buyCnt = Math.ceil((count - mayor.has(type)) / num);
  if (buyCnt > 0 && mayor.canSpare(buyCnt * money)) mayor.tries("claim", "/shop/buy-diamond-item", { id, buyCnt });
  return mayor.has(type) >= count;
}

/** Diamonds that no treat has taken go into the best pet box. */
export function spareDiamonds(mayor: Mayor) {
  if (mayor.canSpare(plenty)) stockUp(mayor, "petBoxKey3", Math.min(3, Math.ceil(mayor.has("diamond") / plenty)));
}
