/*
 * Places an island's shops, numbered from 1 in list order. The plots' pictures are stored first;
 * then each shop gets a field node beneath the visitors and a main node that holds its building
 * steps and later stages as children. Pictures are sorted into town, stage2, stage3 and steps by
 * when they are seen.
 */
import { type Drawing, framed, pictureOf, together } from "../drawing.ts";
import { drawPlot, type Spot } from "../ground.ts";
import { frameOf, reachOf } from "../houses.ts";
import type { Shop } from "../shops.ts";
import { drawShop } from "../shops.ts";
import { nest, node, polygon, shown, sprite } from "./nodes.ts";
import type { Plan } from "./Plan.ts";

const container = { width: 335, height: 342.5 };

export function placeShops(plan: Plan) {
  const { folder, pictures } = plan;
  const { number, ground, shops } = plan.island;
  // Field 1 is the plot before building and is stored for island 1 alone, where the field nodes
  // start with it; elsewhere they start with field 2.
  for (const built of [false, true]) {
    const plot = drawPlot(ground, built);
    const drawn: Drawing = { left: -218, top: -90, right: 218, bottom: 98, body: plot };
    shops.forEach((_, index) => {
      const path = `${folder}/1_${index + 1}_field_${built ? 2 : 1}`;
      if (built || number === 1) pictures.town[path] = pictureOf(drawn);
    });
  }
  for (const [index, shop] of shops.entries()) placeShop(plan, shop, index + 1);
}

function placeShop(plan: Plan, shop: Shop, id: number) {
  const { island, folder, pictures, low } = plan;
  const { number } = island;
  const [x, y] = shop.at;
  const frame = frameOf(shop.house, 1);
  low.set(`fields${id}`, 10 + id);
  plan.add(node(`fields${id}`, [x, y - 30], 436, 188, sprite(`${folder}/1_${id}_field_${number === 1 ? 1 : 2}`)));

  // The main node's origin is 110 above the ground, so the children's foot at -110 brings them
  // back down to it. The outline is shifted likewise: eaves at 150 become 46.
  const origin: Spot = [x, y + 110];
  const half = frame.width / 2;
  const main = node(`mainBuild${id}`, origin, container.width, container.height, {
    points: polygon(
      [-half - 16, -112],
      [half + 16, -112],
      [half + 16, frame.eaves - 104],
      [half * 0.7, frame.top - 104],
      [-half * 0.7, frame.top - 104],
      [-half - 16, frame.eaves - 104],
    ),
  });
  const foot: Spot = [0, -110];
  const drawn = drawShop(`Shop ${id} of island ${number}`, shop, island.weeds, id);
  for (const [end, { drawing, z }] of Object.entries(drawn.steps)) {
    const name = `build_${id}_${end}`;
    const path = `${folder}/build${id}/1_${id}_${end}`;
    pictures.town[path] = pictureOf(drawing);
    // The spread makes a new node with the step's own z-index, which orders the parts within the
    // house.
    nest(main, { ...shown(name, path, foot, drawing), zIndex: z });
  }
  for (const [index, icon] of drawn.icons.entries()) {
    pictures.steps[`${folder}/zs${id}/zs_${id}_${index + 1}`] = framed(icon, 120);
  }
  for (const stage of [2, 3] as const) {
    const path = `${folder}/build${id}/level_${id}_${stage}`;
    pictures[`stage${stage}`][path] = pictureOf(drawn.stages[stage]);
    // The origin is 60 above the foot, so the stage sits at -50 inside the main node.
    nest(main, { ...shown(`level_img${id}_${stage}`, path, foot, drawn.stages[stage], [0, 60]), zIndex: 20 });
  }
  // Steps ending in _1 are left out of the panel picture, and the rest are joined from the lowest
  // z up, so that nearer parts cover those behind.
  const finished = Object.entries(drawn.steps)
    .filter(([end]) => !end.endsWith("_1"))
    .sort(([, a], [, b]) => a.z - b.z);
  pictures.steps[`${folder}/build_${id}_3`] = framed(together(...finished.map(([, { drawing }]) => drawing)), 240);
  plan.add(main, { at: shop.at, half: reachOf(shop.house) - 16, height: frameOf(shop.house, 3).top - 24 });
  plan.markStop(id, shop.at, frame.top, shop.queue ?? 1);
  plan.mark(`paste${id}`, [x + half * 0.62, y + 40]);
}
