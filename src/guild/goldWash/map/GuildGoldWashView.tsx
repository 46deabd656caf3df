/*
 * Puts the map screen together and passes news on to its parts. A full draw fills all of them from
 * the shared state, while the event handlers change single parts in between. Digs and captures
 * follow one pattern: the mask goes up, the map moves to the block, the animation plays, and the
 * mask comes down however it ended. The resource bar is a view of its own, opened and destroyed
 * with this one and supplied by event.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Payload } from "#core/declared.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Dot, Fit, HudButton, IconButton } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { ask } from "#core/net/ask.ts";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { topEdge } from "#core/utils/nodes.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { LayerType } from "#core/view/layers.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, fill, guard, Node, use } from "#engine";
import { ownGuild } from "../../guild.ts";
import { GuildGoldBadgeCell } from "../arena/GuildGoldBadgeCell.tsx";
import { openBlock } from "../blocks.ts";
import { raisePower } from "../bones/raisePower.ts";
import { openGoldWashRanking } from "../enter.ts";
import { goldWashState, guildGoldWashData } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import { offerReminder } from "../reminder.ts";
import type { GoldWashDigReply } from "../wire.ts";
import { showPopUps } from "./popUps.ts";
import { RankBars } from "./RankBars.tsx";
import { SandField } from "./SandField.tsx";
import { ScoreBox } from "./ScoreBox.tsx";

/**
 * Declares the payloads of both animation events, from which Payload derives the parameters of
 * playDig and playCapture. In both, cellId is a block's id, the key of the map in the state.
 */
declare module "#core/feature.ts" {
  interface Events {
    GuildGoldWashAniDig: { cellId: number; data: GoldWashDigReply };
    GuildGoldWashAniFlag: { cellId: number };
  }
}

/** The map battle's screen: the map, the group's ranking, the player's points, and the ways to everything else. */
export class GuildGoldWashView extends BaseView {
  override readonly record = guildGoldWashData;
  /**
   * The parts below are set by the refs in render, so nothing may use them before that.
   */
  private field!: SandField;
  private ranks!: RankBars;
  private box!: ScoreBox;
  private badge!: GuildGoldBadgeCell;
  private raiseDot!: Dot;
  private wishDot!: Dot;
  /** Swallows touches during a dig or a capture; a touch cuts the digging short. */
  private mask = <Node name="Mask" margins={fill} active={false} touch={{ start: () => this.field.cutDigShort() }} />;
  /** Whether the map was just opened, or a phase has ended; what a push changes is no news. */
  private hasNews = false;
  private phase = new Deadline({
    owner: this,
    // The flag goes up before the read, so that a draw which the new data brings about finds it
    // set.
    onEnd: () => {
      this.hasNews = true;
      guildGoldWashData.read();
    },
  });

  override readonly handlers: Handlers = {
    // Arrow functions look up the part when the event arrives; while this object is being built,
    // the parts do not exist yet.
    [EventConst.GuildGoldWashFocusCell]: (focus) => this.field.focus(focus),
    [EventConst.RefreshGoldWashCell]: (change) => this.field.redraw(change),
    // With a list the bars glide to their new places, unlike in draw, which passes none and sets
    // them at once.
    [EventConst.RefreshGoldWashAllProgress]: (list) => this.ranks.show(list),
    [EventConst.RefreshWashGoldViewBox]: () => this.box.refresh(),
    [EventConst.RefreshGoldWashRedDot]: this.showDots,
    [EventConst.GuildGoldWashAniDig]: this.playDig,
    [EventConst.GuildGoldWashAniFlag]: this.playCapture,
  };

  override render() {
    const top = topEdge();
    return (
      <Node
        margins={fill}
        touch={{ start: () => this.field.hideFinger() }}
        components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}
      >
        <SandField ref={(field) => (this.field = field)} />
        <IconButton kind="back" name="BtnClose" margins={{ left: 14, top: top + 12 }} onClick={() => this.close()} />
        <RankBars ref={(ranks) => (this.ranks = ranks)} margins={{ left: 14, top: top + 102 }} />
        <ScoreBox ref={(box) => (this.box = box)} margins={{ right: 16, top: top + 102 }} />
        <TimePill
          size={[280, 50]}
          margins={{ right: 16, top: top + 230 }}
          time={{
            name: "PhaseTime",
            // Reads the state at each call, so the description of a new phase appears without
            // another render.
            format: (ms) => goldWashState().washGrade.remainDes + formatTimeUnit(ms),
            deadline: this.phase,
            fontSize: 24,
            outlineWidth: 3,
            components: [use(Fit, { width: 250 })],
          }}
        />
        {this.renderBottom()}
        {this.mask}
      </Node>
    );
  }

  /**
   * One name serves for both node and picture: "Rank" gives BtnRank and iconRank. The dots are
   * siblings of the buttons and sit 34 to their right, at 175 + 34 = 209 and 300 + 34 = 334, so a
   * button that moves must take its dot along.
   */
  private renderBottom() {
    const button = (name: string, text: TextKey, x: number, onClick: () => void) => (
      <HudButton name={`Btn${name}`} icon={`${goldWashImages}icon${name}`} text={text} x={x} onClick={onClick} />
    );
    const showArenas = () => openView(ViewType.GuildGoldWashCourtInfoView);
    return (
      <Node size={[750, 130]} margins={{ centerX: 0, bottom: 10 }}>
        <Node name="BtnArena" size={[150, 140]} x={-284} y={6} components={[use(Button, { onClick: showArenas })]}>
          <GuildGoldBadgeCell ref={(badge) => (this.badge = badge)} scale={0.85} />
        </Node>
        {button("Rank", "guildGoldWash04", 50, () => openGoldWashRanking())}
        {button("Raise", "guildGoldWash03", 175, () => raisePower(this))}
        {button("Wish", "guildGoldWash69", 300, () => openView(ViewType.GuildGoldWashLotteryView))}
        <Dot name="RaiseDot" ref={(dot) => (this.raiseDot = dot)} x={209} y={44} />
        <Dot name="WishDot" ref={(dot) => (this.wishDot = dot)} x={334} y={44} />
      </Node>
    );
  }

  override onOpen() {
    this.hasNews = true;
    // Nothing else here removes the bar from its layer, so onClose has to destroy it.
    UIView._ins.showView(ViewType.GuildGoldWashTop, LayerType.topLayer);
    this.field.showOverview();
    offerReminder();
  }

  override async onClose() {
    // Goes before the request, so that the bar does not linger over other views until the server
    // answers.
    UIView._ins.destroyView(ViewType.GuildGoldWashTop);
    // Awaited, so the guild is read again only after the server has handled the leaving. If the
    // request fails with an error, that read does not take place.
    await ask("/guild-gold-wash/leave", {});
    // The guild's page below shows the scores too.
    if (UIView._ins.isShow(ViewType.GuildMainView)) unasked(() => ownGuild.read());
  }

  override draw() {
    const { map, guildGoldWashProp, washGrade } = goldWashState();
    // Makes all cells anew, so a cell kept from before a draw is no longer the one on the map.
    this.field.build(Object.values(map));
    // The bar takes its counts in the order shovels, flags, bones; diamonds reach it by other
    // events.
    EventCenter.dispatchEvent(EventConst.RefreshGoldWashResource, guildGoldWashProp);
    this.box.refresh();
    this.ranks.show();
    this.badge.data = washGrade;
    this.phase.set(washGrade.remain, washGrade);
    this.showDots();
    // Started without waiting, so the flag can be lowered right away and the next draw does not
    // show the same news again.
    if (this.hasNews) guard(() => this.showNews());
    this.hasNews = false;
  }

  /** The guide at the first visit, and what has happened since the last. */
  private async showNews() {
    // Only a step of exactly 0 opens the guide. Where the guide service is absent the result is
    // undefined, and the pop-ups are shown.
    if (services.getGuideStep?.(GuideEventType.GuideGuildGoldWash) === 0)
      await this.until(openView(ViewType.BalloonGuildGuideView, { type: "goldWash" }).closed);
    else await showPopUps(this, { callback: (gold) => this.isValid && this.box.flyGold(this.node, gold) });
  }

  /**
   * The same dot data also names the block that pulses, so the map is brought up to date along
   * with the dots.
   */
  private showDots() {
    const { score, upgrade, roll } = goldWashState().dotInfo;
    // A dot gets a mere yes or no, so 1 and 5 waiting rewards look alike.
    this.box.dot.count = score > 0;
    this.raiseDot.count = upgrade > 0;
    this.wishDot.count = roll > 0;
    this.field.showPulse();
  }

  /** Digs, shows the find and flies it into the box. A player in a hurry gets the block's dialog back, to dig on. */
  private async playDig({ cellId, data }: Payload<"GuildGoldWashAniDig">) {
    this.mask.active = true;
    try {
      const place = await this.until(this.field.approach(cellId));
      // The block is not on the map. The finally below still takes the mask down.
      if (!place) return;
      const isCutShort = await this.until(this.field.playDig(cellId, data.addScoreType, place));
      // After a cut the mask goes at once, and touches get through while the reward and the flight
      // play. After a full dig it stays up until the gold has landed.
      this.mask.active = !isCutShort;
      await this.until(openView(ViewType.GuildGoldWashShovelRewardView, { cellId, data }).closed);
      await this.until(this.box.flyGold(this.node, data));
      // Looked up only now, because the record may have been replaced or dropped during the
      // animations.
      const block = goldWashState().map[cellId];
      if (isCutShort && block) openBlock(block);
    } finally {
      this.mask.active = false;
    }
  }

  private async playCapture({ cellId }: Payload<"GuildGoldWashAniFlag">) {
    // The mask's touch handler has no effect on a capture: it ends a dig, and with none running it
    // calls either the empty function or the resolver of a settled promise.
    this.mask.active = true;
    try {
      const place = await this.until(this.field.approach(cellId));
      if (place) await this.until(this.field.plantFlag(cellId, place));
    } finally {
      this.mask.active = false;
    }
  }
}
