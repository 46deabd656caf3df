import { PetFigure } from "#core/kit/index.ts";
import { Node } from "#engine";
import { petsOf, smash, teamSize } from "../model/PetSmashProxy.ts";

const rowLength = 3;
/** The back row is drawn first, and smaller. */
const rows = [
  { y: 88, gap: 172, scale: 0.64 },
  { y: -44, gap: 196, scale: 0.74 },
];

/** The saved lineup on its island, in two rows that look at the player. */
export function LineupFigures() {
  const pets = petsOf(smash.Data.team.list).slice(0, teamSize);
  const lines = pets.length > rowLength ? [pets.slice(rowLength), pets.slice(0, rowLength)] : [[], pets];
  return (
    <Node name="Figures">
      {lines.map((line, row) => {
        const { y, gap, scale } = rows[row]!;
        return line.map((pet, index) => (
          <PetFigure data={pet} scale={scale} x={gap * (index - (line.length - 1) / 2)} y={y} />
        ));
      })}
    </Node>
  );
}
