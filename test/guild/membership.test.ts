/*
 * Follows one player through life in a guild: signing in, settings, chat, admitting members,
 * handing over the leadership, expulsion, joining another guild, quitting and founding one. The
 * tests form a single story in one game, and each starts from the membership and the open views
 * that the one before has left. Steps of other people are made directly on the server through
 * `onServer`, and the test then waits until the client shows them. The last two tests cover a
 * client whose idea of its guild is out of date.
 */
import { basename } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { rereadState } from "#core/data/intake.ts";
import { services, traitsOf } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { guild, ownPosition } from "#guild/guild.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { allGuilds, membership } from "../../server/guild/guilds.ts";
import { apply, leave } from "../../server/guild/membership.ts";
import { candidates } from "../../server/guild/townLife.ts";
import { postToGuild } from "../../server/social/chat/guild.ts";
import { followGuide } from "../driver/guides.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";

/**
 * Lets a file name that was found among the keys of `ViewType` be used as an index into it.
 */
type ViewName = keyof typeof ViewType;

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("follows the guide to the guild, signs in and opens the hall's boxes", async () => {
  services.setGuideStep?.(GuideEventType.GuideUnlockGuild, 1);
  services.showGuide?.(GuideEventType.GuideUnlockGuild, 1);
  await followGuide(game, GuideEventType.GuideUnlockGuild);
  for (const button of ["BtnSign", "SignBox0", "BtnClaim"]) {
    // Read afresh for each button, so each of the three must raise the coins by itself.
    const coins = guild.guildData.guildCoin;
    await game.tapInTurn(`Hall/${button}`);
    expect(guild.guildData.guildCoin).toBeGreaterThan(coins);
    await game.takeRewards();
  }
  // This box cannot be opened yet, so a tap explains its contents instead.
  await game.tapInTurn("Hall/SignBox2");
  expect(game.text("Hall/Explanation")).toContain("公会币、钻石");
  await game.tapInTurn("Hall/starActive");
  expect(game.text("Hall/Explanation")).toContain("本周活跃度最高的成员");
});

it("changes the settings without touching the player's own prestige", async () => {
  // The guild's prestige and the player's share a name but live in different records. The player's
  // is kept here to show that saving the settings leaves it alone.
  const { prestige } = LoginData;
  await game.tapInTurn("Hall/BtnSetting", "Prestige/BtnLeft", "Flags/BtnLeft");
  await game.play(0.5);
  // The flag left of the chosen one.
  await game.tapAt(middleOf(game.find("Flags/icon1")!)!);
  await game.tapInTurn("GuildSettingView/BtnConfirm");
  expect([guild.guildData.prestige, guild.guildData.icon, LoginData.prestige]).toEqual([2000, 10, prestige]);
  await game.tapInTurn("Prestige/BtnRight", "GuildSettingView/BtnConfirm");
  expect(guild.guildData.prestige).toBe(0);
  await game.tapInTurn("GuildSettingView/BtnClose", "GuildMainView/Toggle1", "Chat/BtnEditNotice");
  await game.type("GuildEditNoticeView/Text", "hello");
  await game.tapInTurn("GuildEditNoticeView/BtnConfirm");
  expect(game.text("Chat/GuildNotice")).toBe("hello");
});

it("writes to the guild again after the chat panel was open over the chat tab", async () => {
  // Opens the chat panel over the guild's chat tab, so two chats exist at once. The guild's
  // message may appear in the tab but not in the panel, and the tab's input must work again once
  // the panel is closed.
  await game.goto("chat");
  await game.see("ChatView");
  game.onServer((visit) => postToGuild(visit, { type: ChatType.ChatGuildMsgChat, content: "members only" }));
  await game.until(() => guild.guildChatList.at(-1)?.content === "members only");
  await game.play(0.5);
  expect(game.text("ChatView")).not.toContain("members only");
  await game.tapInTurn("ChatView/BtnClose");
  await game.until(() => !game.find("ChatView"));
  expect(game.text("GuildMainView/Chat")).toContain("members only");
  await game.type("Chat/Input", "back again");
  await game.tapInTurn("Chat/BtnSend");
  expect(guild.guildChatList.at(-1)?.content).toBe("back again");
});

it("admits an applicant and hands over the leadership", async () => {
  game.onServer((visit) => {
    // Inside this callback `guild` is the server's record and hides the client's import of the
    // same name.
    const { guild } = membership(visit);
    // Two applicants are needed: with one, the second tap of the double tap below would have
    // nobody to admit by mistake.
    for (const { uid } of candidates(visit, guild).slice(0, 2)) apply(visit, guild, uid);
  });
  await game.tapInTurn("GuildMainView/Toggle0", "Hall/BtnMembers", "BtnVerify");
  // A double tap admits only one, though the next applicant moves up.
  await game.tapTwice(await game.row("GuildMembersVerifyView", 0, "BtnAgree"));
  await game.tapInTurn("GuildMembersVerifyView/BtnClose");
  expect(game.text("GuildMembersView/Count")).toContain("14/20");
  await game.tap(await game.row("GuildMembersView", 1, "BtnManage"));
  await game.tapInTurn("Post1/BtnAdjust", "ComAlert/BtnConfirm");
  // Having given the post away, the player holds position 4 and has no button left for managing
  // others.
  expect([ownPosition(), game.find("BtnManage")]).toEqual([4, null]);
});

it("closes every guild view of a player who is expelled, and shows no more of the guild's chat", async () => {
  // Leaves the settings open over the main view, so that the expulsion has two views to close.
  await game.tapInTurn("GuildMembersView/BtnClose", "Hall/BtnSetting");
  const isPreviewed = () => LoginData.worldChatMsg.some(({ chatType }) => chatType === Channel.guild);
  game.onServer((visit) => postToGuild(visit, { type: ChatType.ChatGuildMsgChat, content: "members only" }));
  // The message must have reached the preview before the expulsion, or its absence at the end
  // would prove nothing.
  await game.until(isPreviewed);
  game.onServer((visit) => leave(visit, ChatType.ChatGuildMsgFire));
  await game.until(() => !game.find("GuildSettingView") && !game.find("GuildMainView"));
  expect(LoginData.guild).toMatchObject({ gid: 0, guildEnterDot: 0 });
  expect(isPreviewed()).toBe(false);
});

it("counts every view of the guild's folder as for members, but those of the search", () => {
  // Vite resolves this pattern itself. Only the paths are used here, so the views are not loaded
  // by it.
  const files = Object.keys(import.meta.glob("../../src/guild/**/*.tsx"));
  // Files without an entry in `ViewType`, such as parts of a view, drop out here.
  const views = files.map((file) => basename(file, ".tsx")).filter((name) => name in ViewType) as ViewName[];
  const open = views.filter((name) => !traitsOf(ViewType[name]).isForMembers);
  // A new view in the folder that lacks the trait makes this list longer and fails the test, so
  // leaving it open to non-members has to be a deliberate choice.
  expect(open.sort()).toEqual(["GuildCreateView", "GuildJoinView", "GuildMembersInviteView"]);
});

it("applies to a guild of townspeople, is accepted, and quits", async () => {
  await game.tapInTurn("menu_btn_guild");
  await game.see("GuildJoinView");
  await game.tapInTurn("GuildJoinView/BtnRefresh");
  // Picks the IDs and the member counts out of the text in the order shown. The counts reveal that
  // the list was read again, the IDs that it still holds the same guilds.
  const listed = () => game.text("GuildJoinView").match(/ID：\d+|\d+\/20/g)!;
  const batch = listed();
  game.onServer((visit) => {
    // Taking a member from each other guild changes its count. Guild 10002 is spared, as the
    // player joins it below.
    for (const { id, members } of allGuilds(visit)) if (id !== 10_002) members.pop();
    visit.push("msg:dot", "");
  });
  await game.until(() => listed().join() !== batch.join());
  const guilds = (texts: string[]) => texts.filter((text) => text.startsWith("ID"));
  expect(guilds(listed())).toEqual(guilds(batch));
  await game.type("GuildJoinView/Search", "10002");
  await game.tapInTurn("BtnSearch", "GuildJoinView/BtnJoin");
  expect(game.find("GuildJoinView/Pending")).not.toBeNull();
  // The townspeople need some time to answer the application.
  await game.skip({ minutes: 1 });
  await game.tapInTurn("Hall/BtnMembers");
  expect(LoginData.guild.gid).toBe(10_002);
  await game.tap(await game.row("GuildMembersView", 14, "BtnQuit"));
  await game.tapInTurn("ComAlert/BtnConfirm");
  await game.see("GuildJoinView");
});

it("founds a guild and recruits in the world channel", async () => {
  const { diamond } = LoginData;
  await game.tapInTurn("BtnCreate");
  // Types 17 letters where the name takes 15, so the last two must be cut off.
  await game.type("GuildCreateView/Text", "a".repeat(17));
  await game.tapInTurn("GuildCreateView/BtnConfirm", "GuildMembersRecruitView/BtnSend");
  expect([game.text("Hall/Name"), LoginData.diamond]).toEqual(["a".repeat(15), diamond - 100]);
  await game.tapInTurn("GuildMainView/BtnBack");
  await game.goto("chat");
  await game.until(() => game.find("MsgGuildRecruit/BtnJoin"));
});

it("closes the guild when a re-read shows that the push of an expulsion was lost", async () => {
  await game.tapInTurn("ChatView/BtnClose", "menu_btn_guild");
  await game.see("GuildMainView");
  // Quitting on the server sends no push to the one who quits.
  game.onServer((visit) => {
    membership(visit).guild.members.at(-1)!.position = GuildPosition.leader;
    leave(visit, ChatType.ChatGuildMsgQuit);
  });
  // Stands in for the lost push: the client learns of its lost membership from the new state
  // alone.
  rereadState();
  await game.until(() => !game.find("GuildMainView"));
});

it("offers the guilds when the button finds that the player is in none any more", async () => {
  // Makes the client believe in a membership that the server does not know. The button must
  // correct this and offer the list instead of opening the guild.
  LoginData.guild.gid = 10_002;
  await game.tapInTurn("menu_btn_guild");
  await game.see("GuildJoinView");
  await game.until(() => LoginData.guild.gid === 0);
});
