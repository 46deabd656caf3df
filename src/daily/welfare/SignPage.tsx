/*
 * Draws the seven days of the sign-in and the track of chests for all days signed, and claims
 * both. Everything shown is read from `LoginData`; a claim writes its reply there and then
 * redraws, directly for a sign-in and through `RefreshCumulativeSign` for a chest. After either
 * reward has been shown, `goOn` checks whether anything is left to claim here and, if not, tells
 * the owner through `onDone`. `onDone` must be set before that.
 */
import type { Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { MilestoneBar } from "#core/kit/claims/MilestoneBar.tsx";
import { Glow, Twinkle } from "#core/kit/effects/Glow.tsx";
import { Caption, Follow, Ground, Name, SectionTitle, TextButton } from "#core/kit/index.ts";
import { ComIconBubbleClick } from "#core/kit/info/ComIconBubbleClick.ts";
import { showContents } from "#core/kit/info/explain.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj, rewardEntries } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Node, Sprite, use } from "#engine";
import { platform } from "#platform/platform.ts";

const perLine = 4;
/**
 * Four cells and three gaps make 4 × 146 + 3 × 12 = 620, the width of the track above.
 */
const [cellWidth, cellHeight, gap] = [146, 190, 12];

/** The seventh day takes two places. */
function DayCell({ day, rewards, onSign }: { day: number; rewards: Rewards; onSign: () => void }) {
  const { signDay, todaySign } = LoginData;
  const entries = rewardEntries(rewards);
  // `day` counts from 0 and `signDay` is the first day not yet signed. With `signDay` 3, days 0 to
  // 2 are got, and day 3 is due unless today is already signed.
  const isGot = signDay > day;
  const isDue = !todaySign && signDay === day;
  const isLast = day === 6;
  const width = isLast ? 2 * cellWidth + gap : cellWidth;
  // -310 is the left edge of the 620 wide field. Day 0 has its centre at -310 + 73 = -237. Day 6
  // stands third in the second line and is 304 wide: -310 + 2 × 158 + 152 = 158, so its right edge
  // is at 310.
  const x = -310 + (day % perLine) * (cellWidth + gap) + width / 2;
  const place = { x, y: -Math.floor(day / perLine) * (cellHeight + gap) };
  // The rewards share the width evenly, and icons shrink to fit: two in a normal cell get 73 each
  // and icons of 65, while a single one stays at 82.
  const part = width / entries.length;
  const side = Math.min(82, part - 8);
  // The due day is one button for signing. Its rewards get no bubbles of their own, unlike those
  // of the other days.
  const button = isDue ? [use(Button, { onClick: onSign })] : [];
  return (
    <Node name={`Day${day + 1}`} size={[width, cellHeight]} {...place} components={button}>
      <Ground src={`image/kit/row${isDue ? "_orange" : isGot ? "_green" : ""}`} />
      {(isDue || (isLast && !isGot)) && <Glow side={170} opacity={isDue ? 255 : 110} />}
      <Name text="ui_shop215" values={{ 1: day + 1 }} fontSize={28} y={64} />
      {entries.map(({ type, cnt }, index) => (
        <Node
          size={[part, cellHeight]}
          x={(index + 0.5) * part - width / 2}
          components={isDue ? [] : [use(ComIconBubbleClick, { data: type })]}
        >
          <Sprite src={getRewardObj(type).icon} fit={[side, side]} y={2} opacity={isGot ? 130 : 255} />
          <Caption string={formatNum(cnt)} y={-56} />
        </Node>
      ))}
      {isGot && <Sprite name="Got" src="image/kit/check" />}
      {isDue &&
        isLast &&
        [-110, -70, 70, 110].map((at, index) => <Twinkle x={at} y={index % 2 ? 30 : -30} delay={index / 4} />)}
    </Node>
  );
}

/** The week's sign-in rewards, and the track of all days signed. */
export class SignPage extends TabPage {
  /** Called when the day's rewards have been seen and no chest waits. */
  onDone!: () => void;
  /**
   * Made with the page rather than in `render`, so that `draw` can reach it to set its colour.
   */
  private readonly button = (
    <TextButton name="BtnSign" text="ui_sign14" y={-322} size={[300, 96]} onClick={() => this.sign()} />
  );
  private days!: Node;
  private track!: MilestoneBar;

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshCumulativeSign], run: () => this.draw() });
    return (
      <Node name="SignPage" components={[follow]}>
        <SectionTitle text="ui_sign16" y={356} />
        <MilestoneBar
          ref={(track) => (this.track = track)}
          width={620}
          y={246}
          onClaim={(index) => this.claimMilestone(index)}
          onPeek={(index, state, node) => this.peek(index, state === "claimed", node)}
        />
        <Node ref={(days) => (this.days = days)} y={52} />
        {this.button}
      </Node>
    );
  }

  override draw() {
    const { signConfig, signCumulativeConfig, cumulativeSign, gotCumulativeSignRewards: got } = LoginData;
    // A tap still says that it is done.
    this.button.grey = Boolean(LoginData.todaySign);
    // The cells take their state when they are built, so each draw replaces them all.
    this.days.removeChildren();
    // The layout has room for seven days; further entries are left out.
    for (const [day, { rewards }] of signConfig.slice(0, 7).entries())
      this.days.add(<DayCell day={day} rewards={rewards} onSign={() => this.sign()} />);
    // The track keeps the order of the config, which lets `peek` and `claimMilestone` look a chest
    // up by its index.
    this.track.show(
      cumulativeSign,
      signCumulativeConfig.map(({ id, addDay, rewards }) => ({ need: addDay, rewards, isGot: got[id] })),
    );
  }

  /**
   * Both the button and the due day's cell end here. The test comes first so that a second tap on
   * the grey button gives a message and sends no claim.
   */
  private sign() {
    if (LoginData.todaySign) return TipDefeat.show(i18n.t("ui_sign12"));
    platform.api.requestSubscribeWhatsNew?.();
    // Asks for the subscription only when none is left; a missing count is taken as 0.
    if ((LoginData.wxSubscribe.sign ?? 0) < 1) platform.api.requestSubscribeMessage?.("sign");
    claim(
      ServerMsg.player_sign,
      {},
      {
        quiet: true,
        onReply: ({ todaySign, signDay, cumulativeSign }) => {
          // Stored even if the page has gone, since other parts read it from `LoginData`; only the
          // drawing needs a living page.
          Object.assign(LoginData, { todaySign, signDay, cumulativeSign });
          if (this.isValid) this.draw();
        },
        onShown: () => this.goOn(),
      },
    );
  }

  private goOn() {
    const { todaySign, signCumulativeConfig: chests, cumulativeSign, gotCumulativeSignRewards: got } = LoginData;
    // A chest is ready when its days are reached and its id isn't marked as got. With 7 days
    // signed, an unclaimed chest for 7 holds the page open, one for 14 doesn't.
    const isChestReady = chests.some(({ id, addDay }) => addDay <= cumulativeSign && !got[id]);
    if (this.isValid && todaySign && !isChestReady) this.onDone();
  }

  private peek(index: number, isClaimed: boolean, node: Node) {
    if (isClaimed) return TipDefeat.show(i18n.t("ui_pets203"));
    showContents(node, LoginData.signCumulativeConfig[index]!.rewards);
  }

  private claimMilestone(index: number) {
    claim(
      ServerMsg.player_sign_got_cumulative_reward,
      { id: LoginData.signCumulativeConfig[index]!.id },
      {
        onReply: ({ gotCumulativeSignRewards }) => {
          // The new record must be in place before the event, because the listener draws from it.
          LoginData.gotCumulativeSignRewards = gotCumulativeSignRewards;
          EventCenter.dispatchEvent(EventConst.RefreshCumulativeSign);
        },
        onShown: () => this.goOn(),
      },
    );
  }
}
