/*
 * Runs one stage fight from request to result view. The new road is stored before any playback, so
 * the views that follow already read the next stage.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { playFight } from "../fight/record.ts";
import { refreshData } from "../model/PetSmashProxy.ts";
import { takeRoad } from "./model.ts";

/** Fights the current stage with the saved lineup, plays the fight back and shows its result. */
export async function fightStage() {
  const reply = await send("/select-road/fight", {});
  takeRoad(reply);
  refreshData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshSelectProgress);
  // Started before the challenge view is destroyed but awaited after it, so the result opens only
  // when the playback has ended.
  const playback = playFight(reply);
  UIView._ins.destroyView(ViewType.PetChallengeView);
  await playback;
  if (reply.success === 1) openView(ViewType.PetChallengeSuccessView, reply);
  else openView(ViewType.PetChallengeDefeatedView);
}
