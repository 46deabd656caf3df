/*
 * Plays the jigsaw through its requests on a test game with its own clock: repeated requests, the
 * prize limit, the rest between rounds and the trade with townspeople. Most tests start from
 * `unlocked`, which opens the feature for the default player, 1001, and leaves other players as
 * they are.
 */
import { expect, it } from "vitest";
import { ChatType } from "#social/chat/wireKinds.ts";
import { land } from "../../board/landings.ts";
import { offersBy } from "../../social/gifts/offers.ts";
import { testGame } from "../../testGame.ts";
import { jigsawReply } from "./pieces.ts";
import { prize, townHelp } from "./tables.ts";

function unlocked() {
  const game = testGame();
  game.visit(({ player }) => player.unlocks.opened.push("jigsaw"));
  // Fills the slots directly with 1, the value of an own piece, so no pieces are needed or
  // charged.
  const complete = () => game.visit(({ player }) => void player.jigsaw.slots.fill(1));
  return { ...game, complete, record: () => game.visit(jigsawReply).jigsaws };
}

it("gives one starter piece, and never loses or doubles a piece when requests repeat", () => {
  const { ask, record } = unlocked();
  expect([1, 2].map(() => ask("/jigsaw/show").jigsaws?.showOpenAnimation)).toEqual([1, 0]);
  const update = (idx: string, isLoad: string, nbJigsaw = "false") => ask("/jigsaw/update", { idx, isLoad, nbJigsaw });
  // Two placings and two removals: the second of each pair must change nothing, so the starter
  // piece 5 ends up in the bag once, at index 4.
  for (const isLoad of ["true", "true", "false", "false"]) update("5", isLoad);
  expect(record().bags).toEqual([0, 0, 0, 0, 1, 0, 0, 0, 0]);
  // 0 and 10 lie outside the range of 1 to 9; 4 is valid, but the player holds no such piece.
  for (const idx of ["0", "4", "10"]) expect(() => update(idx, "true")).toThrow();
  // Piece 5 is held, but the request asks for a universal piece, and there is none.
  expect(() => update("5", "true", "true")).toThrow();
  // Player 1002 has not unlocked the jigsaw.
  expect(() => ask("/jigsaw/show", {}, 1002)).toThrow("tips4");
});

it("pays only complete pictures, up to the round's limit, and nothing during the rest", () => {
  const { ask, complete, passHours, record } = unlocked();
  const exchange = () => ask("/jigsaw/got-reward");
  for (let count = 0; count < prize.perRound; count++) {
    // From the second pass on, this also shows that the exchange before it emptied the slots.
    expect(exchange).toThrow("ui_jigsaw6");
    complete();
    expect(exchange().rewards).toMatchObject(prize.others);
  }
  // The picture stays full from here, through the rest and into the next round.
  complete();
  expect(exchange).toThrow("ui_jigsaw7");
  passHours(57);
  expect(record().closeTime).toBe(0);
  expect(exchange).toThrow("ui_jigsaw8");
  // The pieces outlast the round, so they can be moved now too, as the guide does.
  expect(ask("/jigsaw/update", { idx: "1", isLoad: "0" }).jigsaws?.pieces[0]).toBe(0);
  // Puts piece 1 back, which completes the picture again for the exchange below.
  expect(ask("/jigsaw/update-all").jigsaws?.pieces[0]).toBe(1);
  passHours(4);
  // A count of 1 shows that the new round started again from 0.
  expect(exchange().jigsaws?.rewardCount).toBe(1);
});

it("finds a piece on the board's cell", () => {
  const { rewards } = unlocked().visit((visit) => land(visit, "jigsaw"));
  expect(Object.keys(rewards).join()).toMatch(/^(jigsaw[1-9]|nbJigsaw)$/);
});

it("keeps the cool-down of requests, and lets townspeople answer a few a day and ask themselves", () => {
  const { ask, passHours, record, visit } = unlocked();
  const askWorld = () => ask("/chat/send-word-msg", { type: "2", idx: "7" });
  // Each pass asks twice, and the second request must meet the cool-down. Six minutes are enough
  // to end it. Answers come by chance, so there are far more requests than gifts.
  for (let count = 0; count < 15; count++) {
    askWorld();
    expect(askWorld).toThrow("ui_jigsaw_askLater");
    passHours(0.1);
  }
  for (const uid of visit(({ player }) => player.conversations.map(({ uid }) => uid))) {
    ask("/chat/send-private-msg", { fid: String(uid), type: "110" });
  }
  // Every gift is one piece 7, at index 6, so this count is the number of gifts and must stop at
  // the daily limit.
  expect(record().bags[6]).toBe(townHelp.giftsPerDay);
  const asks = visit(({ world }) => world.worldChat.filter(({ type }) => type === ChatType.WorldMsgJigsawExchange));
  expect(asks.some(({ uid }) => uid !== 1001)).toBe(true);
});

it("lets a townsperson who has asked the world for a piece give each helper a missing one in return, once", () => {
  const { ask, passHours, passMinutes, visit } = unlocked();
  // Gives the townspeople time to post the request that is looked up next.
  passHours(2);
  const { uid, content } = visit(({ world, player }) => {
    Object.assign(player.bag, { jigsaw1: 1, jigsaw2: 1, jigsaw3: 1, jigsaw4: 1, jigsaw5: 1, jigsaw6: 1, jigsaw7: 1 });
    // With pieces 1 to 7 in the bag and slot 9 filled, 8 is the one number that the player lacks,
    // so the return gift can be predicted.
    player.jigsaw.slots[8] = 1;
    return world.worldChat.find(({ type }) => type === ChatType.WorldMsgJigsawExchange)!;
  });
  const give = (giver: number) => {
    visit(({ player }) => (player.bag[`jigsaw${content}`] = 2), giver);
    ask("/chat/send-private-msg", { fid: String(uid), type: "11", idx: String(content), cnt: "1" }, giver);
    passMinutes(2);
    return visit((one) => offersBy(one.of(uid)!, one), giver).map((offer) => offer.content);
  };
  // The second gift leaves a single offer: the same request does not pay the same helper twice.
  expect([give(1001), give(1001)]).toEqual([["8"], ["8"]]);
  // The request still pays another helper. Player 1002 has no prepared set of pieces, so the
  // number is left open.
  expect([give(1002), give(1002)]).toEqual([[expect.any(String)], [expect.any(String)]]);
});
