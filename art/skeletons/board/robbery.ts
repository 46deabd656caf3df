/*
 * Animates a robber with a torch and the result of his raid: loot, or arrest by a guard. The
 * result skeleton holds both scenes as hidden groups, and a clip pops up one of them. Tracks reach
 * into the people by names such as "thiefUpper", which begin with the name given to actor, so two
 * people in one skeleton need different names.
 */
import { shower } from "../../board/shower.ts";
import { box, colours, down, ellipse, icon, path, picture, standingDisc, sunburst } from "../../draw/index.ts";
import { actor, police, rascal } from "../../people/index.ts";
import { breathe, clip, during, hop, part, pop, pulse, type Skeletons, swing } from "../../rig/index.ts";

const sack = icon("money-bag", 170);
const loot = shower("coin", 76);
/**
 * Extras are names of hidden parts that pop up together with the robber; without them the side
 * sacks stay out of sight. The coins burst at 0.5 s, the moment his hop begins.
 */
const haul = (...extras: string[]) =>
  clip(
    2.6,
    during(0, 0.5, pop("robber"), ...extras.map(pop)),
    during(0.5, 1.2, hop("thief", 60)),
    during(1.2, 2.6, breathe("thiefUpper", 0.05, 2), swing("thiefHead", 6, 2)),
    during(1.2, 1.5, pop("ziti01")),
    ...loot.burst(0.5),
  );

/**
 * The narrow end, 32 wide, lies on the bottom edge. With the anchor at [0.5, 0] that end stays at
 * the lamp, and the scaling by 2 and 2.2 stretches the beam away from it.
 */
const beam = picture(
  200,
  300,
  path("M84 300L0 20Q100 -20 200 20L116 300Z", { fill: down("fff3a000", "fff3a070", "fff3a0dd") }),
);
/** Held at its lower end; it shines upwards, slightly to the side. */
const torch = part(
  "torch",
  picture(
    50,
    92,
    box(13, 34, 24, 56, 9, { fill: "#ff7a45", stroke: "#7a2c10", strokeWidth: 4 }) +
      box(13, 56, 24, 8, 0, { fill: "#ffd23d" }) +
      path("M5 6H45L37 38H13Z", { fill: "#e8edfa", stroke: "#44507a", strokeWidth: 4, strokeLinejoin: "round" }) +
      ellipse(25, 6, 20, 5, { fill: "#fff6b0", stroke: "#44507a", strokeWidth: 3 }),
  ),
  { anchor: [0.5, 0.25], angle: -38 },
  part("beam", beam, { y: 62, anchor: [0.5, 0], scaleX: 2, scaleY: 2.2 }),
);

/**
 * Disc and sunburst share the centre 210, 204, so move them together.
 */
const alarm = picture(420, 420, standingDisc(210, 204, 200, colours.red, 12, 12) + sunburst(210, 204, 90));

/**
 * The title pops up from 1.2 to 1.5 s in success and failure alike. In "arrest" the alarm disc is
 * listed first, which puts it behind the siren and both people.
 */
export default {
  "spine/dice/robber": {
    parts: [actor("thief", rascal, { size: 2.7, mood: "sly", left: "hip", right: "offer", holdsRight: torch })],
    animations: {
      idle: clip(4, breathe("thiefUpper", 0.04, 2), swing("torch", 8), swing("thiefHead", 4)),
    },
  },

  /** The title hangs on the part "ziti01". */
  "spine/dice/stealResult": {
    parts: [
      ...loot.parts,
      part(
        "robber",
        null,
        { y: -210, hidden: true },
        part("sack1", sack, { x: -170, y: 76, scaleX: 1.2, scaleY: 1.2, hidden: true }),
        part("sack2", sack, { x: 170, y: 76, scaleX: 1.2, scaleY: 1.2, hidden: true }),
        actor("thief", rascal, { size: 2.7, mood: "glad", left: "up", right: "up" }, part("bag", sack, { y: 300 })),
      ),
      part(
        "arrest",
        null,
        { hidden: true },
        part("alarm", alarm),
        part("siren", icon("police-car-light", 130), { y: 196 }),
        actor("caught", rascal, { x: 110, y: -230, size: 2.7, mood: "surprised", left: "up", right: "up" }),
        actor("guard", police, { x: -100, y: -236, size: 3.1, mood: "angry", left: "hip", right: "out" }),
      ),
      part("ziti01", null, { y: 290 }),
    ],
    animations: {
      success: haul("sack1", "sack2"),
      success2: haul(),
      fail: clip(
        2,
        during(0, 0.4, pop("arrest")),
        pulse("siren", 0.2, 5),
        swing("caughtUpper", 3, 6),
        during(1.2, 1.5, pop("ziti01")),
      ),
    },
  },
} satisfies Skeletons;
