/*
 * Plays the map battle through its request handlers in a simulated game with two members of one
 * guild, 1001 and 1002. Requests go through test.ask, while test.visit reads or changes the state
 * directly, and passHours moves the clock so that ticks and settlements run. Most tests first call
 * clearMap, because a new group starts with a week so far already played by rivals, and then
 * arrange the few blocks they need. The game is built anew before each test, so changes do not
 * carry over.
 */
import { beforeEach, expect, it } from "vitest";
import { ChatType } from "#social/chat/wireKinds.ts";
import { wildTeam } from "../../battle/fight/teams.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import { guildMessages } from "../../social/chat/guild.ts";
import { type TestGame, withVeterans } from "../../testGame.ts";
import { addGuild, findGuild } from "../guilds.ts";
import { attack } from "./actions.ts";
import { findGroup, groupOf, ownGroup } from "./groups.ts";
import { plots, slotCount } from "./layout.ts";
import type { Block } from "./state.ts";
import { blockOf, sideOf } from "./territory.ts";

let test: TestGame;
const gid = 10_001;
/** Two neighbours of the guild's base, and the block in the middle of the map. */
const [held, target] = [2, 6];
/**
 * Found by its six slots, so the id follows the layout if the numbering changes.
 */
const middle = plots.find((plot) => slotCount(plot) === 6)!.id;

/**
 * Overwrites just the given fields of a block in the guild's current group, without the checks or
 * side effects of a real attack.
 */
const setBlock = (id: number, change: Partial<Block>) =>
  test.visit((visit) => void Object.assign(blockOf(ownGroup(visit), id), change));
/**
 * Pets are sent as ids joined by underscores, taken from the attack team that the veteran set-up
 * filled.
 */
const petIds = (uid = 1001) => test.visit(({ player }) => player.goldWash.attackTeam.join("_"), uid);
const fight = (blockId: number, uid = 1001) =>
  test.ask("/guild-gold-wash/fight", { blockId: String(blockId), petIds: petIds(uid) }, uid);
const dig = (blockId: number, uid = 1001) =>
  test.ask("/guild-gold-wash/wash", { blockId: String(blockId), idx: "1" }, uid);
const defend = (blockId: number, uid = 1001) =>
  test.ask("/guild-gold-wash/set-defense", { blockId: String(blockId), up: "1" }, uid);
const enter = (uid = 1001) => test.ask("/guild-gold-wash/enter", {}, uid);

/**
 * Frees the map except for the bases, then hands one neighbouring block to the guild so that there
 * is something to dig and defend. Scores and contributions stay as they are.
 */
function clearMap() {
  test.visit((visit) => {
    // Bases have no slots, so this filter leaves them with their owners; without a base, the guild
    // would have no starting point on the map.
    for (const block of ownGroup(visit).blocks.filter(({ slots }) => slots.length > 0))
      Object.assign(block, { gid: 0, developer: 0, takenAt: 0, defence: null, slots: block.slots.map(() => 0) });
  });
  setBlock(held, { gid });
}

/**
 * Existing groups are deleted because a group keeps the arena it was made with. The next request
 * then makes new ones from the changed arena records.
 */
function raiseToArena7(gids: number[]) {
  test.visit((visit) => {
    const groups = visit.records("goldWashGroup");
    for (const { id } of groups.values()) groups.delete(id);
    for (const id of gids) visit.records("goldWashArena").set(id, { arena: 7 });
  });
}

beforeEach(() => {
  test = withVeterans(1001, 1002);
});

it("has rivals who have taken, defended and dug blocks, and who go on", () => {
  const { guildList, map } = enter();
  // Scores are above zero at the very first entry because makeGroup plays the week up to now
  // before it returns.
  expect(Object.values(guildList).map(({ score }) => score > 0)).toEqual([true, true, true, true]);
  expect(Object.values(map).some(({ defense }) => defense)).toBe(true);
  test.passHours(2);
  expect(test.pushes.some(({ type, toUid }) => type === "goldWash:sync" && toUid === 1001)).toBe(true);
  test.ask("/guild-gold-wash/leave");
  // Emptied after leaving, so that whatever is found below was pushed to a player who no longer
  // watches.
  test.pushes.length = 0;
  test.passHours(2);
  expect(test.pushes.filter(({ type }) => type === "goldWash:sync")).toEqual([]);
});

it("gives a block, a slot and a post to the first of two members", () => {
  clearMap();
  // The skipped positions follow the order of base in blockRecord: index 1 is the holder, 5 the
  // seconds of occupation left and 7 the seconds of protection left. A block that was free starts
  // with 120 seconds of occupation and no protection.
  const [, holder, , , , occupation, , protection] = fight(target).block.base;
  expect([holder, occupation, protection]).toEqual([gid, 120, 0]);
  expect(() => fight(target, 1002)).toThrow("goldWash_oursAlready");
  // The 120 seconds of occupation are still running, so even the new holder cannot dig yet.
  expect(() => dig(target)).toThrow("goldWash_occupying");
  dig(held);
  // Both members ask for slot 1, which rests for the whole guild after the first dig.
  expect(() => dig(held, 1002)).toThrow("goldWash_slotResting");
  defend(held);
  expect(() => defend(held, 1002)).toThrow("goldWash_postTaken");
  expect(() => defend(target)).toThrow("guildGoldWash60");
});

it("refuses far, protected and foreign blocks, resting pets, and the night", () => {
  clearMap();
  expect(() => fight(middle)).toThrow("guildGoldWash08");
  expect(() => dig(middle)).toThrow("goldWash_notOurs");
  // Taken from another holder a moment ago, which puts the block under protection; with wasFree
  // set, the refusal would not be about protection.
  setBlock(3, { gid: 10_002, takenAt: test.game.clock.now, wasFree: false });
  expect(() => fight(3)).toThrow("guildGoldWash129");
  fight(target);
  // The same pets fought for the target just before, so they are still resting.
  expect(() => fight(7)).toThrow("guildGoldWash130");
  test.passHours(11.5);
  expect(() => dig(held)).toThrow("goldWash_closed");
  // The map is closed at this hour, and 8.5 hours, or 30,600 seconds, remain until the next
  // change.
  expect(enter().washGrade).toMatchObject({ status: 0, remain: 8.5 * 3600 });
});

it("pays the developer's share once", () => {
  clearMap();
  setBlock(held, { developer: 1001 });
  // The digger is the other member, so the gold that waits for 1001 is the developer's share and
  // not their own find.
  dig(held, 1002);
  const { popOwner, scoreRewardsBase } = enter();
  const claimed = test.ask("/guild-gold-wash/got-owner-gold");
  // Index 2 of progress is the total score, which is not cut off at the current step as index 0
  // is, so the share can be added to it exactly.
  expect(claimed.scoreRewardsBase!.progress[2]).toBe(scoreRewardsBase.progress[2] + popOwner!.addScore);
  expect(() => test.ask("/guild-gold-wash/got-owner-gold")).toThrow("goldWash_nothingToClaim");
});

it("weakens a defence that is cut off from its base", () => {
  clearMap();
  setBlock(middle, { gid });
  // The held block touches the base, while the middle one has no chain of own blocks to it. Two
  // members are needed because each can post one defence.
  const [linked, cutOff] = [defend(held).block.defense!, defend(middle, 1002)];
  expect(linked.des).toBe("");
  expect(cutOff.block.defense!.des).not.toBe("");
  // The block shows the team as weakened at its post; myDefense shows the same team at full
  // strength.
  expect(cutOff.block.defense!.score).toBeLessThan(cutOff.myDefense!.score);
});

it("rewards a defender, and tells them and the guild of the loss", () => {
  clearMap();
  defend(held);
  const raid = (progress: number) =>
    test.visit((visit) => {
      // Calls attack directly as a member of guild 10_002, which skips the request checks. The
      // wild team's progress decides the outcome: 0 loses and 1 wins.
      const group = ownGroup(visit);
      const { uid } = findGuild(visit, 10_002)!.members[0]!;
      const actor = { context: visit, group, gid: 10_002, uid, random: visit.random, at: visit.now };
      return attack(actor, blockOf(group, held), wildTeam(1, progress)).success;
    });
  expect(raid(0)).toBe(0);
  expect(raid(1)).toBe(1);
  // The one raid that was beaten off counts as one win and earned 40 coins, which are still
  // unclaimed after the post is lost.
  expect(enter()).toMatchObject({
    popDefense: { addScore: 40, blockId: held, defenseCnt: 1 },
    myDefense: { block: 0 },
  });
  expect(test.visit((visit) => guildMessages(visit).at(-1)!.type)).toBe(ChatType.ChatGuildMsgGoldWashDefenseFailed);
  expect(test.ask("/guild-gold-wash/got-defense-rewards")).toMatchObject({ rewards: { guildCoin: 40 } });
  expect(enter().popDefense).toBeUndefined();
  // Gives the block back to the guild so that its member can take the post again and ask for the
  // history.
  setBlock(held, { gid });
  defend(held);
  const { list } = test.ask("/guild-gold-wash/show-defense-history", { blockId: String(held) });
  // The newest fight comes first, and win is seen from the defender: the second raid took the
  // post, the first one failed.
  expect(list.map(({ win, defenseTeam }) => [win, defenseTeam.player?.uid])).toEqual([
    [0, 1001],
    [1, 1001],
  ]);
});

// The guild starts in arena 4. A million points put it first in its group and lift it to 5; minus
// a million put it last and drop it to 3.
it.each([
  [1_000_000, 5],
  [-1_000_000, 3],
])("settles a week that ended during an absence: with %i points to arena %i", (score, arena) => {
  clearMap();
  dig(held);
  // Set after the dig, which would otherwise add to the score. The dig itself is what makes 1001 a
  // contributor.
  test.visit((visit) => (sideOf(ownGroup(visit), gid).score = score));
  test.passHours(24 * 10);
  const { popGradeChange, washGrade, guildList } = enter();
  expect([popGradeChange!.id, washGrade.id, Object.keys(guildList).length]).toEqual([[4, arena], arena, 4]);
  const prizes = (uid: number) =>
    test.visit(({ player }) => player.mail.box.filter(({ content }) => content === "goldWash_result").length, uid);
  // The result letter reaches 1001, who dug, and not 1002, who did nothing that week.
  expect([prizes(1001), prizes(1002)]).toEqual([1, 0]);
  test.ask("/guild-gold-wash/read-pop-change");
  expect(enter().popGradeChange).toBeUndefined();
});

// The guild has 2e6 points and guests have 9e6, but guests are not ranked. Against a peer with 1e6
// it is first and rises from 7 to 8; against 3e6 it is second and falls to 6.
it.each([
  { when: "guests have more points", peerScore: 1e6, rank: 1, arena: 8 },
  { when: "it is behind its only peer", peerScore: 3e6, rank: 2, arena: 6 },
])("moves a guild of a high arena by the ranking that is shown when $when", ({ peerScore, rank, arena }) => {
  raiseToArena7([gid, 10_002]);
  test.visit((visit) => {
    for (const side of ownGroup(visit).sides) side.score = side.isGuest ? 9e6 : side.gid === gid ? 2e6 : peerScore;
  });
  expect(test.ask("/guild-gold-wash/rank", { gradeConfigId: "7" }).myRank).toBe(rank);
  test.passHours(24 * 7);
  expect(enter().washGrade.id).toBe(arena);
});

it("lets all guilds of a high arena play although nobody opens its ranking", () => {
  // Six guilds do not fit on one map of four seats, so a single entry has to lead to at least two
  // groups.
  const guilds = [0, 1, 2, 3, 4, 5].map((index) => gid + index);
  raiseToArena7(guilds);
  enter();
  expect(test.visit((visit) => guilds.filter((id) => !findGroup(visit, id)))).toEqual([]);
});

it("takes a leaving member's defence off the map", () => {
  clearMap();
  defend(held, 1002);
  test.ask("/guild/quit", {}, 1002);
  expect(test.visit((visit) => blockOf(groupOf(visit, findGuild(visit, gid)!), held).defence)).toBeNull();
});

it("lets a townsperson take the post for which a player has called, and no other", () => {
  clearMap();
  // Both blocks are alike in owner, developer and time, so the call for help is the one difference
  // between them.
  for (const id of [held, target]) setBlock(id, { gid, developer: 1001, takenAt: test.game.clock.now });
  test.ask("/guild-gold-wash/send-to-guild", { blockId: String(held), content: "help" });
  test.passMinutes(40);
  const defenders = test.visit((visit) => [held, target].map((id) => blockOf(ownGroup(visit), id).defence?.uid));
  // An empty post reads as undefined here, because the optional chaining turns a null defence into
  // it.
  expect(defenders).toEqual([expect.any(Number), undefined]);
  expect(isTownsperson(defenders[0]!)).toBe(true);
});

// Guests are sorted by their number of players, fewest first, so a guild with players is seated
// only when no other is left. Each new guild asks for its group as soon as it is added.
it("seats no guild with players on a second map", () => {
  const settings = { icon: 0, verify: 0, prestige: 0, autoQuit: 1, raceAcceptLimit: 1 };
  const others = test.visit((visit) =>
    [..."abcdefgh"].flatMap((name) => groupOf(visit, addGuild(visit, name, settings)).sides.map((side) => side.gid)),
  );
  expect(others).not.toContain(gid);
});
