/*
 * Sends the stage fight through submit and handles its answer in a callback. The road is stored
 * first, so listeners to RefreshSelectProgress and the result views read the new stage.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { playFight } from "../fight/record.ts";
import { refreshData } from "../model/PetSmashProxy.ts";
import { takeRoad } from "./model.ts";
import type { RoadFightReply } from "./wire.ts";

function onReply(reply: RoadFightReply) {
  takeRoad(reply);
  EventCenter.dispatchEvent(EventConst.RefreshSelectProgress);
  // The result waits in playFight's callback, while the lines below it run without waiting for the
  // playback to end.
  playFight(reply, () => {
    if (reply.success === 1) openView(ViewType.PetChallengeSuccessView, reply);
    else openView(ViewType.PetChallengeDefeatedView);
  });
  refreshData(reply);
  UIView._ins.destroyView(ViewType.PetChallengeView);
}

/** Fights the current stage with the saved lineup, plays the fight back and shows its result. */
export const sendFight = () => submit(ServerMsg.select_road_fight, {}, { onReply });
