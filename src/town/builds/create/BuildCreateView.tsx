import type { IslandPublic, NextBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Empty, Follow, Tabs } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { endFinger } from "#core/view/hands.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Button, clock, Layout, Node, type Skeleton, Sprite, type ToggleGroup, use } from "#engine";
import { firstGuide, visitor } from "../../guideSteps.ts";
import {
  getBuildById,
  getNowBuild,
  getPublicCanBuildIndex,
  getPublicCanUpgradeIndex,
  getPublicIndex,
  IslandStatus,
  islandData,
  refreshIslandData,
} from "../../model/IslandProxy.ts";
import { takeGrowth, takePrestige, tellRank } from "../growth.ts";
import { FirstStep, GoalGuide, isBuildingFirstShop, isStepOver, offerSteps, offerWork, showGuideIn } from "../guide.ts";
import { nodeOf } from "../nodeOf.ts";
import { type BuildTarget, openBuilds } from "../openBuilds.ts";
import { offerMore } from "../payment.ts";
import { SheetView } from "../SheetView.tsx";
import { BuildFacilityItem } from "./BuildFacilityItem.tsx";
import { Decorations, NextIsland, NextShop, OpeningReward } from "./sections.tsx";

/** How long the present takes to open, in milliseconds. */
const unpacking = 900;

/** How long the first shop's opening is celebrated, in milliseconds, before the guide's next talk dims the town. */
const fireworks = 2400;

/** The step of the bench's guide in which the player buys it. */
const buyChair = 2;

declare module "#core/feature.ts" {
  interface Views {
    BuildCreateView: BuildTarget | undefined;
  }
  interface Events {
    /** The currency that the player is short of. */
    BuildJZShowTip: string;
    BuildCreateFocusPublic: number;
    IslandShowBuildCreateView: BuildTarget | undefined;
  }
}

/** Where the player builds: shops step by step on one side, public facilities on the other. */
export class BuildCreateView extends SheetView<"BuildCreateView"> {
  private target: BuildTarget = { type: "build" };
  private tabs!: ToggleGroup;
  /** The badge that shows while a facility is affordable. */
  private tip!: Sprite;
  private shops!: Node;
  private FacilitysNode!: Node;
  private FacilityList!: BaseList<IslandPublic>;
  /** A request has failed: the guide no longer keeps the panel open. */
  private isRefused = false;

  override render() {
    return this.sheet({
      title: "ui_build38",
      onClose: () => this.leave(),
      children: [
        <Layout name="ShopsNode" ref={({ node }) => (this.shops = node)} type="column" align="center" width={710} />,
        <Node name="FacilitysNode" ref={(node) => (this.FacilitysNode = node)} size={[710, 480]}>
          <BaseList
            name="FacilityList"
            ref={(list) => (this.FacilityList = list as BaseList<IslandPublic>)}
            item={BuildFacilityItem}
            size={[690, 480]}
            spacing={10}
          />
        </Node>,
        // Below the pages, whose heights differ: a quick second tap on a tab must not meet a price.
        <Tabs
          names={["ui_build1", "ui_build46"]}
          width={640}
          ref={(tabs) => (this.tabs = tabs)}
          onSelect={(index) => this.selectTab(index)}
        />,
        <Node margins={{ bottom: 96, right: 70 }} components={[use(Follow, { run: () => this.refreshTip() })]}>
          <Sprite name="TabMark" ref={(tip) => (this.tip = tip)} />
        </Node>,
      ],
    });
  }

  override readonly handlers = {
    [EventConst.BuildJZShowTip]: this.showTip,
    [EventConst.BuildCreateFocusPublic]: this.focusBuild,
    [EventConst.IslandHideBuildCreateView]: this.stepAside,
    [EventConst.IslandShowBuildCreateView]: this.actionShowView,
  };

  // --- Opening and closing ---

  override onOpen() {
    super.onOpen();
    this.isRefused = false;
    this.FacilityList.scrollView.began.on(endFinger);
    this.choose(this.data ?? { type: "build" });
  }

  override draw() {
    if (this.target.type === "public") this.FacilityList.refreshItems(islandData.publics);
    else this.showShops();
    this.refreshTip();
    if (this.target.id) this.focusBuild(this.target.id);
  }

  override onEffectComplete() {
    const { clear1, clear2, fix, fixClick, openClick } = FirstStep;
    offerWork(clear1, clear2, fix, fixClick, openClick);
    if (this.target.type === "public") services.showGuide?.(GoalGuide.chair, buyChair);
  }

  /** The first guide keeps the player here until the shop is open, unless they cannot go on. */
  private isHeldBack() {
    if (this.isRefused || !isBuildingFirstShop()) return false;
    TipDefeat.show(i18n.t("guide_ani9", { 1: i18n.t("island1_shop1") }));
    return true;
  }

  private leave() {
    if (!this.isHeldBack()) this.hide();
  }

  override onClose() {
    Global.isNewGoalGuide = false;
    this.FacilityList.scrollView.began.off(endFinger);
    tellRank();
    if (services.getGuideStep?.(firstGuide) !== visitor) return;
    showGuideIn(fireworks, firstGuide, visitor, () => EventCenter.dispatchEvent(EventConst.IslandGuideRoleCreate));
  }

  /** Brings the panel back after an animation on the island. */
  private actionShowView(target?: BuildTarget) {
    this.show(target ?? this.target);
    this.comeBack();
    const { clear2, fix, fixClick, openClick } = FirstStep;
    offerWork(clear2, fix, fixClick, openClick);
  }

  private focusBuild(id: number) {
    this.lookAt(this.nodeName(id));
  }

  private nodeName(id: number) {
    const { id: wanted, publicStr } = this.target;
    return (id === wanted && publicStr) || nodeOf(id);
  }

  // --- Tabs ---

  private selectTab(index: number) {
    this.show({ type: index ? "public" : "build" });
    endFinger();
  }

  private show(target: BuildTarget) {
    this.choose(target);
    this.draw();
  }

  private choose(target: BuildTarget) {
    const isForShops = target.type === "build" || this.isHeldBack();
    this.target = isForShops ? { ...target, type: "build" } : target;
    this.tabs.selected = isForShops ? 0 : 1;
    this.shops.active = isForShops;
    this.FacilitysNode.active = !isForShops;
    if (!isForShops) this.showFacilities();
  }

  private showShops() {
    this.shops.removeChildren();
    this.shops.add(this.shopSection());
  }

  private shopSection() {
    const { status, nextBuilds } = islandData;
    if (status === IslandStatus.islandStatusCanBuy) return <NextIsland onLeave={() => this.hide()} />;
    const build = getNowBuild();
    if (build?.nextDecorate.length) return <Decorations build={build} onRefused={this.refused} />;
    if (build) {
      if (!isStepOver(FirstStep.open)) offerSteps(FirstStep.open);
      return <OpeningReward onOpen={(gift, button) => this.openShop(build.id, gift, button)} />;
    }
    const [next] = nextBuilds;
    if (next) return <NextShop next={next} onBuild={() => this.chooseShop(next)} />;
    return <Empty text={status === IslandStatus.islandStatusNoOpen ? "tips15" : "ui_build6"} />;
  }

  private showFacilities() {
    const { FacilityList, target } = this;
    FacilityList.setDataProvider(islandData.publics);
    const index = target.id ? getPublicIndex(target.id) : payableFacility();
    if (index > 0) FacilityList.scrollToIndex(index);
    this.readFacilities();
  }

  /** What a facility adds grows with the shops' income, which may have risen since its record came. */
  private readFacilities() {
    const { islandIdx: islandId } = islandData;
    HttpServer._ins.getReq(ServerMsg.island_show, { islandId }, ({ publics }) => {
      refreshIslandData({ publics });
      if (this.isValid) this.FacilityList.refreshItems(islandData.publics);
    });
  }

  private refreshTip() {
    const kind = getPublicCanBuildIndex() < 0 ? "levelUp" : "build";
    this.tip.node.active = payableFacility() >= 0;
    this.tip.src = `image/buildCreate/ui/buildCreate/tip_icon_${kind}`;
  }

  // --- Shops ---

  private chooseShop({ id, isBuilding }: NextBuild) {
    // An occupied site must be freed first.
    if (!isBuilding) return openBuilds();
    const params = { islandId: islandData.islandIdx, buildId: id };
    submit(ServerMsg.island_choose_build, params, {
      onReply: (reply) => {
        Global.addRank += reply.addRank;
        refreshIslandData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
        EventCenter.dispatchEvent(EventConst.RefreshBuildHappyProgress, true);
        this.show({ type: "build", id });
      },
      onFail: this.refused,
    });
  }

  private openShop(id: number, gift: Skeleton, button: Button) {
    button.interactable = false;
    submit(
      ServerMsg.island_got_finish_reward,
      { islandId: islandData.islandIdx },
      {
        holdPrestige: true,
        onReply: (reply) => {
          gift.play("open");
          this.takeOpening(id, reply);
          // Not bound to the panel, so the reward shows even if it closes.
          clock.after(unpacking, () => ViewManager._ins.showGotReward(reply, () => this.celebrate(id)));
        },
        onFail: () => {
          button.interactable = true;
          this.refused();
        },
      },
    );
  }

  private takeOpening(id: number, reply: Reply<"/island/got-finish-reward">) {
    takeGrowth(reply);
    takePrestige(reply);
    refreshIslandData(reply.builds);
    const { RefreshBuildBtn, RefreshBuildBuff, RefreshBtnGate } = EventConst;
    for (const event of [RefreshBuildBtn, RefreshBuildBuff, RefreshBtnGate]) EventCenter.dispatchEvent(event);
    if (reply.cargoShip) {
      islandData.cargoShip = reply.cargoShip;
      EventCenter.dispatchEvent(EventConst.RefreshFreighterGate);
    }
    EventCenter.dispatchEvent(EventConst.CreatorGoldPetsProgress, getBuildById(id));
    this.readIsland();
  }

  /** Re-reads the island: a new shop unlocks other things on it. */
  private readIsland() {
    const { islandIdx: islandId } = islandData;
    HttpServer._ins.getReq(ServerMsg.island_show, { islandId }, (reply) => {
      LoginData.unlockIsland = reply.unlockIsland;
      refreshIslandData(reply);
      EventCenter.dispatchEvent(EventConst.RefreshSatisfaction);
      EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
      EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
      this.refreshTip();
    });
  }

  private celebrate(id: number) {
    if (this.node.activeInTree) this.hide();
    EventCenter.dispatchEvent(EventConst.IslandBuildOpenEffect, id);
  }

  private refused = () => {
    this.isRefused = true;
  };

  /** Without a way to earn more there is nothing to offer, but the player may find gold in the mail or a gift. */
  private showTip(type: string) {
    if (type === "gold" && !DataProxy.isUnlockFeature(FeatureType.GoOut)) {
      this.isRefused = true;
      return TipDefeat.show(i18n.t("ui_build28"));
    }
    this.hide();
    offerMore(type);
  }
}

/** The first facility that the player could build, or else improve, now; -1 when there is none. */
function payableFacility() {
  const index = getPublicCanBuildIndex();
  return index < 0 ? getPublicCanUpgradeIndex() : index;
}
