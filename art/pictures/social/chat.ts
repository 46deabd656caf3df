/*
 * Draws the pictures of the chat and hands them out as one object from image path to drawing. Two
 * lists, of emoji and of titles, become numbered entries through a function that draws a single
 * item, so the place of an item in its list is part of its path. Small helpers take the colours
 * that tell variants apart, and the fixed entries call them directly.
 */
import {
  at,
  box,
  circle,
  colours,
  edgeOf,
  icon,
  type Pictures,
  paper,
  path,
  picture,
  place,
  rimmed,
  standing,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { accessories, emoticon, type Mood } from "../../people/index.ts";

/** Moods with what belongs to them, and things. */
const emoji: (string | [mood: Mood, more?: string])[] = [
  ["happy"],
  ["joyful"],
  ["loving"],
  ["winking"],
  ["calm", accessories({ glasses: ["shades", "#3a3554"] })],
  ["kissing", place("red-heart", 38, 44, 44)],
  ["thinking"],
  ["glad", at(8, -4, 0.48, accessories({ hat: ["party", "#ff86b3"] }))],
  ["weeping"],
  ["angry"],
  ["surprised"],
  ["asleep", place("zzz", 44, -42, 52)],
  "thumbs-up",
  "clapping-hands",
  "red-heart",
  "rose",
];
const emojiPicture = (shown: (typeof emoji)[number]) => {
  // This test has to come before the destructuring: a string can be taken apart too, and "rose"
  // would yield the mood "r".
  if (typeof shown === "string") return icon(shown, 58);
  // An entry with only a mood gets an empty extra, so nothing but the face is drawn.
  const [mood, more = ""] = shown;
  // The extra sits in the same scaled group as the face, so it is given in the face's own units:
  // the heart at 38, 44 with size 44 ends up at about 44, 48 with size 17.6.
  return picture(58, 58, at(29, 30, 0.4, emoticon(mood), more));
};

/** A speech bubble with its tail at the upper left, or mirrored. */
function bubble(fill: string, edge: string, isOwn: boolean) {
  const outline = "M30 2H68Q88 2 88 22V36Q88 56 68 56H32Q12 56 12 36V26L2 12L16 10Q20 2 30 2Z";
  // The tail's tip is at x 2, so half of the 3 wide edge just fits; a round join keeps it from
  // running to a longer point.
  const look = { fill, stroke: edge, strokeWidth: 3, strokeLinejoin: "round" };
  // The flip happens first and gives negative x; the shift by 90 brings the shape back, so the tip
  // at x 2 lands at 88.
  const mirror = isOwn ? "translate(90 0) scale(-1 1)" : "translate(0 0)";
  // The two 36s fit the width of 90 but not the height of 58, and being equal they serve both
  // directions.
  return picture(90, 58, path(outline, { ...look, transform: mirror }), { slice: [36, 28, 36, 24] });
}

const badge = (fill: string) => picture(62, 30, box(0, 0, 62, 30, 12, { fill }));
const wideButton = (colour: string) =>
  picture(184, 72, standing(0, 0, 184, 72, { colour, radius: 26, border: 4, lift: 6 }));
const roundButton = (colour: string, name: string) =>
  picture(76, 80, standingDisc(38, 37, 36, colour, 4) + place(name, 38, 36, 44));
const exclamation = (fill: string) =>
  picture(36, 36, circle(18, 18, 14, { fill }) + stroke("M18 10V19M18 25.5V26", "#ffffff", 4));

const titles = [
  [colours.green, "gem-stone"],
  [colours.red, "trophy"],
  [colours.purple, "crown"],
] as const;

/** A title that a player wears beside their name. */
const titleBadge = ([fill, emblem]: (typeof titles)[number]) =>
  picture(
    84,
    34,
    path("M4 8H80L73 18L80 28H4L11 18Z", rimmed(fill, 3, edgeOf(fill))) +
      box(20, 2, 44, 30, 13, rimmed(colours.row, 3, fill)) +
      place(emblem, 42, 16, 28),
  );

/**
 * Titles count from 1 and emoji from 0, so the crown is title3 and "thumbs-up" is chat_emoji_12.
 * Inserting an item in the middle renumbers those behind it.
 */
export default {
  ...Object.fromEntries(titles.map((title, index) => [`image/title/title${index + 1}`, titleBadge(title)])),
  ...Object.fromEntries(emoji.map((shown, number) => [`image/chat/chat_emoji_${number}`, emojiPicture(shown)])),

  "image/chat/ui/chat_item_2": bubble("#d9f7bd", "#93cf6b", true),
  "image/chat/ui/chat_item_3": bubble("#fffdf5", "#e2c48c", false),
  "image/chat/ui/chat_notice": picture(60, 48, box(0, 0, 60, 48, 20, { fill: "#8d6a44" }), { slice: 22 }),
  "image/chat/ui/chat_menu": picture(90, 90, paper(0, 0, 90, 90, 28, "#fffdf5", "#d9b270"), { slice: 38 }),
  "image/chat/ui/chat_toggle_check": picture(
    90,
    78,
    box(0, 6, 90, 72, 22, { fill: "#c4551a" }) + box(0, 0, 90, 72, 22, { fill: colours.orange }),
    { slice: 30 },
  ),
  "image/chat/ui/chat_toggle_uncheck": picture(
    90,
    78,
    box(0, 6, 90, 72, 22, { fill: "#e2c48c" }) + box(0, 0, 90, 72, 22, { fill: colours.field }),
    { slice: 30 },
  ),

  "image/chat/btn_pet1": wideButton(colours.pink),
  // A pairing that is offered or under way: red would say that something is deleted.
  "image/chat/btn_pet2": wideButton("#d793ae"),
  "image/chat/btn_ask": roundButton(colours.purple, "puzzle-piece"),
  "image/chat/btn_clear": roundButton(colours.red, "wastebasket"),
  "image/chat/btn_report": exclamation("#d8b985"),
  "image/chat/blocked": exclamation(colours.red),

  "image/main/main_chat": icon("speech-balloon", 52),
  "image/main/main_chat_panel": picture(80, 80, box(0, 0, 80, 80, 26, { fill: "#173f59", opacity: 0.62 }), {
    slice: 30,
  }),
  "image/main/main_chat_bg1": badge(colours.orange),
  "image/main/main_chat_bg2": badge(colours.green),
  "image/main/main_chat_bg3": badge(colours.pink),
} satisfies Pictures;
