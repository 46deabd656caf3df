/*
 * Sends made-up requests to the endpoints, in shuffled order and over several rounds, and collects
 * what goes wrong. Values harvested from replies feed later guesses, so the requests get deeper as
 * the test goes on. After each request the bags of both players are compared with copies taken
 * before it. The test passes only if no finding is left at the end.
 */
import { expect, it } from "vitest";
import type { Path } from "#core/net/wire.ts";
import { type Bag, gains, hostile, isFreeGain, isSpoilt, type Params, repeats, skipped } from "./cheater.ts";
import { createPlayer } from "./core/playerKinds.ts";
import { Random } from "./core/random.ts";
import { Refusal } from "./core/refusal.ts";
import { handlers } from "./features.ts";
import { testGame } from "./testGame.ts";

/** `CHEATER="7 300" npx vitest run server/cheater`: another seed, and more tries at each endpoint. */
const [seed = 1, tries = 6] = (process.env.CHEATER ?? "").split(" ").filter(Boolean).map(Number);

const [cheater, victim] = [1001, 1002];
/**
 * The 1 stands twice and is therefore picked twice as often as the others.
 */
const small = ["0", "1", "1", "2", "3", "4", "10"];

it("lets no endpoint fail on bad input, pay without a limit, or take from a player who was not asked", {
  timeout: 3_600_000,
}, () => {
  const { game, ask, visit } = testGame();
  for (const uid of [cheater, victim]) createPlayer(game, uid, "veteran");
  const random = new Random(seed);
  const findings = new Map<string, string>();
  const bagOf = (uid: number): Bag => visit(({ player }) => ({ ...player.bag }), uid);

  /** The values that replies have shown, by the endpoint's family and by field: real ids get past the first checks. */
  const seen = new Map<string, Set<string>>();
  // The path starts with a slash, so the part at index 0 is empty: "/wood-factory/click" gives
  // "wood-factory".
  const familyOf = (path: string) => path.split("/")[1]!;
  // Walks a reply down to its plain values. Items of a list keep the list's own field name: `{
  // ids: [7] }` is noted under `ids`, but `{ list: [{ uid: 7 }] }` under `uid`.
  function harvest(path: string, value: unknown, field = "") {
    if (typeof value === "object" && value) {
      for (const [key, inner] of Object.entries(value)) harvest(path, inner, Array.isArray(value) ? field : key);
    } else if (String(value).length < 40) {
      for (const name of [field, `${familyOf(path)} ${field}`])
        seen.set(name, (seen.get(name) ?? new Set()).add(String(value)));
    }
  }

  function guess(path: string, name: string) {
    // The nearest source comes first: the same field in the same family, then the field anywhere,
    // then the family's `id`.
    const known = seen.get(`${familyOf(path)} ${name}`) ?? seen.get(name) ?? seen.get(`${familyOf(path)} id`);
    if (random.chance(0.15)) return random.pick(hostile);
    if (/[uf]id$/i.test(name) && random.chance(0.7)) return String(random.pick([cheater, victim, victim]));
    return known && random.chance(0.6) ? random.pick([...known]) : random.pick(small);
  }

  /** Sends a request, making up each parameter as the handler reads it. Returns whether it has paid at no cost. */
  function send(path: Path, params: Params): boolean {
    const report = (what: string) => findings.set(`${path} ${what}`, JSON.stringify(params));
    const [own, others] = [bagOf(cheater), bagOf(victim)];
    // A value is made up on its first reading and then stays in `params`. A handler that reads it
    // twice sees the same one, and sending `params` again repeats the same request.
    const madeUp = new Proxy(params, { get: (_, name: string) => (params[name] ??= guess(path, name)) });
    try {
      harvest(path, ask(path, madeUp));
    } catch (error) {
      if (!(error instanceof Refusal)) report(`throws ${(error as Error).message}`);
      return false;
    }
    const after = bagOf(cheater);
    if (isSpoilt(after)) report("spoils the bag");
    // The bags are passed the other way round, so this lists what the victim had more of before.
    if (gains(bagOf(victim), others).length) report("takes from the other player");
    return isFreeGain(own, after);
  }

  const paths = (Object.keys(handlers) as Path[]).filter((path) => !skipped.includes(path));
  for (let round = 0; round < tries; round++) {
    for (const path of random.shuffle(paths)) {
      const params: Params = {};
      let count = 0;
      // Stops at the first request that is refused, costs something or brings nothing; only an
      // unbroken run of 150 counts as unlimited.
      while (count < repeats && send(path, params)) count++;
      if (count === repeats) findings.set(`${path} pays without a limit`, JSON.stringify(params));
    }
  }
  expect(Object.fromEntries(findings)).toEqual({});
});
