import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import type { Guide } from "#core/kit/guide/Guide.tsx";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Node } from "#engine";
import {
  boxCount,
  collectibles,
  lessonStage,
  type SlingshotAttackPush,
  type SlingshotData,
  type SlingshotDots,
  type SlingshotExchangeConfig,
  type SlingshotFriendEntry,
  type SlingshotGift,
  type SlingshotIsland,
  type SlingshotItems,
  slingshotDotIndexes,
} from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    SlingshotAttack: SlingshotAttackPush;
    /** The friend whose island is shown; nothing at home. */
    SlingshotRefreshOtherHead: Pick<SlingshotFriendEntry, "headImg" | "name" | "prestige"> | undefined;
  }
}

/** `SlingshotEnterFid` of the player's own island. */
export const home = -1;

export const fullBoxes = () => Array<Flag>(boxCount).fill(0);

const placeholder: SlingshotData = {
  quality: 1,
  boxes: fullBoxes(),
  refreshRemain: 0,
  stone: 0,
  refreshCard: 0,
  dot: 0,
  canExchange: 0,
  bags: collectibles.map(() => 0),
  todayGotStoneCnt: 0,
  todayGotStone: 0,
  todayGotStoneLimit: 0,
  canAttackCnt: 0,
  showOpenAnimation: 0,
  openTime: 0,
  closeTime: 0,
  series: 1,
  guide: 0,
  exchangeConfigs: [],
};

export const slingshot = {
  /** Replaced whole at every opening, so keep no reference to it. */
  SlingshotData: placeholder,
  /** The owner of the island shown: a friend's uid, or `home`. */
  SlingshotEnterFid: home,
  /** The lesson about the telescope is running. */
  tempGuide: false,
};

/** The steps of the lesson's overlay; 1 and 2 praise the first two hits. */
export const lessonStep = { fewBoxesLeft: 3, openRefresh: 4, useTelescope: 5, farewell: 6 };

export const isVisiting = () => slingshot.SlingshotEnterFid > 0;
/** Between two rounds nothing can be won, so nothing may be offered either. */
export const isResting = () => !LoginData.activity.slingshot?.endRemain && !isInShootingLesson();
export const isInShootingLesson = () => slingshot.SlingshotData.guide < lessonStage.refreshDue;
export const hasBird = () => slingshot.SlingshotData.stone > 0 || isInShootingLesson();
export const holdsCollectible = (kind: number) => (slingshot.SlingshotData.bags[kind - 1] ?? 0) > 0;

/** Whether the player holds a whole set. */
export const isReady = ({ needs }: SlingshotExchangeConfig) => needs.every(holdsCollectible);

export const boxImage = (quality: number) => `image/slingshot/slingshot_bag${Math.min(quality, 3)}`;
export const collectibleImage = (kind: number | string) => `image/comIcon/comIcon_slingshot${kind}`;

export class SlingshotProxy {
  /** Takes the reply of "/slingshot/show", which also ends a visit. */
  static takeRecord(reply: SlingshotData) {
    slingshot.SlingshotData = reply;
    SlingshotProxy.takeDots(reply);
    if (!isVisiting()) return;
    slingshot.SlingshotEnterFid = home;
    EventCenter.dispatchEvent(EventConst.SlingshotEnterFriend);
    EventCenter.dispatchEvent(EventConst.SlingshotRefreshOtherHead, undefined);
  }

  static takeIsland({ quality, boxes, refreshRemain }: SlingshotIsland) {
    Object.assign(slingshot.SlingshotData, { quality, boxes, refreshRemain });
  }

  static takeItems({ stone, refreshCard }: SlingshotItems) {
    Object.assign(slingshot.SlingshotData, { stone, refreshCard });
  }

  static takeBags(bags: number[]) {
    slingshot.SlingshotData.bags = bags;
    EventCenter.dispatchEvent(EventConst.RefreshSlingshotBags);
  }

  static takeDots({ dot, canExchange }: SlingshotDots) {
    Object.assign(slingshot.SlingshotData, { dot, canExchange });
    for (const index of slingshotDotIndexes) LoginData.loginDot[index] = dot;
    const hubRow = LoginData.exploreActivity.slingshot;
    if (hubRow) hubRow.dot = dot;
    EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  /** Shows a step of the lesson; `callback` runs at the tap that ends a talk. */
  static showGuide(target: Node | null, step: number, callback?: () => void, delayMs?: number) {
    const ui = UIView._ins;
    const show = () => ui.getViewComponent<Guide>(ViewType.Guide)?.slingshotShow(target, step, callback, delayMs);
    if (ui.isShow(ViewType.Guide)) show();
    else ui.showView(ViewType.Guide, LayerType.highestLayer, { openCall: show });
  }

  static hideGuide() {
    if (UIView._ins.getView(ViewType.Guide)) ViewManager._ins.destoryGuide();
  }

  /** The payment flow takes the totals and the next offer, and shows the rewards. */
  static buyGift(gift: SlingshotGift) {
    services.pay?.(gift.id, {
      onReply: ({ slingshotItem }) => {
        if (slingshotItem) SlingshotProxy.takeItems(slingshotItem);
        EventCenter.dispatchEvent(EventConst.SlingshotRefreshStone);
        UIView._ins.destroyView(ViewType.SlingshotGiftView);
      },
    });
  }
}
