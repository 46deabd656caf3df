/*
 * Turns touches on the town's map into a bounce and then into the view that suits the building.
 * `clickMapStart` notes in `isTaken` whether a button has the touch, and `clickMapEnd` relies on
 * that. Both find the building through `buildingAt`, and at the end its node's name picks the way:
 * shop, visitor, facility or activity. Shops and facilities then choose by their state between
 * building, upgrading, repairing and collecting.
 */
import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW } from "#core/utils/channel.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Node, type Tween, tween, type Vec2 } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { riseOf } from "../island/islandPictures.ts";
import {
  getBuildById,
  getNowBuild,
  getPublicById,
  islandData,
  PublicType,
  PublicUnlockStatus,
  refreshPublicRewards,
} from "../model/IslandProxy.ts";
import type { BuildTarget } from "./openBuilds.ts";

/**
 * Goes out as an event, which BuildFlow answers with the function of the same name from
 * openBuilds.ts.
 */
const openBuilds = (target: BuildTarget) => EventCenter.dispatchEvent(EventConst.IslandOpenBuilds, target);

declare module "#core/feature.ts" {
  interface Events {
    clickMapStart: Vec2;
    clickMapEnd: Vec2;
  }
}

/** Bounces a pressed building, and opens the view that fits its state when it is tapped. */
export class BuildTaps extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.clickMapStart]: this.clickMapStart,
    [EventConst.clickMapEnd]: this.clickMapEnd,
  };
  /**
   * Weak keys let the nodes of a town that was left be freed, although their last bounce is
   * recorded here.
   */
  private readonly bounces = new WeakMap<Node, Tween<Node>>();
  /** The touch began on a button above the buildings, which handles it. */
  private isTaken = false;

  /**
   * Returns the first match in the order of `pointsMaps`, so where outlines overlap, the earlier
   * entry wins.
   */
  private buildingAt(place: Vec2): Node | null {
    // The sign over a full machine hangs in front of other things.
    const sign = this.island.nodeMaps.get("machineGold");
    // A touch on the sign counts as one on the node that carries it.
    if (sign?.activeInTree && sign.hit(place)) return sign.parent;
    for (const [name, node] of this.island.pointsMaps) {
      if (!node.hit(place) && !this.isRaisedAt(name, node, place)) continue;
      // A closed node ends the search with null, so the touch does not fall through to a node
      // later in the map.
      const isClosed = !node.active || (isTW() && name === "activy_node_car");
      return isClosed ? null : node;
    }
    return null;
  }

  /** A renovated shop has grown above its outline. */
  private isRaisedAt(name: string, node: Node, place: Vec2) {
    // `mainBuild12` gives 12. Any other name gives NaN, which is falsy, so its rise is 0.
    const shop = Number(/^mainBuild(\d+)$/.exec(name)?.[1]);
    const rise = shop ? riseOf(shop, this.island.json, islandData) : 0;
    const { x, y } = node.toLocal(place);
    // Shifts the touch back by the growth and tests the unchanged outline: with a rise of 40, a
    // touch at local y 100 is tested at 60. The plain outline was already tested by the caller.
    return rise > 0 && node.hit(node.toWorld({ x, y: y - rise }));
  }

  private clickMapStart(place: Vec2) {
    // A listener swallows the touch unless it says otherwise, and a function decides by the place.
    // It counts here only if its node lies within the island.
    this.isTaken = reachableAt(place).some(({ node, listener: { swallow = true } }) => {
      const swallows = typeof swallow === "function" ? swallow(place) : swallow;
      return swallows && this.island.node.contains(node);
    });
    const building = this.isTaken ? null : this.buildingAt(place);
    if (!building) return;
    // A quick second press would otherwise leave two tweens working on `squeeze`.
    this.bounces.get(building)?.stop();
    const bounce = tween(building)
      .to(0.1, { squeeze: 0.95 })
      .to(0.1, { squeeze: 1 })
      .to(0.1, { squeeze: 1.05 })
      .to(0.1, { squeeze: 1 })
      .start();
    this.bounces.set(building, bounce);
  }

  private clickMapEnd(place: Vec2) {
    // The building is looked up again where the touch ends, not remembered from its start.
    const building = this.isTaken ? null : this.buildingAt(place);
    if (!building) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    const { name } = building;
    // Takes the first run of digits, so `public_3` gives 3. A name without digits gives NaN; the
    // branch for `p_light` passes a fixed id instead.
    const id = Number(/\d+/.exec(name)?.[0]);
    if (name.includes("mainBuild")) this.openShop(id);
    else if (name.includes("visitor")) openView(ViewType.BuildVisitorView);
    else if (name.includes("p_light")) this.openPublic(PublicType.light, name);
    else if (name.includes("public_")) this.openPublic(id, name);
    else EventCenter.dispatchEvent(EventConst.IslandActTouch);
  }

  /**
   * The shop under construction comes first, then an unfinished one, which opens only if it is
   * next in line. A finished shop goes to repair if its status is set, otherwise to its upgrades.
   * While shop 2 is being built, a tap on unfinished shop 3 gives the hint, because `next` is then
   * shop 2.
   */
  private openShop(id: number) {
    const build = getBuildById(id);
    const now = getNowBuild();
    const next = now ?? islandData.nextBuilds[0];
    if (now?.id === id) openBuilds({ id, type: "build" });
    else if (!build?.finish) {
      if (next?.id === id) openBuilds({ id, type: "build" });
      else TipDefeat.show(i18n.t("ui_build49"));
    } else if (build.status) this.openRepair(build);
    else openView(ViewType.BuildLevelUpView, id);
  }

  /** Offers to speed a repair up, or to begin it. */
  private openRepair(building: IslandBuild | IslandPublic) {
    // A repair time that is set means the repair is already running, so this view can speed it up.
    if (building.repairTime) return openView(ViewType.BuildFixView, building);
    EventCenter.dispatchEvent(EventConst.IslandHideMenu);
    // The menu was hidden just above; this lets the view bring it back.
    const failCall = () => EventCenter.dispatchEvent(EventConst.IslandShowMenu);
    UIView._ins.showView(ViewType.BuildTrashView, LayerType.uiLayer, { failCall });
  }

  private openPublic(id: number, publicStr: string) {
    const facility = getPublicById(id);
    // Just these two facilities have a case of their own. All others, and these two in any other
    // state, go to the building step along with the node's name.
    if (id === PublicType.wc && facility?.status) this.openRepair(facility);
    else if (id === PublicType.machine && facility?.unlock.unlock === PublicUnlockStatus.Finish) this.emptyMachine();
    else openBuilds({ id, type: "public", publicStr });
  }

  private emptyMachine() {
    const publicId = PublicType.machine;
    // Without a stored reward for the machine there is nothing to collect, so no request is sent.
    if (!islandData.publicRewards.some(({ id }) => id === publicId)) return TipDefeat.show(i18n.t("ui_build50"));
    // Kept from before the request, to be compared when the reply arrives.
    const { islandIdx: islandId } = islandData;
    claim(
      ServerMsg.island_public_got_reward,
      { islandId, publicId },
      {
        onReply: (reply) => {
          // The player may have travelled in the meantime, and the rewards of the island they left
          // must not replace those of the new one.
          if (islandData.islandIdx === islandId) refreshPublicRewards(reply);
        },
      },
    );
  }
}
