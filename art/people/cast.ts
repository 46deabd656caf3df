/*
 * Describes people as plain data: each constant names a hair cut with its colour, garments, hats
 * and further features, and nothing is drawn for them here. Hair, hat and glasses are given as a
 * kind followed by its colour, and the kind has to be a key of the matching drawing table. The
 * annotation with Look lets the compiler catch a misspelt kind or field. Shared hair colours come
 * from one list above the people, so changing an entry there recolours everyone who uses it.
 */
import * as beasts from "../pets/beasts.ts";
import { beastly, machine } from "./beings.ts";
import type { Look } from "./body.ts";

/** The island's people. Whoever appears in several places is drawn from here, so that players know them again. */

const [black, brown, auburn, blond, grey] = ["#3a2c30", "#8a4a22", "#d9602a", "#eab64a", "#bcb6c2"];

/** The two mayors that players choose from. */
export const boy: Look = { hair: ["short", black], shirt: "#ff7043", trousers: "#3d5a8e" };
export const girl: Look = {
  hair: ["pigtails", black],
  clothes: "dress",
  shirt: "#ff6fa5",
  trousers: "#7a4fa8",
  shoes: "#a97bf0",
};

/** The town hall's young secretary, who leads through the guides. */
export const secretary: Look = {
  hair: ["braids", brown],
  hat: ["sun", "#ff5c4d"],
  clothes: "dress",
  shirt: "#35b6e8",
  trousers: "#35b6e8",
  shoes: "#ff5c4d",
};

export const surfer: Look = {
  hair: ["tousled", blond],
  iris: "#3fa0e0",
  clothes: "striped",
  shirt: "#ff7a59",
  trousers: "#41628f",
};
/**
 * Skin, iris and shoes are left out here, so code that reads a look has to cope with fields that
 * are undefined.
 */
export const student: Look = { hair: ["bob", black], clothes: "buttoned", shirt: "#8e6bff", trousers: "#6b4a8e" };
export const florist: Look = {
  skin: "fair",
  hair: ["long", auburn],
  iris: "#3f9a5a",
  clothes: "flowers",
  shirt: "#43c463",
  trousers: "#2f7f77",
};
/**
 * The apron is drawn in fixed colours, so the shirt's blue shows just where the trunk is not
 * covered by it.
 */
export const baker: Look = {
  hair: ["parted", black],
  beard: "full",
  clothes: "apron",
  shirt: "#4f8cff",
  trousers: "#5b4636",
};
export const granny: Look = {
  skin: "fair",
  hair: ["bun", grey],
  glasses: ["round", "#7a5cc8"],
  clothes: "buttoned",
  shirt: "#ff8fc0",
  trousers: "#8a5a86",
};
export const singer: Look = {
  skin: "brown",
  hair: ["curly", "#3a2430"],
  clothes: "flowers",
  shirt: "#ffb52e",
  trousers: "#b2542e",
};
/**
 * The bib of the overalls has its own fixed blue, "#4a78b8", and the trousers repeat it so that
 * bib and legs look like one garment. Change both together. The grey still matters for a bald
 * head, because it colours the tufts at the sides.
 */
export const fisher: Look = {
  skin: "tan",
  hair: ["bald", grey],
  beard: "moustache",
  clothes: "overalls",
  shirt: "#5fc7d8",
  trousers: "#4a78b8",
};

/** The special visitors, by the number of their look. */
export const cowboy: Look = {
  skin: "tan",
  hair: ["short", brown],
  beard: "moustache",
  hat: ["cowboy", "#a8683a"],
  clothes: "vest",
  shirt: "#e25b3d",
  trousers: "#3d5a8e",
};
/**
 * Not exported: it is reached through entry 12 of the special visitors.
 */
const robot: Look = {
  being: machine,
  skin: "metal",
  clothes: "suit",
  shirt: "#b9a6d9",
  trousers: "#7a68a3",
};
/**
 * The being is built while the module loads, so both imported modules must have finished loading
 * first. An import cycle back to this module could break that.
 */
export const panda: Look = {
  being: beastly(beasts.panda),
  skin: "fur",
  clothes: "tuxedo",
  shirt: "#ff9c3c",
  trousers: "#5f5a86",
};
export const clown: Look = {
  paint: "clown",
  skin: "fair",
  hair: ["curly", "#ff5c6e"],
  hat: ["party", "#4fb4f5"],
  clothes: "flowers",
  shirt: "#ffd13d",
  trousers: "#3fa4f0",
  shoes: "#e2453c",
};
/**
 * The numbers are keys that callers look up, so renumbering an entry changes who appears for that
 * look. Just 11 to 14 exist; a lookup with another number gives undefined.
 */
export const specialVisitors = { 11: cowboy, 12: robot, 13: panda, 14: clown };

/** The rich guests of the passenger ship. */
export const lady: Look = {
  skin: "fair",
  hair: ["bob", "#f3d27a"],
  glasses: ["shades", "#5b2a6e"],
  hat: ["sun", "#a97bf0"],
  clothes: "fur",
  shirt: "#e2457d",
  trousers: "#e2457d",
  shoes: "#ffc53d",
};
export const gentleman: Look = {
  skin: "fair",
  hair: ["short", grey],
  beard: "moustache",
  hat: ["top", "#4a3a6e"],
  clothes: "tuxedo",
  shirt: "#4a4058",
  trousers: "#3a3348",
};
export const star: Look = {
  skin: "brown",
  hair: ["curly", "#3a2430"],
  glasses: ["shades", "#2f7fd0"],
  clothes: "suit",
  shirt: "#ffc53d",
  trousers: "#b8860f",
};

/** At work. */
export const police: Look = {
  hair: ["short", black],
  hat: ["peaked", "#34508f"],
  clothes: "uniform",
  shirt: "#4f7fd0",
  trousers: "#34508f",
};
export const pilot: Look = {
  hair: ["short", brown],
  hat: ["peaked", "#3a3f6e"],
  clothes: "suit",
  shirt: "#3a3f6e",
  trousers: "#2f3358",
};
/**
 * The cook's jacket has buttons in a fixed "#5b6178", which the trousers repeat. The white of the
 * jacket itself comes from the shirt.
 */
export const cook: Look = {
  hair: ["short", brown],
  beard: "moustache",
  hat: ["chef", "#ffffff"],
  clothes: "cook",
  shirt: "#ffffff",
  trousers: "#5b6178",
};
/** A master of the dice. */
export const wizard: Look = {
  skin: "fair",
  hair: ["long", "#e4e0ea"],
  beard: "full",
  hat: ["wizard", "#6f52c8"],
  clothes: "gown",
  shirt: "#6f52c8",
  trousers: "#6f52c8",
};
/** Nobody knows who it is. */
export const rascal: Look = {
  hair: ["short", black],
  paint: "mask",
  hat: ["beanie", "#4a4668"],
  clothes: "striped",
  shirt: "#4a4668",
  trousers: "#34314c",
  shoes: "#2c2a3e",
};
