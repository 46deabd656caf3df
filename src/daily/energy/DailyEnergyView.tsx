/*
 * Draws up to three daily windows in which energy can be claimed: free during the window's hours,
 * for a video after them. Data arrives through the shared `windows`, and `refresh` derives a state
 * for each window from the claimed flags and the server's clock. It runs on new data, on enabling
 * and once a second, but redraws a window only when its state has changed. Taps and finished
 * videos both end in `send`, whose reply updates the dots and has `windows` read again.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { ItemRow, Name, Tile, VideoButton } from "#core/kit/index.ts";
import { RewardChip } from "#core/kit/rewards/RewardChip.tsx";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getNowTime } from "#core/utils/times.ts";
import { Component, Node, tween } from "#engine";
import { platform } from "#platform/platform.ts";
import type { DailyEnergy } from "./wire.ts";

/**
 * What a window offers by the hour. "claimed" is no member, as it comes from the server's flags
 * and not from the clock.
 */
enum DailyEnergyBtnState {
  Lock = 0,
  Normal = 1,
  ADReceive = 2,
}

/**
 * The order is that of `configList`, and the length limits how many windows are drawn.
 */
const pictures = ["morning", "noon", "evening"];
const rowHeight = 164;

/**
 * Shared at module level: the videos below look up their claimed flags in it, and get 0 as long as
 * it has no value.
 */
const windows = served("/daily-energy/show", {});
/** They outlive the view. */
const videos = pictures.map((_, index) => new EarnedReward(() => windows.value?.gotDailyEnergy[index] ?? 0));

/** The day's windows of free energy, by the server's hours. Its host fetches the data. */
export class DailyEnergyView extends Component {
  /**
   * With an empty `configList`, `refresh` has nothing to draw, so it may run before data has come.
   */
  data: DailyEnergy = { configList: [], gotDailyEnergy: [], dailyEnergyDot: 0, utcOffset: 0 };
  /**
   * The state each window was last drawn in since the view was enabled; an index is absent until
   * its first drawing.
   */
  private drawn: (DailyEnergyBtnState | "claimed")[] = [];

  override render() {
    return (
      <Node size={[600, rowHeight * pictures.length]}>
        {pictures.map((_, index) => (
          <Node name={`Window${index + 1}`} y={(1 - index) * rowHeight} />
        ))}
      </Node>
    );
  }

  override onLoad() {
    windows.take(this.data);
    show(this, windows, (data) => {
      this.data = data;
      this.refresh();
    });
  }

  /**
   * Forgetting the drawn states forces a full redraw, and keeps windows claimed earlier from
   * playing the claim animation.
   */
  override onEnable() {
    this.drawn = [];
    this.refresh();
    this.schedule(this.refresh, 1);
  }

  private refresh = () => {
    // Shifts the time by the server's offset, so that the UTC getters return the server's hours:
    // with an offset of 480, 04:30 UTC reads as 12:30.
    const time = new Date(getNowTime(true) + this.data.utcOffset * 60_000);
    const hour = time.getUTCHours();
    // A video that runs over midnight would bring nothing.
    const isDayEnding = hour === 23 && time.getUTCMinutes() === 59;
    for (const [index, { timeRange }] of this.data.configList.slice(0, pictures.length).entries()) {
      const [start, end] = timeRange;
      // For a window from 11 to 14, hour 10 is locked, 11 to 13 are free, and from 14 on it takes
      // a video, until the last minute of the day locks it again.
      const byHour =
        hour < start || (isDayEnding && hour >= end)
          ? DailyEnergyBtnState.Lock
          : hour < end
            ? DailyEnergyBtnState.Normal
            : DailyEnergyBtnState.ADReceive;
      // A claimed window stays claimed whatever the hour.
      const state = this.data.gotDailyEnergy[index] ? "claimed" : byHour;
      if (state !== this.drawn[index]) this.draw(index, state);
    }
  };

  private draw(index: number, state: DailyEnergyBtnState | "claimed") {
    const { timeRange, rewards } = this.data.configList[index]!;
    const action = this.renderButton(index, state);
    const place = this.node.children[index]!;
    place.removeChildren();
    place.add(
      <ItemRow
        size={[600, 152]}
        tile={<Tile src={`image/dailyWelfare/${pictures[index]}`} colour="blue" size={[120, 120]} />}
        action={action}
        {...(state === DailyEnergyBtnState.Normal && { colour: "orange", onClick: () => this.takeFree(index) })}
      >
        <Name text="ui_dice29" values={{ 1: timeRange[0], 2: timeRange[1] }} />
        <RewardChip type="energy" cnt={rewards.energy} />
      </ItemRow>,
    );
    // Only a window that was already drawn in another state gets the animation, so it marks a
    // claim and not the opening of the view.
    if (state === "claimed" && index in this.drawn)
      tween(action).set({ scale: 2, opacity: 0 }).to(0.4, { scale: 1, opacity: 255 }, "backOut").start();
    this.drawn[index] = state;
  }

  private renderButton(index: number, state: DailyEnergyBtnState | "claimed") {
    if (state === DailyEnergyBtnState.ADReceive) {
      return (
        <VideoButton
          name="BtnVideo"
          text="ui_dice27"
          tag={ServerMsg.daily_energy_got}
          unit={Const.adUnitId60}
          earned={videos[index]}
          onReward={(by) => this.send(index, by)}
        />
      );
    }
    const look = state === "claimed" ? state : state === DailyEnergyBtnState.Normal ? "ready" : "locked";
    return (
      <ClaimButton
        size={[180, 84]}
        state={look}
        texts={{ locked: "ui_dice26", ready: "ui_dice28" }}
        onClaim={() => this.takeFree(index)}
      />
    );
  }

  /**
   * The request to subscribe is not awaited, so the claim goes out whatever the player answers.
   */
  private takeFree(index: number) {
    if ((LoginData.wxSubscribe.dailyEnergy ?? 0) < 1) platform.api.requestSubscribeMessage?.("dailyEnergy");
    this.send(index, VideoRewardType.NONE);
  }

  /**
   * The server counts windows from 1, the arrays here from 0.
   */
  private send(index: number, rewardType: VideoRewardType) {
    claim(
      ServerMsg.daily_energy_got,
      { id: index + 1, rewardType },
      {
        quiet: true,
        // `LoginData` is updated before each event goes out, so that listeners find the new
        // values. The window itself is redrawn only once new data reaches `refresh`.
        onReply: ({ dailyEnergyDot, exploreDice }) => {
          videos[index]!.done();
          LoginData.dailyEnergyDot = dailyEnergyDot;
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
          windows.read();
          // The reply may come without dice; the stored ones then stay as they are.
          if (exploreDice) {
            LoginData.exploreActivity.dice = exploreDice;
            EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
          }
          EventCenter.dispatchEvent(EventConst.RefreshDailyEnergyDot, dailyEnergyDot);
        },
      },
    );
  }
}
