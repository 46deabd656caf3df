import { readdirSync, readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { mayorTasks } from "../contests/mayor/tables.ts";
import { flowerTasks } from "../daily/flower/tables.ts";
import { dailyTaskRows } from "../daily/welfare/tables.ts";
import { features } from "../features.ts";
import { taskKinds } from "../guild/race/tables.ts";
import { videoTasks } from "../town/adService/tables.ts";
import { join } from "./join.ts";

const server = new URL("../", import.meta.url);
const read = (file: string) => readFileSync(new URL(file, server), "utf8");
const found = (code: string, pattern: RegExp) => [...code.matchAll(pattern)].map(([, name]) => name!);

const rules = readdirSync(server, { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".ts") && !/(\.test|deeds)\.ts$/.test(file))
  .map(read)
  .join("\n");

// Tasks can name only what `Deed` lists, so this holds for the tasks of every feature.
it("reports every deed somewhere", () => {
  const reports = found(rules, /\.did\((.*)/g).join("\n");
  const deeds = found(read("core/deeds.ts"), /\| ("\w+"|`\w+:)/g);
  expect(deeds).toContain('"roll"');
  expect(deeds.filter((deed) => !reports.includes(deed))).toEqual([]);
});

it("knows a place for the button of every task", () => {
  const tasks = [...dailyTaskRows, ...flowerTasks, ...Object.values(taskKinds), ...mayorTasks, ...videoTasks];
  const places = join(features, "places");
  // The day's login is done before the list can be seen.
  expect(tasks.filter(({ deed }) => deed !== "login" && !(deed in places))).toEqual([]);
});

it("counts a video under its button's name only when the button gives one", () => {
  const named = found(rules, /\bshare: "(\w+)"/g);
  const counted = found(rules, /deed: "video:(\w+)"/g);
  expect(counted).not.toEqual([]);
  expect(counted.filter((button) => !named.includes(button))).toEqual([]);
});
