/*
 * Supplies the default `newGoal` as plain data: one unfinished goal with its text, target, reward
 * and `goto` names.
 */
import type { Feature } from "#core/feature.ts";

export const defaults: Feature["defaults"] = {
  newGoal: {
    id: 1,
    name: "小镇1号",
    taskType: "gotPrestige",
    taskDescribe: "「小镇」完成烧烤店建造",
    taskValue: 1,
    rewards: { gold: 150000 },
    goto: "build1",
    gotoNew: "visitor",
    cnt: 231,
    finish: 0,
    guide: 23,
    handCoolSecond: 10,
  },
};
