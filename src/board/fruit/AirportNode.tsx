/*
 * Draws the fruit order's airport on the board and keeps the plane in step with backRemain, the
 * time left until it returns. Replies store the fruit record in the shared QipanInfoData; evaluate
 * or comeBack then turns it into a state and an animation. With time left the plane leaves and the
 * count-down shows, and with none it stands or comes back. The guide's steps hang on the same
 * moments, so changing when an animation ends also moves the guide.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { bob } from "#core/kit/effects/bob.ts";
import { colours, Fit, Line } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { fetching } from "#core/net/Retry.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, clamp, type Label, Node, Skeleton, Sprite, stage, use } from "#engine";
import { FruitOrderStatus, getFruitOrderStatus, QipanInfoData } from "../model/DiceProxy.ts";
import { isBoardFree } from "../model/whenBoardIsFree.ts";
import { AirportTime } from "./AirportTime.tsx";
import type { FruitOrderView } from "./FruitOrderView.tsx";
import { allowUnlockPopUps, unlockFruitOrder } from "./unlockFruitOrder.ts";
import { type FruitOrderRecord, FruitUnlockStatus, speedUpPrice } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** True animates the change. */
    RefreshAirportNode: boolean | undefined;
  }
}

/**
 * Leave lasts from take-off for the whole flight, not just for the animation; Coming is the
 * animated return. The state stays undefined until the plane first stands or flies.
 */
enum AirportState {
  Still,
  Leave,
  Coming,
}

const guide = GuideEventType.GuideFruitOrder;

const isLocked = () => QipanInfoData.fruit.status === FruitUnlockStatus.Lock;

/** What the buttons take up on either side of the board. */
const columnWidth = 140;

/** In seconds: the longest that the guide keeps the player waiting for the plane. */
const longestGuidedWait = 10;

/** The fruit order's place on the board: the plane, the way to the order, and the count-down of a flight. */
export class AirportNode extends Component {
  private plane!: Skeleton;
  private panel!: AirportTime;
  private btnOpen!: Node;
  private tipNode!: Node;
  private tipBubble!: Node;
  private tipLabel!: Label;
  private state: AirportState | undefined;
  /**
   * True only during the take-off animation, which the Leave state cannot tell from the rest of
   * the flight. It keeps the count-down panel hidden until the plane has gone.
   */
  private isTakingOff = false;
  /** The plane has come back, and the player has not looked at the order since. */
  private hasNews = false;
  /**
   * Lifts the cover that holds off touches while a guided player waits. It is kept here so that
   * the plane's return can remove the cover early.
   */
  private uncover: (() => void) | undefined;
  /**
   * The end of the count-down only marks the news. The plane itself moves when a reply reaches
   * takeOrder, so the server has the last word on whether the flight is over.
   */
  private flight = new Deadline({
    owner: this,
    onEnd: () => (this.hasNews = true),
    reread: fetching(ServerMsg.fruit_show, {}, (reply) => this.takeOrder(reply)),
  });

  override render() {
    // A drag that starts on it moves the map.
    const open = use(Button, { onClick: () => this.onClickBtnFruitOrder(), swallow: false });
    this.btnOpen = <Node name="BtnOpen" size={[300, 220]} y={30} components={[open]} />;
    this.tipNode = <Sprite name="TipNode" src="image/fruit/attention" y={150} />;
    this.tipBubble = (
      <Sprite name="TipBubble" src="image/dice/note" size={[360, 76]} y={170}>
        <Line
          name="TipLabel"
          ref={(label) => (this.tipLabel = label)}
          y={3}
          fontSize={30}
          color={colours.text}
          components={[use(Fit, { width: 320 })]}
        />
      </Sprite>
    );
    return (
      <Node>
        <Sprite src="image/fruit/airfield" />
        <Sprite name="FruitDepot" src="image/fruit/depot" x={110} y={72} />
        <Skeleton name="Airport" ref={(plane) => (this.plane = plane)} src="spine/dice/plane" x={-40} y={26} />
        {this.btnOpen}
        {this.tipNode}
        {this.tipBubble}
        <AirportTime
          name="AirportTime"
          ref={(panel) => (this.panel = panel)}
          y={90}
          onSpeedUp={() => this.onClickBtnAddSpeed()}
        />
      </Node>
    );
  }

  /** The bubble stays between the columns of buttons, and goes with the airport when that leaves the screen. */
  override lateUpdate() {
    const { node, tipBubble } = this;
    if (!tipBubble.active) return;
    const { x, y } = node.toWorld();
    // Half the bubble is added because x is its centre. On a stage 750 wide with a bubble of 360,
    // reach is 140 + 180 = 320, so the centre stays between 320 and 430: an airport at 100 has its
    // bubble at 320.
    const reach = columnWidth + tipBubble.worldBox.width / 2;
    const isInSight = x > 0 && x < stage.width;
    // Hidden by opacity and not by active, because an inactive bubble makes this method return
    // early, and it would not reappear when the airport scrolls back into sight.
    tipBubble.opacity = isInSight ? 255 : 0;
    // The button is there because onLoad has put one on both tips.
    tipBubble.getComponent(Button)!.enabled = isInSight;
    tipBubble.x = node.toLocal({ x: clamp(x, reach, stage.width - reach), y }).x;
  }

  private handlers = {
    [EventConst.RefreshAirportNode]: this.init,
    [EventConst.RefreshAirportTip]: this.refreshTip,
    [EventConst.RefreshFruitOrderBoxs]: this.refreshTip,
  };

  override onLoad() {
    for (const tip of [this.tipNode, this.tipBubble]) {
      bob(tip, 14, 0.6);
      tip.addComponent(use(Button, { onClick: () => this.onClickBtnFruitOrder() }));
    }
    this.schedule(() => this.panel.node.active && this.panel.showFlight(QipanInfoData.fruit), 1);
  }

  override onEnable() {
    // Evaluation turns on only what the present state needs, so it has to start from hidden
    // controls; during a flight, for example, nothing would turn the open button off.
    this.hideControls();
    this.init();
    EventCenter.onEvents(this.handlers, this);
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
    // Leaving in the middle of the guide skips the steps that call allowUnlockPopUps, so it is
    // called here. Without a guide service the comparison with false fails and nothing happens.
    if (services.isGuideEnd?.(guide) === false) allowUnlockPopUps();
  }

  isStill() {
    return this.state === AirportState.Still;
  }

  /**
   * Serves both as the first drawing and as the handler of RefreshAirportNode, whose payload
   * arrives as the flag. An order view that is open when a flight is running gets closed.
   */
  init(isAnimated?: boolean) {
    const { backRemain } = QipanInfoData.fruit;
    if (backRemain > 0 && UIView._ins.isShow(ViewType.FruitOrderView)) UIView._ins.destroyView(ViewType.FruitOrderView);
    this.evaluate(backRemain, isAnimated);
  }

  /**
   * Chooses what to show from the lock, the time left and the current state. With time left, a
   * plane that is already away just has its count-down refreshed unless an animation is asked for.
   * With none left, an animated call for a plane that is away asks the server first, and the reply
   * decides whether it comes back; otherwise the plane is put to rest.
   */
  private evaluate(backRemain: number, isAnimated = false) {
    this.tipNode.active = false;
    this.plane.node.active = !isLocked();
    this.panel.node.active = !isLocked() && backRemain > 0 && !this.isTakingOff;
    // The button stays on while locked so that a press can tell the player about the lock.
    if (isLocked()) this.btnOpen.active = true;
    else if (backRemain > 0) {
      this.flight.set(backRemain);
      this.panel.showFlight(QipanInfoData.fruit);
      // A plane that still stands here has been sent off by a request whose reply was lost.
      if (isAnimated || this.isStill()) this.leave();
    } else if (isAnimated && !this.isStill() && this.state !== AirportState.Coming) {
      // If the request fails, the plane is put to rest instead of being left in its flying state.
      const failed = () => this.isValid && this.standStill();
      HttpServer._ins.getReq(ServerMsg.fruit_show, {}, (reply) => this.takeOrder(reply), failed);
    } else this.standStill();
  }

  /** Applies the server's state of the flight. */
  private takeOrder({ fruit }: { fruit: FruitOrderRecord }) {
    // The shared record is updated even when the node has gone, so the next opening starts from
    // the new state; only the drawing is skipped.
    QipanInfoData.fruit = fruit;
    if (!this.node.isValid) return;
    if (!fruit.backRemain) return this.comeBack();
    this.evaluate(fruit.backRemain);
    UIView._ins.getViewComponent<FruitOrderView>(ViewType.FruitOrderView)?.updatePersonTalk(true);
  }

  private hideControls() {
    this.btnOpen.active = this.tipNode.active = this.tipBubble.active = this.panel.node.active = false;
  }

  private fly(state: AirportState, animation: string, onEnd: () => void) {
    this.state = state;
    // Set before the controls are hidden and the animation starts, so that an evaluation during
    // take-off does not bring the panel back.
    this.isTakingOff = state === AirportState.Leave;
    this.hideControls();
    // Normal speed when the guide has ended or there is no guide service, and three times as fast
    // while it is unfinished, which shortens the guided wait.
    this.plane.timeScale = (services.isGuideEnd?.(guide) ?? true) ? 1 : 3;
    this.plane.play(animation, { onEnd });
    SoundManager._ins.playEffect(SoundType.airport_sound);
  }

  private leave() {
    services.showGuide?.(guide, 4, () => {
      // The plane may be back already if the player read slowly.
      if (this.isStill()) this.pointAtRewards();
      else this.uncover = coverTouches(this, longestGuidedWait);
    });
    // The guide step above is requested even when the plane is already away, but the take-off is
    // not played twice.
    if (this.state === AirportState.Leave) return;
    this.fly(AirportState.Leave, "animation1", () => {
      this.isTakingOff = false;
      this.panel.showFlight(QipanInfoData.fruit);
      this.panel.node.active = true;
    });
  }

  /**
   * Several replies can report the end of the same flight, so a return that is already under way
   * is left to finish. The deadline is stopped first in either case.
   */
  private comeBack() {
    this.flight.stop();
    if (this.state === AirportState.Coming) return;
    this.fly(AirportState.Coming, "animation2", () => {
      this.standStill();
      // Over a cell's event or an offer the guide could not be followed; `AirportSite` starts it afterwards.
      if (isBoardFree()) {
        services.showGuide?.(guide, 0, () => {
          allowUnlockPopUps();
          unlockFruitOrder();
        });
      }
      this.pointAtRewards();
    });
  }

  /**
   * Reached when the plane has landed, or from leave when it was back before the player had read
   * the text. A cover, if one was laid, is lifted first so that step 5 can be followed.
   */
  private pointAtRewards() {
    this.uncover?.();
    services.showGuide?.(guide, 5, allowUnlockPopUps);
  }

  private standStill() {
    this.state = AirportState.Still;
    this.isTakingOff = this.panel.node.active = false;
    this.plane.play("animation3");
    this.btnOpen.active = true;
    // This comes last because refreshTip does nothing while the open button is inactive.
    this.refreshTip();
  }

  /**
   * The sign means a reward to collect, or a return not yet looked at when the order has nothing
   * else to report. The bubble means thanks or filling. The conditions exclude each other, so the
   * two do not show together.
   */
  private refreshTip() {
    if (!this.btnOpen.active || isLocked()) return;
    const { None, CanGotReward, CanThanks, CanFill } = FruitOrderStatus;
    const summary = getFruitOrderStatus();
    this.tipNode.active = summary === CanGotReward || (summary === None && this.hasNews);
    this.tipBubble.active = summary === CanThanks || summary === CanFill;
    this.tipLabel.text = summary === CanThanks ? "fruit14" : "fruit13";
  }

  private onClickBtnFruitOrder() {
    // A press while the map is moving is dropped, since the button lets drags through to the map.
    if (ComponentManager._ins.NewDiceView?.MapScale.getIsMoving()) return;
    if (isLocked()) return TipDefeat.show(i18n.t("tips18"));
    const onReply = ({ fruit }: { fruit: FruitOrderRecord }) => {
      QipanInfoData.fruit = fruit;
      if (!this.node.isValid) return;
      // The stored record may be out of date. If the fresh one shows a flight, the plane is sent
      // off and the order view stays closed.
      if (fruit.backRemain) this.init(true);
      else openView(ViewType.FruitOrderView);
    };
    submit(ServerMsg.fruit_show, {}, { method: "GET", onReply });
    // The press itself counts as having looked; this does not wait for the reply.
    this.hasNews = false;
    this.refreshTip();
  }

  private onClickBtnAddSpeed() {
    // Worked out once, so the price that the player confirms is the same one that is checked
    // against the diamonds and sent to the server.
    const price = speedUpPrice(QipanInfoData.fruit);
    if (lacksDiamonds(price)) return;
    const func = () => submit(ServerMsg.fruit_speed_up, { price }, { onReply: (reply) => this.takeOrder(reply) });
    openView(ViewType.CommonConfirmView, { desc: i18n.t("fruit24", { 1: price }), func });
  }
}
