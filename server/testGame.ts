import type { Path, Reply } from "#core/net/wire.ts";
import { noteArrival } from "./account/arrival.ts";
import { carryOut } from "./carryOut.ts";
import { Cheater, type Params } from "./cheater.ts";
import { hour, minute } from "./core/clock.ts";
import type { Feature, Received } from "./core/feature.ts";
import { Game } from "./core/game.ts";
import { createPlayer } from "./core/playerKinds.ts";
import type { Push } from "./core/turn.ts";
import type { Visit } from "./core/visit.ts";
import { duties, features, playerParts, worldParts } from "./features.ts";

/** A Friday noon. */
const start = new Date(2027, 2, 5, 12).getTime();

/** With `CHEATER` set, the tests' own requests are attacked too: they set up states that no fuzzing finds. */
const cheater = process.env.CHEATER ? new Cheater() : null;

/** For tests of rules: a game in memory, without HTTP, with the players 1001 and 1002 and a clock that stands still. */
export function testGame(...extraFeatures: Feature[]) {
  const pushes: Push[] = [];
  const present: number[] = [];
  const game = new Game({
    features: [...features, ...extraFeatures],
    duties,
    player: playerParts,
    world: worldParts,
    seed: 1,
    time: () => start,
    present: () => present,
    send: (push) => pushes.push(push),
    onFault: (error) => {
      throw error;
    },
  });
  game.admit(1001);
  game.admit(1002);
  const visit = <T>(act: (visit: Visit) => T, uid = 1001) => game.visit(uid, act);
  const ask = <P extends Path>(path: P, params: Received<P> = {}, uid = 1001): Reply<P> => {
    const findings = cheater?.attack(game, uid, path, params as Params) ?? [];
    if (findings.length) throw new Error(findings.join("\n"));
    return visit((one) => {
      if (path !== "/basic/login") noteArrival(one);
      return carryOut(one, path, params as Params) as Reply<P>;
    }, uid);
  };
  const passHours = (hours: number) => game.clock.step(hours * hour);
  const passMinutes = (minutes: number) => game.clock.step(minutes * minute);
  const held = (key: string, uid?: number) => visit(({ player }) => player.bag[key] ?? 0, uid);
  return { game, pushes, present, visit, ask, passHours, passMinutes, held };
}

export type TestGame = ReturnType<typeof testGame>;

/** A test game in which these players are veterans. */
export function withVeterans(...uids: number[]) {
  const test = testGame();
  for (const uid of uids) createPlayer(test.game, uid, "veteran");
  return test;
}
