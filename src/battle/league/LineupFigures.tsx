import { PetFigure } from "#core/kit/index.ts";
import { Node } from "#engine";
import { petsOf, smash, teamSize } from "../model/PetSmashProxy.ts";

/** The saved lineup in a slanting row, each pet 12 lower than the one before. */
export function LineupFigures() {
  const pets = petsOf(smash.Data.team.list).slice(0, teamSize);
  const count = pets.length;
  const top = 12 * Math.floor(count / 2) - (count % 2 ? 12 : 6);
  return (
    <Node name="Figures">
      {pets.map((pet, index) => (
        <PetFigure
          data={{ ...pet, clip: "idle_02" }}
          scale={0.64}
          x={106 * (index - (count - 1) / 2)}
          y={top - 12 * index}
        />
      ))}
    </Node>
  );
}
