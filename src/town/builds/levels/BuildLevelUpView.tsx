/*
 * Shows a shop's upgrade sheet and turns taps into purchases. Output levels are applied to the
 * local record by OutputLevels and sent later as a batch, while staff upgrades and renovations
 * wait for the server's reply. Either way the sheet is then drawn again from the shop's record,
 * which is the shared state behind its rows. Entering a shop picks up its unsent levels, and
 * leaving it has to hand them over for sending before the id and the levels are replaced.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { sparkle } from "#core/kit/flights/sparkle.tsx";
import { Bubble, colours, Field, IconButton, Line, Name } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { Button, fill, type Label, Layout, Node, RichText, Sprite, tween, use } from "#engine";
import { firstGuide } from "../../guideSteps.ts";
import {
  getBuildById,
  getBuildFinishBuilds,
  getNextBuildId,
  islandData,
  refreshBuildInfo,
} from "../../model/IslandProxy.ts";
import { levelsOf, valuesOf } from "../../model/shopRecord.ts";
import type { Growth } from "../../wire.ts";
import { takeGrowth, takePrestige, tellRank } from "../growth.ts";
import { FirstStep, offerUpgrade, tellLevel } from "../guide.ts";
import { nodeOf } from "../nodeOf.ts";
import { canPay, offerMore } from "../payment.ts";
import { SheetView } from "../SheetView.tsx";
import type { ExtendData } from "./BuildExtendTipView.tsx";
import { GoldPetRow } from "./GoldPetRow.tsx";
import { OutputLevels } from "./OutputLevels.ts";
import { capacityTrack, incomeHelp, incomeLines, outputTrack, servedPerMinute } from "./shopFigures.ts";
import { UpgradeRow } from "./UpgradeRow.tsx";

/**
 * Undefined when the island component is absent or holds no node for the shop; callers must allow
 * for that.
 */
const shopNode = (id: number) => ComponentManager._ins.IslandComponent?.nodeMaps.get(nodeOf(id));

declare module "#core/feature.ts" {
  interface Views {
    BuildLevelUpView: number;
  }
}

/** A shop's upgrades: output, staff, renovations and its pet. The view's data is the shop's id. */
export class BuildLevelUpView extends SheetView<"BuildLevelUpView"> {
  /**
   * An instance for shop 0 until enterShop runs. It holds no levels, so closing a view that never
   * found its shop sends nothing.
   */
  private levels = new OutputLevels(0);
  private title!: Label;
  private RenovationList: Node[] = [];
  private speed!: Label;
  private income!: Label;
  private output!: UpgradeRow;
  private capacity!: UpgradeRow;
  private pet!: GoldPetRow;
  private arrows: Node[] = [];
  private tip!: Node;
  private bubble!: Bubble;

  override render() {
    this.RenovationList = [0, 1].map((index) => (
      <Sprite
        name="Renovation"
        src="image/kit/star"
        size={[54, 54]}
        components={[use(Button, { onClick: () => this.onClickBtnRenovation(index) })]}
      />
    ));
    this.arrows = [arrow("BtnLeft", -1, () => this.turn(true)), arrow("BtnRight", 1, () => this.turn(false))];
    const sheet = this.sheet({
      titleRef: (title) => (this.title = title),
      onClose: () => this.hide(),
      above: this.arrows,
      children: [
        <Layout type="row" align="center" spacing={10} height={56}>
          {this.RenovationList}
          <Name ref={(label) => (this.speed = label)} fontSize={30} />
          <IconButton kind="info" name="BtnHelp" onClick={() => this.onClickBtnHelp()} />
        </Layout>,
        <Line name="Income" ref={(label) => (this.income = label)} fontSize={24} align="center" maxWidth={710} />,
        <Field width={726} spacing={8}>
          <UpgradeRow
            ref={(row) => (this.output = row)}
            title="ui_build10"
            icon="image/comIcon/comIcon_gold2"
            buttonName="BtnUpgrade"
            onClick={() => this.onClickBtnLevelUp()}
          />
          <UpgradeRow
            ref={(row) => (this.capacity = row)}
            title="ui_build43"
            icon="image/build/image/staff"
            buttonName="BtnServer"
            onClick={() => this.onClickBtnServer()}
          />
          <GoldPetRow ref={(row) => (this.pet = row)} onChoiceClosed={() => this.draw()} />
        </Field>,
      ],
    });
    // Added after the rest and as large as the sheet, the tip layer hides the bubble at a touch
    // anywhere. It starts inactive.
    sheet.add(
      <Node
        ref={(tip) => (this.tip = tip)}
        active={false}
        margins={fill}
        touch={{ start: () => this.showTip(false), swallow: false }}
      >
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>,
    );
    return sheet;
  }

  override readonly handlers = { [EventConst.RefreshGoldPetUI]: this.draw };

  /** The record that guides read, too. */
  get _data(): IslandBuild | null {
    return getBuildById(this.data);
  }

  // --- Opening and closing ---

  override onOpen() {
    super.onOpen();
    services.nextGuide?.(firstGuide, FirstStep.buildClick);
    if (this._data) this.enterShop(this.data);
    else this.hide();
  }

  override onEffectComplete() {
    offerUpgrade(this.hideAfterUse);
  }

  override onClose() {
    Global.isNewGoalGuide = false;
    this.showTip(false);
    this.leaveShop();
    if (DataProxy.isUnlockFeature(FeatureType.NewGoal)) tellRank();
  }

  private enterShop(id: number) {
    this.data = id;
    // Has to go through `of`: a new instance would start its count at 0 beside one that is still
    // pending for this shop.
    this.levels = OutputLevels.of(id);
    this.draw();
    this.lookAt(nodeOf(id));
    const { islandIdx: islandId } = islandData;
    HttpServer._ins.getReq(ServerMsg.island_show_build, { islandId, buildId: id }, (build) => {
      // The player may have changed islands before the reply came; the build then belongs to
      // another island and is not stored.
      if (islandData.islandIdx === islandId) refreshBuildInfo(build);
      this.draw();
    });
  }

  private leaveShop() {
    // Looked up now, since the reply may arrive when `data` already names the next shop.
    const from = shopNode(this.data);
    this.levels.settle((reply) => reply && takeBatch(reply, from));
  }

  /** Switches to the previous or the next shop. */
  private turn(isPrevious: boolean) {
    this.visitShop(getNextBuildId(this.data, isPrevious));
  }

  visitShop(id: number) {
    // Must come before enterShop, which replaces the id and the levels that leaveShop reads.
    this.leaveShop();
    endFinger();
    this.enterShop(id);
  }

  override draw() {
    const build = this._data;
    if (!build) return;
    this.title.text = build.name;
    const { renovations } = levelsOf(build);
    // With one renovation done, index 0 is lit and index 1 stays grey.
    for (const [index, icon] of this.RenovationList.entries()) icon.grey = index >= renovations;
    this.speed.values = { 1: formatNum(build.buildSpeed) };
    this.speed.text = "petrate0021";
    this.income.string = incomeLines(build);
    this.output.data = outputTrack(build);
    this.capacity.data = capacityTrack(build);
    this.pet.data = build;
    for (const node of this.arrows) node.active = getBuildFinishBuilds().length > 1;
  }

  // --- Output ---

  private onClickBtnLevelUp() {
    const build = this._data;
    if (!build) return;
    endFinger();
    // A shop that is ready for renovation asks for that first; no level is bought with this tap.
    if (build.canExtend) this.askToExtend(build);
    else this.levelUpNew();
  }

  /** Applies one level locally. The batch is sent at the end of a stage, a goal or the level table. */
  private levelUpNew() {
    const { levels, data: id } = this;
    // A getter that looks at the record and the count, so this is the step before the purchase,
    // and `levels.next` further down is the one after it. If the table is already used up, the
    // pending levels are sent straight away.
    const { next } = levels;
    if (next) {
      const { cost, endsStage, goal, addSpeed } = next;
      if (!DataProxy.isCostEnough("gold", cost)) {
        // Closing the view settles the levels bought so far.
        this.hide();
        return offerMore("gold");
      }
      if (goal !== null) EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, goal);
      levels.buy();
      // No reply comes with a local level, so its gain is written here, with no change of rank,
      // before the rank view is asked to show.
      Object.assign(LoginData, { addSpeed, addSpeedRank: 0 });
      services.showRankChangUpView?.();
      cheerShop(id);
      if (this._data) tellLevel(levelsOf(this._data).output);
      this.draw();
      // The goal card above the panel offers the reward at once.
      const endsGoal = goal !== null && goal === LoginData.newGoal.taskValue;
      // A level in the middle of a stage waits for the batch. When `levels.next` is undefined, the
      // last known level was just bought, and the record in the reply can bring further ones.
      if (!endsStage && !endsGoal && levels.next) return;
    }
    this.sendLevels();
  }

  /**
   * Also works when nothing is pending: `send` then calls back without a reply and the sheet is
   * just redrawn. After a failure the levels are either taken back or still pending, and the
   * redraw shows which.
   */
  sendLevels() {
    this.levels.send(
      (reply) => {
        if (reply) takeBatch(reply, this.output.badge);
        this.draw();
      },
      () => this.draw(),
    );
  }

  /**
   * In these arrays index 0 belongs to output, 1 to staff and 2 to renovation. The dialog gets
   * finished figures, and the request is sent from its callback.
   */
  private askToExtend(build: IslandBuild) {
    const { extendVals, costType, costNum, addPrestige, addSpeeds } = build;
    // The gain in visitors is the difference between the rates with and without the added seconds,
    // with the number of places unchanged.
    const { seconds, places } = valuesOf(build);
    const [, addSeconds = 0] = extendVals;
    const [type = "", cnt = 0] = [costType[2], costNum[2]];
    if (!canPay(type, cnt)) return offerMore(type);
    const data: ExtendData = {
      cnt,
      costType: type,
      addSpeed: addSpeeds[2] ?? 0,
      addServer: servedPerMinute(seconds + addSeconds, places) - servedPerMinute(seconds, places),
      addPrestige: addPrestige[2] ?? 0,
      callback: () => this.extendBuild(build),
    };
    openView(ViewType.BuildExtendTipView, data);
  }

  private extendBuild(build: IslandBuild) {
    const { id } = build;
    const params = { islandId: islandData.islandIdx, buildId: id, fromLvl: levelsOf(build).renovations };
    submit(ServerMsg.island_extend, params, {
      holdPrestige: true,
      onReply: (reply) => {
        this.take(reply, this.output);
        // Comes after `take` has passed on the new record, so that a listener looking the shop up
        // finds it renovated.
        EventCenter.dispatchEvent(EventConst.IslandBuildPicChange, id);
      },
    });
  }

  // --- Capacity ---

  private onClickBtnServer() {
    const build = this._data;
    if (!build) return;
    endFinger();
    const [type = "", cost = 0] = [build.costType[1], build.costNum[1]];
    if (!canPay(type, cost)) return offerMore(type);
    // Send the pending output levels first: the staff upgrade may require them.
    this.levels.send(
      (reply) => {
        // Without pending levels there is no reply to take and the staff upgrade follows at once.
        // A failed send ends in the other callback, so no staff upgrade is requested then.
        if (reply) takeBatch(reply, this.output.badge);
        this.upgradeServer(this.data);
      },
      () => this.draw(),
    );
  }

  private upgradeServer(buildId: number) {
    // Looked up again, since the reply to the output levels may have brought new figures.
    const build = getBuildById(buildId);
    if (!build) return;
    const fromLvl = levelsOf(build).capacity;
    const params = { islandId: islandData.islandIdx, buildId, type: "capacity" as const, fromLvl };
    submit(ServerMsg.island_upgrade_build, params, {
      holdPrestige: true,
      onReply: (reply) => {
        const capacity = valuesOf(reply.build).places;
        // Compared before `take` stores the reply's record, while `build` still has the old
        // figures. The event goes out when the number of places has grown, say from 3 to 4, and
        // carries the new total.
        if (capacity > valuesOf(build).places)
          EventCenter.dispatchEvent(EventConst.IslandRoleCallSortsChange, { buildId, capacity });
        this.take(reply, this.capacity);
        cheerShop(buildId);
      },
    });
  }

  /**
   * The shared end of renovations and staff upgrades. The record is stored first, because the
   * final draw reads it. takeBatch needs no such step, as OutputLevels has stored the record of
   * its own reply by then.
   */
  private take(reply: Reply<"/island/upgrade-build">, { badge }: UpgradeRow) {
    refreshBuildInfo(reply.build);
    takeGrowth(reply);
    ViewManager._ins.showGotReward(reply);
    takePrestige(reply, badge);
    services.showRankChangUpView?.();
    tellLevel(levelsOf(reply.build).output);
    this.draw();
  }

  // --- Explanations ---

  private onClickBtnHelp() {
    openView(ViewType.ComHelp, incomeHelp());
  }

  /** Explains at which level the shop can be renovated. */
  private onClickBtnRenovation(index: number) {
    const values = { 1: this._data?.extendConf[index] ?? 0 };
    this.showTip(true);
    this.bubble.show(this.RenovationList[index]!, [
      <RichText text="ui_build53" values={values} fontSize={28} color={colours.text} />,
    ]);
    const { node } = this.bubble;
    // The bubble is reused, so it starts from 0 again each time; otherwise a second tap would show
    // no growth.
    node.scale = 0;
    tween(node).to(0.3, { scale: 1 }, "backOut").start();
  }

  private showTip(isShown: boolean) {
    this.tip.active = isShown;
  }
}

/**
 * One picture serves both sides: 1 puts it at the right edge, -1 mirrors it and puts it at the
 * left.
 */
function arrow(name: string, side: 1 | -1, onClick: () => void) {
  return (
    <Node
      name={name}
      size={[100, 120]}
      margins={{ [side > 0 ? "right" : "left"]: 6, centerY: 290 }}
      components={[use(Button, { onClick })]}
    >
      <Sprite src="image/kit/arrow_big" scaleX={side} />
    </Node>
  );
}

/** The levels were shown when they were bought; only new prestige is still to be shown. */
function takeBatch(reply: Growth, from?: Node) {
  takeGrowth(reply);
  takePrestige(reply, from);
}

/** A sparkle and a bounce for a new level. */
function cheerShop(id: number) {
  const shop = shopNode(id);
  if (!shop) return;
  sparkle(shop.toWorld());
  tween(shop).to(0.08, { squeeze: 1.06 }, "sineOut").to(0.16, { squeeze: 1 }, "backOut").start();
}
