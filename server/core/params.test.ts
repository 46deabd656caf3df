/*
 * Runs each parser over a table of accepted and refused parameters. A row binds a parser to fixed
 * limits or choices, maps raw strings to the values expected from them, and lists what must be
 * refused. A single parametrised test walks through the rows, so a new case needs only a new
 * entry.
 */
import { expect, it } from "vitest";
import { flag, ids, json, keyOf, oneOf, text, whole } from "./params.ts";
import { Refusal } from "./refusal.ts";

type Param = string | undefined;

const cases: Record<string, { parse: (param: Param) => unknown; good: Record<string, unknown>; bad: Param[] }> = {
  whole: {
    parse: (param) => whole(param, 1, 5),
    good: { 5: 5, "01": 1 },
    bad: ["0", "6", "1.5", "1e0", "", undefined],
  },
  "oneOf numbers": { parse: (param) => oneOf(param, [0, 10]), good: { "00": 0, 10: 10 }, bad: ["1", "", undefined] },
  "oneOf strings": { parse: (param) => oneOf(param, ["gold"]), good: { gold: "gold" }, bad: ["Gold", undefined] },
  keyOf: { parse: (param) => keyOf(param, { dice: 0 }), good: { dice: "dice" }, bad: ["toString", "__proto__"] },
  flag: { parse: flag, good: { 1: true, true: true, 0: false, false: false, "": false }, bad: ["2", "yes"] },
  ids: { parse: (param) => ids(param, 2), good: { "3,1": [3, 1], "[3]": [3], "": [] }, bad: ["1,01", "1,", "1,2,3"] },
  text: {
    // Length counts code points after trimming: the two animals take four UTF-16 units, yet fit
    // the limit of 2.
    parse: (param) => text(param, 1, 2),
    good: { " 小雨 ": "小雨", "🐱🐶": "🐱🐶" },
    bad: [" ", "abc", undefined],
  },
  json: { parse: (param) => json(param, Array.isArray), good: { "[1]": [1] }, bad: ["{}", "[", undefined] },
};

it.each(Object.entries(cases))("%s parses what is well formed and refuses the rest", (_, { parse, good, bad }) => {
  for (const [param, value] of Object.entries(good)) expect(parse(param), param).toEqual(value);
  // The class matters: for "[" JSON.parse throws a SyntaxError, which has to come out as a
  // Refusal.
  for (const param of bad) expect(() => parse(param), param).toThrow(Refusal);
});
