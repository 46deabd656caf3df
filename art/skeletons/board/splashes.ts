import { shower } from "../../board/shower.ts";
import { icon } from "../../draw/index.ts";
import { clip, come, during, part, pop, type Skeletons, swing } from "../../rig/index.ts";

// Splashes: the title hangs on the part "chuji01".

function splash(animation: string, hero: string, prop: string, confetti: string) {
  const { parts, burst } = shower(confetti, 64);
  return {
    [`spine/dice/${animation}`]: {
      parts: [
        ...parts,
        part("hero", icon(hero, 320), { x: -30, y: 100 }),
        part("prop", icon(prop, 170), { x: 150, y: 0 }),
        part("chuji01", null, { y: -170 }),
      ],
      animations: {
        [animation]: clip(
          1.3,
          during(0, 0.35, come("hero", { x: -600, angle: 30 })),
          during(0.2, 0.5, pop("prop")),
          during(0.5, 1.3, swing("prop", 12, 2)),
          during(0.25, 0.6, pop("chuji01")),
          ...burst(0.35),
        ),
      },
    },
  };
}

export default {
  ...splash("event_attack", "smiling-face-with-horns", "bomb", "collision"),
  ...splash("event_ad", "megaphone", "page-with-curl", "sparkles"),
  ...splash("event_steal", "ninja", "money-bag", "coin"),
  ...splash("event_redbag", "wrapped-gift", "red-heart", "sparkles"),
  ...splash("event_business", "cowboy-hat-face", "package", "gem-stone"),
} satisfies Skeletons;
