/*
 * Builds the page of pet figures and cards from sample pets, one for each grade, so it needs no
 * server data. The cards copy a sample and override single fields, which leaves the shared
 * `adults` unchanged for the next card and the next call.
 */
import { PetFigure } from "#core/kit/index.ts";
import { Button, Layout, type Node, use } from "#engine";
import { cardParts, PetsCardItem } from "#pets/card/PetsCardItem.tsx";
import { SpeciesTabs } from "#pets/card/PetsPairTitleItem.tsx";
import { petGrades } from "#pets/model/constants.ts";
import type { RosterEntry } from "#pets/model/PetsProxy.ts";
import { samplePet } from "#pets/model/pet.fixture.ts";

/**
 * The species go from 10010 to 10050 in tens and then start again, so the sixth pet has 10010 once
 * more. The page reads up to index 5 and needs at least six grades.
 */
const adults = petGrades.map((quality, index) =>
  samplePet(index + 1, { quality, species: 10010 + 10 * (index % 5), qualityLvl: quality === "UR" ? 3 : 0 }),
);

const row = (nodes: Node[]) => (
  <Layout type="row" spacing={24} align="center" height={236}>
    {nodes}
  </Layout>
);

/**
 * The argument is an index into `adults`, so of the figures 3, 4 and 5 the first one is young. The
 * button is made before the figure, but its handler reads `figure` only at a tap, when the ref has
 * set it.
 */
function cheering(index: number) {
  let figure!: PetFigure;
  const button = use(Button, { onClick: () => figure.play("win_01") });
  const data = { ...adults[index], isYoung: index === 3 };
  return <PetFigure ref={(made) => (figure = made)} data={data} components={[button]} />;
}

const card = (kind: keyof typeof cardParts, data: RosterEntry) => <PetsCardItem parts={cardParts[kind]} data={data} />;

export function pets(): Node[] {
  let tabs!: SpeciesTabs;
  const strip = <SpeciesTabs ref={(made) => (tabs = made)} />;
  // Has to follow the element above, whose ref sets `tabs`.
  tabs.reset();
  return [
    strip,
    row([3, 4, 5].map(cheering)),
    row(adults.slice(3).map((adult) => card("manager", { ...adult, lock: adult.id % 2 }))),
    row([
      card("pairing", { ...adults[0]!, isCheck: true }),
      card("pairing", { ...adults[1]!, status: [1, 0, 0] }),
      card("pairing", { ...adults[2]!, status: [0, 1, 0], remain: [4000, 0, 0] }),
    ]),
    row([
      card("trip", { ...adults[5]!, status: [0, 0, 1] }),
      card("manager", { genus: 1, species: null }),
      card("manager", { genus: 1, species: null, lockIsland: true }),
    ]),
  ];
}
