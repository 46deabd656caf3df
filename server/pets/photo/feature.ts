/*
 * Runs a weekly collection of pet photos. A new pet's photo goes into the album, the player moves
 * the best one to the wall, and the points that the wall gains count towards a ladder of gifts.
 * What is left at the end of the week is hung and claimed for the player. The state is renewed
 * when it is first read in a new week, so it has to be reached through photosOf.
 */
import type { PetPhoto } from "#pets/photo/wire.ts";
import { everyWeek, roundAt, roundIdAt } from "../../core/calendar.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { Ladder } from "../../core/ladder.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { gradeOf } from "../attributes.ts";
import { petDots } from "../dots.ts";
import type { Pet } from "../state.ts";
import { species } from "../tables/pets.ts";
import { photoGifts, photos as rules } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The album has its best photo first. */
    petPhotos: { week: number; wall: PetPhoto[]; album: PetPhoto[] };
  }
}

const status = { add: 1, replace: 2, nothing: 3 };

const gifts = new Ladder("petPhotos", photoGifts, { schedule: everyWeek });

/**
 * The species take turns by week: in a table of five, week 12 would give index 2 and week 13 index
 * 3.
 */
const luckySpecies = (week: number) => species[week % species.length]!.uuid;

function photosOf({ player, now }: Visit) {
  const week = roundIdAt(everyWeek, now);
  // Replaces the whole object, so a wall or album fetched before the change of week is out of
  // date.
  if (week > player.petPhotos.week) player.petPhotos = { week, wall: [], album: [] };
  return player.petPhotos;
}

function fileInAlbum(visit: Visit, photo: PetPhoto) {
  const photos = photosOf(visit);
  // Sorting is stable, so a new photo goes behind those of equal score. In a full album it is
  // dropped at once if it does not beat the last.
  photos.album = [...photos.album, photo].sort((one, other) => other.score - one.score).slice(0, rules.album);
}

function photoOf(visit: Visit, pet: Pet): PetPhoto {
  const { quality } = gradeOf(pet);
  // A lucky SSR pet gets 300 + 20 = 320.
  const luck = pet.species === luckySpecies(photosOf(visit).week) ? rules.luckyAdd : 0;
  return { id: pet.id, species: pet.species, quality, score: rules.score[quality] + luck };
}

const takePhoto = (visit: Visit, pet: Pet) => fileInAlbum(visit, photoOf(visit, pet));

/** For a pet that has become UR: none is born so. On the wall, the photo brings the points that it has gained. */
export function retakePhoto(visit: Visit, pet: Pet) {
  const { wall, album } = photosOf(visit);
  const former = [...wall, ...album].find(({ id }) => id === pet.id);
  // A pet from an earlier week has no photo in this one.
  if (!former) return;
  const before = former.score;
  // Changed in place, so the photo keeps its position and `includes` still finds it. An SSR photo
  // on the wall that becomes UR brings 500 - 300 = 200 points; one in the album brings none until
  // it is hung.
  Object.assign(former, photoOf(visit, pet));
  if (wall.includes(former)) gifts.add(visit, former.score - before);
  album.sort((one, other) => other.score - one.score);
}

/**
 * Needs a photo on the wall, since reduce without a start value throws on an empty array. Both
 * callers ask only when the wall is full.
 */
const weakestOf = (wall: PetPhoto[]) =>
  wall.reduce((weakest, photo) => (photo.score < weakest.score ? photo : weakest));

function statusOf(visit: Visit) {
  const { wall, album } = photosOf(visit);
  if (!album[0]) return status.nothing;
  if (wall.length < rules.wall) return status.add;
  // Strictly greater: with equal scores two photos could change places forever in the loop that
  // empties the album.
  return album[0].score > weakestOf(wall).score ? status.replace : status.nothing;
}

/** Puts the best photo of the album on the wall, if that gains anything. */
function hangBest(visit: Visit) {
  // Decided before the shift below, because statusOf looks at the album's first photo.
  const action = statusOf(visit);
  if (action === status.nothing) return null;
  const { wall, album } = photosOf(visit);
  const best = album.shift()!;
  const replaced = action === status.replace ? weakestOf(wall) : undefined;
  // Without a replaced photo the index is the wall's length, which appends.
  wall[replaced ? wall.indexOf(replaced) : wall.length] = best;
  if (replaced) fileInAlbum(visit, replaced);
  // Only the difference counts: a 300 in place of a 50 adds 250, which keeps the points in step
  // with the sum of the wall.
  gifts.add(visit, best.score - (replaced?.score ?? 0));
  return { upId: best.id, downId: replaced?.id };
}

const photoEntry = (visit: Visit) => ({
  dot: flagOf(statusOf(visit) !== status.nothing || gifts.show(visit).hasReady),
  endRemain: roundAt(everyWeek, visit.now).secondsLeft,
});

function photoRecord(visit: Visit) {
  const { week, wall, album } = photosOf(visit);
  const { score, rows } = gifts.show(visit);
  const { dot, endRemain } = photoEntry(visit);
  // The first gift not yet claimed decides the page. With gifts 1 to 5 claimed it is index 5, so
  // level is 1, the page shows gifts 5 to 8, and startScore is gift 4's 220. When all are claimed,
  // the last page stays.
  const open = rows.findIndex(({ state }) => state.free !== "claimed");
  const level = Math.floor((open < 0 ? rows.length - 1 : open) / rules.giftsPerLevel);
  const first = level * rules.giftsPerLevel;
  return {
    status: statusOf(visit),
    luckyPet: luckySpecies(week),
    luckyPetAdd: rules.luckyAdd,
    wallPets: wall,
    wallLimit: rules.wall,
    colPets: album,
    startScore: rows[first - 1]?.need ?? 0,
    rewardsLevel: level + 1,
    rewardsList: rows
      .slice(first, first + rules.giftsPerLevel)
      .map(({ id, need, free, state }) => ({ id, needScore: need, rewards: free, got: state.free === "claimed" })),
    petcollectDot: dot,
    petDot: petDots(visit),
    score,
    endRemain,
  };
}

const handlers = {
  "/pet/collect/show": photoRecord,

  "/pet/collect/put-on-wall": (visit) => {
    const hung = hangBest(visit);
    if (!hung) throw new Refusal("ui_pets202");
    return { ...photoRecord(visit), ...hung };
  },

  "/pet/collect/got-rewards": (visit, { id }) => ({ ...grant(visit, gifts.claim(visit, id)), ...photoRecord(visit) }),
} satisfies Handlers;

/** The photo wall of the week's new pets. */
export const petPhotos = {
  player: { petPhotos: () => ({ week: 0, wall: [], album: [] }) },

  veteran: (visit) => {
    for (const pet of visit.player.pets.adults) takePhoto(visit, pet);
  },

  deed: (visit, deed) => {
    // Takes the last adult for the new pet, so the pet must have been appended before the deed is
    // told.
    if (deed === "getPet" && !isTownsperson(visit.player.uid)) takePhoto(visit, visit.player.pets.adults.at(-1)!);
  },

  leftovers: [
    {
      until: everyWeek,
      take: (visit) => {
        // Hanging comes before claiming, so that the last points still count. The loop ends
        // because each round fills a place or raises the wall's sum.
        while (hangBest(visit));
        return gifts.claimAll(visit);
      },
      letter: { title: "ui_pets196", content: "mail_petPhotos" },
    },
  ],

  // The exploration hub leads there. The pet home has no button for it, and so no dot.
  explore: { petPhoto: photoEntry },

  handlers,
} satisfies Feature;
