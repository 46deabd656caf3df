/*
 * Shows the ladder of levels with their paid and free rewards and claims what has been reached but
 * not yet taken. draw first lights the claimed levels; if more are reached, it schedules climb,
 * which animates the ladder and then calls claimLevels. The reply is merged before showReached
 * lights the final state. levelCounts derives both ends from the shared records each time, so a
 * purchase, which switches the counted track, sets off the same path again.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Bar, Caption, colours, Panel, panelRoom, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { PassLadder } from "#core/kit/pass/PassLadder.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Sprite } from "#engine";
import type { PayDelivery } from "#shop/pay/wire.ts";
import { GuildProxy } from "../../guild.ts";
import { goldWashImages } from "../pictures.ts";
import { shownRecords, shownSource } from "../shownRecords.ts";
import { takeSpending } from "../supplies.tsx";

declare module "#core/feature.ts" {
  interface Events {
    PetRefreshWashPassProgress: PayDelivery;
  }
}

/**
 * The ladder fills the panel from 10 above its bottom to 250 below its top, hence its centre at
 * (10 - 250) / 2 = -120.
 */
const headerHeight = 250;
const climbDelay = 0.3;

const openUnlock = () => openView(ViewType.GuildGoldWashPassUnlockView);

/** How many levels are claimed on the best track that the player has, and how many are reached. */
function levelCounts() {
  const { scoreRewards, scoreRewardsBase } = shownRecords();
  const { hasBuy, progress } = scoreRewardsBase;
  // With needScore 10, 20 and 30 and a total of 25, the last match has the index 1, so 2 levels
  // are reached; no match gives -1 + 1 = 0. After a purchase the paid flags count instead of the
  // free ones, so claimed can fall back to 0 and the climb then starts from the bottom.
  return {
    claimed: scoreRewards.rewards.findLastIndex(({ got }) => got[hasBuy ? 0 : 1]) + 1,
    reached: scoreRewards.rewards.findLastIndex(({ needScore }) => needScore <= progress[2]) + 1,
  };
}

/** The score pass. It climbs the levels that were reached since the last claim, then claims them all. */
export class GuildGoldWashPassView extends BaseView {
  override readonly record = shownSource();
  private ladder!: PassLadder;
  private bar!: Bar;
  private level!: Label;

  override readonly handlers: Handlers = {
    // A purchase sends both events; only the climb claims.
    [EventConst.RefreshGuildGoldWashUnlock]: this.showReached,
    [EventConst.PetRefreshWashPassProgress]: this.draw,
  };

  override render() {
    const onBanner = { outlineColor: colours.orangeEdge };
    return (
      <Panel title="guildGoldWash45" onBack={() => this.close()}>
        <Sprite src={`${goldWashImages}pass_banner`} margins={{ centerX: 0, top: 8 }}>
          <Caption text="guildGoldWash46" {...onBanner} x={-10} y={64} fontSize={38} />
          <Caption text="guildGoldWash47" {...onBanner} x={-10} y={16} fontSize={28} />
          <Bar
            name="Points"
            ref={(bar) => (this.bar = bar)}
            format={(points, needed) => `${points}/${needed}`}
            size={[250, 40]}
            x={16}
            y={-52}
          />
          <Sprite src="image/kit/pass_badge" x={-122} y={-52} scale={0.85}>
            <Caption name="Level" ref={(label) => (this.level = label)} y={3} fontSize={36} />
          </Sprite>
          <Sprite src={`${goldWashImages}pass_ticket`} scale={0.52} x={250} y={52} angle={6} />
          <Caption text="ui_pets294" {...onBanner} x={250} y={8} fontSize={28} />
          <TextButton name="BtnUnlock" text="ui_pets293" isSmall x={250} y={-54} onClick={openUnlock} />
        </Sprite>
        <PassLadder
          ref={(ladder) => (this.ladder = ladder)}
          size={[700, panelRoom() - headerHeight - 10]}
          y={(10 - headerHeight) / 2}
          onLocked={openUnlock}
        />
      </Panel>
    );
  }

  override onOpen() {
    // The counterpart of the true that onClose sends; the two must stay paired.
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, false);
  }

  override onInitComplelte() {
    this.ladder.scrollTo(levelCounts().claimed - 1);
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, true);
  }

  /** Draws the progress and the levels, of which the first `lit` show as reached. */
  private show(lit: number) {
    const { scoreRewards, scoreRewardsBase } = shownRecords();
    const { progress, lvl, hasBuy } = scoreRewardsBase;
    const levels = scoreRewards.rewards.map(({ id, got, rewards }) => ({
      level: id,
      paid: { rewards: rewards[0], isGot: got[0], isLocked: !hasBuy },
      free: { rewards: rewards[1], isGot: got[1] },
    }));
    // Drops a climb still waiting from an earlier draw; draw schedules a new one afterwards if it
    // is still due.
    this.unschedule(this.climb);
    this.ladder.show(levels, lit);
    this.bar.max = progress[1];
    this.bar.value = progress[0];
    this.level.string = String(lvl);
  }

  /**
   * Schedules no climb, unlike draw, so it can follow a claim without starting another.
   */
  private showReached() {
    this.show(levelCounts().reached);
  }

  override draw() {
    const { claimed, reached } = levelCounts();
    // With 2 levels claimed and 5 reached, 2 are lit here, and the climb goes on to 5 before it
    // claims.
    this.show(Math.min(claimed, reached));
    if (claimed >= reached) return;
    this.ladder.scrollTo(claimed - 1);
    // The cover is set for 0.1 longer than the delay, so touches stay blocked until the climb has
    // begun.
    coverTouches(this, climbDelay + 0.1);
    this.scheduleOnce(this.climb, climbDelay);
  }

  /**
   * A field that holds one function, so that unschedule gets the same one as scheduleOnce. It
   * counts again when it fires, as the records may have changed during the delay.
   */
  private climb = () => this.ladder.climb(levelCounts().reached, () => this.claimLevels());

  private claimLevels() {
    claim(
      ServerMsg.guild_gold_wash_got_score_rewards,
      {},
      {
        style: ComRewardType.comReward1,
        onReply: (reply) => {
          // The merges run even when the view has closed during the request, and they come first
          // because showReached reads the got flags from the records.
          takeSpending(reply);
          GuildProxy.refreshGuildCoins(reply);
          if (this.isValid) this.showReached();
          EventCenter.dispatchEvent(EventConst.RefreshWashGoldViewBox);
        },
      },
    );
  }
}
