import { clock, guard, type Label, type Node, type Vec2 } from "#engine";
import { isGuide } from "../data/queries.ts";
import { setGuide } from "../data/syncs.ts";
import type { Rewards, RewardsListEntry } from "../data/wire.ts";
import type { PlainView } from "../declared.ts";
import { EventCenter } from "../EventCenter.ts";
import type { AlertOptions } from "../kit/dialogs/ComAlert.tsx";
import type { Cloud } from "../kit/effects/Cloud.tsx";
import { flyCurrency, flyPieces } from "../kit/flights/flyPieces.tsx";
import { flyPrestige, type PrestigeOptions } from "../kit/flights/flyPrestige.tsx";
import { type GoldGushParams, gush, popShred } from "../kit/flights/gush.tsx";
import { hopRewards } from "../kit/flights/hopRewards.tsx";
import { bringHome, takeOut } from "../kit/flights/offerIcon.ts";
import { coverTouches } from "../kit/locks/coverTouches.tsx";
import { HttpServer } from "../net/HttpServer.ts";
import { services } from "../plugins.ts";
import { SoundManager } from "../sound/SoundManager.ts";
import { SoundType } from "../sound/SoundType.ts";
import { Const } from "../state/Const.ts";
import { Global, type RewardEntry } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { ViewType } from "../tables/ViewType.ts";
import { rewardEntries } from "../utils/rewards.ts";
import { LayerType } from "../view/layers.ts";
import { openView } from "../view/openView.ts";
import { UIView } from "../view/UIView.tsx";
import { showAlert } from "./alerts.ts";
import { type RewardReply, revealPets } from "./rewards/petRewards.ts";
import { rewardsShown, takeRewards } from "./rewards/rewardQueue.ts";

type Call = (() => void) | null;

/** How rewards are shown: one after another, in a grid with a button, or hopping to their counters at once. */
export enum ComRewardType {
  comReward1 = 1,
  comReward2 = 2,
  comReward3 = 3,
}

const popUpOf = (style?: ComRewardType) => {
  if (style === ComRewardType.comReward1) return ViewType.ComReward;
  return style === ComRewardType.comReward3 ? ViewType.ComReward3 : ViewType.ComReward2;
};

const toEntry = ({ type, val, double, rare }: RewardsListEntry): RewardEntry => ({ type, cnt: val, double, rare });

/** The first reward of a batch gives its sound; most have the same. */
const sounds: Record<string, string> = {
  prestige: SoundType.got_prestige,
  gold: SoundType.gold,
  diamond: SoundType.diamond,
};

declare module "#core/feature.ts" {
  interface Services {
    /** A banner advert under a pop-up that leaves room for one. */
    showBanner(): void;
    destroyBanner(): void;
    /** An interstitial advert. */
    showInter(): void;
    /** Leaves the dice board for the town. */
    diceToTown(done?: () => void): void;
  }
}

/** Reward pop-ups, alerts, screen transitions and flying effects. */
export class ViewManager {
  private static instance?: ViewManager;
  static get _ins() {
    return (ViewManager.instance ??= new ViewManager());
  }

  // --- Rewards ---

  /**
   * Shows a reply's rewards, then calls back. Store its totals first with `DataProxy.takeTotals`; `claim` does both.
   */
  showGotReward(reply: RewardReply, callback: Call = null, style?: ComRewardType) {
    if (reply.rollPets?.length) guard(() => this.showRewardOfPets(reply, callback));
    else this.showRest(reply, callback, style);
  }

  private showRest({ rewards, rewardsList }: RewardReply, callback: Call, style?: ComRewardType) {
    let entries: RewardEntry[] = [];
    // Damaged rewards are not shown, but the caller must go on.
    guard(() => {
      entries = rewards && Object.keys(rewards).length ? rewardEntries(rewards) : (rewardsList ?? []).map(toEntry);
    });
    this.showEntries(entries, callback, popUpOf(style));
  }

  showReward(rewards: Rewards, callback: Call = null, style?: ComRewardType) {
    const entries = rewardEntries(rewards);
    this.showEntries(entries, callback, popUpOf(style));
  }

  showRewardList(list: RewardsListEntry[], callback: Call = null, style?: ComRewardType) {
    this.showEntries(list.map(toEntry), callback, popUpOf(style));
  }

  showGuildGoldWashRewardList(list: RewardsListEntry[], callback: Call = null) {
    this.showEntries(list.map(toEntry), callback, ViewType.GuildGoldWashReward);
  }

  private showEntries(entries: RewardEntry[], callback: Call, popUp: PlainView) {
    if (!entries.length) {
      callback?.();
      return;
    }
    Global.rewardList.push(...entries);
    Global.rewardCallList.push(callback);
    this.openPopUp(popUp);
    SoundManager._ins.playEffect(sounds[entries[0]!.type] ?? SoundType.got_reward_card);
  }

  /** Pop-ups that were asked for and have not taken the waiting rewards yet. */
  private opening = new Set<ViewType>();

  private openPopUp(name: PlainView) {
    const ui = UIView._ins;
    // A grid lets the new rewards fly with its own; the others are followed by a pop-up of their own.
    const before = new Set<PlainView>([name, ViewType.ComReward2]);
    if ([...before].some((view) => this.opening.has(view))) return;
    for (const view of before) if (ui.isShow(view)) ui.destroyView(view);
    if (!Global.rewardList.length) return;
    this.opening.add(name);
    const opened = () => void this.opening.delete(name);
    ui.showView(name, LayerType.topLayer, {
      afterClosing: true,
      openCall: opened,
      closeCall: opened,
      failCall: () => {
        opened();
        hopRewards(takeRewards());
        rewardsShown();
      },
    });
  }

  /** Reveals the reply's pets one after another, each out of its box, and then shows the rest. */
  async showRewardOfPets(reply: RewardReply, callback: Call = null, boxType?: string) {
    try {
      await revealPets(reply, boxType);
    } finally {
      this.showRest(reply, callback);
    }
  }

  // --- Alerts and cards ---

  /** Shows an alert after those already queued; see `AlertOptions` for its buttons. */
  showAlert(options: AlertOptions, layer = LayerType.uiLayer) {
    showAlert(options, layer);
  }

  /** Shows another player's card. `nameLabel` follows when the player gives them a remark. */
  showPlayerInfoView(uid: number, from?: number, nameLabel?: Label) {
    if (uid === LoginData.uid) return;
    HttpServer._ins.getReq(ServerMsg.friend_show_player, { fid: uid }, (player) => {
      UIView._ins.showView(ViewType.PlayerInfoView, LayerType.uiLayer, {
        data: Object.assign(player, { nameLabel, from }),
      });
    });
  }

  showRankUp() {
    if (!isGuide()) UIView._ins.showView(ViewType.RankUpView, LayerType.topLayer);
  }

  // --- From screen to screen ---

  /** Callbacks that wait for the cloud to load. */
  private cloudComes: (() => void)[] | null = null;

  private get cloud() {
    return UIView._ins.getViewComponent<Cloud>(ViewType.Cloud);
  }

  /** Slides a cloud over the screen and calls back when all is covered. From the left, for type 2 from the right. */
  showCloud(type = 1, callback: Call = null, duration?: number, layer = LayerType.topLayer) {
    const cover = () => {
      if (this.cloud) this.cloud.show(type, callback, duration);
      else callback?.();
    };
    if (this.cloudComes) this.cloudComes.push(cover);
    else if (UIView._ins.isShow(ViewType.Cloud)) cover();
    else {
      this.cloudComes = [cover];
      UIView._ins.onLoadFailed = () => this.hideCloud();
      SoundManager._ins.playEffect(SoundType.cloud);
      const goOn = () => {
        const calls = this.cloudComes ?? [];
        this.cloudComes = null;
        for (const call of calls) guard(call);
      };
      UIView._ins.showView(ViewType.Cloud, layer, { ignoreLoading: true, openCall: goOn, failCall: goOn });
    }
  }

  hideCloud(callback: Call = null, duration?: number) {
    const uncover = () => {
      if (this.cloud) this.cloud.hide(callback, duration);
      else callback?.();
    };
    if (this.cloudComes) this.cloudComes.push(uncover);
    else if (this.cloud) uncover();
  }

  /** Changes the screen behind a cloud, which slides away when that is done, however it ends. */
  async behindCloud(change: () => unknown, type = 1) {
    await new Promise<void>((covered) => this.showCloud(type, covered));
    try {
      await change();
    } finally {
      this.hideCloud();
    }
  }

  /** Opens the dice board behind a cloud, which the board takes away when it has its pictures. */
  async viewToDice(callback: Call = null) {
    const uncover = coverTouches(UIView._ins.layerMap.uiLayer);
    try {
      await new Promise<void>((covered) => this.showCloud(1, covered));
      const isOpen = await openView(ViewType.NewDiceView, undefined, { ignoreLoading: true }).opened;
      if (!isOpen) return this.hideCloud();
      EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
      await clock.wait(800);
    } finally {
      uncover();
      callback?.();
    }
    services.showInter?.();
    services.showGuildInvite?.();
  }

  viewToTown(callback?: () => void) {
    if (services.diceToTown) services.diceToTown(callback);
    else callback?.();
  }

  /** Moves an offer's icon to the middle of the main buttons while the offer is open. */
  limitGiftIconActionIn(icon: Node) {
    const buttons = UIView._ins.getView(ViewType.MainButton);
    if (buttons) takeOut(icon, buttons);
  }

  /** Lets the icon fly back into its column; `atOnce` for an offer that has run out. */
  limitGiftIconActionOut(icon: Node, atOnce = false) {
    bringHome(icon, atOnce);
  }

  /** Ends the present step of the scripted tutorial. */
  destoryGuide() {
    LoginData.guideStep++;
    setGuide();
    UIView._ins.destroyView(ViewType.Guide);
  }

  // --- Effects; places are given on the stage, unless a parent is named ---

  /** Pieces of a currency (`Const.urlSpineGold` …) burst out and fly to a counter, whose event is dispatched. */
  showFlyEffect(url: string, count: number, from: Vec2, to: Vec2, callback?: () => void) {
    flyCurrency(url, count, from, to, callback);
  }

  /** The same with pieces of any other kind. */
  showFlyEffectNode(make: () => Node, poolName: string, count: number, from: Vec2, to: Vec2, callback?: () => void) {
    flyPieces({ poolName, make, count, from, to, scale: [0.6, 1], first: callback });
  }

  /** Coins, or logs, shoot up and fall. */
  showGoldGush(params: GoldGushParams, parent: Node, isWood = false) {
    return gush(params, parent, [isWood ? Const.urlWood : "image/kit/coin"]);
  }

  /** A pop of confetti, at a place of the parent. */
  showShred(x: number, y: number, parent = UIView._ins.layerMap.topLayer) {
    return popShred(x, y, parent);
  }

  /** A star hops out of a node and flies to the prestige counter. */
  showPrestigeAction(start: Node, options: PrestigeOptions = {}) {
    flyPrestige(start, options);
  }
}
