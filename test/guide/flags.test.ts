/*
 * Checks small one-time guides that are stored as a flag: an act of the player must raise the flag
 * from 0 to 1. One veteran account serves all rows, and after each test the way leads back to the
 * main screen. The last test asks for the dice guide directly and follows it to a roll.
 */
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType as Guide } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { GuildPosition } from "#guild/wireRules.ts";
import { membership } from "../../server/guild/guilds.ts";
import { followGuide } from "../driver/guides.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * Two of the acts change the channel for the whole program, so the value from before is kept and
 * put back after each test.
 */
const { channel } = Global;
game.frame = 0.1;
beforeAll(() => game.start("1001", "veteran"));
afterEach(() => {
  Global.channel = channel;
  return leave(game, "MainButton");
});
afterAll(() => game.stop());

/**
 * Returns a function because the table is built before the game has started; the view opens only
 * when the row runs.
 */
const withFinger = (open: () => unknown) => async () => {
  await open();
  await game.see("FingerItem");
};

async function answerSurvey() {
  openView(ViewType.SurveyView);
  await game.tap("SurveyView/BtnDissatisfied");
}

async function copyContact() {
  game.onServer((visit) => {
    const { guild, member } = membership(visit);
    guild.contact = "12345";
    // An ordinary member, whatever rank the account had, copies the contact that was set just
    // before.
    member.position = GuildPosition.member;
  });
  Global.channel = "wx";
  await game.goto("guildChat");
  await game.tap("Chat/BtnCopy");
}

async function visitCommunity() {
  Global.channel = "tw";
  // Set by the test, so the button has a target whatever the configuration holds.
  LoginData.envConf.discordURL = "https://example.org";
  await game.tapInTurn("main_btn_menu", "m_setting", "joinQQBtn");
}

it.each<[keyof typeof Guide, () => Promise<unknown>]>([
  ["GuideResource_Gold", withFinger(() => game.goto("gotGold"))],
  ["GuideResource_Wood", withFinger(() => showGetResourceView(GetResourceViewType.Wood))],
  ["GuideResource_PetFood", withFinger(() => game.goto("getPetFood"))],
  ["SaveTopSpeedRed", () => game.tap("MenuTop/speedNode")],
  ["SurveyViewShow", answerSurvey],
  ["GuildCopyBtnRed", copyContact],
  ["JoinDiscord", visitCommunity],
])("sets the flag %s", async (name, act) => {
  // Put back to 0 first, as a veteran may have the flag already; the 1 at the end can then come
  // only from the act.
  services.setGuideStep!(Guide[name], 0);
  await act();
  await game.play(2);
  expect(services.getGuideStep!(Guide[name])).toBe(1);
});

// No goal names this guide today, but any may.
it("points at the roll button when the dice guide is requested", async () => {
  await game.goto("dice");
  await game.play(3);
  services.setGuideStep!(Guide.GuideDice, 0);
  services.showGuide!(Guide.GuideDice, 0);
  await followGuide(game, Guide.GuideDice);
  // The guide must end in one real roll, not merely in a finger over the button.
  expect(game.sent("/dice/roll")).toHaveLength(1);
  await game.play(5);
});
