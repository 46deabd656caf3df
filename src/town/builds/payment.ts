import { DataProxy } from "#core/flows/DataProxy.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";

/** Whether the player can pay a price; if not, shows a toast. */
export function canPay(type: string, amount: number): boolean {
  const isEnough = DataProxy.isCostEnough(type, amount);
  if (!isEnough) SoundManager._ins.playEffect(SoundType.money_not_enough);
  return isEnough;
}

const currencies = ["gold", "wood", "diamond"] as const;

/** Shows the player how to get more of what they are short of. */
export function offerMore(type: string) {
  const shortage = currencies.find((currency) => currency === type);
  if (shortage) DataProxy.alertForNoWoodOrGold(shortage);
}
