import { prestigeGift, staff } from "../../../server/shop/privileges/tables.ts";
import type { Mayor } from "../Mayor.ts";

/** What the shop gives away, and a hire for diamonds. */
export function shop(mayor: Mayor) {
  mayor.watches("/pay-shop/luck-roll");
  if (mayor.onceToday("shop")) {
    mayor.tries("claim", "/pay-shop/got-free-rewards");
    mayor.tries("wheel", "/pay-shop/luck-roll", { rewardType: 0 });
    for (const index of prestigeGift.steps.keys()) mayor.tries("claim", "/paid/prestige-gift/got", { idx: index + 1 });
    mayor.repeats("claim", "/paid/cool-gift/got");
  }
  mayor.tries("wheel", "/paid/limit-gift/got-free-super-jackpot");
  const { uuid, costNum } = staff.diceMaster;
  const isHired = (mayor.player.staffUntil.diceMaster ?? 0) > mayor.now;
  if (!isHired && mayor.treats("staff", costNum)) mayor.tries("choice", "/pay-special-staff/buy", { uuid });
}
