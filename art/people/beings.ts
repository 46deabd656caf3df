/*
 * Draws heads that aren't human, each as SVG text for the front and for the nape. The machine puts
 * both on one casing; an animal's nape is its face painted over.
 */
import { circle, down, group, path, stroke } from "../draw/index.ts";
import type { Breed } from "../pets/breeds.ts";
import { face } from "../pets/portrait.ts";
import { mirrored, outlined } from "../rig/pen.ts";

/** A head that is no human's, on a person's body. */
export interface Being {
  head: string;
  nape: string;
}

const metal = "#4b5275";
const antenna =
  stroke("M0 -60V-84", metal, 7) + circle(0, -88, 10, { fill: "#ff5c8d", stroke: metal, strokeWidth: 4.5 });
/**
 * Later shapes cover earlier ones, so antenna and ears come first: the ears start at 58, and the
 * casing reaches 66 and hides the joint.
 */
const casing = (...parts: string[]) =>
  antenna +
  mirrored(outlined("M58 -14H74Q82 -14 82 -4V14Q82 24 74 24H58Z", "#a97bf0", metal)) +
  outlined(
    "M-38 -62H38Q66 -62 66 -34V28Q66 54 40 54H-40Q-66 54 -66 28V-34Q-66 -62 -38 -62Z",
    down("#f4f7ff", "#cdd6ec"),
    metal,
    ...parts,
    path("M-90 24C-40 60 46 56 60 -36H100V70H-90Z", { fill: metal, opacity: 0.1 }),
    stroke("M-46 -48H-22", "#fff", 7),
  );

/**
 * From behind, three bars 18 apart take the place of the face.
 */
export const machine: Being = {
  head: casing(
    path("M-34 -34H34Q50 -34 50 -18V24Q50 42 32 42H-32Q-50 42 -50 24V-18Q-50 -34 -34 -34Z", { fill: "#2f3554" }),
    group(
      { transform: "translate(-4 0)" },
      mirrored(stroke("M13 4Q24 -16 35 4", "#6ff0ff", 7)),
      stroke("M-12 22Q0 32 12 22", "#6ff0ff", 5),
    ),
  ),
  nape: casing([-14, 4, 22].map((y) => stroke(`M-24 ${y}H24`, "#8f9abf", 7)).join("")),
};

/** An animal of `art/pets` in clothes. */
export function beastly(breed: Breed): Being {
  const head = face(breed, 0, -15, 166);
  const shape = "M0 -52C38 -52 60 -32 62 -2C62 30 40 46 0 46C-40 46 -62 30 -62 -2C-60 -32 -38 -52 0 -52Z";
  // The coat's colour covers the face up to 62 on either side; whatever reaches further, such as
  // ears, still shows.
  return { head, nape: head + path(shape, { fill: breed.coat }) };
}
