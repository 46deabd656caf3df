/*
 * Registers how to reach the gold wash lineup view: occupying a free block while some pets rest.
 */
import { enterGoldWash } from "#guild/goldWash/enter.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Views } from "../driver/ways.ts";
import { arrangeMap, blocks } from "../guild/goldWashMap.ts";

function withRestingPets(visit: Visit) {
  arrangeMap(visit);
  const { goldWash, pets } = visit.player;
  // The first three adults stay available; with five adults, the last two rest for five minutes.
  for (const id of pets.adults.slice(3).map(({ id }) => id)) goldWash.restsUntil[id] = visit.now + 300_000;
  goldWash.attackTeam = [];
}

export const views: Views = {
  GuildGoldWashPetLineupView: {
    prepare: withRestingPets,
    open: (game) => {
      enterGoldWash();
      return game.tapInTurn(`GuildGoldWashView/Block${blocks.free}`, "GuildGoldWashOccupyView/BtnOccupy");
    },
  },
};
