import { EventCenter } from "../EventCenter.ts";
import { copyWithout } from "../net/arrival.ts";
import { EventConst } from "../tables/EventConst.ts";
import { rememberPrestige } from "./heldPrestige.ts";
import { copy, refreshCoinsData, refreshEnergy, refreshPetTicket, refreshPrestige, refreshSpeed } from "./refreshes.ts";
import type { TotalsReply } from "./wire.ts";

export interface TotalsOptions {
  /** Leaves out the events of energy, speed and prestige, for counters that should move when the reward lands. */
  quiet?: boolean;
  /** Fields to leave alone: they mean something else in this reply, or are taken later. */
  except?: (keyof TotalsReply | "adultList")[];
  /** The caller takes the prestige, when its star flies. If it never does, it is taken once the screen is free. */
  holdPrestige?: boolean;
}

/**
 * Takes every total that a reply carries into the player record, and dispatches their events. Pass the reply itself, not
 * a copy: then a total that a later reply has set is kept, however late this is called.
 */
export function takeTotals(reply: object | null | undefined, options: TotalsOptions = {}) {
  if (!reply) return;
  const { quiet = false, except = [], holdPrestige = false } = options;
  const totals: TotalsReply = copyWithout(reply, except);
  copy(totals, "trashCanFree", "totalPetScore", "totalPaid", "dailyRemain");
  refreshEnergy(totals, !quiet && totals.energy !== undefined);
  refreshSpeed(totals, !quiet);
  if (holdPrestige) rememberPrestige(totals);
  else refreshPrestige(totals, !quiet);
  refreshPetTicket(totals);
  refreshCoinsData(totals);
  if (copy(totals, "vipRemain")) EventCenter.dispatchEvent(EventConst.RefreshVip);
}
