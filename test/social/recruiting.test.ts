/*
 * Checks that a player without a guild can apply to or join one from the recruiting posts in the
 * chat. The server publishes a post, the client taps its button, and the outcome is read from the
 * chat and from LoginData. The second test begins in the guild that the first one joined.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { findPerson } from "../../server/core/directory.ts";
import { findGuild, leaderOf } from "../../server/guild/guilds.ts";
import { recruitPost } from "../../server/guild/members/recruiting.ts";
import { admit, leave } from "../../server/guild/membership.ts";
import { publish } from "../../server/social/chat/world.ts";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * The first guild answers with a pending application, the second takes the player in at once.
 */
const [needsApproval, open] = [10_002, 10_005];

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const own = findGuild(visit, visit.player.guildId)!;
    // Done before the player leaves, so that a guild which the player led still has somebody in
    // the leader's position.
    own.members[0]!.position = leaderOf(own).position;
    leave(visit, ChatType.ChatGuildMsgQuit);
  }),
);
afterAll(() => game.stop());

async function answerPost(gid: number) {
  game.onServer((visit) => {
    const guild = findGuild(visit, gid)!;
    publish(visit, findPerson(visit, leaderOf(guild).uid)!, recruitPost(guild, "come"));
  });
  // Gives the new post a second to reach the open chat before its button is tapped.
  await game.play(1);
  await game.tap("ChatView/BtnJoin");
}

it("applies to one guild and joins another from their posts", async () => {
  await game.goto("chat");
  await answerPost(needsApproval);
  expect(game.text("ChatView/Pending")).toBe("申请中");
  // The application still pending with the first guild must not stand in the way of joining the
  // second.
  await answerPost(open);
  await game.see("GuildMainView");
  expect([LoginData.guild.gid, game.find("ChatView")]).toEqual([open, null]);
});

it("no longer calls an application pending once it was accepted", async () => {
  game.onServer((visit) => leave(visit, ChatType.ChatGuildMsgQuit));
  // The player left on the server alone, so the client has to read its state again before it
  // counts as being without a guild.
  DataProxy.rereadState();
  await game.until(() => !LoginData.guild.gid);
  await game.goto("chat");
  await answerPost(needsApproval);
  await game.see("ChatView/Pending");
  // The server accepts the application without any tap in the client, and the mark has to go from
  // the open chat by itself.
  game.onServer((visit) => admit(visit, findGuild(visit, needsApproval)!));
  await game.until(() => !game.find("ChatView/Pending"));
});
