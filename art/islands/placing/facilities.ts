/*
 * Turns an island's public facilities, lamps and visitor centre into nodes and pictures on the
 * plan. The work follows one pattern: a drawing is stored as a picture under a path, a node is
 * built whose sprite names that path, and the node goes to plan.add, which throws on a repeated
 * name. Pictures for all levels are stored up front, while the nodes themselves show level 0.
 * Besides nodes, the plan receives named points for seats and stops, and fixed z-indexes for
 * things that visitors do not pass behind.
 */
import { type Drawing, framed, pictureOf, together } from "../drawing.ts";
import { lampLooks, seats } from "../facilities.ts";
import type { LayoutNode } from "../format.ts";
import type { Spot } from "../ground.ts";
import { badge, bubble, centreOf } from "../scenery.ts";
import { nest, node, ofBox, polygon, shown, sprite } from "./nodes.ts";
import { levels, type Plan } from "./Plan.ts";

export function placeFacilities(plan: Plan) {
  const { facilityPictures } = plan.island;
  for (const [key, looks] of Object.entries(facilityPictures)) placeFacility(plan, Number(key), looks);
}

/**
 * There may be fewer looks than levels, and some facilities borrow their pictures from another
 * island's folder. An id without a place on the island stops the build.
 */
function placeFacility(plan: Plan, id: number, looks: Drawing[]) {
  const { island, pictures, low } = plan;
  const { number, facilities } = island;
  const at = facilities[id];
  if (!at) throw new Error(`Island ${number} tells no place for facility ${id}`);
  // One size for all levels, so that a new level never moves the facility.
  const frame = together(...looks);
  // Each look keeps its own body but takes the bounds that enclose them all, so the node's size
  // and anchor fit whichever level is shown.
  const body = looks.map(({ body }) => ({ ...frame, body }));
  // Facility 101 has pictures of its own on island 1, and every later island shares those of
  // island 2. Facility 102 is shared from island 1 except on island 6. Island 4 therefore points
  // its 101 at image/island2 and stores nothing for it, as the loop below only stores when home is
  // this island.
  const home = id === 101 ? Math.min(number, 2) : id === 102 ? (number === 6 ? 6 : 1) : number;
  for (let level = 0; level < levels; level++) {
    // Spreads the looks evenly over the levels: with three looks, levels 0 and 1 take the first, 2
    // and 3 the second, 4 and 5 the third.
    const index = Math.floor((level * body.length) / levels);
    const look = body[index];
    if (!look || home !== number) continue;
    const path = `image/island${home}/public/public_${id}_${level}`;
    pictures.town[path] = pictureOf(look);
    // Without the room that is kept for the higher levels, so that it fills its tile in the build panel.
    if (id <= 102) pictures.town[`${path}_icon`] = framed(looks[index] ?? frame, 120);
  }
  // These ids get one icon, numbered from 100, so 103 becomes image_3. The lower ids got an icon
  // for each level in the loop above.
  if (id > 102) {
    pictures.steps[`image/buildCreate/facility/icons/island${number}/image_${id - 100}`] = framed(
      looks[0] ?? frame,
      120,
    );
  }
  const made = shown(`public_${id}`, `image/island${home}/public/public_${id}_0`, at, frame);
  // The outline is centred on the node's origin, which fits because shown puts the origin in the
  // middle of the frame when no anchor is given.
  made.points = ofBox(made.width * 0.84, made.height * 0.9);
  if (id === 105) addGoldMark(plan, made);
  const flat = id === 104;
  // Nobody walks behind the bench, but visitors of every layer sit on it.
  if (id === 101) low.set(made.name, 70);
  // Facility 101 is left out of the standing things because its z-index is fixed in low. The
  // height is the negated top, since drawings measure y downwards from the foot; facility 104 gets
  // no extent at all.
  plan.add(
    made,
    id === 101
      ? undefined
      : { at, half: flat ? 0 : (frame.right - frame.left) / 2 - 14, height: flat ? 0 : -frame.top - 14 },
  );
  // The key of each group of seats becomes part of the point's name, so the second seat of group 3
  // is chair3_2.
  if (id === 101) {
    for (const [count, spots] of Object.entries(seats)) {
      for (const [index, [dx, dy]] of spots.entries())
        plan.mark(`chair${count}_${index + 1}`, [at[0] + dx, at[1] + dy]);
    }
  }
  if (id <= 102) {
    const [x, y] = island.waypoints[island.fronts[id] ?? 0] as Spot;
    // The stop faces the side where its waypoint lies, and a waypoint higher than 10 below the
    // foot counts as a road behind it. With the foot at [100, 50] and the waypoint at [60, 45],
    // side is -1 and past is 134, so the shop point lands at [-34, 36].
    plan.markStop(id, at, -frame.top, x < at[0] ? -1 : 1, y > at[1] - 10 ? 134 : 0);
  }
  if (id === 103) plan.mark("EventsLooking103", [at[0] + 40, at[1] - 16]);
}

/** The badge over the vending machine when it holds gold. */
function addGoldMark(plan: Plan, made: LayoutNode) {
  const { folder, pictures } = plan;
  // At half scale the badge shows 60 by 65, with its centre 16 above the facility's upper edge.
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
  // The inner call returns the badge with its children, ready to hang on the facility. This must
  // happen on the same node object that is later given to plan.add.
  nest(made, nest(mark, coin, full));
  pictures.town[`${folder}/preload/machine_gold`] = badge;
}

export function placeLamps(plan: Plan) {
  const { folder, pictures } = plan;
  const { number, lamps, lamp } = plan.island;
  const posts = lampLooks(lamp);
  const lampPath = (level: number) => `${folder}/public/public_106_${level}`;
  for (let level = 0; level < levels; level++) {
    pictures.town[lampPath(level)] = pictureOf(posts[Math.floor((level * posts.length) / levels)] ?? lamp);
  }
  const post = (name: string, at: Spot) => {
    // The light's offset from the post's origin.
    const [dx, dy] = number === 4 ? [10, 7] : number === 5 ? [52, 40] : number === 6 ? [10, 22] : [16, 13];
    // The anchor cancels the light's offset, so the light is 100 above the foot on every island:
    // on island 5, [-52, 60] plus [52, 40] gives [0, 100].
    const made = shown(name, lampPath(0), at, lamp, [-dx, 100 - dy]);
    made.points = polygon([dx - 22, dy - 110], [dx + 22, dy - 110], [dx + 22, dy + 24], [dx - 22, dy + 24]);
    plan.add(made, { at, half: 4, height: 100 });
  };
  // Both kinds of lamp start with the level 0 picture; only their name prefix tells them apart.
  for (const [index, at] of lamps.standing.entries()) post(`p_light_${index + 1}`, at);
  for (const [index, at] of lamps.bought.entries()) post(`public_106_${index + 1}`, at);
  pictures.steps[`image/buildCreate/facility/icons/island${number}/image_6`] = framed(lamp, 120);
}

export function placeVisitorCentre(plan: Plan) {
  const { folder, pictures } = plan;
  const { number, ground, centre } = plan.island;
  const house = centreOf(ground, number);
  pictures.town[`${folder}/preload/visitor1`] = pictureOf(house);
  plan.add(shown("visitor1", `${folder}/preload/visitor1`, centre, house), { at: centre, half: 62, height: 128 });
  // A separate node over the house carries the outline and the speech bubble. It is added without
  // standing data, so only the house takes part in the ordering with visitors.
  const centreBox = node("visitor", [centre[0], centre[1] + 62], 150, 150, { points: ofBox(140, 140) });
  const text = {
    nodeType: "label",
    label: "",
    horizontalAlign: 1,
    verticalAlign: 1,
    fontSize: 56,
    lineHeight: 64,
  } as const;
  // With anchorY at 0 the bubble grows upwards from its lower edge, and half scale makes it 220 by
  // 75.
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
  plan.add(centreBox);
}
