/*
 * Progress in the pet index is counted and shown here. Deeds and new pets raise named tallies in
 * the player's book, and steps, finished tasks and score are worked out from those tallies again
 * whenever they are needed. A newly finished task is pushed to the player together with the red
 * dots. Prizes are claimed by score, and the book remembers which ones were taken and what the
 * player last saw of each achievement.
 */
import type { Flag } from "#core/data/wire.ts";
import { PetDot } from "#pets/wire.ts";
import { unixTime } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { sumOf } from "../../core/numbers.ts";
import { byId, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { isAtLeast } from "../attributes.ts";
import { petDots } from "../dots.ts";
import type { Pet } from "../state.ts";
import { bornGrades } from "../tables/grades.ts";
import { type Achievement, achievements, type BookTask, bookPrizes, pedigreeMarks } from "./tables.ts";

export interface Book {
  /**
   * Running counts by name, such as `feed` or `pedigree:70`. A name that was never counted is
   * absent and reads as 0.
   */
  tallies: Record<string, number>;
  /** By group: the step and the number of finished tasks that the player last saw, and when it was completed. */
  seen: Record<number, { step: number; done: number }>;
  /**
   * By group, the time at which its last step was finished. It is set once and then kept.
   */
  completedAt: Record<number, number>;
  /**
   * Ids of the prizes already taken. A prize stays claimed, so it can't be paid twice.
   */
  claimed: number[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    petBook: Book;
  }
}

const newBook = (): Book => ({ tallies: {}, seen: {}, completedAt: {}, claimed: [] });

const isDone = ({ tallies }: Book, { tally, need }: BookTask) => (tallies[tally] ?? 0) >= need;

/** A step opens when the one before is finished; only the tasks of open steps count. */
function standing(book: Book, { steps }: Achievement) {
  // With 100 feedings, the first step (3, 15 and 40) is finished and the second (100, 250 and 500)
  // is not, so `open` is 1, the step is 2 and the progress is 1 of 3. When everything is finished
  // `open` is -1 and the last step stays on show.
  const open = steps.findIndex(({ tasks }) => !tasks.every((task) => isDone(book, task)));
  const step = open < 0 ? steps.length : open + 1;
  const { tasks } = steps[step - 1]!;
  // Tasks finished ahead of time in a closed step are left out, so their score arrives when that
  // step opens. In the same example the finished tasks give 3 times 5 plus 20, which is 35 points.
  const finished = steps.slice(0, step).flatMap((one) => one.tasks.filter((task) => isDone(book, task)));
  const progress: [number, number] = [tasks.filter((task) => isDone(book, task)).length, tasks.length];
  return { step, progress, finished, isComplete: open < 0 };
}

const finishedTasks = (book: Book) => achievements.flatMap((achievement) => standing(book, achievement).finished);
const scoreOf = (book: Book) => sumOf(finishedTasks(book).map(({ score }) => score));

function bookDot({ player: { petBook } }: Visit) {
  const score = scoreOf(petBook);
  // The dot counts prizes that can be claimed now: a score of 55 with nothing claimed reaches
  // those at 20 and 50, so it shows 2.
  return bookPrizes.filter((prize) => prize.score <= score && !petBook.claimed.includes(prize.id)).length;
}

const taskRecord = ({ desc, need, values = [], score }: BookTask) => ({
  desc,
  values: [String(need), ...values],
  score,
});

/** Counts towards the index's tasks, and tells the player of the last one that this finishes. */
export function tally(visit: Visit, names: string[], count = 1, isPet: Flag = 0) {
  const { petBook } = visit.player;
  // Tasks are compared as objects, which works because both lists hold the very objects of the
  // table. Copies would make every finished task look new.
  const before = finishedTasks(petBook);
  for (const name of names) petBook.tallies[name] = (petBook.tallies[name] ?? 0) + count;
  // If several tasks finish at once, the one standing last in the table is announced.
  const task = finishedTasks(petBook).findLast((one) => !before.includes(one));
  if (!task) return;
  for (const achievement of achievements) {
    // `??=` keeps the first time of completion, since this loop meets completed achievements again
    // whenever a later task finishes.
    if (standing(petBook, achievement).isComplete) petBook.completedAt[achievement.group] ??= visit.now;
  }
  visit.push("pet:book", { ...taskRecord(task), isPet });
  visit.push("pet:dot", petDots(visit));
}

/** A pet also counts for the grades below its own. */
function tallyPet(visit: Visit, pet: Pet) {
  const reached = bornGrades.filter(({ quality }) => isAtLeast(pet, quality));
  // The pedigree is a fraction: 0.72 becomes 72 and counts for the marks 50 and 70, but not for
  // 85.
  const marks = pedigreeMarks.filter((percent) => 100 * pet.pedigree >= percent);
  const names = [
    ...reached.map(({ quality }) => `${pet.species}:${quality}`),
    ...marks.map((percent) => `pedigree:${percent}`),
  ];
  tally(visit, [...names, `nature:${pet.nature}`], 1, 1);
}

/**
 * These deeds are tallied under their own names, so the names must match those used by the tasks
 * in the table.
 */
const bookDeeds: Deed[] = ["feed", "play", "petWheel", "winPetFight"];

const stepFace = ({ group, steps }: Achievement, step: number) => ({
  name: steps[step - 1]!.name,
  icon: [group, step - 1] as [number, number],
});

function scoreRecord({ player: { petBook } }: Visit) {
  const scoreConfig = bookPrizes.map((prize) => ({ ...prize, got: petBook.claimed.includes(prize.id) }));
  return { score: scoreOf(petBook), scoreConfig };
}

const handlers = {
  "/pet/book/show": (visit) => {
    const { petBook } = visit.player;
    const list = achievements.map((achievement) => {
      const { group, isHidden = false } = achievement;
      const { step, progress, finished } = standing(petBook, achievement);
      // A group that was never opened counts as seen at step 1 with nothing finished, so a new
      // player has no marks.
      const seen = petBook.seen[group] ?? { step: 1, done: 0 };
      const marks = { isNew: Number(finished.length > seen.done), isAct: Number(step > seen.step) };
      return {
        ...stepFace(achievement, step),
        ...marks,
        group,
        isHidden,
        step,
        progress,
        time: unixTime(petBook.completedAt[group] ?? 0),
      };
    });
    return { ...scoreRecord(visit), achievements: list };
  },

  "/pet/book/task-show": (visit, params) => {
    const { petBook } = visit.player;
    const achievement = achievements[whole(params.group, 1, achievements.length) - 1]!;
    const { group, steps } = achievement;
    const { step, progress, finished } = standing(petBook, achievement);
    // The step seen before must be read first, because the next line replaces it. That line also
    // clears the marks `isNew` and `isAct` for later lists.
    const oldStep = petBook.seen[group]?.step ?? 1;
    petBook.seen[group] = { step, done: finished.length };
    const stepConfig = steps.map(({ tasks }, index) => ({
      ...stepFace(achievement, index + 1),
      tasks: tasks.map((task) => ({ ...taskRecord(task), finish: finished.includes(task) })),
    }));
    return { stepConfig, step, oldStep, progress, time: unixTime(petBook.completedAt[group] ?? 0) };
  },

  "/pet/book/score-got": (visit, params) => {
    const { petBook } = visit.player;
    const { id, score, rewards } = byId(bookPrizes, params.id);
    if (petBook.claimed.includes(id)) throw new Refusal("ui_pets203");
    if (scoreOf(petBook) < score) throw new Refusal("ui_pets159");
    // The claim is noted before the reply is built, so the score record shows the prize as taken
    // and the dot no longer counts it.
    petBook.claimed.push(id);
    return { ...grant(visit, rewards), ...scoreRecord(visit), petDot: petDots(visit) };
  },
} satisfies Handlers;

/** The index of breeds and achievements. */
export const petIndex = {
  player: { petBook: newBook },

  // The adults are tallied one by one as if newly gained, so they must be in the roster before
  // this runs.
  veteran: (visit) => {
    for (const pet of visit.player.pets.adults) tallyPet(visit, pet);
  },

  deed: (visit, deed, count) => {
    if (isTownsperson(visit.player.uid)) return;
    // The new pet is taken from the end of the roster, so it must have been added there before the
    // deed is reported.
    if (deed === "getPet") tallyPet(visit, visit.player.pets.adults.at(-1)!);
    else if (bookDeeds.includes(deed)) tally(visit, [deed], count);
  },

  petDots: { [PetDot.index]: bookDot },

  handlers,
} satisfies Feature;
