import {
  box,
  circle,
  down,
  ellipse,
  group,
  moved,
  type Picture,
  path,
  picture,
  place,
  shade,
  stroke,
} from "../draw/index.ts";
import { type PartRecipe, part } from "./figure.ts";

/** A person's look: a head from the icon set, the colours of hair and clothes, and the mayor's sash. */
export interface Look {
  head: string;
  hair: string;
  shirt: string;
  trousers: string;
  sash?: string;
}

const leg = (trousers: string): Picture =>
  picture(
    14,
    24,
    box(2, 0, 10, 20, 4, { fill: down(trousers, shade(trousers, -0.1)) }) + box(0, 16, 14, 8, 4, { fill: "#4a3a30" }),
  );

const torso = ({ shirt, sash }: Look) =>
  group(
    {},
    box(8, 0, 36, 36, 14, { fill: shade(shirt, -0.14) }),
    box(8, 0, 36, 33, 14, { fill: down(shade(shirt, 0.07), shirt) }),
    sash ? stroke("M14 7L38 26", shade(sash, -0.12), 9) + stroke("M14 6L38 25", sash, 7) : "",
    stroke("M18 5.5H30", "#ffffff", 3.5, { opacity: 0.4 }),
  );

const arm = (d: string, shirt: string) => stroke(d, shade(shirt, -0.14), 12) + stroke(d, shade(shirt, -0.02), 9);
const hand = (x: number, y: number) => circle(x, y, 6, { fill: "#ffcf9e" });

/** The pictures of one person, by the parts that `person` is made of. */
export function dress(look: Look): Record<string, Picture> {
  const { head, hair, shirt, trousers } = look;
  const face = place(head, 31, 31, 60);
  const back = path("M9 28C9 11 20 5 31 5S53 11 53 28C53 40 49 50 44 53Q31 57 18 53C13 50 9 40 9 28Z", {
    fill: down(shade(hair, 0.08), hair),
  });
  const trouser = leg(trousers);
  return {
    legL: trouser,
    legR: trouser,
    body: picture(52, 36, torso(look) + arm("M10 12L6 24", shirt) + arm("M42 12L46 24", shirt)),
    arms: picture(
      72,
      58,
      [arm("M22 34L9 12", shirt), arm("M50 34L63 12", shirt), hand(8, 8), hand(64, 8), moved(10, 22, torso(look))].join(
        "",
      ),
    ),
    head: picture(62, 62, face),
    nape: picture(62, 62, face + back + ellipse(24, 20, 8, 5, { fill: "#ffffff", opacity: 0.16 })),
  };
}

/**
 * A person 107 high whose feet stand at the origin of "figure": two legs, and "upper" with the body and the head. Hidden
 * at rest are "arms", the body with raised arms, and "nape", the head from behind.
 */
export const person = (look: Record<string, Picture>): PartRecipe =>
  part(
    "figure",
    null,
    {},
    part("legL", look.legL!, { x: -8, y: 24, anchor: [0.5, 1] }),
    part("legR", look.legR!, { x: 8, y: 24, anchor: [0.5, 1] }),
    part(
      "upper",
      null,
      { y: 18 },
      part("body", look.body!, { anchor: [0.5, 0] }),
      part("arms", look.arms!, { anchor: [0.5, 0], hidden: true }),
      part("head", look.head!, { y: 27, anchor: [0.5, 0] }),
      part("nape", look.nape!, { y: 27, anchor: [0.5, 0], hidden: true }),
    ),
  );
