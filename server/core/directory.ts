import type { Head } from "#core/data/wire.ts";
import { isTownsperson, type Townsperson, townspeople, townsperson } from "./townspeople.ts";
import type { Scene } from "./turn.ts";
import type { Visit } from "./visit.ts";

/** The public fields of a player or townsperson. Features add numbers and texts, as they add state parts. */
export interface Profile extends Omit<Head, "uid"> {}

export type Person = { uid: number } & Profile;

export type ProfileFields = {
  [K in keyof Profile]: {
    /** Reads it from a player's state. Runs at the end of every turn, so it must be quick. */
    of: (visit: Visit) => Profile[K];
    /** What `of` would return once the `townsperson` hooks have run. */
    typical: (who: Townsperson) => Profile[K];
  };
};

type Values = Record<string, unknown>;

declare module "./state.ts" {
  interface WorldParts {
    /** By uid: the profiles of players, and how townspeople differ from what is typical of them. */
    directory: Record<string, Values>;
  }
  interface PlayerParts {
    /** A copy of the entry in the directory, so that a turn that leaves it as it is need not load the directory. */
    listed: string;
  }
}

const fieldsOf = ({ features }: Scene) => features.flatMap((feature) => Object.entries(feature.profile ?? {}));

type Fields = ReturnType<typeof fieldsOf>;

/** A player's profile as it is right now. */
export function personOf(visit: Visit): Person {
  const person: Values = { uid: visit.player.uid };
  for (const [name, field] of fieldsOf(visit)) person[name] = field.of(visit);
  return person as unknown as Person;
}

/** Numbers are stored as differences, so that they keep growing; anything else is replaced. */
function differences(visit: Visit, who: Townsperson): Values {
  const found: Values = {};
  for (const [name, field] of fieldsOf(visit)) {
    const [actual, typical] = [field.of(visit), field.typical(who)];
    if (actual !== typical) found[name] = typeof actual === "number" ? actual - Number(typical) : actual;
  }
  return found;
}

function listedTownsperson(fields: Fields, who: Townsperson, differing: Values = {}): Person {
  const person: Values = { uid: who.uid };
  for (const [name, field] of fields) {
    const typical = field.typical(who);
    const difference = differing[name];
    person[name] = typeof typical === "number" ? typical + Number(difference ?? 0) : (difference ?? typical);
  }
  return person as unknown as Person;
}

/** An entry that predates a field has a newcomer's value for it until its player's next turn. */
function listedPlayer(fields: Fields, uid: number, entry: Values): Person {
  const person: Values = { uid };
  for (const [name, field] of fields) person[name] = entry[name] ?? field.typical({ uid, index: 0, progress: 0 });
  return person as unknown as Person;
}

/** Writes the player's entry if the turn has changed it. */
export function updateDirectory(visit: Visit) {
  const { player } = visit;
  const who = townsperson(visit, player.uid);
  const entry = who ? differences(visit, who) : { ...personOf(visit) };
  const text = JSON.stringify(entry);
  if (text === player.listed) return;
  player.listed = text;
  visit.world.directory[player.uid] = entry;
}

function lookUp(scene: Scene, fields: Fields, uid: number, who: Townsperson | null): Person | null {
  const open = scene.visits.get(uid);
  if (open) return personOf(open);
  const entry = scene.world.directory[uid];
  if (who) return listedTownsperson(fields, who, entry);
  return entry ? listedPlayer(fields, uid, entry) : null;
}

/** A profile, without loading the state; null for an unknown uid. */
export const findPerson = (scene: Scene, uid: number) => lookUp(scene, fieldsOf(scene), uid, townsperson(scene, uid));

/** The profiles of the townspeople alone. */
export function allTownspeople(scene: Scene): Person[] {
  const fields = fieldsOf(scene);
  return townspeople(scene).flatMap((who) => lookUp(scene, fields, who.uid, who) ?? []);
}

/** The profiles of all townspeople and players. */
export function everybody(scene: Scene): Person[] {
  const fields = fieldsOf(scene);
  const uids = new Set([...Object.keys(scene.world.directory).map(Number), ...scene.visits.keys()]);
  const players = [...uids].flatMap((uid) => (isTownsperson(uid) ? [] : (lookUp(scene, fields, uid, null) ?? [])));
  return [...allTownspeople(scene), ...players];
}

/** Everybody but the player. */
export const others = (visit: Visit) => everybody(visit).filter(({ uid }) => uid !== visit.player.uid);

/** The `count` people who are closest to the player by some measure, closest first. */
export function nearest(visit: Visit, measure: (person: Person) => number, count: number, among = others(visit)) {
  const own = measure(personOf(visit));
  const distance = (person: Person) => Math.abs(measure(person) - own);
  return [...among].sort((a, b) => distance(a) - distance(b)).slice(0, count);
}

/** The fields that the client's head widget shows. */
export const headOf = ({ uid, name, headImg, gender, nowAvatarFrame, prestige, isVip }: Head): Head => ({
  uid,
  name,
  headImg,
  gender,
  nowAvatarFrame,
  prestige,
  isVip,
});
