import type { IslandBlock, IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, distance, Node, Skeleton, Sprite, tween, use, type Vec2 } from "#engine";
import { drawStill } from "#town/island/drawStill.ts";
import { loadIslandFiles } from "#town/island/files.ts";
import { isStanding } from "#town/island/islandPictures.ts";
import { IslandRoleManager } from "#town/visitors/IslandRoleManager.ts";
import { Harm, TemplateHarm } from "./TemplateHarm.tsx";

/** From the boat over the pier to the gate: where each leg ends, and how the figure walks it. */
const landing: Vec2 = { x: -520, y: -470 };
const guideRoleLegs: [to: Vec2, animation: string][] = [
  [{ x: -610, y: -415 }, "walk01"],
  [{ x: -539, y: -370 }, "walk02"],
  [{ x: -409, y: -306 }, "walk02"],
];
const guideRoleSpeed = 120;

/** The town before the storm, drawn from the server's template. It takes no taps and has visitors of its own. */
export class NewGuideIsland extends Component {
  nodeMaps = new Map<string, Node>();
  isBuilt = false;
  /** How much faster than usual the traveller walks on from his next turn. */
  haste = 1;
  private personSpine!: Skeleton;

  override render() {
    const size: [number, number] = [Const.islandWidth, Const.islandHeight];
    return (
      <Node size={size}>
        <Sprite name="bg" src="image/preload/islandBG" size={size} order={-1} />
      </Node>
    );
  }

  async init(template: IslandBlock) {
    const islandId = template.islandIdx;
    const { layout, points, routes } = await loadIslandFiles(islandId);
    if (!this.isValid) return;
    // Without facility records, facilities keep the pictures of the layout.
    const look = { ...template, publics: [] };
    const isShown = (name: string) => name.includes("public") || isStanding(name, look);
    const nodeMaps = drawStill(layout, this.node, look, isShown);
    this.nodeMaps = nodeMaps;
    const figure = (
      <Skeleton ref={(person) => (this.personSpine = person)} src="spine/guide/traveller" {...landing} active={false} />
    );
    (nodeMaps.get("effectNode") ?? this.node).add(figure);
    const ground = { islandId, points, routes, nodeMaps };
    const roles = this.node.addComponent(use(IslandRoleManager, { ground, isGuide: true }));
    for (const shop of template.islandBuilds) this.initBuildingStatus(shop, roles);
    roles.addIdleRoles(Global.listOld);
    this.isBuilt = true;
    EventCenter.dispatchEvent(EventConst.showSkipBtn);
  }

  private initBuildingStatus(shop: IslandBuild, roles: IslandRoleManager) {
    if (!(shop.status in Harm)) return;
    const harmAt =
      shop.status === Harm.fire ? roles.pointOf(`buildFire${shop.id}`) : this.nodeMaps.get("public_102")?.position;
    if (!harmAt) return;
    const tipAt = roles.pointOf(`buildFixTip${shop.id}`) ?? harmAt;
    this.nodeMaps.get("effectNode")?.add(<TemplateHarm shop={shop} harmAt={harmAt} tipAt={tipAt} />);
  }

  /** The boat comes in, and the traveller walks ashore. */
  async guideVisitorAnimation() {
    const boat = this.nodeMaps.get("boat");
    if (boat) {
      const { x, y } = boat;
      boat.position = { x: x - 400, y: y - 200 };
      await tween(boat).delay(0.5).to(2, { x, y }, "sineOut").played();
    }
    const { personSpine: person } = this;
    person.node.active = true;
    for (const [to, animation] of guideRoleLegs) {
      person.animation = animation;
      person.timeScale = this.haste;
      await tween(person.node)
        .to(distance(person.node, to) / (guideRoleSpeed * this.haste), to)
        .played();
    }
    person.play("walk03");
  }
}
