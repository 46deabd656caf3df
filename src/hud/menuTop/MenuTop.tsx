/*
 * Draws the bar at the top of the main screen and keeps its speed, prestige, pet mark, name, head
 * and sky in step with `LoginData` and `DataProxy`. `render` builds the nodes and stores
 * references to them; `draw` then fills them, and `handlers` sends later events to the same small
 * refresh methods, so a change touches just its own part. Visibility runs apart from the data:
 * `menuTopTitle` switches the head and the speed, while `menuTopActive` and `menuTopActive2`
 * switch the whole bar and share the timer in `waiting`.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { Caption, ComHead, CountLabel, colours, Dot, Fit, NotchGap, Pill } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isMiniGame, isTW } from "#core/utils/channel.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Button, clock, fill, isTap, type Label, Node, Sprite, use } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { isCommunityUnvisited } from "../settings/community.ts";
import { Figure } from "./Figure.tsx";

declare module "#core/feature.ts" {
  interface Events {
    /**
     * Shows or hides the bar a moment later; showing waits as long as views are open.
     */
    MenuTopActive: boolean;
    /**
     * Shows or hides the bar at once and ends any wait that is still running.
     */
    MenuTopActive2: boolean;
    /** 1 hides the player's head and speed, 2 shows them. */
    menuTopTitle: 1 | 2;
    /** The number to show, if not that of the player record. */
    RefreshPrestige: number | undefined;
    /** True from the dice board's walk. */
    RefreshCoins: boolean | undefined;
  }
}

declare module "#core/view/ComponentManager.ts" {
  interface LiveComponents {
    MenuTop: MenuTop;
  }
}

/** Up to this prestige the head shows no dot. */
const leastPrestige = 50;

const formatSpeed = (value: number) => i18n.t("ui_main20", { 1: formatNum(value) });

/**
 * The x positions of the three pills. The row below reuses the first two, which puts the speed
 * under the gold and the pet mark under the wood.
 */
const columns = [232, 435, 638] as const;
/** Leaves a gap between a plus and the next icon. */
const pillScale = 0.92;

/** The resource bar: the player's head and currencies. Rewards fly to its icons. */
export class MenuTop extends BaseView {
  /** The sun or the moon. */
  weatherIcon!: Sprite;
  /**
   * Carries the `Button` that `showSky` switches on and off, with `weatherIcon` as its child.
   */
  weatherBgIcon!: Sprite;
  private headNode!: Node;
  private headImg!: ComHead;
  /**
   * Despite its name it also lights for the sign-in reward and the community; see `initRedPoint`.
   */
  private avatarFrameDot!: Dot;
  private nameLabel!: Label;
  private prestigeLabel!: CountLabel;
  private speedNode!: Node;
  private speedLabel!: CountLabel;
  private petMarkLabel!: CountLabel;
  /** The timer of `showWhenFree`. */
  private waiting: number | null = null;

  override render() {
    const sky = use(Button, { onClick: () => TipDefeat.show(i18n.t("ui_visitor3")) });
    // Scales the whole bar, not the single icons: at 0.8 its 750 by 150 take up 600 by 120.
    const scale = Global.isAudit ? 0.8 : 1;
    return (
      <Node margins={fill}>
        <Node
          name="mainNode"
          size={[750, 150]}
          anchor={[0, 1]}
          scale={scale}
          margins={{ left: 0, top: 10 }}
          components={[use(NotchGap)]}
        >
          <Pill scale={pillScale} type="gold" x={columns[0]} y={-40} onPlus={() => DataProxy.gotoAimNew("gotGold")} />
          <Pill scale={pillScale} type="wood" x={columns[1]} y={-40} onPlus={moreWood} />
          <Pill
            scale={pillScale}
            type="diamond"
            x={columns[2]}
            y={-40}
            onPlus={() => DataProxy.gotoAimNew("gotDiamond")}
          />
          {this.renderSpeed()}
          <Figure
            scale={pillScale}
            name="petMark"
            x={columns[1]}
            y={-97}
            icon="image/main/pet_Icon"
            format={(score) => formatNum(score)}
            labelRef={(label) => (this.petMarkLabel = label)}
            onClick={() => openWithReply(ServerMsg.pet_show_total_score_po, ViewType.PetScoreUpView)}
          />
          <Sprite ref={(sprite) => (this.weatherBgIcon = sprite)} x={708} y={-98} touch={{}} components={[sky]}>
            <Sprite name="weatherIcon" ref={(sprite) => (this.weatherIcon = sprite)} y={2} />
          </Sprite>
          {this.renderHead()}
          {/* What its buttons open would lie over the first guide's next target. */}
          <Node
            name="GuideShield"
            margins={fill}
            touch={{
              // The shield comes last among the children and so lies over the icons. The guide's
              // state is asked for in a function, not fixed at rendering, so nobody has to remove
              // the shield when the guide ends.
              swallow: () => DataProxy.isGuide(),
              // Only a tap gets the hint; the end of a drag stays without an answer.
              end: (touch) => DataProxy.isGuide() && isTap(touch) && TipDefeat.show(i18n.t("tips2")),
            }}
          />
        </Node>
      </Node>
    );
  }

  /**
   * The node is kept in a field because `menuTopTitle` hides it together with the head.
   */
  private renderSpeed() {
    this.speedNode = (
      <Figure
        scale={pillScale}
        name="speedNode"
        x={columns[0]}
        y={-97}
        icon="image/main/income"
        format={formatSpeed}
        labelRef={(label) => (this.speedLabel = label)}
        onClick={() => this.onClickShowBuildSpeedUpView()}
      />
    );
    return this.speedNode;
  }

  private renderHead() {
    // The button itself is mute, because `onHeadClick` plays the sound after its own checks. A tap
    // that is ignored thus stays silent.
    const button = use(Button, { sound: null, onClick: () => this.onHeadClick() });
    return (
      <Node
        name="headNode"
        ref={(node) => (this.headNode = node)}
        x={66}
        y={-57}
        size={[116, 116]}
        components={[button]}
      >
        <ComHead name="headImg" ref={(head) => (this.headImg = head)} />
        <Sprite src="image/kit/level_plate" size={[104, 38]} y={-54}>
          <CountLabel
            ref={(label) => (this.prestigeLabel = label)}
            name="prestigeLabel"
            x={8}
            y={1}
            font="Title"
            fontSize={24}
            outlineColor={colours.orangeEdge}
            outlineWidth={2}
            components={[use(Fit, { width: 70 })]}
          />
          <Sprite name="prestigeIcon" src="image/kit/star" x={-42} y={2} size={[40, 40]} />
        </Sprite>
        <Sprite src="image/kit/dark_24" size={[120, 32]} y={-88} />
        <Caption
          ref={(label) => (this.nameLabel = label)}
          y={-87}
          fontSize={22}
          outlineColor={colours.pillEdge}
          outlineWidth={3}
          components={[use(Fit, { width: 124 })]}
        />
        <Dot ref={(dot) => (this.avatarFrameDot = dot)} x={48} y={48} />
      </Node>
    );
  }

  override readonly handlers = {
    [EventConst.RefreshSpeed]: this.refreshSpeed,
    [EventConst.RefreshPrestige]: this.refreshPrestige,
    [EventConst.RefreshPetMark]: this.initPetMark,
    [EventConst.onChangeHead]: this.updateHead,
    [EventConst.RefreshVip]: this.updateHead,
    [EventConst.onChangeName]: this.refreshName,
    // A new player chooses name and figure together.
    [EventConst.RefreshRoleGender]: this.refreshName,
    [EventConst.RefreshRedPoint]: this.initRedPoint,
    [EventConst.DayAndNight]: this.showSky,
    [EventConst.menuTopTitle]: this.menuTopTitle,
    [EventConst.MenuTopActive]: this.menuTopActive,
    [EventConst.MenuTopActive2]: this.menuTopActive2,
    [EventConst.GuideFirstOver]: this.showPluses,
  };

  /**
   * Writes to the references that `render` stores, so it can only run after it.
   */
  override draw() {
    // This event updates the amounts.
    EventCenter.dispatchEvent(EventConst.RefreshCoins);
    this.refreshSpeed();
    this.refreshPrestige();
    this.refreshName();
    this.initPetMark();
    this.updateHead();
    this.initRedPoint();
    this.showSky();
    this.showPluses();
  }

  /** They come with the first guide's end, since none of them answers before. */
  private showPluses() {
    // The pluses are found by their node name alone, anywhere below the bar. A plus with another
    // name would stay visible during the guide.
    for (const node of this.node.walk()) if (node.name === "BtnPlus") node.active = !DataProxy.isGuide();
  }

  private refreshSpeed() {
    this.speedLabel.value = LoginData.speed;
    // Only the first of the next builds counts. With a speed of 120 and a `needSpeed` of 200,
    // listeners get `need` 200 and `now` 120. With an empty list the label is still renewed, but
    // no progress is sent.
    const [next] = islandData.nextBuilds;
    if (!next) return;
    EventCenter.dispatchEvent(EventConst.SpeedRefreshProgress, { need: next.needSpeed, now: LoginData.speed });
  }

  /** A star that has just landed passes the prestige to show. */
  private refreshPrestige(value?: unknown) {
    // `draw` passes nothing and gets the player record's prestige. The test is for the type, not
    // for truth, so a passed 0 is shown as 0.
    this.prestigeLabel.value = typeof value === "number" ? value : LoginData.prestige;
    EventCenter.dispatchEvent(EventConst.initCoolGift);
    EventCenter.dispatchEvent(EventConst.RefreshExploreBtn);
  }

  private refreshName() {
    this.nameLabel.string = LoginData.name;
  }

  private initPetMark() {
    this.petMarkLabel.value = LoginData.totalPetScore;
  }

  private updateHead() {
    const { headImg, nowAvatarFrame } = LoginData;
    this.headImg.initItem({ uid: 0, headImg, nowAvatarFrame });
  }

  private initRedPoint() {
    const { prestige, avatarFrameDot, authDot } = LoginData;
    // Three independent reasons for a dot: a frame, the sign-in reward in mini-games while
    // `authDotShow` is set, and a community page not yet visited on the "TW" channel.
    const calls = [avatarFrameDot, authDot && Global.authDotShow && isMiniGame(), isTW() && isCommunityUnvisited()];
    // One reason is enough, but the prestige must be above the limit: at 50 the dot stays off
    // whatever waits, at 51 it shows.
    this.avatarFrameDot.count = prestige > leastPrestige && calls.some(Boolean);
  }

  /**
   * Both pictures share a stem: by day `menu_icon1` and `menu_icon1_bg`, by night `icon_night` and
   * `icon_night_bg`. A new sky icon therefore needs a partner ending in `_bg`.
   */
  showSky() {
    const isDay = DataProxy.isDay();
    const icon = isDay ? "menu_icon1" : "icon_night";
    this.weatherIcon.src = `image/main/${icon}`;
    this.weatherBgIcon.src = `image/main/${icon}_bg`;
    // Only the moon has something to say.
    this.weatherBgIcon.node.getComponent(Button)!.enabled = !isDay;
  }

  // --- Taps ---

  private onHeadClick() {
    // Leaves before the sound, so that during the guide or while `diceRuning` is set the head
    // seems inert.
    if (DataProxy.isGuide() || Global.diceRuning) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    // While the guide's view is on screen, the tap is heard but opens nothing.
    if (!UIView._ins.isShow(ViewType.Guide)) openView(ViewType.SettingView);
  }

  private onClickShowBuildSpeedUpView() {
    // The step is recorded on each tap, before the request and whatever its outcome. Without a
    // `setGuideStep` service the call is skipped.
    services.setGuideStep?.(GuideEventType.SaveTopSpeedRed, 1);
    openWithReply(ServerMsg.island_show_speed_map, ViewType.BuildSpeedUpView);
  }

  // --- Showing and hiding ---

  /** 1: panels with a title of their own take the head's place. */
  private menuTopTitle(mode: number) {
    // Any mode but 2 hides both nodes. The currencies, the pet mark and the sky stay in place.
    this.headNode.active = mode === 2;
    this.speedNode.active = mode === 2;
  }

  private menuTopActive(isActive: boolean) {
    // The open views are looked up inside the callback, so that views which the caller opens or
    // closes right after the event are counted too. Hiding goes through at once from here, as does
    // showing with no view open; showing under an open view goes to `showWhenFree`.
    clock.after(0, () => {
      if (!isActive || !UIView._ins.isOpenList()) this.menuTopActive2(isActive);
      else this.showWhenFree();
    });
  }

  /** The view that keeps the bar hidden may not be one that shows it again when it closes. */
  private showWhenFree() {
    // Ends an earlier wait first. Otherwise its number would be overwritten and that timer could
    // no longer be cancelled.
    clock.cancel(this.waiting);
    const ui = UIView._ins;
    // The dice board has a bar of its own.
    this.waiting = clock.every(200, () => {
      // Looks again at each tick and leaves the bar as it is until both conditions hold.
      // `menuTopActive2` cancels this very timer, so the first success is also the last tick.
      if (!ui.isOpenList() && !ui.isShow(ViewType.NewDiceView)) this.menuTopActive2(true);
    });
  }

  private menuTopActive2(isActive: boolean) {
    // The latest order wins: without this, a bar hidden during a wait would come back as soon as
    // the views are closed.
    clock.cancel(this.waiting);
    this.node.active = isActive;
    // A pet's training raises the prestige without an event, while the bar is hidden.
    if (isActive) this.prestigeLabel.value = LoginData.prestige;
  }
}

/**
 * Wood has a view of its own to get more, whereas the pluses of gold and diamonds lead to a
 * `gotoAimNew` target.
 */
const moreWood = () => showGetResourceView(GetResourceViewType.Wood);
