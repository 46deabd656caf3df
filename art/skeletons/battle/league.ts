/*
 * Builds the small effects of a battle: thrown dice, flashes of light, a blow and the league's
 * badges. Most parts are hidden at rest, and a clip shows just those it needs, so several effects
 * can share a skeleton. Badge parts and their clips are both made from `grades` and must number
 * them alike, from 1.
 */
import { badge, grades } from "../../battle/badges.ts";
import { rays } from "../../battle/rays.ts";
import { circle, icon, picture } from "../../draw/index.ts";
import {
  bob,
  clip,
  during,
  fadeOut,
  go,
  hop,
  part,
  pop,
  pulse,
  type Skeletons,
  show,
  spin,
  swing,
  vanish,
} from "../../rig/index.ts";

const root = "spine/miniGames/petSmash/";

const ring = picture(200, 200, circle(100, 100, 90, { fill: "none", stroke: "#fff3a0", strokeWidth: 14 }));
const hidden = { hidden: true };

/**
 * Three clips for each grade: `_1` pops the badge up while a ring spreads to three times its size
 * and fades, `_2` lets it float, `_3` shakes it and shrinks it away. They are pairs of name and
 * clip, ready for `Object.fromEntries`.
 */
const badgeClips = grades.flatMap((_, index) => {
  const name = `badge${index + 1}`;
  return [
    [
      `${name}_1`,
      clip(
        1,
        show(name),
        during(0, 0.6, pop(name)),
        during(0.2, 0.8, show("ring"), go("ring", { scale: 3 }), fadeOut("ring")),
      ),
    ],
    [`${name}_2`, clip(2, show(name), bob(name, 8))],
    [`${name}_3`, clip(0.8, show(name), during(0, 0.5, swing(name, 8, 3)), during(0.5, 0.8, vanish(name)))],
  ];
});

/**
 * The swing has no `during`, so it spans the whole 0.45 s. The sign of `degrees` decides the first
 * side: -12 tilts clockwise first.
 */
const blow = (degrees: number) =>
  clip(0.45, show("bang"), during(0, 0.2, pop("bang")), swing("bang", degrees), during(0.25, 0.45, fadeOut("bang")));
/**
 * Half a turn in 3 s, with one pulse a second.
 */
const glow = (name: string) => clip(3, show(name), spin(name, 0.5), pulse(name, 0.15, 3));

/**
 * A hop lands at 0.82 of its time, hence the odd 0.61 for the dice: 0.61 × 0.82 is 0.5 s, and 0.61
 * + 0.19 × 0.82 is about 0.76 s. `show` ignores the times of `during`, so in the second light clip
 * it is `pop`, holding scale 0 until 0.65 s, that keeps the ring unseen.
 */
export default {
  [`${root}dice`]: {
    parts: [part("throw", null, {}, part("shaizi", null))],
    animations: {
      // It lands when its sound does, after 0.5 and 0.76 s.
      animation1: clip(
        0.8,
        during(0, 0.61, hop("throw", 130)),
        during(0.61, 0.8, hop("throw", 24)),
        during(0, 0.3, pop("shaizi")),
        during(0, 0.5, spin("shaizi", -2)),
      ),
    },
  },
  [`${root}light`]: {
    parts: [part("ring", ring, hidden), part("rays", rays(320, "#fff3a0"), hidden)],
    animations: {
      animation1: clip(0.5, show("rays"), pop("rays"), during(0.25, 0.5, fadeOut("rays"))),
      animation2: clip(1.1, during(0.65, 1.1, show("ring"), pop("ring"), fadeOut("ring"))),
    },
  },
  [`${root}propLight`]: {
    parts: ["#ff7a66", "#ffd866", "#ffffff"].map((colour, index) => part(`rays${index}`, rays(220, colour), hidden)),
    animations: { animation1: glow("rays0"), animation2: glow("rays1"), animation3: glow("rays2") },
  },
  [`${root}hurt`]: {
    parts: [part("bang", icon("collision", 190), hidden)],
    animations: { animation2: blow(-12), animation3: blow(12) },
  },
  [`${root}badge`]: {
    parts: [part("ring", ring, hidden), ...grades.map((_, index) => part(`badge${index + 1}`, badge(index), hidden))],
    animations: Object.fromEntries(badgeClips),
  },
} satisfies Skeletons;
