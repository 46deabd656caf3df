import { send } from "#core/flows/send.ts";
import { type ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { takeSeason } from "../model/season.ts";

/** Fetches what won league fights have brought. */
export async function claimWinnings() {
  const reply = await send("/pet-fight/got-success-rewards", {});
  takeSeason(reply);
  return reply;
}

/** Resolves when the pop-up has closed. */
export const showWinnings = (reply: Awaited<ReturnType<typeof claimWinnings>>, style?: ComRewardType) =>
  new Promise<void>((shown) => ViewManager._ins.showGotReward(reply, shown, style));
