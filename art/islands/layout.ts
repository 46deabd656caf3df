import type { Pictures } from "../draw/index.ts";
import { type Drawing, framed, pictureOf, together } from "./drawing.ts";
import { lampLooks, seats } from "./facilities.ts";
import type { Layout, LayoutNode, Points, Routes } from "./format.ts";
import { drawPlot, type Spot } from "./ground.ts";
import { frameOf, reachOf } from "./houses.ts";
import type { Island } from "./island.ts";
import { orderOf, type Standing, walkersOf } from "./layers.ts";
import { badge, bubble, centreOf, ferry, steps } from "./scenery.ts";
import { drawShop } from "./shops.ts";
import { makeRoutes } from "./walks.ts";

export interface Made {
  layout: Layout;
  points: Points;
  routes: Routes;
  /** What the player sees at the start; then the extended shops; then the small pictures of the build panel. */
  pictures: Record<"town" | "stage2" | "stage3" | "steps", Pictures>;
  faults: string[];
}

const levels = 6;

const round = (value: number) => Math.round(value * 100) / 100;

const node = (name: string, [x, y]: Spot, width = 0, height = 0, more: Partial<LayoutNode> = {}): LayoutNode => ({
  name,
  zIndex: 0,
  x: round(x),
  y: round(y),
  width,
  height,
  scaleX: 1,
  scaleY: 1,
  anchorX: 0.5,
  anchorY: 0.5,
  children: {},
  ...more,
});

const sprite = (path: string): Partial<LayoutNode> => ({
  nodeType: "sprite",
  uuid: `resources\\${path.replaceAll("/", "\\")}`,
  type: 0,
  sizeMode: 0,
  trim: false,
});

/** The node that shows a drawing whose foot is at the spot; `anchor` (from the foot, y up) becomes its origin. */
function shown(
  name: string,
  path: string,
  foot: Spot,
  { left, top, right, bottom }: Drawing,
  anchor?: Spot,
): LayoutNode {
  const [width, height] = [right - left, bottom - top];
  const [x, y] = anchor ?? [(left + right) / 2, -(top + bottom) / 2];
  return node(name, [foot[0] + x, foot[1] + y], width, height, {
    ...sprite(path),
    anchorX: round((x - left) / width),
    anchorY: round((y + bottom) / height),
  });
}

const polygon = (...spots: Spot[]) => spots.map(([x, y]) => ({ x: round(x), y: round(y), z: 0 as const }));

const ofBox = (width: number, height: number) => {
  const [x, y] = [width / 2, height / 2];
  return polygon([-x, -y], [x, -y], [x, y], [-x, y]);
};

function nest(parent: LayoutNode, ...children: LayoutNode[]): LayoutNode {
  for (const child of children) {
    child.parent = parent.name;
    parent.children[child.name] = child;
  }
  return parent;
}

const container = { width: 335, height: 342.5 };

export function makeIsland(island: Island): Made {
  const { number, ground, shops, facilities, facilityPictures, lamps, lamp, centre } = island;
  const folder = `image/island${number}`;
  const pictures: Made["pictures"] = { town: {}, stage2: {}, stage3: {}, steps: {} };
  const points: Points = { buildFixTip_keng: [0, 0] };
  const nodes = new Map<string, LayoutNode>();
  const standing: Standing[] = [];
  const low = new Map<string, number>([
    ["islandBg", 0],
    ["lightMask1", 60],
  ]);
  const add = (made: LayoutNode, stands?: Omit<Standing, "name">) => {
    if (nodes.has(made.name)) throw new Error(`Island ${number} has two nodes called ${made.name}`);
    nodes.set(made.name, made);
    if (stands) standing.push({ name: made.name, ...stands });
  };
  const mark = (name: string, [x, y]: Spot) => {
    points[name] = [round(x), round(y)];
  };

  const mapNode = node("islandBg", [0, 0], 2048, 2349);
  for (let index = 0; index < 20; index++) {
    const [column, row] = [index % 4, Math.floor(index / 4)];
    const height = Math.min(512, 2349 - row * 512);
    const name = `island_${String(index + 1).padStart(2, "0")}`;
    const at: Spot = [column * 512 + 256 - 1024, 1174.5 - row * 512 - height / 2];
    nest(mapNode, node(name, at, 512, height, sprite(`${folder}/preload/${name}`)));
  }
  add(mapNode);
  add(node("lightMask1", [0, 0], 2048, 2349, sprite("image/preload/light_mask")));
  add(node("lightMask2", [0, 0], 2048, 2349, sprite("image/preload/light_mask")));

  for (const [index, spot] of island.waypoints.entries()) mark(`p${index}`, spot);
  for (const [index, spot] of island.landing.entries()) mark(`roleCome${index + 1}`, spot);

  /** The points around a stop; visitors come to its front, or past its side when the road lies behind it. */
  const stopPoints = (id: number, at: Spot, height: number, side: number, past = 0) => {
    const [x, y] = at;
    mark(`shop${id}`, past ? [x + past * side, y - 14] : [x, y - 34]);
    mark(`gate${id}`, past ? [x + past * side * 0.7, y - 18] : [x, y - 2]);
    const queue: Spot[] = [
      [-22, -52],
      [26, -70],
      [-66, -72],
      [72, -88],
      [-60, -108],
    ];
    for (const [index, [dx, dy]] of queue.entries()) mark(`sort${id}_${index + 1}`, [x + dx * side, y + dy]);
    mark(`buildFire${id}`, [x, y + height * 0.36]);
    mark(`buildFixTip${id}`, [x, y + height + 34]);
    mark(`buildProgress${id}`, [x, y + height + 10]);
    mark(`trash${id}_1`, [x - 92, y - 34]);
    mark(`trash${id}_2`, [x + 96, y - 40]);
    mark(`EventsLooking${id}`, [x + 64 * side, y - 16]);
  };

  for (const built of [false, true]) {
    const plot = drawPlot(ground, built);
    const drawn: Drawing = { left: -218, top: -90, right: 218, bottom: 98, body: plot };
    shops.forEach((_, index) => {
      const path = `${folder}/1_${index + 1}_field_${built ? 2 : 1}`;
      if (built || number === 1) pictures.town[path] = pictureOf(drawn);
    });
  }
  shops.forEach((shop, index) => {
    const id = index + 1;
    const [x, y] = shop.at;
    const frame = frameOf(shop.house, 1);
    low.set(`fields${id}`, 10 + id);
    add(node(`fields${id}`, [x, y - 30], 436, 188, sprite(`${folder}/1_${id}_field_${number === 1 ? 1 : 2}`)));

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
      nest(main, { ...shown(name, path, foot, drawing), zIndex: z });
    }
    for (const [index, icon] of drawn.icons.entries()) {
      pictures.steps[`${folder}/zs${id}/zs_${id}_${index + 1}`] = framed(icon, 120);
    }
    for (const stage of [2, 3] as const) {
      const path = `${folder}/build${id}/level_${id}_${stage}`;
      pictures[`stage${stage}`][path] = pictureOf(drawn.stages[stage]);
      nest(main, { ...shown(`level_img${id}_${stage}`, path, foot, drawn.stages[stage], [0, 60]), zIndex: 20 });
    }
    const finished = Object.entries(drawn.steps)
      .filter(([end]) => !end.endsWith("_1"))
      .sort(([, a], [, b]) => a.z - b.z);
    pictures.steps[`${folder}/build_${id}_3`] = framed(together(...finished.map(([, { drawing }]) => drawing)), 240);
    add(main, { at: shop.at, half: reachOf(shop.house) - 16, height: frameOf(shop.house, 3).top - 24 });
    stopPoints(id, shop.at, frame.top, shop.queue ?? 1);
    mark(`paste${id}`, [x + half * 0.62, y + 40]);
  });

  for (const [key, looks] of Object.entries(facilityPictures)) {
    const id = Number(key);
    const at = facilities[id];
    if (!at) throw new Error(`Island ${number} tells no place for facility ${id}`);
    // One size for all levels, so that a new level never moves the facility.
    const frame = together(...looks);
    const body = looks.map(({ body }) => ({ ...frame, body }));
    const home = id === 101 ? Math.min(number, 2) : id === 102 ? (number === 6 ? 6 : 1) : number;
    for (let level = 0; level < levels; level++) {
      const index = Math.floor((level * body.length) / levels);
      const look = body[index];
      if (!look || home !== number) continue;
      const path = `image/island${home}/public/public_${id}_${level}`;
      pictures.town[path] = pictureOf(look);
      // Without the room that is kept for the higher levels, so that it fills its tile in the build panel.
      if (id <= 102) pictures.town[`${path}_icon`] = framed(looks[index] ?? frame, 120);
    }
    if (id > 102) {
      pictures.steps[`image/buildCreate/facility/icons/island${number}/image_${id - 100}`] = framed(
        looks[0] ?? frame,
        120,
      );
    }
    const made = shown(`public_${id}`, `image/island${home}/public/public_${id}_0`, at, frame);
    made.points = ofBox(made.width * 0.84, made.height * 0.9);
    if (id === 105) {
      const mark = node("machineGold", [0, made.height / 2 + 16], 120, 130, {
        ...sprite(`${folder}/preload/machine_gold`),
        scaleX: 0.5,
        scaleY: 0.5,
      });
      const coin = node("icon", [0, 30], 62, 62, sprite("image/comIcon/comIcon_gold"));
      const full = node("label", [0, -18], 110, 44, {
        nodeType: "label",
        label: "",
        LocalizedLabel: "ui_main53",
        horizontalAlign: 1,
        verticalAlign: 1,
        fontSize: 36,
        lineHeight: 44,
        color: { _val: 0xff10407a },
      });
      nest(made, nest(mark, coin, full));
      pictures.town[`${folder}/preload/machine_gold`] = badge;
    }
    const flat = id === 104;
    // Nobody walks behind the bench, but visitors of every layer sit on it.
    if (id === 101) low.set(made.name, 70);
    add(
      made,
      id === 101
        ? undefined
        : { at, half: flat ? 0 : (frame.right - frame.left) / 2 - 14, height: flat ? 0 : -frame.top - 14 },
    );
    if (id === 101) {
      for (const [count, spots] of Object.entries(seats)) {
        for (const [index, [dx, dy]] of spots.entries()) mark(`chair${count}_${index + 1}`, [at[0] + dx, at[1] + dy]);
      }
    }
    if (id <= 102) {
      const [x, y] = island.waypoints[island.fronts[id] ?? 0] as Spot;
      stopPoints(id, at, -frame.top, x < at[0] ? -1 : 1, y > at[1] - 10 ? 134 : 0);
    }
    if (id === 103) mark("EventsLooking103", [at[0] + 40, at[1] - 16]);
  }

  const posts = lampLooks(lamp);
  const lampPath = (level: number) => `${folder}/public/public_106_${level}`;
  for (let level = 0; level < levels; level++) {
    pictures.town[lampPath(level)] = pictureOf(posts[Math.floor((level * posts.length) / levels)] ?? lamp);
  }
  const post = (name: string, at: Spot) => {
    // The light's offset from the post's origin.
    const [dx, dy] = number === 4 ? [10, 7] : number === 5 ? [52, 40] : number === 6 ? [10, 22] : [16, 13];
    const made = shown(name, lampPath(0), at, lamp, [-dx, 100 - dy]);
    made.points = polygon([dx - 22, dy - 110], [dx + 22, dy - 110], [dx + 22, dy + 24], [dx - 22, dy + 24]);
    add(made, { at, half: 4, height: 100 });
  };
  for (const [index, at] of lamps.standing.entries()) post(`p_light_${index + 1}`, at);
  for (const [index, at] of lamps.bought.entries()) post(`public_106_${index + 1}`, at);
  pictures.steps[`image/buildCreate/facility/icons/island${number}/image_6`] = framed(lamp, 120);

  const house = centreOf(ground, number);
  pictures.town[`${folder}/preload/visitor1`] = pictureOf(house);
  add(shown("visitor1", `${folder}/preload/visitor1`, centre, house), { at: centre, half: 62, height: 128 });
  const centreBox = node("visitor", [centre[0], centre[1] + 62], 150, 150, { points: ofBox(140, 140) });
  const text = {
    nodeType: "label",
    label: "",
    horizontalAlign: 1,
    verticalAlign: 1,
    fontSize: 40,
    lineHeight: 48,
  } as const;
  const qipao = node("visitorQipao", [0, 112], 440, 150, {
    ...sprite(`${folder}/preload/qipao`),
    type: 1,
    scaleX: 0.5,
    scaleY: 0.5,
    anchorY: 0,
    layout: 1,
    layout_type: 1,
    layout_resizeMode: 1,
    layout_paddingLeft: 30,
    layout_paddingRight: 30,
  });
  nest(
    centreBox,
    nest(
      qipao,
      node("tipsLabel", [0, 75], 380, 48, { ...text, LocalizedLabel: "ui_main52", color: { _val: 0xff10407a } }),
    ),
  );
  pictures.town[`${folder}/preload/qipao`] = bubble;
  add(centreBox);

  for (const { name, at, picture, scale = 1 } of island.scenery) {
    const drawn = island.pictures[picture];
    if (!drawn) throw new Error(`Island ${number} has no picture "${picture}" for ${name}`);
    const path = `${folder}/preload/${picture}`;
    pictures.town[path] ??= pictureOf(drawn);
    const made = shown(name, path, [0, 0], drawn);
    made.x = round(at[0] + made.x * scale);
    made.y = round(at[1] + made.y * scale);
    made.scaleX = made.scaleY = scale;
    const trunk = name === "qiao" || name.startsWith("gate") || name.startsWith("qiqiu");
    if (name === "qiao") low.set(name, 40);
    add(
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

  if (island.parking) {
    const car = node("activy_node_car", [island.parking[0], island.parking[1] + 50], 150, 110, {
      points: ofBox(150, 110),
    });
    add(car, { at: island.parking, half: 0, height: 0 });
  }
  if (number === 1) {
    const [x, y] = facilities[102] ?? [0, 0];
    pictures.town[`${folder}/preload/wc_road`] = pictureOf(steps);
    low.set("wc_road", 50);
    add(shown("wc_road", `${folder}/preload/wc_road`, [x, y], steps));
  }
  if (island.train) {
    const { at, drawing } = island.train;
    pictures.town[`${folder}/preload/train`] = pictureOf(drawing);
    low.set("train", 45);
    add(shown("train", `${folder}/preload/train`, at, drawing, [0, 0]));
  }
  low.set("boat", 41);
  const boat = ferry(false);
  add(node("boat", island.boat, boat.right - boat.left, boat.bottom - boat.top, sprite("image/island1/boat1")));
  add(node("freighterNode", island.harbour, 380, 300));
  add(node("effectNode", [0, 0]));
  for (const layer of [1, 2, 3, 4]) add(node(`roleLayer${layer}`, [0, 0]));

  const routes = makeRoutes(island);
  const order = orderOf(standing, walkersOf(island, routes, points));
  for (const [name, z] of low) (nodes.get(name) as LayoutNode).zIndex = z;
  order.names.forEach((name, index) => {
    (nodes.get(name) as LayoutNode).zIndex = 100 + index;
  });
  for (const [index, name] of ["freighterNode", "visitor", "lightMask2", "effectNode"].entries()) {
    (nodes.get(name) as LayoutNode).zIndex = 900 + index * 10;
  }
  return { layout: Object.fromEntries(nodes), points, routes, pictures, faults: order.faults };
}
