/*
 * Shows the day's progress towards the video service: two buffs, a bar of watched videos, the gift
 * and the button that opens the service. `render` builds the frame, and `draw` fills its body from
 * `this.data`. Opening the service and claiming the gift both ask the server, and `take` brings
 * each reply into that data and draws again. The reply to opening also updates the island, after
 * which this view gives way to the next one.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { Bar, colours, Dialog, Field, ItemRow, Line, TextButton, Tile } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, markup, Node, RichText, Sprite, stage, stopTweens, tween, use } from "#engine";
import { takeBoosts } from "../boosts/takeBoosts.ts";
import { islandData } from "../model/IslandProxy.ts";
import { RewardPreview, ServiceGift } from "./ServiceGift.tsx";
import type { UltimateServiceData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    AdServerView: UltimateServiceData;
  }
}

/**
 * Matched to `buffList` by index. Both rows are drawn even if the reply lists fewer buffs; the
 * missing one gets an empty text.
 */
const buffIcons = ["image/comIcon/comIcon_gold", "image/comIcon/comIcon_clock"];

/** Counts the day's videos; enough of them open both buffs and a gift. */
export class AdServerView extends BaseView<"AdServerView"> {
  private body = <Layout type="column" align="center" spacing={14} width={580} />;
  /**
   * Held as a field because the opening and closing tweens need the same node that `render` puts
   * into the picture.
   */
  private more = (
    <TextButton
      name="BtnMoreAd"
      text="ui_video37"
      colour="purple"
      isSmall
      size={[190, 72]}
      x={190}
      onClick={() => openWithReply(ServerMsg.video_ultimate_service_show_video, ViewType.AdServerMoreAdView)}
    />
  );

  override render() {
    return (
      <Dialog title="ui_video32" spacing={10} onClose={() => this.close()}>
        <Node size={[580, 220]} components={[use(MenuCover, {})]}>
          <Sprite src="image/adServer/team" />
          {this.more}
        </Node>
        {this.body}
      </Dialog>
    );
  }

  override onOpen() {
    // The button starts a whole stage height from its place, and the delay keeps it there for a
    // moment before it springs to y 0.
    tween(this.more).set({ y: stage.height }).delay(0.3).to(0.4, { y: 0 }, "backOut").start();
  }

  override onCloseBefore() {
    // A view closed soon after opening may still be moving the button in, and two tweens would
    // then pull `y` to different ends.
    stopTweens(this.more);
    tween(this.more).to(0.2, { y: stage.height }, "sineIn").start();
  }

  /**
   * Worked out at each read, so it follows the data that `take` brings in. With a limit of 5, a
   * count of 5 is enough and 4 is not.
   */
  private get isEarned() {
    return this.data.cnt >= this.data.limit;
  }

  override draw() {
    const { cnt, limit, open, buffList } = this.data;
    const count = markup(`<outline color=#04658E width=3><color=#ffff4c> ${limit} </color></outline>`);
    // Serves the button's ready and locked states alike: `onClickBtnOpen` checks the count itself
    // and answers an early tap with a hint that names the limit.
    const onOpen = () => this.onClickBtnOpen();
    const parts = [
      <Field spacing={8}>
        {buffIcons.map((icon, index) => (
          <ItemRow size={[540, 100]} tile={<Tile src={icon} size={[74, 74]} colour="orange" />}>
            <Line string={buffList[index]?.des ?? ""} fontSize={28} color={colours.text} />
          </ItemRow>
        ))}
      </Field>,
      <RichText text="ui_video33" values={{ 1: count }} font="Title" fontSize={32} color={0x04658e} />,
      <Layout type="row" align="center" spacing={20} height={140}>
        <Bar name="Progress" size={[390, 42]} max={limit} value={cnt} format={wholeParts} />
        <ServiceGift data={this.data} onClick={() => this.onClickBtnGift()} />
      </Layout>,
      <ClaimButton
        name="BtnOpen"
        size={[280, 96]}
        state={open ? "claimed" : this.isEarned ? "ready" : "locked"}
        texts={{ locked: "park114", ready: "park114", claimed: "ui_dice104" }}
        onClaim={onOpen}
        onLocked={onOpen}
      />,
      <Line text="ui_video42" fontSize={24} />,
    ];
    // The parts are made anew at each draw, so the old ones must go first or they would pile up.
    this.body.removeChildren();
    for (const part of parts) this.body.add(part);
  }

  private take(reply: UltimateServiceData) {
    // `draw` reads nothing but `this.data`, so the reply has to be in it before the redraw below.
    copyObject(this.data, reply);
    // A reply may lack the dot, and then the present one stays. A dot of 0 is still taken, as `??`
    // passes over only null and undefined.
    LoginData.ultimateServiceDot = reply.ultimateServiceDot ?? LoginData.ultimateServiceDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    // The reply can arrive after the view has gone. The shared state above is updated all the
    // same; just the drawing is skipped.
    if (this.isValid) this.draw();
  }

  private onClickBtnOpen() {
    if (!this.isEarned) return TipDefeat.show(i18n.t("ui_video33", { 1: this.data.limit }));
    claim(
      ServerMsg.video_ultimate_service_open,
      { islandId: islandData.islandIdx },
      {
        onReply: (reply) => {
          this.take(reply);
          // Leaves the island's buffs and goods alone if the reply's goods belong to another
          // island than the current one.
          takeBoosts(reply);
          // `dayNight` and `visitorInfo` are optional in this reply; where one is absent, the
          // present state stays.
          if (reply.dayNight) {
            LoginData.dayNight = reply.dayNight;
            DataProxy.dealDayNightTime();
          }
          if (reply.visitorInfo) {
            islandData.visitorInfo = reply.visitorInfo;
            EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
          }
          this.close();
          openView(ViewType.SpineVideoVisitor, "ultimate_service");
        },
      },
    );
  }

  private onClickBtnGift() {
    // At 5 of 5 with `gotRewardId` 0 the gift is claimed. Below the limit, or once an id is set, a
    // tap shows the preview instead. The search by name keeps further taps from stacking a second
    // preview on the first.
    if (this.isEarned && this.data.gotRewardId <= 0) {
      claim(ServerMsg.video_ultimate_service_got_rewards, {}, { onReply: (reply) => this.take(reply) });
    } else if (!this.node.find("Preview")) this.node.add(<RewardPreview data={this.data} />);
  }
}

/**
 * Rounds down, so 2.9 of 5 reads 2/5 and a video is not counted before it is whole.
 */
const wholeParts = (cnt: number, limit: number) => `${Math.floor(cnt)}/${Math.floor(limit)}`;
