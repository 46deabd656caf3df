/*
 * Places what surrounds the shops: ground tiles, sea, night masks, scenery and traffic. Fixed
 * z-indexes in the plan's low map stack the flat things, from the ground at 0 through qiao at 40,
 * boat at 41, train at 45 and sea at 46 to wc_road at 50 and the first mask at 60. Other scenery
 * is added as standing instead, with a half width and a height for ordering it among visitors.
 */
import { box, down, picture } from "../../draw/index.ts";
import { pictureOf } from "../drawing.ts";
import type { Spot } from "../ground.ts";
import { ferry, steps } from "../scenery.ts";
import { nest, node, ofBox, round, shown, sprite } from "./nodes.ts";
import type { Plan } from "./Plan.ts";

/** The open sea above and below the ground, so that its edges can be brought to the middle of the screen. */
const beyond = 700;
/** So far it lies over the ground and the ferry and train, which come out of it: a fifth of the whole strip. */
const haze = 175;

/** The tiles of the ground, the masks of the night, and the points that visitors walk between. */
export function placeMap(plan: Plan) {
  const { island, folder, pictures, low } = plan;
  low.set("islandBg", 0).set("lightMask1", 60);
  const mapNode = node("islandBg", [0, 0], 2048, 2349);
  for (let index = 0; index < 20; index++) {
    const [column, row] = [index % 4, Math.floor(index / 4)];
    // Four full rows take 2048 of the 2349, so the last row is only 301 high.
    const height = Math.min(512, 2349 - row * 512);
    const name = `island_${String(index + 1).padStart(2, "0")}`;
    // The map is centred on [0, 0] with y upwards, so tiles run from the upper left corner. The
    // first tile of the last row, island_17, has its centre at [-768, -1024].
    const at: Spot = [column * 512 + 256 - 1024, 1174.5 - row * 512 - height / 2];
    nest(mapNode, node(name, at, 512, height, sprite(`${folder}/preload/${name}`)));
  }
  plan.add(mapNode);
  for (const [index, colour] of island.ground.sea.entries()) {
    const [name, side] = index ? ["sea_south", -1] : ["sea_north", 1];
    const path = `${folder}/preload/${name}`;
    // Five equal stops and a transparent one leave the last fifth to fade, which is 175 of the
    // strip's 875. The colour needs six hex digits for the added 00 to mean transparent. The
    // southern strip is reversed so that it fades at its upper end.
    const colours = [...Array<string>(5).fill(colour), `${colour}00`];
    pictures.town[path] = picture(8, 70, box(0, 0, 8, 70, 0, { fill: down(...(index ? colours.reverse() : colours)) }));
    low.set(name, 46);
    // The northern strip is centred at 1437 and reaches from 999.5 to 1874.5: 175 over the ground
    // and 700 beyond its edge.
    plan.add(node(name, [0, side * (1174.5 + (beyond - haze) / 2)], 2048, beyond + haze, sprite(path)));
  }
  plan.add(node("lightMask1", [0, 0], 2048, 2349 + 2 * beyond, sprite("image/preload/light_mask")));
  plan.add(node("lightMask2", [0, 0], 2048, 2349 + 2 * beyond, sprite("image/preload/light_mask")));

  for (const [index, spot] of island.waypoints.entries()) plan.mark(`p${index}`, spot);
  for (const [index, spot] of island.landing.entries()) plan.mark(`roleCome${index + 1}`, spot);
}

export function placeScenery(plan: Plan) {
  const { island, folder, pictures, low } = plan;
  const { number } = island;
  for (const { name, at, picture, scale = 1 } of island.scenery) {
    const drawn = island.pictures[picture];
    if (!drawn) throw new Error(`Island ${number} has no picture "${picture}" for ${name}`);
    const path = `${folder}/preload/${picture}`;
    // Several things may share one picture, which is then made only once.
    pictures.town[path] ??= pictureOf(drawn);
    // Placing at [0, 0] yields the bare offset from foot to centre. Scaling that offset before
    // adding the spot keeps the foot on the ground: a centre 50 above the foot moves to 25 at half
    // scale.
    const made = shown(name, path, [0, 0], drawn);
    made.x = round(at[0] + made.x * scale);
    made.y = round(at[1] + made.y * scale);
    made.scaleX = made.scaleY = scale;
    // These names get no width or height of their own, so they are ordered by their foot alone.
    const trunk = name === "qiao" || name.startsWith("gate") || name.startsWith("qiqiu");
    if (name === "qiao") low.set(name, 40);
    plan.add(
      made,
      name === "qiao"
        ? undefined
        : {
            at,
            half: trunk ? 0 : ((drawn.right - drawn.left) / 2 - 14) * scale,
            height: trunk ? 0 : (-drawn.top - 8) * scale,
          },
    );
  }
}

/** The parking entrance, the steps to the toilet, the train, the ferry and the cargo ship. */
export function placeTraffic(plan: Plan) {
  const { island, folder, pictures, low } = plan;
  const { number, facilities } = island;
  if (island.parking) {
    const car = node("activy_node_car", [island.parking[0], island.parking[1] + 50], 150, 110, {
      points: ofBox(150, 110),
    });
    plan.add(car, { at: island.parking, half: 0, height: 0 });
  }
  if (number === 1) {
    const [x, y] = facilities[102] ?? [0, 0];
    pictures.town[`${folder}/preload/wc_road`] = pictureOf(steps);
    low.set("wc_road", 50);
    plan.add(shown("wc_road", `${folder}/preload/wc_road`, [x, y], steps));
  }
  if (island.train) {
    const { at, drawing } = island.train;
    pictures.town[`${folder}/preload/train`] = pictureOf(drawing);
    low.set("train", 45);
    // The anchor [0, 0] makes the drawing's own zero point the node's origin, not its centre.
    plan.add(shown("train", `${folder}/preload/train`, at, drawing, [0, 0]));
  }
  low.set("boat", 41);
  const boat = ferry(false);
  // The ferry is drawn here only to measure it; the sprite has the same path on every island.
  plan.add(node("boat", island.boat, boat.right - boat.left, boat.bottom - boat.top, sprite("image/island1/boat1")));
  plan.add(node("freighterNode", island.harbour, 380, 300));
}
