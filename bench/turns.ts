import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { Store } from "../server/core/store.ts";
import { handlers } from "../server/features.ts";
import { finishedIsland } from "../server/town/heyday.ts";
import { GameServer } from "../server/web/server.ts";
import { middle, type Result } from "./results.ts";

const uid = 1001;
const rounds = 1000;

/** Fills a database with records of 1 kB: half of them parts of the world, half of them in a collection. */
function fill(data: string, kilobytes: number) {
  const store = new Store(data);
  const json = JSON.stringify({ text: "x".repeat(1000) });
  const kinds = ["world", "collection/filler"];
  store.write(Array.from({ length: kilobytes }, (_, at) => ({ kind: kinds[at % 2]!, id: `filler${at}`, json })));
  store.close();
}

/** A game with one open shop; `upgrade` returns the milliseconds of one upgrade, its commit included. */
function openGame(data: string, kilobytes: number) {
  fill(data, kilobytes);
  const { game } = new GameServer({ port: 0, data, seed: 1 });
  game.admit(uid);
  const shop = { ...finishedIsland(1).shops[0]!, output: 1, capacity: 1, renovations: 0 };
  const params = { islandId: "1", buildId: String(shop.id), type: "output", fromLvl: "1", upgradeLvl: "1" };
  const upgrade = () => {
    game.visit(uid, ({ player }) => {
      player.bag.gold = 1_000_000;
      player.town.islands[0]!.shops = [{ ...shop }];
    });
    const start = performance.now();
    game.visit(uid, (visit) => {
      // Features that count deeds look at the world during an upgrade.
      void visit.world.clock;
      handlers["/island/upgrade-build"]!(visit, params);
    });
    const time = performance.now() - start;
    if (game.visit(uid, ({ player }) => player.town.islands[0]?.shops[0]?.output) !== 2) throw new Error("No upgrade");
    return time;
  };
  return { game, upgrade };
}

/** A turn must cost what it touches, however large the world is. */
export function measureTurns(): Result[] {
  const folder = mkdtempSync(join(tmpdir(), "turns-"));
  const empty = openGame(join(folder, "empty"), 0);
  const large = openGame(join(folder, "large"), 5000);
  // Alternating, so that a busy machine slows both alike.
  const times = Array.from({ length: rounds }, () => ({ empty: empty.upgrade(), large: large.upgrade() }));
  for (const { game } of [empty, large]) game.close();
  rmSync(folder, { recursive: true });
  const value = middle(times.map(({ large }) => large));
  const beside = middle(times.map(({ empty }) => empty));
  return [{ title: "A shop upgrade in a world of 5 MB, beside an empty one", value, beside, unit: "ms", goal: 2 }];
}
