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
    /** By uid: how townspeople differ from what is typical of them. */
    directory: Record<string, Values>;
  }
  interface Collections {
    /** The profiles of players, by uid. */
    profile: Values;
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

/** Writes what is listed of the player, or of a townsperson who is no longer typical. */
export function updateDirectory(visit: Visit) {
  const { uid } = visit.player;
  const who = townsperson(visit, uid);
  if (!who) {
    visit.records("profile").set(uid, { ...personOf(visit) });
    return;
  }
  const { directory } = visit.world;
  const entry = differences(visit, who);
  if (Object.keys(entry).length > 0) directory[uid] = entry;
  else delete directory[uid];
}

/** Older databases hold the players' profiles beside the townspeople's, all in one record. */
export function moveProfiles(scene: Scene) {
  const { directory } = scene.world;
  for (const uid of Object.keys(directory).filter((key) => !isTownsperson(Number(key)))) {
    scene.records("profile").set(uid, directory[uid]!);
    delete directory[uid];
  }
}

function lookUp(scene: Scene, fields: Fields, uid: number, who: Townsperson | null): Person | null {
  const open = scene.visits.get(uid);
  if (open) return personOf(open);
  if (who) return listedTownsperson(fields, who, scene.world.directory[uid]);
  const entry = scene.records("profile").get(uid);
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
  const open = new Map(scene.visits);
  const players = scene
    .records("profile")
    .shared()
    .map((entry) => {
      const uid = Number(entry.uid);
      const visit = open.get(uid);
      open.delete(uid);
      return visit ? personOf(visit) : listedPlayer(fields, uid, entry);
    });
  const newcomers = [...open.values()].filter(({ player }) => !isTownsperson(player.uid)).map(personOf);
  return [...allTownspeople(scene), ...players, ...newcomers];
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
