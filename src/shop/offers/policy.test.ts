/*
 * Runs the offer policy and its pop-ups against a stubbed server and view layer, to check which
 * offer opens and that the promise still resolves when none can.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { PaidBlock } from "#core/data/wire.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { host } from "#engine";
import { paidOffers } from "./feature.ts";
import { showAlertGift } from "./policy.ts";

addPrefabFiles({ "PaidCoolGiftView.tsx": async () => ({}), "PaidSupermarketGiftView.tsx": async () => ({}) });
const running = { coolGift: { endRemain: 60, prestigeLimit: 0 }, supermarket: { endRemain: 60 } };
let reply: object | null;
let opened: string[];
// A null reply takes the failure path, as a failed request would.
vi.spyOn(HttpServer._ins, "getReq").mockImplementation((_path, _params, success, failure) =>
  reply ? success?.(reply as never) : failure?.(-1),
);
// The pop-up's promise waits for the view to close, so the stub closes it at once.
vi.spyOn(UIView._ins, "showView").mockImplementation((view, _layer, { closeCall }: OpenOptions = {}) => {
  opened.push(view.includes("Cool") ? "cool" : "market");
  closeCall?.();
});

// Only the cool gift's count is cleared, since the supermarket rule has no limit and ignores its
// own.
beforeEach(() => {
  [reply, opened] = [running, []];
  LoginData.paid = { switch: 1, ...running } as PaidBlock;
  host.storage.removeItem(Const.alert_coolGift_login);
});

it("shows one offer for each trigger, and a counted one at every third", async () => {
  for (let trigger = 0; trigger < 7; trigger++)
    await showAlertGift([Const.alert_coolGift_login, Const.alert_supermarket]);
  // Showing sets the cool gift's count to 1; the next two triggers raise it to 2 and 3, and 3
  // exceeds the limit of 2, so it returns at the fourth.
  expect(opened.join(" ")).toBe("cool market market cool market market cool");
});

it.each([
  ["has ended", { supermarket: null }],
  ["cannot be fetched", null],
])("lets the chain go on when the offer %s", async (_, answer) => {
  reply = answer;
  await showAlertGift([Const.alert_supermarket]);
  expect(opened).toEqual([]);
});

// showAlertGift itself returns false here, but the greeting's wrapper discards that and resolves
// to undefined.
it("has had its turn in the day's greetings also when no offer was due", async () => {
  LoginData.paid = { switch: 1 } as PaidBlock;
  expect(await paidOffers.greetings![0]!.show()).not.toBe(false);
});
