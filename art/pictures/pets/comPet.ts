/*
 * Draws the pictures that go with a pet: cards and letters for its grade, portraits and tags for
 * its breed, emblems for its nature and attributes, and the marks laid over cards. Tables of
 * grades, breeds and natures are each flattened into pairs of path and picture, and the export
 * turns the pairs into one object beside the single pictures. The grade table gives both the
 * colour and, by its order, the rank that decides how rich a card looks. Some drawings are filed
 * under several paths without being drawn again.
 */
import {
  across,
  box,
  circle,
  colours,
  down,
  edgeOf,
  ellipse,
  icon,
  moved,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  shade,
  sign,
  standingDisc,
  starPath,
  text,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { gradeColours } from "../../pets/outfits.ts";
import { face, portrait, silhouette } from "../../pets/portrait.ts";
import { clipped } from "../../rig/pen.ts";

/**
 * Only the border of the UR card uses this; the ground inside it has a paler gradient of its own.
 */
const rainbow = ["#ff7aa8", "#ffc94d", "#7be495", "#5cc8ff", "#b98aff"];

/**
 * The point given lies at the upper edge of the pad, not in the middle of the paw. The outer toes,
 * at 19 to either side, sit lower (-3) than the inner ones at 7 (-14), which makes the arch.
 */
const paw = (x: number, y: number, fill: string) =>
  moved(
    x,
    y,
    path("M0 -2C10 -2 22 14 14 20Q8 22 0 19Q-8 22 -14 20C-22 14 -10 -2 0 -2Z", { fill }),
    ...[-19, -7, 7, 19].map((at) => ellipse(at, Math.abs(at) > 10 ? -3 : -14, 5.5, 7.5, { fill })),
  );

/** The ground of a pet's card; the better grades get rays and glitter. */
function card(colour: string, rank = 0) {
  // Decided by the colour and not by the rank, so any card given exactly the UR colour turns into
  // a rainbow.
  const isBest = colour === gradeColours.UR;
  // Used both as the filled shape and as the clip for the decoration, so the two can't drift
  // apart. It leaves 4 of the white box showing on every side.
  const inside = "M32 10H168Q190 10 190 32V202Q190 224 168 224H32Q10 224 10 202V32Q10 10 32 10Z";
  // The long points reach 260 from the centre, beyond the farthest corner of the card at about
  // 164, so that no tip is seen; the clip cuts them off.
  const rays = path(starPath(100, 110, 260, 12, 0.12), { fill: "#fff", opacity: 0.3 });
  // Every entry has both numbers; the zeros are defaults that never come into play here.
  const glitter = [
    [30, 84],
    [172, 70],
    [166, 150],
  ].map(([x = 0, y = 0]) => path(starPath(x, y, 10, 4, 0.3), { fill: "#fff" }));
  // Rank 3 adds the rays, rank 4 and above the glitter as well. Cards made without a rank count as
  // 0 and stay plain. The glow and the coloured mound are on all cards, and the clip keeps them
  // off the white rim.
  return picture(
    200,
    240,
    box(0, 6, 200, 234, 32, { fill: edgeOf(colour) }) +
      box(0, 0, 200, 234, 32, { fill: isBest ? down(...rainbow) : colour }) +
      box(6, 6, 188, 222, 26, { fill: "#fff" }) +
      path(inside, {
        fill: isBest ? down("#ffb3d1", "#d9c2ff", "#a8e4ff") : down(shade(colour, 0.08), shade(colour, 0.2)),
      }) +
      clipped(
        inside,
        rank >= 3 ? rays : "",
        circle(100, 110, 90, { fill: outwards("#ffffffc0", "#ffffff00") }),
        ellipse(100, 216, 150, 56, { fill: colour, opacity: 0.45 }),
        ...(rank >= 4 ? glitter : []),
      ),
  );
}

function letters(grade: string, colour: string) {
  // The picture grows with the name of the grade: one letter gives 46, two give 70, three give 94.
  const width = 22 + grade.length * 24;
  const fill = grade === "UR" ? across("#fff1a8", "#ffffff", "#b5f0ff") : down("#ffffff", shade(colour, 0.16));
  // Written twice in the same spot: first with a wide white outline, then with a narrower dark one
  // on top, so a white rim is left around the letters. Swapping the two would hide the coloured
  // word.
  const word = (paint: string, outline: string, outlineWidth: number) =>
    text(grade, width / 2, 39, { size: 40, fill: paint, outline, outlineWidth });
  return picture(width, 52, word("#fff", "#fff", 14) + word(fill, shade(colour, -0.22), 9));
}

/**
 * The rank is the position in the grade table, counted from 0, so reordering that table changes
 * which cards get rays and glitter. The panel and the view icon share one drawing.
 */
const grades = Object.entries(gradeColours).flatMap(([grade, colour], rank) => {
  const ground = card(colour, rank);
  return [
    [`image/comPet/quality/image_rank_${grade}`, letters(grade, colour)],
    [`image/comPet/quality/panel_rank_${grade}`, ground],
    [`image/comPet/petNew/viewIcon/${grade}`, ground],
  ];
});

/**
 * The ribbons go first so that the disc covers their upper ends, and the drawing goes last to lie
 * on the disc.
 */
const tag = (drawing: string) =>
  picture(
    96,
    96,
    path("M26 60L16 92L34 86L42 96L50 66ZM70 60L80 92L62 86L54 96L46 66Z", { fill: colours.red }) +
      standingDisc(48, 42, 40, colours.yellow, 4, 4) +
      drawing,
  );

/**
 * Each breed yields three pairs: the whole pet, its face alone, and its face on a ribboned tag.
 */
const species = Object.entries(breeds).flatMap(([id, breed]) => [
  [`image/comPet/petImage/pet_${id}`, portrait(breed, 256)],
  [`image/comPet/petImage/pet_title_1_${id}`, picture(80, 80, face(breed, 40, 40, 72))],
  [`image/comIcon/comIcon_petTag${id}`, tag(face(breed, 48, 40, 62))],
]);

/**
 * The same small disc serves the natures and the three attributes, which keeps them alike in size.
 */
const emblem = (name: string, colour: string) =>
  picture(56, 58, standingDisc(28, 27, 27, colour, 3.5, 3) + place(name, 28, 27, 35));

/** Brave, lively, gentle, loyal. */
const natures = [
  emblem("shield", "#7fd0f2"),
  emblem("high-voltage", "#6cc46a"),
  emblem("cherry-blossom", "#9d90e0"),
  emblem("red-heart", "#ffc2b8"),
].flatMap((drawn, index) => [
  [`image/comPet/quality/natureNew${index + 1}`, drawn],
  [`image/comPet/quality/nature${index + 1}_0`, drawn],
  [`image/miniGames/pets/images/windows/manager/icon_nature_${index + 1}`, drawn],
]);

/**
 * Takes out the definitions, such as gradients, and keeps the shapes for the silhouette of the
 * unknown pet. The match is the shortest possible, so with several blocks the drawing between them
 * survives; a block with a line break inside would not match.
 */
const shiba = portrait(breeds[10020]!, 256).body.replace(/<defs>.*?<\/defs>/g, "");
const faded = "#cdb58c";

/**
 * The tables are spread first, so a path written out below would replace one of the same name from
 * them.
 */
export default {
  ...Object.fromEntries([...grades, ...species, ...natures]),
  "image/comPet/quality/panel_rank_lock": card("#b9b2a4"),
  "image/comPet/petNew/viewIcon/bg_petItem": card("#e3c795"),
  "image/comPet/petImage/pet_unkown": picture(
    256,
    256,
    silhouette("#b08d5e", shiba) +
      text("?", 102, 150, { size: 100, fill: "#ffe680", outline: colours.brown, outlineWidth: 12 }),
  ),
  "image/comPet/petImage/pet_lock": picture(97, 159, place("locked", 48, 76, 94, { saturate: 0.5 })),
  "image/comPet/petImage/icon_pet_free": picture(84, 140, paw(28, 100, faded) + paw(56, 42, faded)),
  "image/comPet/petImage/pet_title_all": picture(
    80,
    80,
    standingDisc(40, 38, 33, colours.orange, 4, 4) + paw(40, 38, "#fff"),
  ),
  "image/comPet/petNew/infoIcon/lock": icon("locked", 56),
  "image/comPet/petNew/infoIcon/unlock": icon("unlocked", 56, { saturate: 0.15 }),
  "image/comPet/prop/endurance": emblem("flexed-biceps", "#ff7a66"),
  "image/comPet/prop/astute": emblem("running-shoe", "#ffd866"),
  "image/comPet/prop/intelligence": emblem("light-bulb", "#4fb4f5"),
  "image/comPet/card/checked": picture(
    64,
    68,
    standingDisc(32, 32, 31, colours.green, 4, 4) + sign("M19 33L28 42L45 23", 6, edgeOf(colours.green)),
  ),
  "image/comPet/card/chosen": picture(
    80,
    80,
    box(4, 4, 72, 72, 30, { fill: "none", stroke: colours.green, strokeWidth: 8 }),
    { slice: 36 },
  ),
  "image/comPet/card/veil": picture(72, 72, box(0, 0, 72, 72, 28, { fill: colours.night, opacity: 0.14 }), {
    slice: 32,
  }),
  "image/comPet/card/plate": picture(48, 36, box(0, 0, 48, 36, 18, { fill: colours.night, opacity: 0.45 }), {
    slice: [20, 17, 20, 17],
  }),
  "image/miniGames/pets/images/feed/icon_feed_3": picture(
    96,
    96,
    place("bathtub", 48, 54, 82) + place("bubbles", 66, 24, 44),
  ),
} satisfies Pictures;
