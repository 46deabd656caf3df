/*
 * Checks that reminders reach the player: the invitation greeting, the chat's dot, the new day and
 * a timed notice. Two tests hang up the connection and wait until the server no longer counts 1001
 * as present, so that what follows cannot arrive as a live push. Player 1002 is the partner who
 * accepts the invitation and writes the message.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { wholeState } from "../../server/core/join.ts";
import { createPlayer } from "../../server/core/playerKinds.ts";
import { followInvitation } from "../../server/daily/invite/feature.ts";
import { notices } from "../../server/hud/notices/tables.ts";
import { postPrivate } from "../../server/social/chat/conversations.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => {
  // Both players exist before the start, because the callback looks up 1002 at once. `start`
  // therefore gets no kind for 1001.
  createPlayer(game.server.game, 1001, "veteran");
  game.addPlayer(1002, "new");
  return game.start("1001", undefined, (visit) => {
    visit.player.conversations = [];
    // The invitation code is the inviter's uid in base 36: 1001 = 27 × 36 + 29, which gives "rt".
    followInvitation(visit.of(1002)!, visit.player.uid.toString(36));
  });
});
afterAll(() => game.stop());

const isPresent = () => [...game.server.present()].includes(1001);

it("greets with the invitation rewards as long as one can be claimed", async () => {
  await game.tap("InviteView/BtnClose");
  // The view has been closed but nothing claimed, so a new arrival must still ask for it to pop
  // up.
  await game.arrive();
  expect(game.onServer(wholeState).inviteNew).toMatchObject({ dot: 1, popByLogin: 1 });
});

it("lights the chat's dot for a message that came while the connection was down", async () => {
  // Waiting for presence first makes sure that there is a connection to cut.
  await game.until(isPresent);
  game.server.hangUp();
  await game.until(() => !isPresent());
  game.onServer((visit) => postPrivate(visit.of(1002)!, visit, { type: ChatType.WorldMsgNormal, content: "Hi" }));
  expect(LoginData.chatDot).toBe(0);
  // The client's own catching up must not be what lights it.
  game.failNext("/chat/show-world-msg", "unsent");
  await game.until(() => LoginData.chatDot);
});

it("begins the new day although the connection was down at midnight", async () => {
  // Brings the clock just short of midnight. The two minutes after the hang-up then carry it
  // across while the player is away.
  await game.skip({ hours: 13, minutes: 59 });
  // Set by hand, so that only the new day can clear it.
  LoginData.todaySign = true;
  await game.until(isPresent);
  game.server.hangUp();
  await game.until(() => !isPresent());
  await game.skip({ minutes: 2 });
  await game.until(() => !LoginData.todaySign);
});

it("brings a notice after enough play", async () => {
  await game.tap("menuBtnRed");
  expect(game.text(await game.see("NoticeView"))).not.toContain("健康提醒");
  await game.tap("NoticeView/BtnClose");
  // One minute short of the first notice's threshold, so the single minute skipped below is what
  // reaches it.
  game.onServer(({ player }) => (player.notices.minutesPlayed = notices[0]!.afterMinutes! - 1));
  expect(LoginData.noticeDot).toBe(0);
  await game.skip({ minutes: 1 });
  await game.until(() => LoginData.noticeDot);
  await game.tap("menuBtnRed");
  await game.until(() => game.text("NoticeView").includes("健康提醒"));
  await game.tap("NoticeView/BtnClose");
});
