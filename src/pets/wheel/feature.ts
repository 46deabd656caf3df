/*
 * Leads to the pet wheel. `showLottery` fetches the slots first, as the view needs them as its
 * data, and then takes in the dots. The `petRoller` jump opens the pet home beforehand and stops
 * if that does not succeed.
 */
import type { Feature } from "#core/feature.ts";
import { ask } from "#core/net/ask.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { openHome } from "../home/petHome.ts";
import { takePetDots } from "../model/PetsProxy.ts";

export async function showLottery() {
  const reply = await ask("/pet/roll/show", {});
  openView(ViewType.PetsLotteryView, reply);
  takePetDots(reply.petDot);
}

/** The wheel that gives pets and goods for pet coins. */
export const petWheel: Feature = {
  name: "petWheel",
  views: { [ViewType.PetsLotteryView]: { exit: "BtnBack" } },
  goto: { petRoller: async () => (await openHome()) && showLottery() },
};
