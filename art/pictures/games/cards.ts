import {
  box,
  circle,
  colours,
  down,
  edgeOf,
  group,
  moved,
  type Picture,
  type Pictures,
  picture,
  place,
  shade,
  sunburst,
  turned,
  twinkles,
  vignette,
} from "../../draw/index.ts";

/** A face that comes without a body gets one in the colour of its shirt. */
type Staff = [id: number, face: string, tool: string, shirt?: string];

const staff: Staff[] = [
  [101, "man-police-officer-medium-light", "shield"],
  [102, "man-in-tuxedo-light", "money-bag"],
  [103, "woman-tipping-hand-medium", "bellhop-bell"],
  [201, "woman-office-worker-light", "trophy"],
  [202, "woman-raising-hand-medium-light", "hot-beverage"],
  [203, "man-cook-light", "shortcake"],
  [204, "woman-construction-worker-medium", "paintbrush"],
  [301, "man-pilot-medium-light", "anchor"],
  [302, "man-factory-worker-medium-dark", "package"],
  [303, "woman-curly-hair-medium", "triangular-flag", "#ff8a3c"],
  [401, "man-office-worker-medium-dark", "crescent-moon"],
  [402, "woman-teacher-light", "abacus"],
  [501, "girl-light", "four-leaf-clover", "#ff86b3"],
  [502, "man-beard-medium-light", "axe", "#c8503c"],
  [503, "boy-medium-light", "firecracker", "#4fb4f5"],
  [504, "man-red-hair-light", "megaphone", "#a97bf0"],
  [505, "detective-medium-light", "old-key"],
  [506, "woman-red-hair-light", "dog-face", "#ffc53d"],
  [507, "woman-farmer-medium", "red-apple"],
  [508, "old-man-light", "teddy-bear", "#3f8fc0"],
];

/** One colour for each kind of work; the first digit of the id tells the kind. */
const grounds = [colours.blue, colours.orange, "#45c4b8", colours.purple, colours.green];

/** The detail view shows a portrait larger than it is drawn here. */
const zoom = 1.75;

function portrait([id, face, tool, shirt]: Staff): Picture {
  const colour = grounds[Math.floor(id / 100) - 1] ?? colours.grey;
  return picture(
    128 * zoom,
    156 * zoom,
    turned(
      0,
      0,
      0,
      zoom,
      box(2, 8, 124, 148, 22, { fill: edgeOf(colour) }),
      box(2, 0, 124, 148, 22, { fill: "#ffffff" }),
      `<clipPath id="inside">${box(9, 7, 110, 134, 16, {})}</clipPath>`,
      group(
        { clipPath: "url(#inside)" },
        box(9, 7, 110, 134, 0, { fill: down(shade(colour, 0.18), colour) }),
        circle(64, 84, 54, { fill: "#ffffff", opacity: 0.28 }),
        shirt
          ? box(24, 106, 80, 70, 30, { fill: down(shirt, shade(shirt, -0.12)) }) + place(face, 64, 69, 92)
          : place(face, 62, 85, 128),
      ),
      circle(98, 124, 24, { fill: edgeOf(colour) }),
      circle(98, 121, 24, { fill: "#ffffff" }),
      place(tool, 98, 121, 36),
    ),
  );
}

const pictures: Pictures = Object.fromEntries(
  staff.map((member) => [`image/card/card_role_${member[0]}`, portrait(member)]),
);

/** Five of the staff, fanned out like a hand of cards. */
const hand = [0, 16, 5, 7, 3].map((member, index) => {
  const offset = [-2, 2, -1, 1, 0][index]!;
  const transform = `translate(${345 + offset * 116} ${122 + 8 * offset ** 2}) rotate(${offset * 8}) scale(0.6)`;
  return group({ transform }, moved(-64 * zoom, -78 * zoom, portrait(staff[member]!).body));
});

pictures["image/card/shop_banner"] = vignette(
  690,
  240,
  box(0, 0, 690, 240, 0, { fill: down("#8a5ce0", "#c9a4ff") }),
  sunburst(345, 130, 200),
  twinkles([40, 44, 14], [650, 50, 18], [170, 28, 9]),
  ...hand,
);

export default pictures;
