/*
 * Shows one notice at a time in a banner that slides in from the left. Events add notices to the
 * queue or end guild requests; the queue decides which one is shown, and the banner follows its
 * `shown` field. A tap on a raid fetches the details and opens the incident, while a tap on a
 * guild request leads to the guild chat and drops all such requests. After either, showNext slides
 * in the next notice or slides the banner out.
 */
import { Served } from "#core/data/served.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, Fit, Ground, Name } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import type { AttackMessage } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { DialogAction } from "#core/view/DialogAction.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, guard, Node, Sprite, use } from "#engine";
import type { GuildChatLine } from "#guild/chat/wire.ts";
import type { AdReport, AttackReport } from "#town/trouble/wire.ts";
import type { AttackEventDetail } from "../wire.ts";
import { isRaid, NoticeQueue } from "./NoticeQueue.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A line for the notice bar. */
    RefreshAttackNode:
      | ((AttackReport | AdReport) & { typeIcon: "attack" | "ad"; isSuccess: boolean })
      | (GuildChatLine & { typeIcon: "fruit" | "jigsaw" });
    /** Nobody can help any more with the request of this chat line, or, without a number, with any of the guild's. */
    GuildRequestOver: number | undefined;
  }
}

const size: [number, number] = [420, 96];

/** These values come from another player, so only a small whole number may become part of a path. */
const small = (value: unknown) => (/^\d{1,3}$/.test(String(value)) ? Number(value) : 1);

function lookOf({ typeIcon, isSuccess, content, extraData }: AttackMessage): {
  text: TextKey;
  icon: string;
  mark: string;
} {
  // A fruitId of 3 with a cnt of 5 gives the icon comIcon_fruit3 and the mark x5; a cnt of 1500
  // has four digits and is shown as x1.
  if (typeIcon === "fruit") {
    const icon = `image/comIcon/comIcon_fruit${small(extraData?.fruitId)}`;
    return { text: "guild265", icon, mark: `x${small(extraData?.cnt)}` };
  }
  if (typeIcon === "jigsaw") {
    // Content "12" picks jigsaw_big_1_12 and puts 12 in the mark; anything but one to three digits
    // counts as piece 1.
    const piece = small(content);
    return { text: "guild266", icon: `image/jigsaw/jigsaw_big_1_${piece}`, mark: i18n.t("guild159", { 1: piece }) };
  }
  // Raids remain here. A failed one gets the same text whether it was an attack or an advert.
  const harm = typeIcon === "attack" ? "ui_main64" : "ui_main73";
  return { text: isSuccess ? harm : "ui_main62", icon: "image/comIcon/offlie_icon_attack", mark: "" };
}

async function showRaid({ typeIcon, msgId = 0 }: AttackMessage) {
  // Asked before the view opens, because the view reads its incident at once; if the request
  // fails, no view opens.
  const reply = await ask("/attack/show-enemy", { msgId });
  const incident = new Served<AttackEventDetail>("/attack/show-enemy", { msgId }, reply);
  openView(ViewType.AttackInfoView, { incident, typeIcon: typeIcon === "ad" ? "ad" : "attack" });
}

/**
 * The main screen's banner for raids on the town and for the guild's requests. Each notice stays until it is tapped; a
 * request goes too when it needs no more help.
 */
export class AttackNoticeBanner extends Component {
  /**
   * One object for both onEvents and offEvents, so that what onLoad registers is what onDestroy
   * removes.
   */
  private readonly handlers: Handlers = {
    [EventConst.RefreshAttackNode]: this.refreshAttackNode,
    GuildRequestOver: this.endRequest,
  };
  /**
   * Holds the shown notice itself; those that wait are in Global.attackMsgList, which outlives
   * this component.
   */
  private queue = new NoticeQueue();
  private slide = use(DialogAction, { effect: "slideIn", side: "left", duration: 0.3 });
  private content = <Node />;
  private banner = (
    <Node
      name="NoticeBanner"
      size={size}
      active={false}
      components={[this.slide, use(Button, { onClick: () => this.onClickBtn() })]}
    >
      <Ground src="image/kit/row_orange" />
      {this.content}
    </Node>
  );

  override render() {
    return (
      <Node name="AttackNotice" size={size}>
        {this.banner}
      </Node>
    );
  }

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** Drops all notices, the shown one too. */
  clear() {
    this.queue.clear();
    this.banner.active = false;
  }

  private refreshAttackNode(notice: AttackMessage) {
    // Noted before add, which may change `shown`. A banner already in view is redrawn in place, as
    // a raid may just have displaced a guild request; an idle one slides in.
    const wasShowing = this.queue.shown !== undefined;
    this.queue.add(notice);
    if (wasShowing) this.initView();
    else this.slideIn();
  }

  /**
   * Needs a shown notice; each caller makes sure of one first.
   */
  private initView() {
    const { text, icon, mark } = lookOf(this.queue.shown!);
    this.content.removeChildren();
    this.content.add(<Sprite src={icon} fit={[72, 72]} x={-156} y={4} />);
    this.content.add(<Caption string={mark} x={-140} y={-24} fontSize={24} />);
    this.content.add(
      <Name name="label" text={text} x={44} y={3} fontSize={32} components={[use(Fit, { width: 290 })]} />,
    );
  }

  private slideIn() {
    this.initView();
    this.banner.active = true;
    this.slide.effectIn();
  }

  private onClickBtn() {
    const { queue } = this;
    const notice = queue.shown;
    // The banner can still be tapped while it slides out, when the queue has nothing to show.
    if (!notice) return;
    if (isRaid(notice)) {
      // Not awaited: the queue moves on at once, and the request keeps its own reference to the
      // notice.
      guard(() => showRaid(notice));
      queue.next();
    } else {
      DataProxy.gotoAimNew("chat_guild");
      queue.dropGuildRequests();
    }
    this.showNext();
  }

  private endRequest(id: number | undefined) {
    // Compared by identity afterwards, so the end of a request that was still waiting does not
    // make the banner slide again.
    const { shown } = this.queue;
    this.queue.dropGuildRequests(id);
    if (this.queue.shown !== shown) this.showNext();
  }

  private showNext() {
    // The banner stays active until the slide is over, or it would vanish without moving.
    if (this.queue.shown) this.slideIn();
    else this.slide.effectOut(() => (this.banner.active = false));
  }
}
