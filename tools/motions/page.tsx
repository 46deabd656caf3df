/*
 * Fills the stage with labelled rows of posed figures. The loop at the end chooses the moments for
 * a row, and showRow creates the figures, poses them, measures them and sets them in line. Rows
 * must be awaited one by one, because they share the counter that decides how far down the next
 * one goes.
 */
import { Label, Skeleton, stage } from "#engine";
import { skeletons } from "#engine/animation/skeletonModel.ts";
import { startBrowser } from "#engine/host/browser.ts";

/** Draws the skeletons that the address names: a row for each animation, from its start to its end, and all skins. */
const columns = 7;
const cell = 105;

await startBrowser(document.querySelector("#game")!);
let row = 0;

interface Moment {
  time: number;
  skin?: string;
}

async function showRow(path: string, animation: string, moments: Moment[]) {
  const figures = moments.map(() => {
    let figure!: Skeleton;
    stage.root.add(<Skeleton ref={(made) => (figure = made)} src={path} />);
    return figure;
  });
  await skeletons.load(path);
  // The whole row shares one box around its poses, so its figures get the same scale and baseline.
  const edges = { left: -1, right: 1, top: -1, bottom: 1 };
  figures.forEach((figure, index) => {
    const { time, skin = "" } = moments[index]!;
    figure.skin = skin;
    if (animation) figure.play(animation);
    figure.update(time);
    figure.paused = true;
    const { minX, maxX, minY, maxY } = figure.node.view.getLocalBounds();
    edges.left = Math.min(edges.left, minX);
    edges.right = Math.max(edges.right, maxX);
    edges.top = Math.min(edges.top, minY);
    edges.bottom = Math.max(edges.bottom, maxY);
  });
  const { left, right, top, bottom } = edges;
  // A row 198 wide and 170 high gets the scale 0.5, since 99 by 85 is left inside a cell; small
  // figures are never enlarged.
  const scale = Math.min(1, (cell - 6) / (right - left), (cell - 20) / (bottom - top));
  const y = stage.height - row * cell;
  figures.forEach(({ node }, index) => {
    node.scale = scale;
    node.position = { x: (index + 0.5) * cell - ((left + right) / 2) * scale, y: y - cell + 4 + bottom * scale };
  });
  stage.root.add(<Label string={`${path}  ${animation}`} x={4} y={y - 8} anchor={[0, 0.5]} fontSize={13} />);
  row++;
}

for (const path of new URLSearchParams(location.search).getAll("path")) {
  const { animations, skins } = (await skeletons.load(path)).data;
  for (const [name, { length }] of Object.entries(animations)) {
    // The factor keeps the last moment just short of the end: a length of 2 gives 0, 0.333 and so
    // on up to 1.998.
    const moments = Array.from({ length: columns }, (_, index) => ({ time: (length * 0.999 * index) / (columns - 1) }));
    await showRow(path, name, moments);
  }
  const looks = Object.keys(skins ?? {}).map((skin) => ({ skin, time: 0 }));
  while (looks.length) await showRow(path, "", looks.splice(0, columns));
}
document.title = "ready";
