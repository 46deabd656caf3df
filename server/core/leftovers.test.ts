import { expect, it } from "vitest";
import { kindOf, runningRound, score } from "../contests/limitRank/scores.ts";
import { schedule as contest } from "../contests/limitRank/tables.ts";
import { addExp } from "../contests/mayor/season.ts";
import { type TestGame, withVeterans } from "../testGame.ts";
import { everyDay, everyMonth, roundAt, type Schedule } from "./calendar.ts";
import { hour } from "./clock.ts";
import { hasAttachments } from "./mail.ts";

interface End {
  /** What the player has reached. */
  reach?: (game: TestGame) => void;
  /** The taps that claim it. */
  claim: (game: TestGame) => void;
  /** How long until it ends, in hours. */
  ends: Schedule | number;
}

const ends: Record<string, End> = {
  "the day's tasks and their boxes": {
    reach: ({ visit }) => visit((one) => one.did("spend:energy", 100)),
    claim: ({ ask }) => {
      const { list } = ask("/daily-task/show").dailyTask;
      for (const { id, cnt, num, got } of list) if (!got && cnt >= num) ask("/daily-task/finish", { id: String(id) });
      const { score, rewardList } = ask("/daily-task/show").dailyTask;
      for (const { id, needScore } of rewardList)
        if (needScore <= score) ask("/daily-task/got-reward", { id: String(id) });
    },
    ends: everyDay,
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
        player.vipUntil = now + 3 * hour;
      }),
    claim: ({ ask }) => {
      for (const id of ["1", "2"]) ask("/battle-pass/got-reward", { type: "special", id });
      ask("/pay-vip/got-day-rewawrds");
    },
    ends: 30,
  },
  "a contest's stages": {
    reach: ({ visit }) => visit((one) => score(one, kindOf(one, runningRound(one)).type, 1e9)),
    claim: ({ ask }) => ask("/limit-rank/got-stage-rewards"),
    ends: contest,
  },
};

/** The bag and what rewards are kept elsewhere, once all mails are emptied. */
function owned({ visit, ask }: TestGame) {
  const mails = visit(({ player }) => player.mail.box.filter((mail) => hasAttachments(mail)));
  for (const { id } of mails) ask("/mail/get", { id: String(id) });
  return visit(({ player }) => ({ ...player.bag, mergeEnergy: player.merge.state.mergeEnergy.energy }));
}

it.each(Object.entries(ends))("takes nothing that was earned: %s", (_, { reach, claim, ends }) => {
  const [claimed, left] = [true, false].map((isClaiming) => {
    const game = withVeterans(1001);
    // What comes back by itself would differ.
    game.visit(({ player: { bag, merge } }) => {
      Object.assign(bag, { energy: 1000, parkGas: 100 });
      merge.state.mergeEnergy.energy = 1000;
    });
    reach?.(game);
    const before = owned(game);
    if (isClaiming) claim(game);
    if (isClaiming) expect(owned(game)).not.toEqual(before);
    const hours = typeof ends === "number" ? ends : roundAt(ends, game.game.clock.now).secondsLeft / 3600;
    game.passHours(hours);
    return owned(game);
  });
  expect(left).toEqual(claimed);
});
