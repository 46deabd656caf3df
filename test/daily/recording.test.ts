import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { Global } from "#core/state/Global.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { MiniGameStandIn } from "#platform/host/standIn/MiniGameStandIn.ts";
import { Game } from "../driver.ts";

const host = new MiniGameStandIn({
  answer: (_, done) => done(true),
  allow: (_, done) => done(true),
  share: (_, back) => back(),
  watch() {},
  leave() {},
});
const game = new Game();
beforeAll(() => {
  vi.spyOn(console, "debug").mockReturnValue();
  Global.channel = "tt";
  globalThis.miniGameHost = host;
  return game.start("1001", "veteran");
});
afterAll(() => game.stop());

it("offers a recorded clip, and says when it was too short", async () => {
  const toast = vi.spyOn(TipDefeat, "show");
  Global.isAudit = true;
  refreshEntries();
  await game.tap("ttRecord/BtnRecord");
  await game.see("ttRecord/Recording");
  // The second tap ends the recording right after it began, well below the 3 seconds the message
  // asks for.
  await game.tap("ttRecord/BtnRecord");
  await game.tap("ComAlert/BtnConfirm");
  expect(toast).toHaveBeenCalledWith("录屏时间最低需要3秒哦！");
});
