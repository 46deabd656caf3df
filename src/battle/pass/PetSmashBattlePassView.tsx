/*
 * Shows the season pass as a ladder that climbs from the claimed level to the reached one and
 * claims the rewards at the top. Both counts are worked out anew from the season data at each
 * show. A refresh lights the ladder up to the claimed count and schedules the climb, while a
 * purchase, an opened final box or a claim's reply lights it up to the reached count at once.
 * Buying the ticket also sends a claim straight away, without a climb.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { colours, Panel, panelRoom, TextButton, TimeCaption } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { PassLadder } from "#core/kit/pass/PassLadder.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit, timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Node, Sprite } from "#engine";
import { PassProgress } from "../league/PassProgress.tsx";
import { getBattlePassScore, passImage, passRecord, refreshData, smash, takeSeason } from "../model/PetSmashProxy.ts";
import { FinalBoxRow, finalBoxSize } from "./FinalBoxRow.tsx";

const headerHeight = 250;
const climbDelay = 0.3;

const openUnlock = () => openView(ViewType.PetSmashBattlePassUnlockView);

/** The season pass. It climbs the levels that were reached since the last claim, then claims them all. */
export class PetSmashBattlePassView extends BaseView {
  private ladder!: PassLadder;
  private progress!: PassProgress;
  private foot = <Node size={finalBoxSize} />;
  private unlock!: Node;
  /** Counts of levels. They fall only with a new season, so that the deluxe track does not climb old levels again. */
  private claimed = 0;
  private reached = 0;
  /**
   * No count equals -1, so the first refresh scrolls even when nothing has been claimed.
   */
  private scrolledTo = -1;

  override readonly record = passRecord;

  override readonly handlers = {
    [EventConst.RefreshBattleBassUnlock]: this.onUnlock,
    [EventConst.RefreshBattleBassList]: this.showAll,
    [EventConst.PetSmashRefreshBPScoreProgress]: this.refresh,
  };

  override render() {
    // The ladder fills the room under the header, less a margin of 10. With a room of 1000 it is
    // 740 high and sits at y = -120, so it spans -490 to 250 and leaves 250 above and 10 below.
    const height = panelRoom() - headerHeight - 10;
    return (
      <Panel title="ui_pets292" onBack={() => this.close()}>
        <Sprite src={passImage("banner")} margins={{ centerX: 0, top: 8 }}>
          <TimeCaption
            name="RemainCnt"
            format={timeIn("ui_battle_pass6", (ms) => `\n${formatTimeUnit(ms)}`)}
            remain={() => LoginData.activity.petFight?.endRemain ?? 0}
            outlineColor={colours.purpleEdge}
            x={-20}
            y={52}
          />
          <PassProgress ref={(progress) => (this.progress = progress)} x={-20} y={-56} scale={0.95} />
          <TextButton
            name="BtnUnlock"
            ref={({ node }) => (this.unlock = node)}
            text="ui_pets293"
            isSmall
            colour="yellow"
            x={250}
            y={50}
            onClick={openUnlock}
          />
          <TextButton
            name="BtnTask"
            text="ui_pets328"
            isSmall
            dot="petSmashTask"
            x={250}
            y={-48}
            onClick={() => openView(ViewType.PetSmashTaskView)}
          />
        </Sprite>
        <PassLadder
          ref={(ladder) => (this.ladder = ladder)}
          size={[700, height]}
          y={(10 - headerHeight) / 2}
          foot={this.foot}
          onLocked={openUnlock}
        />
      </Panel>
    );
  }

  override draw() {
    refreshData(passRecord.value);
    this.refresh();
  }

  private refresh() {
    // Must come first, because it works out the two counts that the lines below compare.
    this.show("claimed");
    if (this.claimed !== this.scrolledTo) this.ladder.scrollTo(this.claimed - 1);
    this.scrolledTo = this.claimed;
    // Drops a climb still waiting from an earlier refresh, so that several events in a row lead to
    // one climb and one claim.
    this.unschedule(this.climb);
    if (this.claimed < this.reached) {
      // The cover is asked for 0.3 + 0.1 = 0.4 seconds, so it outlasts the wait before the climb.
      coverTouches(this, climbDelay + 0.1);
      this.scheduleOnce(this.climb, climbDelay);
    }
  }

  /**
   * Kept in a field so that scheduling and unscheduling get the same function. The claim is sent
   * from the ladder's callback, not when the climb starts.
   */
  private climb = () => this.ladder.climb(this.reached, () => this.claimLevels());

  private showAll() {
    // The levels are lit at once here, so a waiting climb would only repeat them and claim again.
    this.unschedule(this.climb);
    this.show("reached");
  }

  /** Draws the header and the track, whose levels are lit up to one of the two counts. */
  private show(litUpTo: "claimed" | "reached") {
    const pass = smash.Data.battlePassNew;
    const { rewards, hasBuy } = pass;
    this.unlock.active = !hasBuy;
    // Levels needing 0, 100 and 250 points give a count of 2 at a score of 120.
    const reached = rewards.filter(({ needScore }) => needScore <= getBattlePassScore()).length;
    // Fewer reached levels than before mean a new season. The test needs the old count, and it
    // must precede the maximum below, which would otherwise keep last season's claims.
    if (reached < this.reached) this.claimed = 0;
    this.reached = reached;
    // The deluxe track counts once the ticket is bought, the free one before. With no claimed
    // level the index is -1 and the count 0. If five free levels were claimed before the purchase,
    // the deluxe count starts at 0 but the maximum keeps 5.
    this.claimed = Math.max(this.claimed, rewards.findLastIndex(({ got }) => got[hasBuy ? 0 : 1]) + 1);
    const levels = rewards.map(({ id, got, rewards: [deluxe, free] }) => ({
      level: id,
      paid: { rewards: deluxe, isGot: got[0], isLocked: !hasBuy },
      free: { rewards: free, isGot: got[1] },
    }));
    // The cap keeps a claimed count above the reached one from lighting levels that the score does
    // not cover.
    this.ladder.show(levels, Math.min(this[litUpTo], this.reached));
    this.foot.removeChildren();
    this.foot.add(<FinalBoxRow />);
    this.progress.showSince(pass);
  }

  private onUnlock() {
    this.showAll();
    this.claimLevels();
  }

  private claimLevels() {
    claim(
      ServerMsg.pet_fight_got_battle_pass_rewards_new,
      {},
      {
        style: ComRewardType.comReward1,
        onReply: (reply) => {
          takeSeason(reply);
          // Only some replies carry this field. It is stored before the event, so that listeners
          // find the new value.
          if (reply.specialStaff && LoginData.paid) {
            LoginData.paid.specialStaff = reply.specialStaff;
            EventCenter.dispatchEvent(EventConst.refreshPetStuff);
          }
          // The reply may come after the view has closed. The season data is taken all the same,
          // and only the drawing is skipped.
          if (this.isValid) this.showAll();
        },
      },
    );
  }
}
