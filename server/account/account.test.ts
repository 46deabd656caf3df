import { expect, it } from "vitest";
import { grant } from "../core/wallet.ts";
import { testGame } from "../testGame.ts";

it("pays a gift code once, whatever its case", () => {
  const { ask } = testGame();
  const redeem = (code: string) => ask("/player/redeem/get-reward", { redeem: code });
  expect(redeem("welcome").rewards.diamond).toBe(50);
  expect(() => redeem("WELCOME")).toThrow("ui_set44");
  for (const code of ["", "<b>", "x".repeat(999)]) expect(() => redeem(code)).toThrow("ui_set_bad_code");
});

it("lets a frame be worn only once it is owned, and shows the dot until it is seen", () => {
  const { ask, visit } = testGame();
  expect(() => ask("/player/choose-avatar-frame", { id: "4" })).toThrow("ui_frame6");
  visit((one) => grant(one, { avatarFrame4: 1 }));
  expect(ask("/player/re-enter").avatarFrameDot).toBe(1);
  ask("/player/show-avatar-frames");
  ask("/player/choose-avatar-frame", { id: "4" });
  expect(ask("/player/re-enter")).toMatchObject({ avatarFrameDot: 0, nowAvatarFrame: 4 });
});

it("ties an outside account to one player, and pays its reward once", () => {
  const { ask } = testGame();
  const account = { fbToken: "t", fbUserId: "7", name: "Ann" };
  const claim = () => ask("/third-account/got-facebook-rewards").rewards;
  expect(claim).toThrow("tips11");
  expect(ask("/third-account/bind-facebook", account).fbUname).toBe("Ann");
  expect(() => ask("/third-account/bind-facebook", account, 1002)).toThrow("ui_set27");
  expect([claim(), claim()]).toEqual([{ diamond: 100 }, {}]);
});

it("keeps feedback, unless it is blank, too long or holds markup", () => {
  const { ask, visit } = testGame();
  const send = (content: string) => ask("/player/log", { action: "用户反馈", params: JSON.stringify({ content }) });
  send("more dice & pets");
  send("  ");
  expect(() => send("x".repeat(201))).toThrow("ui_feedback_long");
  expect(() => send("<b>hi</b>")).toThrow("ui_feedback_markup");
  expect(visit(({ player }) => player.feedback)).toMatchObject([{ content: "more dice & pets" }]);
});
