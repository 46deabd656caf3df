/*
 * Draws a dialog with a row for each way to get gold and sends the claims for them. Opening data
 * and replies alike go through `take`, which merges them into `this.data`, turns seconds left into
 * points in time and has `show` rebuild the rows. A row offers its button, or a count-down while
 * its way cools down; when the count-down ends, `show` runs again and the button returns. The
 * state of a watched advert is kept outside the view, so a reply that comes after closing still
 * settles it.
 */
import { clock, Layout, type Node, Sprite } from "#engine";
import { EarnedReward, VideoRewardType } from "../../data/earned.ts";
import { EventCenter } from "../../EventCenter.ts";
import { PriceButton } from "../../kit/buttons/PriceButton.tsx";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { VideoButton } from "../../kit/buttons/VideoButton.tsx";
import { Dialog, Field } from "../../kit/panels/Dialog.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Caption, Line, Name, TimeLabel } from "../../kit/values/labels.tsx";
import type { Params } from "../../net/wire.ts";
import { services } from "../../plugins.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { isForeverVip } from "../../utils/vip.ts";
import { BaseView } from "../../view/BaseView.ts";
import { endFinger } from "../../view/hands.ts";
import { LayerType } from "../../view/layers.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { UIView } from "../../view/UIView.tsx";
import { claim } from "../claim.ts";
import { VipButton } from "./GetResourceItem.tsx";
import { hintOnce, lacksDiamonds } from "./more.ts";
import type { GetGoldData } from "./wire.ts";

const goldGuide = 48;

/** As the latest reply tells. */
let videosLeft = 0;
/** It outlives the view. */
const watched = new EarnedReward(() => -videosLeft);

/**
 * Ties the view's name to the type of its data, which `BaseView<"GetGoldView">` looks up.
 */
declare module "#core/feature.ts" {
  interface Views {
    GetGoldView: GetGoldData;
  }
}

/** Three ways to gold: an advert, diamonds, and what the shops have taken in. */
export class GetGoldView extends BaseView<"GetGoldView"> {
  /**
   * Set by the `ref` in `render`, so `show` must not run before that.
   */
  private rows!: Node;
  /** When each option can be used again; the server only sends the seconds left. */
  private ready = { video: 0, diamond: 0, shops: 0 };

  /**
   * The field is left empty here; `show` fills it.
   */
  override render() {
    return (
      <Dialog title="gold02" width={690} onClose={() => this.close()}>
        <Field width={630} ref={(rows) => (this.rows = rows)} />
      </Dialog>
    );
  }

  /**
   * Redraws from the data at hand, without asking the server and without restarting a count-down.
   */
  override readonly handlers = { [EventConst.RefreshPlayerDesc]: () => this.show() };

  override draw() {
    this.take(this.data);
  }

  /**
   * The path is made of the `name`s given in `diamondRow`, so they have to change together. While
   * that way cools down the button does not exist, and no hint is given.
   */
  override onInitComplelte() {
    const button = this.rows.find("Diamond/BtnChange");
    if (button) hintOnce(goldGuide, ViewType.GetGoldView, button);
  }

  override onClose() {
    endFinger();
    EventCenter.dispatchEvent(EventConst.IslandShowMenu);
  }

  /**
   * Accepts a part of the data, as a reply seldom concerns all the ways. Only the cool-downs that
   * come with it are set: one from `this.data` was counted from an earlier moment and would start
   * over. With `clock.now` at 5000, a `cool` of 60 gives 65000.
   */
  private take(data: Partial<GetGoldData>) {
    Object.assign(this.data, data);
    const at = (seconds: number) => clock.now + seconds * 1000;
    const { gotGoldByVideo, gotGoldByDiamond, gotAllBuildCool } = data;
    if (gotGoldByVideo) this.ready.video = at(gotGoldByVideo.cool);
    // Read from the merged data, because the shops' answer brings no video part.
    videosLeft = this.data.gotGoldByVideo.remain;
    // It waits only after a payment. A share leaves the number of videos as it is.
    if (gotGoldByVideo?.cool) watched.done();
    if (gotGoldByDiamond) this.ready.diamond = at(gotGoldByDiamond.cool);
    // This one is a plain number, and 0 has to count: it means ready now. The two above are
    // objects, so a truth test is enough for them.
    if (gotAllBuildCool !== undefined) this.ready.shops = at(gotAllBuildCool);
    this.show();
  }

  /**
   * An arrow function, because `TimeLabel` gets it as a bare callback. It throws away the old rows
   * and builds new ones, so nobody may hold on to a row or button across a redraw.
   */
  private show = () => {
    this.rows.removeChildren();
    this.rows.add(this.videoRow());
    this.rows.add(this.diamondRow());
    // The row exists only if a feature provides the service.
    if (services.collectAllGold) this.rows.add(this.shopsRow());
  };

  /** The count-down that replaces a way's button while it cools down. */
  private wait(readyAt: number) {
    // In seconds: ready at 65000 and now at 25000 leaves 40. From 0 down the result is null, which
    // lets the `??` in the rows fall back to the button.
    const left = (readyAt - clock.now) / 1000;
    if (left <= 0) return null;
    return (
      <Layout type="column" align="center" spacing={4} width={180}>
        <Sprite src="image/comIcon/comIcon_clock" fit={[52, 52]} />
        <TimeLabel left={left} onEnd={this.show} font="Title" fontSize={30} color={colours.text} />
      </Layout>
    );
  }

  /**
   * The line at the bottom counts the videos used, not those left: a `limit` of 5 with `remain` 2
   * reads (3/5).
   */
  private videoRow() {
    const { val, add, gotCnt, limit, remain } = this.data.gotGoldByVideo;
    // Without the service there is no VIP button.
    const canDouble = services.canBuyLifeVip?.() ?? false;
    // A grey button can still be tapped; the toast then tells why nothing happens, and false holds
    // the advert back.
    const mayWatch = () => {
      if (remain <= 0) TipDefeat.show(i18n.t("ui_jigsaw14"));
      return remain > 0;
    };
    const buttons = (
      <Layout type="column" spacing={6} width={180}>
        <VideoButton
          name="BtnVideo"
          text={isForeverVip() ? "ui_main65" : "ui_shop51"}
          tag={ServerMsg.merge_action}
          share="GetGoldViewShare"
          mayWatch={mayWatch}
          earned={watched}
          onReward={(rewardType) => this.getGold({ costType: "video", rewardType })}
          grey={remain <= 0}
        />
        {canDouble && <VipButton onClick={mayWatch} grey={remain <= 0} />}
      </Layout>
    );
    // The count-down takes the place of the whole column, the VIP button included.
    return (
      <ItemRow name="Video" size={[590, 190]} tile={gold(val)} action={this.wait(this.ready.video) ?? buttons}>
        <Name text="tips34" />
        {next(val, add, gotCnt)}
        <Line string={`${i18n.t("gold10")}(${limit - remain}/${limit})`} fontSize={24} />
      </ItemRow>
    );
  }

  /**
   * The price button only leads to `change`, which asks before any diamonds are spent.
   */
  private diamondRow() {
    const { val, add, gotCnt, cost } = this.data.gotGoldByDiamond;
    const price = <PriceButton name="BtnChange" data={{ type: "diamond", val: cost }} onClick={() => this.change()} />;
    return (
      <ItemRow name="Diamond" size={[590, 158]} tile={gold(val)} action={this.wait(this.ready.diamond) ?? price}>
        <Name text="tips35" />
        {next(val, add, gotCnt)}
      </ItemRow>
    );
  }

  private shopsRow() {
    const collect = () =>
      services.collectAllGold?.((gotAllBuildCool) => {
        // The answer may come after the view has closed, when there are no rows left to redraw.
        // The shops have just been emptied, so their gold is set to 0 here, without another
        // request.
        if (this.isValid) this.take({ gotAllBuildCool, buildStorageGold: 0 });
      });
    // While the shops are ready, a tap on the row does the same as the button; during the
    // cool-down neither reacts.
    const button = <TextButton name="BtnAll" text="gold05" colour="orange" size={[180, 84]} onClick={collect} />;
    const waiting = this.wait(this.ready.shops);
    return (
      <ItemRow
        name="Shops"
        size={[590, 158]}
        tile={gold(this.data.buildStorageGold)}
        action={waiting ?? button}
        onClick={waiting ? undefined : collect}
      >
        <Name text="ui_video13" />
      </ItemRow>
    );
  }

  /**
   * Too few diamonds end it here, before the question is put. The question names the full gain,
   * bonus included: `val` 1000 with `add` 200 asks about 1200.
   */
  private change() {
    const { cost, val, add } = this.data.gotGoldByDiamond;
    if (lacksDiamonds(cost)) return;
    UIView._ins.showView(ViewType.CommonConfirmView, LayerType.uiLayer, {
      data: {
        desc: i18n.t("gold07", { 1: cost, 2: formatNum(val + add) }),
        // The price sent is the one the player agreed to. `claim` leaves it out of its key, so a
        // second request at another price is still refused while the first is under way.
        func: () => this.getGold({ costType: "diamond", rewardType: VideoRewardType.NONE, price: cost }),
      },
    });
  }

  /**
   * By the time `onReply` runs, `claim` has taken the totals, and the reward pop-up is still to
   * come.
   */
  private getGold(params: Params<"/video/got-gold">) {
    claim(ServerMsg.video_got_gold, params, {
      onReply: ({ gotGoldByVideo, gotGoldByDiamond }) => {
        // Stands before the `isValid` check, because the advert has to be settled even if the view
        // has closed meanwhile.
        if (params.costType === "video") watched.done();
        EventCenter.dispatchEvent(EventConst.RefreshDiamond);
        if (this.isValid) this.take({ gotGoldByVideo, gotGoldByDiamond });
      },
      // A failed diamond claim must leave the state of the advert alone.
      onFail: (code) => params.costType === "video" && watched.failed(code),
    });
  }
}

/** Coins on a tile, with what they are worth. */
const gold = (amount: number) => (
  <Tile src="image/comIcon/comIcon_gold2">
    <Caption string={formatNum(amount)} y={-46} fontSize={30} />
  </Tile>
);

/** What the next claim brings, with its bonus and number below. */
const next = (val: number, add: number, count: number) => (
  <Line text="gold03" values={{ 1: `${formatNum(val)}\n${add ? `+${formatNum(add)}` : ""}`, 2: count }} fontSize={24} />
);
