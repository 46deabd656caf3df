/*
 * Makes the pictures of the peak contest: the stadium, the podium, the tournament board and the
 * small plates, marks and buttons round them. The podium is both a picture of its own and, through
 * its `body`, a part of the board, so a change to it shows in both. Helpers take the colours and
 * emblems, and the table at the end names the results.
 */
import { wreath } from "../../battle/wreath.ts";
import {
  at,
  box,
  circle,
  coin,
  colours,
  down,
  ellipse,
  icon,
  numbered,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  sign,
  standing,
  standingDisc,
  starPath,
  text,
} from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dog, face, silhouette } from "../../pets/portrait.ts";

const root = "image/miniGames/petPeak/";

/**
 * The stadium picks from these with `index % 4`, so a shorter list would leave some pieces without
 * a colour.
 */
const confetti = ["#ffd866", "#ff8ab4", "#7fe3f5", "#a8e063"];

/**
 * The beam widens from 12 at the top to 140 at y 640, where the first row of spectators begins,
 * and fades out on the way.
 */
const beam = (from: number, to: number) =>
  path(`M${from - 6} 0H${from + 6}L${to + 70} 640H${to - 70}Z`, { fill: down("#ffffff55", "#ffffff00") });

/** A row of spectators' heads. */
const stand = (y: number, colour: string, shift: number) =>
  box(0, y, 375, 750 - y, 0, { fill: colour }) +
  Array.from({ length: 14 }, (_, seat) => circle(seat * 29 + shift, y + ((seat * 7) % 5), 14, { fill: colour })).join(
    "",
  );

/**
 * The multipliers scatter the confetti without chance, so the picture is the same on each run:
 * piece 3 lands at 411 % 375 = 36 and 267. The pieces' middles stay above y 600, clear of the
 * spectators. The rows run from back to front, as each fills everything below it and the next one
 * has to cover it.
 */
const stadium = [
  box(0, 0, 375, 750, 0, { fill: down("#3b2a8f", "#6a4fd0", "#a379e8") }),
  beam(20, 170),
  beam(355, 205),
  ...Array.from({ length: 36 }, (_, index) =>
    path(starPath((index * 137) % 375, (index * 89) % 600, 3 + (index % 3), 4), {
      fill: confetti[index % 4]!,
      opacity: 0.7,
    }),
  ),
  stand(640, "#7a58d0", 0),
  stand(672, "#5f43b8", 14),
  stand(706, "#4a3399", 4),
].join("");

/**
 * Each step reaches down to y 400, so a smaller y makes a taller step. The number stands 16 below
 * the step's middle, because a text's y is its baseline: for the winner's step at 250 that is 325
 * + 16 = 341.
 */
const step = (x: number, y: number, colour: string, number: string) =>
  standing(x, y, 170, 400 - y, { colour, radius: 22 }) +
  text(number, x + 85, (y + 400) / 2 + 16, { size: 56, fill: "#fff", outline: "#7a3d10" });

/**
 * The winner's step comes after the other two and overlaps each by 1, from 185 to 355, so no slit
 * shows between them. The left dog is flipped, so both look towards the trophy.
 */
const podium = picture(
  540,
  404,
  ellipse(270, 170, 230, 170, { fill: outwards("#fff7b0cc", "#ffe14d00") }) +
    step(16, 290, colours.blue, "2") +
    step(354, 310, colours.pink, "3") +
    step(185, 250, colours.yellow, "1") +
    dog(breeds[10010]!, 100, 218, 170, true) +
    dog(breeds[10040]!, 440, 240, 170) +
    place("trophy", 270, 150, 210),
);

/** The show's board: bulbs round its rim, the champion's wreath at its top and the podium at its foot. */
const bracket = (width: number, height: number) => {
  const middle = width / 2;
  // `at` turns a share between 0 and 1 into a point. The half step puts each bulb in the middle of
  // its stretch: with 14 bulbs the shares run from about 0.036 to 0.964, which keeps the corners
  // free. Inside this helper the name hides the imported `at`.
  const bulbs = (count: number, at: (share: number) => [x: number, y: number]) =>
    Array.from({ length: count }, (_, index) => {
      const [x, y] = at((index + 0.5) / count);
      return circle(x, y, 5, { fill: index % 2 ? "#fffbe0" : "#ffe27a" });
    }).join("");
  const along = (y: number) => bulbs(14, (share) => [34 + share * (width - 68), y]);
  // The gold board ends 8 above the picture's foot, so 76 is taken off here and not 68. That
  // leaves 34 free at the top and at the bottom of the gold.
  const aside = (x: number) => bulbs(14, (share) => [x, 34 + share * (height - 76)]);
  // 18 within the gold on each side: its foot lies at `height - 26`, and the gold's at `height -
  // 8`.
  const inside = box(18, 18, width - 36, height - 44, 30, { fill: down("#2c1c7d", "#5238b8", "#8a62e0") });
  // Both lights start 20 wide at their own x and share one foot, 380 wide round the middle, so
  // they cross behind the wreath and the podium.
  const light = (x: number) =>
    path(`M${x - 10} 18H${x + 10}L${middle + 190} ${height - 60}H${middle - 190}Z`, {
      fill: down("#ffffff40", "#ffffff08"),
    });
  // The podium is 540 by 404, and half its width and its full height, both times 0.56, are taken
  // off the point where its foot should stand. At 742 by 720 it starts at x 219.8 and ends at y
  // 666.
  return picture(
    width,
    height,
    box(0, 8, width, height - 8, 46, { fill: "#b0651a" }) +
      box(0, 0, width, height - 8, 46, { fill: down("#ffd866", "#ffad33") }) +
      along(9) +
      along(height - 17) +
      aside(9) +
      aside(width - 9) +
      inside +
      light(90) +
      light(width - 90) +
      circle(middle, 150, 210, { fill: outwards("#fff7b0b0", "#ffe14d40", "#ffe14d00") }) +
      wreath(middle, 150, 62, 8) +
      ellipse(middle, height - 56, 300, 30, { fill: "#3a2690", opacity: 0.6 }) +
      ellipse(middle, height - 62, 216, 26, { fill: "#b597ff", opacity: 0.7 }) +
      at(middle - 270 * 0.56, height - 54 - 404 * 0.56, 0.56, podium.body),
    { alone: true },
  );
};

/** A free place, with the shape of a dog that may win it. */
const seat = (species: number) =>
  picture(
    92,
    92,
    box(4, 4, 84, 84, 24, { fill: down("#4a34ad", "#6a50cf"), stroke: "#c9b6ff", strokeWidth: 5 }) +
      silhouette("#9c80ee", face(breeds[species]!, 46, 52, 66)),
  );

/**
 * The corners, 3 + 30 wide, fit into the slice of 38, and 20 remain between the slices. Fills
 * passed with an alpha let the background through, while the rim stays solid.
 */
const plate = (fill: string, rim: string) =>
  picture(96, 96, box(3, 3, 90, 90, 30, { fill, stroke: rim, strokeWidth: 5 }), { slice: 38 });

/**
 * The content is drawn round 36, 36, the middle of the disc.
 */
const round = (colour: string, content: string) => picture(72, 78, standingDisc(36, 36, 34, colour, 5) + content);

/**
 * The board starts at y 52 and covers the lowest part of the emblem, which reaches to about 66.
 */
const resultMark = (colour: string, emblem: string) =>
  picture(96, 100, place(emblem, 48, 34, 64) + standing(4, 52, 88, 44, { colour, radius: 20, border: 3, lift: 4 }));

/**
 * The notched ribbon comes first, so just its ends and its lower edge, down to 102, look out from
 * behind the board.
 */
const banner = (colour: string) =>
  picture(
    190,
    110,
    path("M12 62H178L166 82L178 102H12L24 82Z", rimmed(colour, 6, "#fff")) +
      standing(16, 12, 158, 72, { colour, radius: 28, border: 4 }),
  );

/**
 * The order of the species decides the number in each seat's key. Plates and stripes that carry a
 * slice have plain middles, whereas the pictures with a drawing in the middle have none.
 */
export default {
  [`${root}stadium`]: picture(375, 750, stadium, { alone: true }),
  [`${root}podium`]: podium,
  [`${root}board`]: plate("#2f2178cc", "#ffc53d"),
  [`${root}stripe`]: picture(64, 64, box(0, 0, 64, 64, 20, { fill: "#ffffff26" }), { slice: 24 }),
  [`${root}corner_blue`]: plate("#3d9df0cc", "#c9f3ff"),
  [`${root}corner_pink`]: plate("#f0659fcc", "#ffd9ea"),
  [`${root}line`]: picture(16, 16, box(0, 0, 16, 16, 4, { fill: "#fff" }), { slice: 4 }),
  [`${root}versus`]: picture(
    140,
    140,
    path(starPath(70, 70, 62, 10, 0.72), rimmed(down("#fff08a", "#ff9d2e"), 8, "#fff")) +
      text("VS", 70, 90, { size: 56, fill: "#fff", outline: "#c4551a" }),
  ),
  [`${root}bracket`]: bracket(742, 720),
  ...numbered(`${root}seat`, [10010, 10030, 10040, 10020], seat),
  [`${root}shade`]: picture(108, 108, box(0, 0, 108, 108, 28, { fill: "#2c1c7d82" })),
  [`${root}crown`]: icon("crown", 76),
  [`${root}backed`]: icon("triangular-flag", 52),
  [`${root}guessCoin`]: picture(96, 96, coin(colours.blue, path(starPath(48, 49, 24), rimmed("#fff", 5)))),
  [`${root}peakCoin`]: picture(96, 96, coin(colours.purple, place("crown", 48, 44, 54))),
  [`${root}knob`]: round(colours.orange, circle(36, 36, 10, { fill: "#fff" })),
  [`${root}replay`]: round(colours.orange, path("M29 23L50 36L29 49Z", rimmed("#fff", 6))),
  [`${root}refresh`]: round(colours.blue, sign("M49 30A15 15 0 1 0 50 42M50 20V31H39", 6, "#1f5f9c")),
  [`${root}arrow_left`]: round(colours.orange, sign("M42 22L27 36L42 50", 8, "#c4551a")),
  [`${root}arrow_right`]: round(colours.orange, sign("M30 22L45 36L30 50", 8, "#c4551a")),
  [`${root}img_9_1`]: resultMark(colours.orange, "crown"),
  [`${root}img_9_2`]: resultMark(colours.grey, "cloud-with-rain"),
  [`${root}img_33`]: banner(colours.orange),
  [`${root}img_34`]: banner(colours.blue),
  [`${root}img_35`]: banner(colours.green),
} satisfies Pictures;
