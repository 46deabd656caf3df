/*
 * Builds the end of a battle: a trophy before turning rays for a win, a sad dog for a defeat, each
 * with its words. One skeleton holds both results in both scripts, hidden at rest. The table of
 * verdicts ties words to an emblem and feeds both parts and clips, so their names agree.
 */
import { beams, headline, icon, path, picture, stroke } from "../../draw/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { dark, sadEyes } from "../../pets/head.ts";
import { face } from "../../pets/portrait.ts";
import { bob, clip, during, part, pop, type Skeletons, show, spin, swing } from "../../rig/index.ts";

const root = "spine/miniGames/petSmash/";

const hidden = { hidden: true };

/**
 * A copy with another muzzle, so the breed itself stays as it is. As y points down, the mouth's
 * ends at 25 lie below its middle at 17, which turns its corners down.
 */
const loser = {
  ...breeds[10020]!,
  muzzle:
    stroke("M0 6V14M-15 25Q0 9 15 25", breeds[10020]!.line, 4) +
    path("M-10 -3Q0 -8 10 -3Q11 4 0 8Q-11 4 -10 -3Z", { fill: dark }),
};

/** The result's words: 1 is simplified Chinese, 2 traditional. */
const verdicts = [
  ["win1", "胜利", "trophy"],
  ["win2", "勝利", "trophy"],
  ["lose1", "失败", "tears"],
  ["lose2", "失敗", "tears"],
] as const;

/**
 * Rays join only the trophy. `_1` brings the emblem first and the words from 0.2 s on; `_2` keeps
 * both in view for 3 s, with the trophy floating twice or the tears swaying once.
 */
const verdictClips = verdicts.flatMap(([name, , emblem]) => {
  const shown = emblem === "trophy" ? [name, emblem, "rays"] : [name, emblem];
  const idle = emblem === "trophy" ? [spin("rays", 0.25), bob(emblem, 10, 2)] : [swing(emblem, 5)];
  return [
    [`${name}_1`, clip(0.8, show(...shown), during(0, 0.5, pop(emblem)), during(0.2, 0.8, pop(name)))],
    [`${name}_2`, clip(3, show(...shown), ...idle)],
  ];
});

export default {
  [`${root}end`]: {
    parts: [
      part("rays", beams(), { ...hidden, y: 20, scaleX: 1.9, scaleY: 1.9 }),
      part("trophy", icon("trophy", 260), { ...hidden, y: 110 }),
      part("tears", picture(280, 260, face(loser, 140, 136, 260, { eyes1: sadEyes })), { ...hidden, y: 100 }),
      ...verdicts.map(([name, words, emblem]) =>
        part(name, headline(words, emblem === "trophy"), { ...hidden, y: -70 }),
      ),
    ],
    animations: Object.fromEntries(verdictClips),
  },
} satisfies Skeletons;
