import { send } from "#core/flows/send.ts";
import { takeSeason } from "../model/season.ts";

/** Fetches what won league fights have brought. */
export async function claimWinnings() {
  const reply = await send("/pet-fight/got-success-rewards", {});
  takeSeason(reply);
  return reply;
}
