/*
 * Checks that `roomyStorage` falls back to memory, using a device storage whose `setItem` is
 * swapped for one that throws.
 */
import { expect, it } from "vitest";
import { passingStorage, roomyStorage } from "./host.ts";

it("keeps what a full storage refuses, and its old values", () => {
  const device = passingStorage();
  device.setItem("old", "1");
  const { setItem } = device;
  const storage = roomyStorage(device);
  device.setItem = () => {
    throw new Error("QuotaExceededError");
  };
  storage.setItem("new", "2");
  expect([storage.getItem("old"), storage.getItem("new")]).toEqual(["1", "2"]);
  // Once writing works again, the new value must replace the copy in memory, which reads would
  // otherwise prefer.
  device.setItem = setItem;
  storage.setItem("new", "3");
  storage.removeItem("old");
  expect([device.getItem("old"), device.getItem("new"), storage.getItem("new")]).toEqual([null, "3", "3"]);
});
