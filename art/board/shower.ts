import { icon } from "../draw/index.ts";
import { during, fadeOut, part, pieces, toss } from "../rig/index.ts";

/** Things that are thrown out of the middle; hidden at rest. */
export function shower(name: string, size: number) {
  const names = pieces(8, (index) => `piece${index}`);
  return {
    parts: names.map((piece) => part(piece, icon(name, size), { hidden: true })),
    burst: (at: number, reach = 320) =>
      names.flatMap((piece, index) => [
        during(
          at,
          at + 0.8,
          toss(piece, ((index - 3.5) / 3.5) * reach, reach * (0.7 + (index % 3) * 0.2), reach / 3, 0.5),
        ),
        during(at + 0.55, at + 0.8, fadeOut(piece)),
      ]),
  };
}
