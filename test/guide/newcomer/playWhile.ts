import type { GuideEventType } from "#core/tables/GuideEventType.ts";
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

/** Goes to the view of a lesson that a restart has cut short, until it is over. */
export async function finishLesson(
  player: Newcomer,
  guide: keyof typeof GuideEventType,
  way: string[],
): Promise<Newcomer> {
  // Whatever else is going on comes first.
  player.turnsUnled = 0;
  let current = await playWhile(player, ({ turnsUnled }) => turnsUnled < 15);
  for (let visits = 0; !current.hasFinished(guide); visits++) {
    if (visits > 20)
      throw new Error(
        `${guide} does not go on. Its steps: ${current.trail.filter((place) => place.includes(guide)).join("; ")}`,
      );
    await current.goto(way);
    current = await playWhile(current, ({ turnsUnled }) => turnsUnled < 15);
  }
  return current;
}

/** The lesson of a cell that a restart has cut short goes on when the dice lead there again. */
export function finishCells(player: Newcomer): Promise<Newcomer> {
  let turns = 0;
  return playWhile(player, ({ unfinishedGuides }) => unfinishedGuides.length > 0 && turns++ < 2000);
}
