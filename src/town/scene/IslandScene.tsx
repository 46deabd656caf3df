import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SocketServer } from "#core/net/SocketServer.ts";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { TimerManager } from "#core/utils/TimerManager.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, fill, guard, Node, use } from "#engine";
import { front } from "#platform/front.ts";
import { IslandScale } from "../camera/IslandScale.ts";
import { firstGuide, isOpening, visitorLeave } from "../guideSteps.ts";
import { BaseIsland } from "../island/BaseIsland.ts";
import { getNowBuild, islandData } from "../model/IslandProxy.ts";

declare module "#core/view/ComponentManager.ts" {
  interface LiveComponents {
    IslandScene: IslandScene;
    IslandComponent: BaseIsland;
  }
}

declare module "#core/feature.ts" {
  interface Events {
    IslandActive: boolean;
  }
}

const secondTimer = "secondTimer";
/** So much of the sea above and below the island can be seen: its shores then come out from under the buttons. */
const beyond = 220;
/** A clock length that never runs out. */
const endless = 999_999_999_999;

/** The town behind all views, for the whole run. It drives the named clocks and the player record's count-downs. */
export class IslandScene extends Component {
  islandView!: Node;
  islandMap!: BaseIsland;

  override render() {
    const size: [number, number] = [Const.islandWidth, Const.islandHeight];
    return (
      <Node name="IslandScene" margins={fill}>
        <Node name="islandView" margins={fill} ref={(node) => (this.islandView = node)} components={[use(IslandScale)]}>
          <Node name="islandContent" size={[size[0], size[1] + 2 * beyond]} apart>
            <BaseIsland name="Island" size={size} ref={(island) => (this.islandMap = island)} />
          </Node>
        </Node>
      </Node>
    );
  }

  override onLoad() {
    Object.assign(ComponentManager._ins, { IslandScene: this, IslandComponent: this.islandMap });
    EventCenter.onEvents(this.handlers, this);
    this.welcome();
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
    TimerManager.removeClock(secondTimer);
  }

  private handlers: Handlers = {
    [EventConst.IslandActive]: this.islandActive,
    [EventConst.IslandIsOpened]: this.islandIsOpened,
    [EventConst.GuideVisitorAnimationEnd]: this.guideVisitorEnd,
  };

  /** Covers the screen until the island is drawn, except in the later steps of the first guide. */
  private welcome() {
    if (isOpening()) UIView._ins.showView(ViewType.NewGuideAnimationView, LayerType.guideLayer);
    else if (!DataProxy.isGuide()) {
      if (LoginData.manageDay.isFirst) UIView._ins.showView(ViewType.DayOpenView, LayerType.highestLayer);
      else ViewManager._ins.showCloud(3, null, 0, LayerType.highestLayer);
    }
    UIView._ins.showView(ViewType.UserID, LayerType.highestLayer);
  }

  override start() {
    Global.MainSceneOpen = true;
    TimerManager.addClock(secondTimer, endless).registCallBack(this, null, () => unasked(DataProxy.passSecond));
    const channel = new SocketServer();
    front.left.on(() => channel.leave());
    front.returned.on(() => channel.comeBack());
  }

  override update() {
    TimerManager.update();
  }

  /** A view that covers the whole island hides it. */
  private islandActive(isActive: boolean) {
    Global.islandActive = isActive;
    this.islandView.active = isActive;
  }

  private islandIsOpened() {
    // Whatever becomes of the camera's flight, the clouds must open.
    guard(() => this.showIsland(), this.node);
    UIView._ins.showView(ViewType.MainButton, LayerType.mainButtonLayer);
    ViewManager._ins.hideCloud();
  }

  private showIsland() {
    const next = getNowBuild() ?? islandData.nextBuilds[0];
    const site = this.islandMap.nodeMaps.get(`mainBuild${next?.id ?? 1}`);
    if (site) this.islandView.getComponent(IslandScale)?.arrive(site);
  }

  /** The guide's first visitor has left the shop. */
  private guideVisitorEnd() {
    services.showGuide?.(firstGuide, visitorLeave);
    UIView._ins.guideBlock.active = false;
  }
}
