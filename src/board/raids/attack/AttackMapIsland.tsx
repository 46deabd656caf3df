/*
 * Draws the victim's island in a reduced form and replays on it the attack that `IslandAttackData`
 * describes. `start` loads files and pictures, draws the island, announces where the building
 * stands and puts up to five visitors in its queue. A successful attack then plays its hit,
 * startles the visitors and leaves lasting damage; a failed one skips all this. Both ways end in
 * `AttackOver`, for which `AttackMapView` waits before it shows the outcome. `IslandAttackData`
 * must be filled before this component starts.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { SpineLeak } from "#core/kit/effects/SpineLeak.tsx";
import { SpineOnfire } from "#core/kit/effects/SpineOnfire.tsx";
import { Caption, colours } from "#core/kit/index.ts";
import { errorLogNew } from "#core/net/logs.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { IslandAttackData } from "#core/state/IslandAttackData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, Node, preloadPictures, Skeleton, tween, use, type Vec2 } from "#engine";
import { drawStill } from "#town/island/drawStill.ts";
import { type LayoutNode, loadIslandFiles } from "#town/island/files.ts";
import { shownPictures } from "#town/island/islandPictures.ts";
import { IslandRoleManager } from "#town/visitors/IslandRoleManager.ts";
import { AttackType } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** Where the building under attack is on the stage. */
    AttackIslandFocusBuild: Vec2;
    AttackOver: undefined;
  }
}

/**
 * The number of places tried in the queue; `createRole` skips those the island has no point for.
 */
const queueLength = 5;
/** With so much sea above and below the island, a building at the shore can come to the middle of the screen too. */
const beyond = 700;

const play = (...sounds: string[]) => {
  for (const sound of sounds) SoundManager._ins.playEffect(sound);
};

/** Of all buildings only the one under attack is drawn, and no lamp that would hide the visitors before it. */
function isShown({ name }: LayoutNode) {
  if (name.startsWith("p_light")) return false;
  // Takes the number out of names such as `fields12` or `public_105`, giving "12" and "105". Names
  // of any other form give no id and are kept, so the scenery stays.
  const id = /^(?:fields|mainBuild|public_)(\d+)/.exec(name)?.[1];
  return !id || Number(id) === IslandAttackData.buildId;
}

/** Replays the attack of `IslandAttackData` on the victim's island. */
export class AttackMapIsland extends Component {
  private roles!: IslandRoleManager;
  private visitors: ReturnType<IslandRoleManager["addRole"]>[] = [];
  private effects = <Node name="islandContent2" order={10_000} />;

  override render() {
    const { islandWidth: width, islandHeight: height } = Const;
    return (
      <Node name="islandContent" size={[width, height + 2 * beyond]}>
        {this.effects}
      </Node>
    );
  }

  override async start() {
    const { islandId, buildId, friendIsland, success } = IslandAttackData;
    const { layout, points, routes } = await loadIslandFiles(islandId);
    const shown = Object.fromEntries(Object.entries(layout).filter(([, record]) => isShown(record)));
    const look = { ...friendIsland, islandIdx: islandId };
    // Without its ground, the building would stand on the board for a moment.
    await preloadPictures(shownPictures(shown, look));
    // The view may have been closed during the loading; nothing must be added to a destroyed node.
    if (!this.isValid) return;
    const nodeMaps = drawStill(shown, this.node, look);
    // Ids below 100 are looked up as `fields`, the others as `public_`: 12 gives `fields12`, 105
    // gives `public_105`. If no such node was drawn, the focus event is left out and the attack
    // still goes on.
    const building = nodeMaps.get(buildId < 100 ? `fields${buildId}` : `public_${buildId}`);
    if (building) EventCenter.dispatchEvent(EventConst.AttackIslandFocusBuild, building.toWorld());

    // As on the opening's island, these visitors do not count among the player's own.
    const ground = { islandId, points, routes, nodeMaps };
    this.roles = this.node.addComponent(use(IslandRoleManager, { ground, isGuide: true }));
    for (let place = 1; place <= queueLength; place++) this.createRole(place);
    // The short pause lets the island be seen first. A failed attack has no animation here and
    // reports its end right away.
    this.scheduleOnce(() => (success ? this.attackBuild() : EventCenter.dispatchEvent(EventConst.AttackOver)), 0.3);
  }

  /**
   * The points of the queue are named by building and place, such as `sort12_1` for the first
   * place at building 12. The visitor is kept in `visitors` so that `playHit` can startle and
   * later remove it.
   */
  private createRole(place: number) {
    const { buildId } = IslandAttackData;
    const at = this.roles.pointOf(`sort${buildId}_${place}`);
    if (!at) return;
    const start = { path: [buildId], color: place, at, waits: true };
    this.visitors.push(this.roles.addRole(start, this.roles.handOldRoleLayer(buildId)));
  }

  /**
   * A missing point is logged and replaced by the origin, so that the attack still plays and
   * `AttackOver` still comes.
   */
  private damageSpot(): Vec2 {
    const { buildId, islandId } = IslandAttackData;
    const spot = this.roles.pointOf(`buildFire${buildId}`);
    if (!spot) errorLogNew({ type: "攻击错误", msg: `buildId:${buildId} islandId:${islandId}` });
    return spot ?? { x: 0, y: 0 };
  }

  /**
   * Picks the animation and the lasting damage by the type of attack; any type other than fire and
   * leak is shown as rubbish. Fire and leak replace the hit's skeleton with an effect of their
   * own, placed at the exact spot, while the hit itself plays slightly beside it.
   */
  private attackBuild() {
    const { attackType, buildId } = IslandAttackData;
    const spot = this.damageSpot();
    const beside = { x: spot.x + 10, y: spot.y + 20 };
    if (attackType === AttackType.fire) {
      this.playHit("building_setfire", "set_fire", beside, ({ node }) => {
        node.destroy();
        this.effects.add(<SpineOnfire {...spot} />);
        play(SoundType.attack_fire1, SoundType.attack_fire2);
      });
    } else if (attackType === AttackType.leak) {
      this.playHit("com_dig", "com_dig", beside, ({ node }) => {
        node.destroy();
        this.effects.add(<SpineLeak {...spot} />);
      });
    } else {
      // Rubbish has its own points, such as `trash12_1`, one of which is drawn at random; if the
      // island lacks it, the damage spot serves.
      const heap = this.roles.pointOf(`trash${buildId}_${getRandomRange(1, 2, true)}`) ?? spot;
      this.playHit("rubbish", "set_rubbish", heap, (rubbish) => {
        // This skeleton is not destroyed: it stays as the damage and changes to its idle
        // animation.
        rubbish.animation = "idle_rubbish";
        play(SoundType.attack_trash1, SoundType.attack_trash2);
        this.scheduleOnce(() => play(SoundType.attack_trash3), 0.6);
      });
    }
  }

  /** A visitor jumps, with a mark over the head. */
  private startle(visitor: Node) {
    // The resting height is read before the tween moves the visitor, so each of the jumps ends
    // where it began.
    const { y } = visitor;
    tween(visitor)
      .to(0.12, { y: y + 26 }, "sineOut")
      .to(0.14, { y }, "sineIn")
      .repeat(3)
      .start();
    // The mark lies in the effects layer and not under the visitor, so the place 120 above the
    // visitor is converted through world coordinates.
    const above = this.effects.toLocal(visitor.toWorld({ x: 0, y: 120 }));
    const mark = this.effects.add(
      <Caption string="!" {...above} fontSize={44} outlineColor={colours.redEdge} scale={0} />,
    );
    tween(mark).to(0.2, { scale: 1 }, "backOut").delay(0.8).to(0.2, { opacity: 0 }).start();
  }

  private playHit(skeleton: string, animation: string, at: Vec2, leaveDamage: (hit: Skeleton) => void) {
    let hit!: Skeleton;
    this.effects.add(<Skeleton ref={(made) => (hit = made)} src={`spine/build/${skeleton}`} {...at} />);
    play(SoundType.attack_attack);
    for (const visitor of this.visitors) this.startle(visitor.node);
    // The visitors go first, then the end is announced, and last the hit turns into its lasting
    // damage.
    const onEnd = () => {
      for (const visitor of this.visitors) visitor.destroySelf();
      EventCenter.dispatchEvent(EventConst.AttackOver);
      leaveDamage(hit);
    };
    hit.play(animation, { onEnd });
  }
}
