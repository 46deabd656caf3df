import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { pet, takePets } from "#pets/model/PetsProxy.ts";

export const hasPetsForLeague = () => pet.Data.adultList.length >= (LoginData.activity.petFight?.unlockNeedPet ?? 0);

/** Once unlocked, the league stays open to a player who has given pets away. */
export const isLeagueLocked = () => !hasPetsForLeague() && !LoginData.activity.petFight?.unlock;

/** A player with too few pets is told so: no fight would be open to them, but the tickets would be on sale. */
function openLeague(opened?: () => void) {
  if (isLeagueLocked()) return openView(ViewType.PetsSmashUnlockView);
  HttpServer._ins.getReq(ServerMsg.pet_fight_show, {}, (reply) =>
    openView(ViewType.PetSmashView, reply, { openCall: opened }),
  );
}

/** Fetches the pets first, so that the lineup's ids resolve. */
export function enterLeague(opened?: () => void) {
  HttpServer._ins.getReq(ServerMsg.pet_show, {}, (pets) => {
    takePets(pets);
    openLeague(opened);
  });
}

/** For the pet yard, whose pets are current. */
export const enterLeagueFromYard = () => openLeague();
