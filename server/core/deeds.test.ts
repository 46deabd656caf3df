/*
 * Gathers the tasks of the daily, flower, guild, mayor and video tables and expects the features'
 * merged `places` to have an entry for each deed they count.
 */
import { expect, it } from "vitest";
import { mayorTasks } from "../contests/mayor/tables.ts";
import { flowerTasks } from "../daily/flower/tables.ts";
import { dailyTaskRows } from "../daily/welfare/tables.ts";
import { features } from "../features.ts";
import { taskKinds } from "../guild/race/tables.ts";
import { videoTasks } from "../town/adService/tables.ts";
import { join } from "./join.ts";

it("knows a place for the button of every task", () => {
  const tasks = [...dailyTaskRows, ...flowerTasks, ...Object.values(taskKinds), ...mayorTasks, ...videoTasks];
  // The lookup takes the whole string, so a deed with a suffix needs its own key.
  const places = join(features, "places");
  // The day's login is done before the list can be seen.
  expect(tasks.filter(({ deed }) => deed !== "login" && !(deed in places))).toEqual([]);
});
