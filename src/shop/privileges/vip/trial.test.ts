/*
 * Checks that `vipCloseAdCallback` sends its request on the third and sixth of six calls, and not
 * at all once `vipRemain` is -1.
 */
import { expect, it, vi } from "vitest";
import type { LoginReply } from "#core/data/wire.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { vipCloseAdCallback } from "./trial.ts";

it("offers VIP after every third closed advert, but never to a VIP", () => {
  const asked = vi.spyOn(HttpServer._ins, "getReq").mockImplementation(() => {});
  LoginData.paid = { switch: 1 } as LoginReply["paid"];
  LoginData.vipRemain = 0;
  const offered = Array.from({ length: 6 }, () => {
    vipCloseAdCallback();
    // Emptying the record makes each entry count one close alone, and leaves nothing behind for
    // the later check.
    return asked.mock.calls.splice(0).length;
  });
  expect(offered).toEqual([0, 0, 1, 0, 0, 1]);
  LoginData.vipRemain = -1;
  for (let closed = 0; closed < 3; closed++) vipCloseAdCallback();
  expect(asked).not.toHaveBeenCalled();
  asked.mockRestore();
});
