/*
 * Runs the mayor pass screen: season header, experience bar, level list and the ways to tasks and
 * messages. setUp first shows the state of the last visit from lastLevel and lastExp; after a
 * pause playGains moves the bar to the present, and the list then plays the levels gained.
 * LockNode blocks touches while levels are being caught up and also tells draw to keep its hands
 * off. Purchases, videos and claims made elsewhere arrive as events. The season's deadline is kept
 * here and is passed on to the header and the help dialog.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Dot, HudButton, Panel, Pill, panelRoom } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { fetching } from "#core/net/Retry.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fill, Node, Sprite } from "#engine";
import { BestMayorProxy, mayorPass } from "./BestMayorProxy.ts";
import { ExpBar } from "./ExpBar.tsx";
import { LevelList } from "./LevelList.tsx";
import { lowestClaimable } from "./levels.ts";
import { SeasonHeader } from "./SeasonHeader.tsx";
import type { BestMayorData } from "./wire.ts";

/** Seconds for which the state of the previous visit shows before the bar moves. */
const barDelay = 1.3;
/**
 * Room taken above the list. The header ends at 266 and the bar's row at 404, which leaves a gap
 * of 8. The list is this much shorter than the panel and shifted down by half of it, 206, so its
 * lower edge stays at the bottom.
 */
const listTop = 412;

/** The mayor pass: its season, level and rewards. It replays what has changed since the previous visit. */
export class BestMayorView extends BaseView {
  override readonly record = mayorPass;
  private seasonEnd = new Deadline({
    owner: this,
    onEnd: () => this.announceTime(),
    reread: fetching(ServerMsg.battle_passs_show, {}, (reply) => this.beginSeason(reply)),
  });
  private header!: Node;
  private bar!: ExpBar;
  private listView!: LevelList;
  private msgDot!: Dot;
  private LockNode!: Node;
  /**
   * Makes the first setUp scroll in any case. Later ones scroll when levels have to be replayed,
   * so the player's own scroll position otherwise survives.
   */
  private isAimed = false;

  override readonly handlers = {
    [EventConst.RefreshPaidPrivilegeData]: () => this.setUp(true),
    BUY_LEVEL: this.playPurchase,
    WATCH_VIDEO: this.refresh,
    GET_REWARD: this.refresh,
  };

  override render() {
    const root = (
      <Panel title="ui_battle_pass1" onBack={() => this.close()} corner={<Pill type="diamond" />}>
        <Node ref={(node) => (this.header = node)} size={[710, 260]} margins={{ centerX: 0, top: 6 }} />
        <Sprite src="image/kit/row" size={[710, 132]} margins={{ centerX: 0, top: 272 }}>
          <ExpBar ref={(bar) => (this.bar = bar)} x={-122} />
          <HudButton
            name="taskBtn"
            icon="image/bestMayor/tasks"
            text="ui_battle_pass4"
            x={166}
            y={4}
            onClick={() => openView(ViewType.BestMayorTaskView)}
          />
          <HudButton
            name="msgBtn"
            icon="image/bestMayor/messages"
            text="ui_battle_pass39"
            x={288}
            y={4}
            onClick={() => this.showMessages()}
          />
          <Dot ref={(dot) => (this.msgDot = dot)} x={322} y={48} />
        </Sprite>
        <LevelList
          name="listView"
          ref={(list) => (this.listView = list)}
          size={[710, panelRoom() - listTop]}
          y={-listTop / 2}
        />
      </Panel>
    );
    // Added after everything else, so that it lies over the panel and catches the touches while it
    // is active.
    this.LockNode = root.add(<Node name="LockNode" margins={fill} touch={{}} active={false} />);
    return root;
  }

  override draw() {
    // A replay that runs ends in the present state by itself.
    if (!this.LockNode.active) this.setUp(false);
  }

  override onEffectComplete() {
    // With a replay running the guide has to wait; playChain gets askGuide as its callback and
    // asks when it is through.
    if (!this.LockNode.active) askGuide();
  }

  override onClose() {
    this.seasonEnd.stop();
    services.showInter?.();
  }

  /**
   * Brings the whole view to the starting point of a replay, or straight to the present state if
   * nothing has changed. It may run repeatedly, so it clears its timers before setting new ones.
   */
  private setUp(isPaidChange: boolean) {
    const season = BestMayorProxy.getData();
    const claimable = lowestClaimable(season);
    // Replaying from there ends in the claim of everything.
    if (claimable && season.lastLevel > claimable) {
      // Winds the replay back to the lowest level with something to claim. With lastLevel 8 and
      // claimable 5 it starts at 5; a claimable of 0 leaves lastLevel alone.
      season.lastLevel = claimable;
      season.isActSpacialUnlock = isPaidChange;
    }
    // Read after the step above, so that lastLevel is the lowered one in everything that follows.
    const { level, exp, lastLevel, lastExp, videoMin, month } = season;
    // Drops the ticking clock and a replay still waiting from an earlier call; otherwise two of
    // each would run.
    this.unscheduleAll();
    if (!this.seasonEnd.set(season.endRemain, season).isOver) this.schedule(this.announceTime, 1);
    this.bar.show(lastLevel, lastExp);
    this.listView.showStart();
    // Levels count from 1 and list rows from 0, hence the - 1. With lastLevel 5 and level 8 the
    // list goes to row 4, where the replay begins; with both at 8 and nothing to claim it goes to
    // row 7.
    if (!this.isAimed || lastLevel !== level)
      this.listView.scrollTo((lastLevel === level ? claimable || level : lastLevel) - 1);
    this.isAimed = true;
    this.refresh();
    // Gained experience alone moves the bar without locking the screen.
    this.LockNode.active = lastLevel !== level;
    if (lastLevel !== level || lastExp !== exp) this.scheduleOnce(this.playGains, barDelay);

    const { unlockLevel, unlockMonth } = BestMayorProxy;
    // Compared with what was last seen in the same season. With unlockLevel 10 and videoMin 20 the
    // announcement opens; on the first visit or in a new month the months differ and the value is
    // just noted.
    if (unlockMonth === month && unlockLevel !== videoMin) openView(ViewType.BestMayorUnlockView);
    // Must follow the comparison, which would otherwise find both values equal.
    Object.assign(BestMayorProxy, { unlockLevel: videoMin, unlockMonth: month });
  }

  /**
   * Updates header, list and message dot without touching the bar, the scroll position or the
   * lock, which is why the video and claim events can call it at any time.
   */
  private refresh() {
    const season = BestMayorProxy.getData();
    this.header.removeChildren();
    this.header.add(<SeasonHeader season={season} deadline={this.seasonEnd} />);
    this.listView.refresh();
    this.refreshMsgDot();
  }

  private refreshMsgDot() {
    // Once every reward has been collected, further experience is of no use, so new messages no
    // longer light the dot.
    this.msgDot.count = Boolean(BestMayorProxy.getData().msgDot) && !BestMayorProxy.isGotAllRewards();
  }

  /**
   * An arrow function, because it is handed to the scheduler as a bare reference and needs this.
   * It runs each second and again at the end, which is how the help dialog learns that no time is
   * left.
   */
  private announceTime = () => {
    if (!UIView._ins.isShow(ViewType.BestMayorHelpView)) return;
    const { month } = BestMayorProxy.getData();
    EventCenter.dispatchEvent("UPDATE_REMAIN_TIME", { month, remainTime: this.seasonEnd.left });
  };

  private beginSeason(reply: BestMayorData) {
    // These still show the old season's price and videos.
    UIView._ins.destroyView(ViewType.BestMayorBuyView);
    UIView._ins.destroyView(ViewType.BestMayorHelpView);
    // setData is not called here, so the remaining time that the main screen entry reads is copied
    // by hand.
    LoginData.battlePassEndRemain = reply.endRemain;
  }

  /**
   * Kept as one function object, so that playPurchase can unschedule exactly what setUp scheduled.
   */
  private playGains = () => {
    this.bar.catchUp(() => {
      const season = BestMayorProxy.getData();
      // Marks the experience as shown, so a later setUp does not move the bar for it again.
      season.lastExp = season.exp;
      this.LockNode.active = false;
      // With no level gained there is no chain to play, and the guide was already asked for in
      // onEffectComplete.
      if (season.lastLevel < season.level) this.listView.playChain(askGuide);
    });
  };

  private playPurchase() {
    // A catch-up still waiting would start on the same bar in the middle of the purchase
    // animation.
    this.unschedule(this.playGains);
    // Locked until the bar is full; this also keeps a draw in the meantime from resetting the view
    // through setUp.
    this.LockNode.active = true;
    this.bar.completeLevel(() => {
      this.LockNode.active = false;
      this.listView.playChain(askGuide);
    });
  }

  private showMessages() {
    HttpServer._ins.getReq(ServerMsg.battle_passs_show_msg, {}, (reply) => {
      // Stored in the record before the validity check, so the dot is right on the next visit even
      // if this view has been closed meanwhile.
      BestMayorProxy.getData().msgDot = reply.msgDot;
      if (this.isValid) this.refreshMsgDot();
      openView(ViewType.BestMayorMesView, reply);
    });
  }
}

/** Step 3 leads here through the explore hub; a player who came another way skips it. Step 4 points at the tasks. */
function askGuide() {
  // Called at the end of animations, by which time the player may have left the pass; the guide
  // would then point at a button that is not there.
  if (!UIView._ins.isShow(ViewType.BestMayorView)) return;
  services.nextGuide?.(GuideEventType.GuideUnlockBestMayor, 3);
  services.showGuide?.(GuideEventType.GuideUnlockBestMayor, 4);
}
