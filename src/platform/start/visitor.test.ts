/*
 * Signs in three times and compares the account that each login event carries.
 */
import { expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { platform } from "#core/platform.ts";
import { host } from "#engine";
import { twVisitorLogin } from "./visitor.ts";

it("recognises a guest again, from the device or the host", () => {
  const told = vi.spyOn(EventCenter, "dispatchEvent").mockImplementation(() => {});
  const signIn = () => {
    twVisitorLogin();
    return (told.mock.lastCall![1] as unknown as { user: string }).user;
  };
  const first = signIn();
  expect(first).toMatch(/^\d{13}[a-zA-Z0-9]{12}$/);
  expect(signIn()).toBe(first);
  // With the device's copy gone, only the host can name the guest, so an equal id shows that its
  // answer is used.
  host.storage.removeItem("randomUser");
  vi.spyOn(platform, "getRandomUser").mockReturnValue(first);
  expect(signIn()).toBe(first);
});
