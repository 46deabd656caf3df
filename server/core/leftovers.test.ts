/*
 * Proves that a reward which was earned but not tapped for still reaches the player when the
 * chance to claim it ends. The main test plays each row of a table twice in fresh games, with and
 * without the claiming taps, lets the same end pass, opens the mails and expects equal belongings.
 * A second test compares the ladders and task lists noted at their construction with those that
 * the features' leftovers claim, so a newly added one fails it until it is covered. The last two
 * follow an absent player's mails over several days, with a card that ends and with one for life.
 */
import { afterEach, expect, it, vi } from "vitest";
import { kindOf, runningRound, score } from "../contests/limitRank/scores.ts";
import { schedule as contest } from "../contests/limitRank/tables.ts";
import { addExp } from "../contests/mayor/season.ts";
import { directShareRewardsBig } from "../daily/sharing/tables.ts";
import { signCount, signIn } from "../guild/activity.ts";
import { membership } from "../guild/guilds.ts";
import { signBoxes } from "../guild/hall/tables.ts";
import { guildHooks } from "../guild/hooks.ts";
import { ownTeam } from "../guild/race/enrolment.ts";
import { scoreBoxes } from "../guild/race/tables.ts";
import { photoGifts } from "../pets/photo/tables.ts";
import { startGift } from "../shop/gifts/runs.ts";
import { comeOnSteps, coolSteps } from "../shop/gifts/tables.ts";
import { jackpot } from "../shop/jackpot/tables.ts";
import { buyForTest } from "../shop/orders.ts";
import { type TestGame, withVeterans } from "../testGame.ts";
import { service } from "../town/adService/tables.ts";
import { everyDay, everyMonth, everyWeek, roundAt, type Schedule } from "./calendar.ts";
import { dayLength, hour } from "./clock.ts";
import { Ladder } from "./ladder.ts";
import { hasAttachments, type Mail } from "./mail.ts";
import { sumOf } from "./numbers.ts";
import { Random } from "./random.ts";
import { TaskList } from "./tasks.ts";

/** Notes the names of all ladders and task lists that begin anew with a schedule. */
const { scheduled, noting } = vi.hoisted(() => {
  // Vitest runs the mock factories before the imports, so what they use has to be made in this
  // hoisted block. The key is the instance itself, because the check further down compares it with
  // the `this` of recorded calls; the name serves to report it.
  const scheduled = new Map<object, string>();
  const noting = <Made extends abstract new (...parts: never[]) => object>(made: Made) =>
    new Proxy(made, {
      construct(target, parts, asClass) {
        // Handing `asClass` on keeps the prototype that a plain `new` would give, so a spy on the
        // class's prototype also catches calls on these instances.
        const one: object = Reflect.construct(target, parts, asClass);
        const [name, , options] = parts;
        // Both classes take their options third. A ladder names its rounds under `schedule`, a
        // task list may use `days`; with neither, nothing is reset by a calendar and the instance
        // isn't noted.
        if (options?.schedule ?? options?.days) scheduled.set(one, name);
        return one;
      },
    });
  return { scheduled, noting };
});

// Replaces the class alone and keeps the module's other exports. The mock is in place before the
// table modules load, so ladders that they build at the top level are noted too.
vi.mock(import("./ladder.ts"), async (load) => {
  const all = await load();
  return { ...all, Ladder: noting(all.Ladder) };
});
vi.mock(import("./tasks.ts"), async (load) => {
  const all = await load();
  return { ...all, TaskList: noting(all.TaskList) };
});

/**
 * One row of the main test. A schedule in `ends` means the end of the round that is running once
 * `reach` is done, and "leaving" means quitting the guild.
 */
interface End {
  /** What the player has reached, besides what a veteran has. */
  reach?: (game: TestGame) => void;
  /** The taps that claim it. */
  claim: (game: TestGame) => void;
  /** How long until it ends, in hours. */
  ends: Schedule | number | "leaving";
}

/** Sends a request for each of these. */
const each = (rows: { id: number | string }[], tap: (id: string) => unknown) => {
  for (const { id } of rows) tap(String(id));
};

const signInGuild = ({ visit, ask }: TestGame) => {
  ask("/guild/sign");
  visit((one) => {
    const { guild } = membership(one);
    // The request signs in once. The loop goes on with direct calls for the same member until the
    // first box's need is met, so the test follows the table if that need changes.
    while (signCount(guild, one.now) < signBoxes[0]!.need) signIn(guild, membership(one).member, one.now);
  });
};

const claimSignBox = ({ ask }: TestGame) => ask("/guild/got-sign-box", { id: "1" });

const finishGuildTask = ({ visit, ask }: TestGame) => {
  const { id } = ask("/guild/task-show").taskList[0]!;
  ask("/guild/task-get", { id: String(id) });
  // Has to come after the request above, which fills `taken`. The count of 1000 stands in for
  // doing the task.
  visit(({ player }) => (player.guildTask.taken!.cnt = 1000));
};

const holdStar = ({ visit }: TestGame) =>
  visit((one) => {
    one.records("guildStars").get(one.player.guildId)!.holders.starTask = one.player.uid;
  });

const claimStar = ({ ask }: TestGame) => ask("/guild/star-got", { type: "3" });

const winRace = ({ visit }: TestGame) =>
  visit((one) => {
    const { guild } = membership(one);
    // Reports first place straight to the features that listen for it, so that no race has to be
    // run. The hook is optional, hence the `?.`.
    for (const { placedInRace } of guildHooks(one)) placedInRace?.(one, guild, 1);
  });

/** Those of members are presents, and may lapse. */
const openWonBoxes = ({ ask }: TestGame) => {
  const won = ask("/guild/gift-box").list.filter(({ from }) => !from.uid);
  each(won, (id) => {
    // Picks the first share that has no taker yet. Its id is the `idx` that the next request
    // expects.
    const free = ask("/guild/gift-box-show", { id }).list.find(({ uid }) => !uid)!;
    ask("/guild/gift-box-get", { id, idx: String(free.id) });
  });
};

const scoreInRace = ({ visit }: TestGame) => visit((one) => (ownTeam(one).score = 2000));

const claimRaceBoxes = ({ ask }: TestGame) =>
  each(scoreBoxes.slice(0, 2), (id) => ask("/guild/race/got-score-reward", { id }));

const defend = ({ visit }: TestGame) => visit(({ player }) => (player.goldWash.defenceCoins = 120));

const claimMap = ({ ask }: TestGame) => {
  ask("/guild-gold-wash/got-defense-rewards");
  ask("/guild-gold-wash/got-score-rewards");
};

/**
 * The keys become the test names. A row without `reach` relies on what a veteran already has.
 * Guild rewards mostly come in two rows with the same helpers, because the end of a round and
 * quitting the guild are separate ways to lose them.
 */
const ends: Record<string, End> = {
  "the day's tasks and their boxes": {
    reach: ({ visit }) => visit((one) => one.did("spend:energy", 100)),
    claim: ({ ask }) => {
      const { list } = ask("/daily-task/show").dailyTask;
      each(
        list.filter(({ cnt, num, got }) => !got && cnt >= num),
        (id) => ask("/daily-task/finish", { id }),
      );
      // Asks again, because the score that the boxes are measured against has to be the one after
      // the tasks above were finished.
      const { score, rewardList } = ask("/daily-task/show").dailyTask;
      each(
        rewardList.filter(({ needScore }) => needScore <= score),
        (id) => ask("/daily-task/got-reward", { id }),
      );
    },
    ends: everyDay,
  },
  "the gift for ten videos": {
    reach: ({ visit }) => visit((one) => one.did("video", service.videos)),
    claim: ({ ask }) => ask("/video/ultimate-service/got-rewards"),
    ends: everyDay,
  },
  "the free spin that the day's rolls have earned": {
    reach: ({ visit }) => visit((one) => one.did("roll", jackpot.rolls)),
    claim: ({ ask }) => ask("/paid/limit-gift/got-free-super-jackpot"),
    ends: jackpot.hours,
  },
  "the boxes for shared cards": {
    reach: ({ ask }) => {
      for (let share = 0; share < directShareRewardsBig[0]!.shareNum; share++) ask("/invite/direct-share");
    },
    claim: ({ ask }) => ask("/invite/direct-share-big", { id: "1" }),
    ends: everyDay,
  },
  "the online reward": {
    reach: ({ visit }) => visit(({ player }) => (player.online.waited = dayLength)),
    claim: ({ ask }) => ask("/online-reward/got-reward"),
    ends: everyDay,
  },
  "the investment": {
    claim: ({ ask }) => ask("/invest/got2"),
    ends: 25,
  },
  "the flower week": {
    reach: ({ visit }) => visit((one) => one.did("spend:energy", 300)),
    claim: ({ ask }) => {
      const { taskList } = ask("/red-flower/show");
      for (const { list } of taskList.filter(({ unlock }) => unlock))
        for (const { uuid } of list.filter(({ now, need, got }) => !got && now >= need))
          ask("/red-flower/got-task", { uuid });
      // Read after the tasks have been claimed, so that the coins they bring count towards the
      // rewards.
      const { redFlowerCoin, flowerRewardsList } = ask("/red-flower/show");
      each(
        flowerRewardsList.filter(({ need }) => need <= redFlowerCoin),
        (id) => ask("/red-flower/got-rewards", { id }),
      );
    },
    ends: everyWeek,
  },
  "the photos, also those that hang nowhere yet": {
    claim: ({ ask }) => {
      // Hangs photos until the status says 3, and reads the score afterwards, so that the gifts
      // are chosen by the final score.
      while (ask("/pet/collect/show").status !== 3) ask("/pet/collect/put-on-wall");
      const { score } = ask("/pet/collect/show");
      each(
        photoGifts.filter(({ need }) => need <= score),
        (id) => ask("/pet/collect/got-rewards", { id }),
      );
    },
    ends: everyWeek,
  },
  "the mayor pass's season": {
    reach: ({ visit }) => visit(({ player }) => addExp(player.mayorPass, 500)),
    claim: ({ ask }) => ask("/battle-pass/got-all-reward"),
    ends: everyMonth,
  },
  "a VIP card, with the special rewards that it has opened": {
    reach: ({ visit }) =>
      visit(({ player, now }) => {
        addExp(player.mayorPass, 500);
        // Three hours are well within the 30 that pass, so the card runs out during the wait.
        player.vipUntil = now + 3 * hour;
      }),
    claim: ({ ask }) => {
      for (const id of ["1", "2"]) ask("/battle-pass/got-reward", { type: "special", id });
      ask("/pay-vip/got-day-rewawrds");
    },
    ends: 30,
  },
  "the league's season, with points for tasks": {
    reach: ({ visit }) => visit((one) => one.did("petFight", 30)),
    claim: ({ ask }) => {
      const { dailyTask, seasonTask } = ask("/pet-fight/battle-pass-show").battlePassNew;
      each(
        [...dailyTask, ...seasonTask].filter(({ status }) => status === 2),
        (id) => ask("/pet-fight/got-battle-pass-task", { id }),
      );
      // Comes after the tasks, whose points may reach further steps of the pass.
      ask("/pet-fight/got-battle-pass-rewards-new");
    },
    ends: everyMonth,
  },
  "a contest's stages": {
    reach: ({ visit }) => visit((one) => score(one, kindOf(one, runningRound(one)).type, 1e9)),
    claim: ({ ask }) => ask("/limit-rank/got-stage-rewards"),
    ends: contest,
  },
  "the parking game's milestones and parts": {
    reach: ({ visit }) => visit(({ player }) => Object.assign(player.park, { points: 30_000, claimed: 0, dice: 120 })),
    claim: ({ ask }) => {
      // What these taps leave over may still come by mail in this run as well, so the row doesn't
      // depend on claiming the last bit.
      for (let times = 0; times < 2; times++) ask("/park/exchange-parts");
      for (let times = 0; times < 3; times++) ask("/park/got-level-reward");
    },
    ends: everyWeek,
  },
  "free steps behind a bought one of the cool gift": {
    reach: ({ visit, ask }) => {
      visit((one) => startGift(one, "coolGift"));
      ask("/paid/cool-gift/got");
      // The first step is taken and the second bought in both runs. What differs is whether the
      // two steps after them are tapped for.
      visit((one) => buyForTest(one, coolSteps[1]!.orderId));
    },
    claim: ({ ask }) => {
      for (let times = 0; times < 2; times++) ask("/paid/cool-gift/got");
    },
    ends: 121,
  },
  "free steps behind a bought one of the come-on gift": {
    reach: ({ visit, ask }) => {
      visit((one) => startGift(one, "comeOnGift"));
      each(comeOnSteps.slice(0, 2), (id) => ask("/paid/limit-gift/got-come-on-gift-rewards", { id }));
      // Indexes 2 and 3 are bought, after the requests for 0 and 1. The steps from index 4 on are
      // left for `claim`.
      for (const { orderId } of comeOnSteps.slice(2, 4)) visit((one) => buyForTest(one, orderId));
    },
    claim: ({ ask }) => each(comeOnSteps.slice(4), (id) => ask("/paid/limit-gift/got-come-on-gift-rewards", { id })),
    ends: 121,
  },
  "the guild's signature boxes": { reach: signInGuild, claim: claimSignBox, ends: everyDay },
  "the guild's signature boxes, on leaving": { reach: signInGuild, claim: claimSignBox, ends: "leaving" },
  "the guild task": { reach: finishGuildTask, claim: ({ ask }) => ask("/guild/task-finish"), ends: everyDay },
  "the guild task, on leaving": {
    reach: finishGuildTask,
    claim: ({ ask }) => ask("/guild/task-finish"),
    ends: "leaving",
  },
  "the guild star's box": { reach: holdStar, claim: claimStar, ends: everyWeek },
  "the guild star's box, on leaving": { reach: holdStar, claim: claimStar, ends: "leaving" },
  "a chest that the guild has won": { reach: winRace, claim: openWonBoxes, ends: 50 },
  "the guild's chests, on leaving": { reach: winRace, claim: openWonBoxes, ends: "leaving" },
  "the guild's activity boxes, on leaving": {
    claim: ({ ask }) => {
      const { expBoxs } = ask("/guild/show");
      each(
        expBoxs.filter(({ got, unlock }) => !got && unlock),
        (id) => ask("/guild/got-exp-box", { id }),
      );
    },
    ends: "leaving",
  },
  "the race's boxes": { reach: scoreInRace, claim: claimRaceBoxes, ends: everyWeek },
  "the race's boxes, on leaving": { reach: scoreInRace, claim: claimRaceBoxes, ends: "leaving" },
  "the map battle's pass and coins": { reach: defend, claim: claimMap, ends: everyWeek },
  "the map battle's pass and coins, on leaving": { reach: defend, claim: claimMap, ends: "leaving" },
};

/** The bag and what rewards are kept elsewhere, once all mails are emptied. */
function owned({ visit, ask }: TestGame) {
  // The filter makes a list of its own, so the requests below may replace the player's box without
  // disturbing the loop.
  const mails = visit(({ player }) => player.mail.box.filter((mail) => hasAttachments(mail)));
  for (const { id } of mails) ask("/mail/get", { id: String(id) });
  // The league's tickets go with its season, as announced.
  return visit(({ player }) => ({ ...player.bag, petTicket: 0, mergeEnergy: player.merge.state.mergeEnergy.energy }));
}

// Takes the fixed draws and the spies off the prototypes, so that they don't reach into the next
// test. The mocked modules stay as they are.
afterEach(() => void vi.restoreAllMocks());

it.each(Object.entries(ends))("takes nothing that was earned: %s", (_, { reach, claim, ends }) => {
  // The same prize from every draw.
  vi.spyOn(Random.prototype, "pickBy").mockImplementation(([first]) => first);
  // The order of the flags gives the results their names: the first game taps, the second doesn't.
  const [claimed, left] = [true, false].map((isClaiming) => {
    // The first leads the guild, and may not leave.
    const game = withVeterans(1002, 1001);
    // What comes back by itself would differ.
    game.visit(({ player: { bag, merge } }) => {
      Object.assign(bag, { energy: 1000, parkGas: 100 });
      merge.state.mergeEnergy.energy = 1000;
    });
    reach?.(game);
    // Called in both runs although one of them ignores the result: it empties the mails, and the
    // two games have to go through the same steps apart from the claim.
    const before = owned(game);
    if (isClaiming) claim(game);
    // Without this, a claim that brings nothing would leave both runs equal and the row would pass
    // without testing anything.
    if (isClaiming) expect(owned(game)).not.toEqual(before);
    if (ends === "leaving") game.ask("/guild/quit");
    // Worked out after `reach`, from the game's own clock. With 5,400 seconds left in the round,
    // 1.5 hours pass, which lands on its end. Numbers and "leaving" go through unchanged.
    const hours = typeof ends === "object" ? roundAt(ends, game.game.clock.now).secondsLeft / 3600 : ends;
    game.passHours(hours === "leaving" ? 50 : hours);
    return owned(game);
  });
  expect(left).toEqual(claimed);
});

it("has every ladder and task list that begins anew among the leftovers", () => {
  // `claimLast` of a ladder ends in `claimAll` too, so this one method shows both ways of
  // claiming. A ladder that outlasts its round would return before it and be listed as forgotten.
  const spies = [Ladder, TaskList].map((made) => vi.spyOn(made.prototype, "claimAll"));
  withVeterans(1001).visit((one) => {
    // Opening the game and the visit may already have claimed leftovers. Those calls must not
    // count for the entries tried below.
    for (const spy of spies) spy.mockClear();
    for (const { take } of one.features.flatMap(({ leftovers = [] }) => leftovers)) take(one);
  });
  const claimed = spies.flatMap(({ mock }) => mock.contexts as object[]);
  // Compares by identity, so two lists that share a name are still told apart.
  const forgotten = [...scheduled].filter(([made]) => !claimed.includes(made)).map(([, name]) => name);
  // The mayor's tasks pay at once.
  expect(forgotten).toEqual(["mayorPass"]);
});

it("brings an absent player one letter with what they had reached, and each day of a card that has its end", () => {
  const { visit, ask, passHours } = withVeterans(1001);
  visit((one) => {
    // A veteran may start with mails. Without them, the counts below cover just what the absence
    // brings.
    one.player.mail.box = [];
    one.player.vipUntil = one.now + 30 * dayLength;
  });
  ask("/pay-vip/got-day-rewawrds");
  // The online reward must not go on without the player.
  ask("/online-reward/time-start");
  passHours(10 * 24);
  // A function, because dropping or merging mails replaces the box; a list read once would miss
  // what comes later.
  const mails = () => visit(({ player }) => player.mail.box);
  const small = mails().filter(({ title }) => title === "mail_leftovers1");
  expect(small).toHaveLength(1);
  // Ten days end during the absence. The first was claimed before leaving, and the day of the
  // return can still be tapped for, which leaves nine: 270 diamonds, 450 merge energy and 27 video
  // cards. They are summed in one mail, since letters with the same text are merged while
  // unclaimed.
  expect(mails().find(({ title }) => title === "mail_vipDays1")?.rewards).toEqual({
    diamond: 9 * 30,
    mergeEnergy: 9 * 50,
    videoCard: 9 * 3,
  });
  // It takes in what comes later.
  passHours(20 * 24);
  // Earned after the long absence, this gift lapses with the day that the next 24 hours end. It
  // has to join the unclaimed letter instead of starting a second one.
  visit((one) => one.did("video", service.videos));
  passHours(24);
  const [letter, ...others] = mails().filter(({ title }) => title === "mail_leftovers1");
  expect(others).toEqual([]);
  const countOf = ({ rewards }: Mail) => sumOf(Object.values(rewards));
  // Adds up the counts of all kinds, so growth shows that the later rewards were put in, whichever
  // kinds they are.
  expect(countOf(letter!)).toBeGreaterThan(countOf(small[0]!));
});

it("pays no absent holder of a life card, whoever meets them meanwhile", () => {
  const { visit, ask, passHours } = withVeterans(1002, 1001);
  // Here -1 marks the card for life, unlike the end time that the previous test sets.
  visit(({ player }) => (player.vipUntil = -1));
  ask("/pay-vip/got-day-rewawrds");
  for (let day = 0; day < 3; day++) {
    passHours(24);
    // Player 1002 takes a turn and opens the absent holder's state. Doing so on three days in a
    // row puts the end of a day between the meetings.
    visit((other) => other.of(1001), 1002);
  }
  // This visit is the holder's own return, so neither the meetings nor coming back may have mailed
  // the missed days.
  const titles = visit(({ player }) => player.mail.box.map(({ title }) => title));
  expect(titles).not.toContain("mail_vipDays1");
});
