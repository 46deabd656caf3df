import { DataProxy } from "#core/flows/DataProxy.ts";
import { isDotLit, mainEntries } from "#core/plugins.ts";
import { isEntryShown } from "#hud/mainButton/shownEntries.ts";
import type { Player } from "./Player.ts";

const entriesAndDots = () =>
  mainEntries()
    .filter(isEntryShown)
    .flatMap((entry) => [
      entry.name,
      ...("dot" in entry && entry.dot && isDotLit(entry.dot) ? [`dot of ${entry.name}`] : []),
    ]);

/** The entries and dots that change when the client reads everything again: no reply or push has told it of them. */
export async function outdatedOnMainScreen(game: Player): Promise<string[]> {
  const before = entriesAndDots();
  DataProxy.rereadState();
  await game.play(0.5);
  const after = entriesAndDots();
  return [
    ...before.filter((name) => !after.includes(name)).map((name) => `${name} stayed`),
    ...after.filter((name) => !before.includes(name)).map((name) => `${name} was missing`),
  ];
}
