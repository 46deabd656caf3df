/*
 * Brings the visitors won with an offer onto the island. `welcomeVisitors` stores them and
 * announces them by events, then starts the camera scene without waiting for it, so its caller
 * goes on at once.
 */
import type { IslandBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { SpineFireworks } from "#core/kit/effects/SpineFireworks.tsx";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { guard, instantiate } from "#engine";
import { getBuildFinishBuilds, islandData } from "../model/IslandProxy.ts";

const seconds = { pan: 1.5, untilFireworks: 2 };

/** Lets the visitors of an offer land, and turns the camera to them. From an island without a shop they stay away. */
export function welcomeVisitors(visitorInfo: IslandBlock["visitorInfo"]) {
  if (!visitorInfo.listNew.length || !getBuildFinishBuilds().length) return;
  // Stored before the events go out, so that listeners who read `islandData` find the new
  // visitors.
  islandData.visitorInfo = visitorInfo;
  EventCenter.dispatchEvent(EventConst.IslandRoleCreate, visitorInfo.listNew);
  EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
  guard(focusToVisitor);
}

/** Nobody touches the island until the camera is there. */
async function focusToVisitor() {
  const island = ComponentManager._ins.IslandComponent;
  if (!island) return;
  const node = island.nodeMaps.get("visitor1");
  // Both sources are taken as positions in the island's own space; the camera event below needs
  // world coordinates, the fireworks local ones.
  const landing = node ? island.node.toLocal(node.toWorld()) : island.json.visitor1;
  if (!landing) return;
  const { x, y } = landing;
  // Comes after the early returns, so none of them can leave the cover on. The `finally` lifts it
  // even if the wait fails; otherwise the pan has half a second to spare.
  const uncover = coverTouches(island);
  try {
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocus, { pos: island.node.toWorld({ x, y }), time: seconds.pan });
    await island.after(seconds.untilFireworks);
  } finally {
    uncover();
  }
  SoundManager._ins.playEffect(SoundType.yanhua);
  const fireworks = instantiate(SpineFireworks).node;
  fireworks.position = { x, y: y + 100 };
  island.nodeMaps.get("effectNode")?.add(fireworks);
}
