import type { PaidBlock } from "#core/data/wire.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { host } from "#engine";
import { getPaidShopGift, isCanPay, isRunning, PaidGiftType } from "../model/PaidProxy.ts";
import * as popUps from "./popUps.ts";

interface Rule {
  /** What its keys begin with. */
  key: string;
  isEligible(paid: PaidBlock): boolean;
  /** How many triggers it lets pass after it has shown; without it, it shows at each. */
  limit?(): number;
  show(): Promise<void>;
}

const usualLimit = 2;
const usually = () => usualLimit;

const rules: Rule[] = [
  {
    key: "alert_newGift",
    isEligible: () => isCanPay(PaidGiftType.NewGift),
    limit: () => Number.parseInt(LoginData.envConf.newGiftCdLimit, 10),
    show: popUps.showNewGiftView,
  },
  {
    key: Const.alert_dicePack,
    isEligible: ({ limitGift }) => isRunning(limitGift?.dicePack),
    limit: usually,
    show: popUps.showLimitEnergyGiftAlert,
  },
  {
    key: "alert_coolGift",
    isEligible: ({ coolGift }) => isRunning(coolGift) && LoginData.prestige >= coolGift.prestigeLimit,
    limit: usually,
    show: popUps.showCoolGiftAlert,
  },
  {
    key: Const.alert_haveFunGift,
    // While it is on sale, it leaves the player to the limited energy pack.
    isEligible: () => {
      const pack = getPaidShopGift("shopHotGift2");
      return pack !== undefined && (pack.cnt >= pack.limit || !isCanPay(PaidGiftType.LimitEnergyGift));
    },
    limit: usually,
    show: popUps.showHaveFunAlert,
  },
  {
    key: Const.alert_supermarket,
    isEligible: ({ supermarket }) => isRunning(supermarket),
    show: popUps.showSupermarketAlert,
  },
  {
    key: Const.alert_boostCompetition,
    isEligible: ({ boostCompetition }) => isRunning(boostCompetition),
    show: popUps.showBoostCompetitionAlert,
  },
  {
    key: Const.alert_comeOnGift,
    isEligible: ({ comeOnGift }) => isRunning(comeOnGift),
    show: popUps.showComeOnGiftAlert,
  },
  {
    key: Const.alert_specialDiamond,
    isEligible: ({ specialDiamond }) => isRunning(specialDiamond),
    show: async () => {
      if (await popUps.pricesAreKnown()) await popUps.showSpecialOfferAlert();
    },
  },
];

/** The triggers since a key's offer last showed, that one included; NaN before the first. All accounts of a device share it. */
const countOf = (key: string) => Number.parseInt(host.storage.getItem(key) ?? "", 10);

function canGiftAlert(key: string, limit: number): boolean {
  const count = countOf(key);
  return Number.isNaN(count) || count > (Number.isNaN(limit) ? usualLimit : limit);
}

function giftStorageAddCnt(key: string) {
  const count = countOf(key);
  if (!Number.isNaN(count)) host.storage.setItem(key, String(count + 1));
}

/**
 * Opens at most one offer, the first that is due of those that keys such as `Const.alert_newGift_gold` name. Returns
 * false when none is due. Otherwise it resolves when the offer has gone, or could not be shown after all.
 */
export function showAlertGift(keys: string[]): Promise<void> | false {
  const { paid } = LoginData;
  if (!paid?.switch || popUps.isGuided()) return false;
  let chosen: Rule | undefined;
  for (const key of keys) {
    const rule = rules.find((each) => key.startsWith(each.key));
    if (!rule?.isEligible(paid)) continue;
    if (chosen || (rule.limit && !canGiftAlert(key, rule.limit()))) giftStorageAddCnt(key);
    else {
      chosen = rule;
      host.storage.setItem(key, "1");
    }
  }
  return chosen ? chosen.show() : false;
}
