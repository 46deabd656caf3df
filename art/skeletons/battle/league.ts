import { badge, grades } from "../../battle/badges.ts";
import {
  box,
  circle,
  colours,
  down,
  icon,
  outwards,
  path,
  picture,
  rimmed,
  shade,
  standing,
  starPath,
  text,
} from "../../draw/index.ts";
import {
  bob,
  clip,
  come,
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

const rays = (size: number, colour: string) =>
  picture(
    size,
    size,
    path(starPath(size / 2, size / 2, size / 2, 12, 0.35), { fill: outwards(`${colour}ff`, `${colour}00`) }),
  );

const ring = picture(200, 200, circle(100, 100, 90, { fill: "none", stroke: "#fff3a0", strokeWidth: 14 }));
const hidden = { hidden: true };

/** Half of the curtain; it is drawn small and stretched. */
const curtain = (colour: string) =>
  picture(100, 100, box(0, 0, 100, 100, 0, { fill: down(shade(colour, 0.08), shade(colour, -0.1)) }));
const curtainSize = { scaleX: 16, scaleY: 11 };

const versus = picture(
  260,
  260,
  path(starPath(130, 130, 120, 10, 0.7), rimmed(colours.yellow, 10, "#fff")) +
    text("VS", 130, 168, { size: 112, fill: "#fff", outline: "#a5430f" }),
);

const verdict = (words: string, colour: string) =>
  picture(
    460,
    140,
    standing(0, 0, 460, 140, { colour, radius: 60 }) +
      text(words, 230, 96, { size: 88, fill: "#fff", outline: shade(colour, -0.3) }),
  );

/** The result's words: 1 is simplified Chinese, 2 traditional. */
const verdicts = [
  ["win1", "胜利", "trophy"],
  ["win2", "勝利", "trophy"],
  ["lose1", "失败", "tears"],
  ["lose2", "失敗", "tears"],
] as const;

const verdictClips = verdicts.flatMap(([name, , emblem]) => {
  const shown = emblem === "trophy" ? [name, emblem, "rays"] : [name, emblem];
  const idle = emblem === "trophy" ? [spin("rays", 0.25), bob(emblem, 10, 2)] : [swing(emblem, 5)];
  return [
    [`${name}_1`, clip(0.8, show(...shown), during(0, 0.5, pop(emblem)), during(0.2, 0.8, pop(name)))],
    [`${name}_2`, clip(3, show(...shown), ...idle)],
  ];
});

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

const blow = (degrees: number) =>
  clip(0.45, show("bang"), during(0, 0.2, pop("bang")), swing("bang", degrees), during(0.25, 0.45, fadeOut("bang")));
const glow = (name: string) => clip(3, show(name), spin(name, 0.5), pulse(name, 0.15, 3));

export default {
  [`${root}match`]: {
    parts: [
      part("upper", null, { angle: 8 }, part("red", curtain("#ff7a8a"), { ...curtainSize, y: 540 })),
      part("lower", null, { angle: 8 }, part("blue", curtain(colours.blue), { ...curtainSize, y: -540 })),
      part("versus", versus),
      part("tx01", null, { x: -170, y: -240 }),
      part("tx02", null, { x: 170, y: 300 }),
    ],
    animations: {
      animation1: clip(0.6, come("tx01", { x: -500 }), come("tx02", { x: 500 }), pop("versus")),
      animation2: clip(
        2,
        during(0, 0.8, pulse("versus", 0.25, 2)),
        during(0.9, 1.2, vanish("versus")),
        during(1.1, 1.8, go("upper", { y: 1100 }), go("lower", { y: -1100 })),
      ),
    },
  },
  [`${root}dice`]: {
    parts: [part("throw", null, {}, part("shaizi", null))],
    animations: {
      animation1: clip(0.8, hop("throw", 130), during(0, 0.3, pop("shaizi")), during(0, 0.65, spin("shaizi", -2))),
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
  [`${root}end`]: {
    parts: [
      part("rays", rays(400, "#ffe680"), { ...hidden, y: 80, scaleX: 1.7, scaleY: 1.7 }),
      part("trophy", icon("trophy", 260), { ...hidden, y: 110 }),
      part("tears", icon("crying-face", 220), { ...hidden, y: 100 }),
      ...verdicts.map(([name, words, emblem]) =>
        part(name, verdict(words, emblem === "trophy" ? colours.orange : "#8fa3c4"), { ...hidden, y: -70 }),
      ),
    ],
    animations: Object.fromEntries(verdictClips),
  },
  [`${root}badge`]: {
    parts: [part("ring", ring, hidden), ...grades.map((_, index) => part(`badge${index + 1}`, badge(index), hidden))],
    animations: Object.fromEntries(badgeClips),
  },
} satisfies Skeletons;
