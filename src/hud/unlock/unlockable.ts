import { mainEntries } from "#core/plugins.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isEntryReady } from "../mainButton/shownEntries.ts";

/** What an unlocked feature looks like, and the button that leads to it. */
export interface Unlockable {
  icon: string;
  view: ViewType;
  button: string;
}

const { MainButton, NewDiceView } = ViewType;
const bet = { icon: "image/unlockFeature/bet", view: NewDiceView, button: "BtnBet" };

/** Those whose buttons are always there, or belong to the board. */
const others: Record<string, Unlockable> = {
  [FeatureType.GoOut]: { icon: "image/main/dice", view: MainButton, button: "exploreBtn" },
  [FeatureType.BetEnergy2]: bet,
  [FeatureType.BetEnergy3]: bet,
  [FeatureType.AutoDice]: { icon: "image/unlockFeature/autoDice", view: NewDiceView, button: "BtnRoll" },
};

/** Nothing for a feature of which the player would not see anything yet. */
export function findUnlockable(system: string): Unlockable | null {
  const entry = mainEntries().find((one) => one.system === system && isEntryReady(one));
  if (entry && "icon" in entry) return { icon: entry.icon, view: MainButton, button: entry.name };
  return others[system] ?? null;
}
