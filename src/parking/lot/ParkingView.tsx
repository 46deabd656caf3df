import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Ground } from "#core/kit/index.ts";
import { arrivalOf } from "#core/net/arrival.ts";
import { ask } from "#core/net/ask.ts";
import { RequestFailed } from "#core/net/failures.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { topEdge } from "#core/utils/nodes.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { escapeMarkup, fill, Node, Sprite, use } from "#engine";
import type { OwnAndHost } from "../events.ts";
import { phraseOf } from "../info/ParkingMessageItem.tsx";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { PushGate } from "../model/PushGate.ts";
import { loadCars } from "../model/requests.ts";
import { PointsProgress } from "../pieces/PointsProgress.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { CarPark, OwnCarPark, ParkingMessage, ParkingOwner, ParkingPoints } from "../wire.ts";
import { FriendPanel } from "./FriendPanel.tsx";
import { HostSign } from "./HostSign.tsx";
import { SideButtons } from "./SideButtons.tsx";
import { Site } from "./Site.tsx";
import { TopBar } from "./TopBar.tsx";

const sitePlaces = [
  { x: 34, y: 158 },
  { x: 34, y: -42 },
  { x: 34, y: -242 },
];

const lessonSteps = { takeBack: 2, park: 15 };

const cloudFrom = { left: 1, right: 2 };

/** A car that vanishes from its site before the player's eyes needs a word. */
function tell(message: ParkingMessage) {
  const phrase = phraseOf(message);
  if (!phrase) return;
  const values = Object.entries(phrase.values).map(([key, value]) => [key, escapeMarkup(String(value))]);
  Toast.show(i18n.t(phrase.text, Object.fromEntries(values)), 4000);
}

/** The lesson begins with a full car on the first site, and with no points. */
const isReadyForLesson = ({ site: [first], money }: OwnCarPark) =>
  first?.fid === LoginData.uid && first.status === PARKING_CAR_STATE.MONEY_FULL && money.totalMoney === 0;

const orderOf = ({ site }: CarPark) => arrivalOf(site)?.order ?? 0;

/** One car park at a time, the player's own or a visited one, and the ways to all the rest of the parking game. */
export class ParkingView extends BaseView {
  private sites: Site[] = [];
  private progress!: PointsProgress;
  private sign!: HostSign;
  private buttons!: SideButtons;
  private friends!: FriendPanel;
  /** The latest record of the car park on show. */
  private shown: CarPark | null = null;
  private pushes = new PushGate<number>(this, (uid) => this.reload(uid));

  override render() {
    const top = topEdge();
    return (
      <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}>
        <Ground name="Background" src="image/parking/image/grass" touch={{ end: () => this.friends.hide() }} />
        <Sprite src="image/parking/image/ground" />
        <Node name="posArr">
          {sitePlaces.map((place, index) => (
            <Site
              name={`site${index + 1}`}
              {...place}
              ref={(site) => this.sites.push(site)}
              onChoose={() => this.chooseCar(index + 1)}
            />
          ))}
        </Node>
        <HostSign
          margins={{ centerX: 0, top: top + 316 }}
          ref={(sign) => (this.sign = sign)}
          onHome={() => this.goHome()}
        />
        <PointsProgress margins={{ centerX: 0, top: top + 126 }} ref={(progress) => (this.progress = progress)} />
        <TopBar margins={{ centerX: 0, top: top + 6 }} onClose={() => this.close()} />
        <SideButtons margins={{ centerX: 0, bottom: 24 }} ref={(buttons) => (this.buttons = buttons)} />
        <FriendPanel ref={(panel) => (this.friends = panel)} />
      </Node>
    );
  }

  override readonly handlers: Handlers = {
    CLICK_OTHER_HOME: this.visit,
    RECALL_CAR: this.drawEither,
    UPGRADE_CAR: this.drawEither,
    PARKING_CAR: this.drawSites,
    EXPEL_CAR: this.drawSites,
    SHOW_CAR_ANI: (arrival) =>
      arrival.siteData.ownerUid === this.shownUid && this.sites[arrival.siteId - 1]?.driveIn(arrival),
    UPDATE_MONEY: this.drawProgress,
    UPDATE_MONEY_RWD: this.drawProgress,
    SHOW_MONEY_ANI: (points) => this.progress.flyCoins(this.node, points),
    SKIP_TO_OTHER: () => this.friends.open(),
    REFRESH_PARKING_LIST: () => this.friends.reload(),
    UPDATE_CARS_DOT: this.drawDots,
    UPDATE_PARK_DOT: this.drawDots,
    UPDATE_PARKS_DOT: this.drawDots,
    UPDATE_EXPEL: this.drawCarButtons,
    PARKING_MESSAGE: tell,
    [EventConst.RefreshParkingSite]: ({ content }) => this.pushes.take(Number(content)),
    [EventConst.RefreshParkingDot]: this.lightDot,
    [EventConst.initDayAndNight]: this.readAgain,
  };

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    this.showHost(null);
  }

  override async onInitComplelte() {
    const { mineData } = ParkingProxy;
    this.beginLessonAnew();
    if (mineData?.showOpenAnimation) {
      mineData.showOpenAnimation = 0;
      // The splash would take the tap on the car that the guide points at.
      await openView(ViewType.SlingshotStartView).closed;
    }
    if (this.node.activeInTree) for (const step of [0, 6]) services.showGuide?.(GuideEventType.GuideParking, step);
  }

  /** A lesson that the end of a round has cut short has its full car back. */
  private beginLessonAnew() {
    const step = services.getGuideStep?.(GuideEventType.GuideParking) ?? 0;
    const { mineData } = ParkingProxy;
    if (step > lessonSteps.takeBack && step <= lessonSteps.park && mineData && isReadyForLesson(mineData))
      services.setGuideStep?.(GuideEventType.GuideParking, 0);
  }

  override onClose() {
    const { activityData, mineData } = ParkingProxy;
    ParkingProxy.clearData();
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    if (activityData && mineData) activityData.dot = mineData.dot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    services.showInter?.();
  }

  private get shownUid() {
    return ParkingProxy.visitedUid || LoginData.uid;
  }

  // --- Drawing ---

  override draw() {
    const { mineData } = ParkingProxy;
    if (!mineData) return;
    this.drawProgress(mineData.money);
    this.drawSites(mineData);
    this.drawDots();
  }

  /** Ignores other car parks. If a newer reply came during an animation, draws that one instead. */
  private drawSites(park: CarPark) {
    if (park.ownerUid !== this.shownUid) return;
    const { shown } = this;
    const latest = shown?.ownerUid === park.ownerUid && orderOf(shown) > orderOf(park) ? shown : park;
    this.shown = latest;
    for (const [index, site] of this.sites.entries()) site.show(latest.site.find(({ siteId }) => siteId === index + 1));
  }

  /** The player's car may stand at home or on the visited car park. */
  private drawEither(reply: OwnAndHost) {
    this.drawSites(reply.friendParkSite?.ownerUid === this.shownUid ? reply.friendParkSite : reply);
  }

  private drawProgress(points: ParkingPoints) {
    this.progress.data = points;
  }

  private drawDots() {
    this.buttons.drawDots();
  }

  private drawCarButtons() {
    for (const { car } of this.sites) car?.drawState();
  }

  private lightDot() {
    if (ParkingProxy.mineData) ParkingProxy.mineData.dot = 1;
    DataProxy.light(ParkingProxy.activityData, "dot");
    // A friend may have sent the player's car away.
    this.friends.refresh();
  }

  // --- From car park to car park ---

  /** Called only with a car park's reply at hand, so that taps never act on another one than the player sees. */
  private showHost(owner: ParkingOwner | null) {
    ParkingProxy.SelectParkInfo.uid = owner?.uid ?? 0;
    this.sign.data = owner;
  }

  private async visit(owner: ParkingOwner) {
    if (owner.uid === ParkingProxy.visitedUid) return;
    await ViewManager._ins.behindCloud(async () => {
      const { friendParkSite, money } = await this.readOther(owner.uid);
      if (ParkingProxy.mineData) ParkingProxy.mineData.money = money;
      this.showHost(owner);
      this.drawSites(friendParkSite);
      this.drawProgress(money);
    }, cloudFrom.right);
  }

  private async goHome() {
    await ViewManager._ins.behindCloud(async () => {
      await this.readOwn();
      this.showHost(null);
      this.friends.hide();
      this.draw();
    }, cloudFrom.left);
  }

  private async reload(uid: number) {
    if (uid !== this.shownUid) return;
    if (ParkingProxy.visitedUid) return this.drawSites((await this.readOther(uid)).friendParkSite);
    await this.readOwn();
    this.draw();
  }

  /** Sites, cars and supplies may have changed with the rest of the player's state, or the event may be over. */
  private async readAgain() {
    try {
      await this.readAll();
    } catch (error) {
      if (error instanceof RequestFailed && error.isRefused) this.leaveRound();
      throw error;
    }
  }

  /** The dialogs show what is gone, and the dots of the last round do not hold for the next. */
  private leaveRound() {
    ParkingProxy.mineData = null;
    for (const view of Object.values(ViewType)) if (view.startsWith("parking/")) UIView._ins.destroyView(view);
    TipDefeat.show(i18n.t("slingshot23"));
  }

  private async readAll() {
    const fid = ParkingProxy.visitedUid;
    const own = await this.until(ask("/park/show", { uid: LoginData.uid }));
    // The new round has begun with the lesson's car, and the lesson begins anew when the player comes back.
    if (own.showOpenAnimation && isReadyForLesson(own)) {
      UIView._ins.hideView(ViewType.NewGuideNode);
      services.setGuideStep?.(GuideEventType.GuideParking, 0);
      return this.leaveRound();
    }
    const cars = await this.until(ask("/park/show-car", { uid: LoginData.uid }));
    const host = fid ? await this.readOther(fid) : undefined;
    ParkingProxy.mineData = own;
    ParkingProxy.mineCarData = cars;
    ParkingProxy.refreshCarBack(own);
    EventCenter.dispatchEvent("RECALL_CAR", { ...own, ...host });
    EventCenter.dispatchEvent("UPDATE_MONEY", own.money);
    for (const event of ["UPDATE_EXPEL", "UPDATE_PARK", "UPDATE_PARK_DOT"] as const) EventCenter.dispatchEvent(event);
    this.friends.reload();
  }

  private async readOwn() {
    ParkingProxy.mineData = await this.until(ask("/park/show", { uid: LoginData.uid }));
  }

  private readOther(fid: number) {
    return this.until(ask("/park/show-friend", { uid: LoginData.uid, fid }));
  }

  private chooseCar(siteId: number) {
    ParkingProxy.SelectParkInfo.siteId = siteId;
    loadCars(() => this.isValid && openView(ViewType.ParkingParkView));
  }
}
