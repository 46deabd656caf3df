import { served } from "#core/data/served.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { IconButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { ask } from "#core/net/ask.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { distance, fill, Node, Sprite, tween, use, type Vec2 } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import { MapIslandItem, MapIslandStatus } from "./MapIslandItem.tsx";
import { blowAway, Clouds, lightUp, Octopus, Route } from "./scenery.tsx";
import { travel } from "./travel.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The island that has just been unlocked. */
    MapView: number | undefined;
  }
}

/** The middles of the islands on the map, in their order. */
const places: Vec2[] = [-1300, -780, -260, 260, 780, 1300].map((y, index) => ({ x: index % 2 ? 170 : -170, y }));

const scales = { usual: 0.7, unlocking: 0.5 };

const balloonOver = (island: number) => ({ x: places[island - 1]!.x, y: places[island - 1]!.y + 220 });

const worldMap = served("/island/show-map", {});

const mapGuide = GuideEventType.GuideUnlockMap;

/** The guide ends with a tap on the second island, which would only send a player back who lives there already. */
function skipCrossing() {
  if (islandData.islandIdx > 1) services.setGuideStep?.(mapGuide, services.getGuideDataStepCnt?.(mapGuide) ?? 0);
}

/** The six islands: which are open, and the way from one to another. */
export class MapView extends BaseView<"MapView"> {
  override readonly record = worldMap;
  private mapScale = use(MapScale);
  private islands: MapIslandItem[] = [];
  /** Clouds and routes start at the second island. */
  private clouds = places.slice(1).map((place) => <Clouds {...place} />);
  private routes = places.slice(1).map((to, index) => <Route from={places[index]!} to={to} />);
  private balloon!: Node;
  /** An island that has just been unlocked stays under its clouds until they blow away. */
  private unlocked = 0;

  override readonly handlers = { [EventConst.MapChangeIsland]: this.changeIsland };

  override render() {
    this.balloon = <Sprite name="TargetBalloon" src="image/map/balloon" scale={1.3} />;
    return (
      <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}>
        <Node margins={fill} components={[this.mapScale]}>
          <Sprite src="image/map/background" size={[1500, 3600]}>
            <Octopus x={-540} y={90} />
            {this.routes}
            <Node name="IslandBtns">
              {places.map((place, index) => (
                <MapIslandItem
                  name={`Island${index + 1}`}
                  islandId={index + 1}
                  {...place}
                  ref={(item) => this.islands.push(item)}
                />
              ))}
            </Node>
            {this.clouds}
            {this.balloon}
          </Sprite>
        </Node>
        <IconButton
          name="BtnBack"
          kind="back"
          margins={{ left: 24, top: Global.isNotchMobile ? 100 : 30 }}
          onClick={() => this.close()}
        />
      </Node>
    );
  }

  override onOpen() {
    const { islandIdx } = islandData;
    const { parent, y } = this.islands[islandIdx - 1]!.node;
    // The islands lie left and right of the middle, where both columns are in view.
    const outlook = () => parent!.toWorld({ x: 0, y });
    this.balloon.position = balloonOver(islandIdx);
    this.mapScale.scaleMap(outlook(), scales.usual);
    this.mapScale.focusTo(outlook());
    this.unlocked = this.data && this.data > 1 && this.data <= places.length ? this.data : 0;
    if (this.unlocked) return this.celebrate(this.unlocked);
    worldMap.read();
  }

  override draw() {
    const list = worldMap.value?.list ?? [];
    for (const [index, island] of list.slice(0, places.length).entries()) {
      this.islands[index]!.updateIsland(island);
      if (index === 0) continue;
      const isOpen = island.status === MapIslandStatus.Unlock && index + 1 !== this.unlocked;
      this.clouds[index - 1]!.active = !isOpen;
      this.routes[index - 1]!.active = isOpen;
    }
  }

  override onEffectComplete() {
    // The way to a new island closes the map by itself, and the guide could point at nothing.
    if (!this.unlocked) services.showGuide?.(mapGuide, 2, skipCrossing);
  }

  /** Uncovers the new island, and goes there. */
  private async celebrate(island: number) {
    const { mapScale } = this;
    const [from, to] = [places[island - 2]!, places[island - 1]!];
    // The camera looks ahead, past the new island.
    const target = () => mapScale.map.toWorld({ x: 2 * to.x - from.x, y: 2 * to.y - from.y });
    const scale = Math.max(scales.unlocking, mapScale.minScale);
    const uncover = coverTouches(this);
    try {
      // The server has unlocked the island already, so the animation plays even if the list fails to load.
      await this.until(ask(ServerMsg.island_show_map, {}).catch(() => {}));
      this.draw();
      await this.after(0.1);
      mapScale.setIsLockScale(true);
      await this.until(new Promise<void>((done) => mapScale.focusTo(target(), 0.2, done)));
      await this.until(new Promise<void>((done) => mapScale.scaleMap(target(), scale, 0.4, done)));
      await blowAway(this.clouds[island - 2]!);
      this.unlocked = 0;
      await lightUp(this.routes[island - 2]!);
      await this.flyBalloon(island);
      this.changeIsland(island);
    } finally {
      mapScale.setIsLockScale(false);
      uncover();
    }
  }

  private flyBalloon(island: number) {
    const { balloon } = this;
    const { x, y } = balloonOver(island);
    const seconds = Math.min(1.5, distance(balloon.position, { x, y }) / 200);
    return tween(balloon)
      .together(tween(balloon).to(seconds, { x }, "quadOut"), tween(balloon).to(seconds + 0.1, { y }, "sineIn"))
      .played();
  }

  /** When the request fails the map stays, so that the player can try again. */
  changeIsland(islandId: number) {
    if (islandId !== islandData.islandIdx) return travel(islandId);
    return ViewManager._ins.behindCloud(() => {
      this.close();
      inTown();
    });
  }
}
