import type { DiceGridType } from "#board/wire.ts";
import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { Visit } from "../../../server/core/visit.ts";
import { landOn } from "../../board/landOn.ts";
import type { Newcomer } from "./Newcomer.ts";

/** Plays on, and restarts the game at each guide step that comes for the first time. Returns the last client's player. */
export async function playWhile(player: Newcomer, isOn: (player: Newcomer) => boolean): Promise<Newcomer> {
  let current = player;
  while (isOn(current)) {
    await current.act();
    if (current.isAtNewStep()) current = await current.restart();
  }
  return current;
}

/** Goes to the view of a lesson that a restart has cut short, until it is over. `prepare` runs before each visit. */
export async function finishLesson(
  player: Newcomer,
  guide: keyof typeof GuideEventType,
  way: string[],
  prepare?: (visit: Visit) => void,
): Promise<Newcomer> {
  // Whatever else is going on comes first.
  player.turnsUnled = 0;
  let current = await playWhile(player, ({ turnsUnled }) => turnsUnled < 15);
  for (let visits = 0; !current.hasFinished(guide); visits++) {
    if (visits > 20)
      throw new Error(
        `${guide} does not go on. Its steps: ${current.trail.filter((place) => place.includes(guide)).join("; ")}`,
      );
    if (prepare) current.game.onServer(prepare);
    await current.goto(way);
    current = await playWhile(current, ({ turnsUnled }) => turnsUnled < 15);
  }
  return current;
}

const cellOf: Record<string, DiceGridType> = {
  GuideAttackEvent: "attack",
  GuideStealEvent: "steal",
  GuideRedbagEvent: "redBag",
};

/** The lesson of a cell that a restart has cut short goes on when the dice lead there again. */
export async function finishCells(player: Newcomer): Promise<Newcomer> {
  let current = player;
  for (const name of player.unfinishedGuides) {
    const guide = name.split(" ")[0] as keyof typeof GuideEventType;
    const cell = cellOf[guide];
    if (cell) current = await finishLesson(current, guide, ["dice", "BtnRoll"], (visit) => landOn(visit, cell));
  }
  let turns = 0;
  return playWhile(current, ({ unfinishedGuides }) => unfinishedGuides.length > 0 && turns++ < 2000);
}
