/*
 * Shows the investment contract in one of two stages, chosen by `got1`: the start-up funds, or the
 * second reward with its prestige target and clock. `draw` sets the whole content from `data`. The
 * button leads through `claimReward` to `paid`, which stores the new record and closes the view;
 * the second stage therefore appears at the next opening. Closing stops the clock and tells the
 * main screen to refresh.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Bar, colours, Dialog, Field, Line, press, Rays, RewardRow, TextButton, TimeLabel } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatClock, timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, type Label, Layout, Node, type PhraseValues, RichText, Skeleton } from "#engine";
import { canClaim, endInvestStep, investment, showBuildStep } from "./investment.ts";
import type { Investment } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    InvestView: Investment;
  }
  interface Events {
    RefreshInvestDot: Investment;
  }
}

const refreshInvest = () => EventCenter.dispatchEvent(EventConst.RefreshInvest);

/** The bank's contract: first the start-up funds, then the second reward with its target and count-down. */
export class InvestView extends BaseView<"InvestView"> {
  /**
   * Shared with the time label in `renderTarget`. It is set in `draw`, stopped in `onClose`, and
   * calls `endTime` when it runs out.
   */
  private deadline = new Deadline({ owner: this, onEnd: () => this.endTime() });
  private title!: Label;
  private terms!: Node;
  private button!: Button;
  private buttonText!: Label;

  override render() {
    return (
      <Dialog
        title="ui_invest5"
        titleRef={(title) => (this.title = title)}
        spacing={22}
        onClose={() => this.close()}
        onBackdrop={() => (this.node.find("View/BtnClose")?.active ? this.close() : press(this.button.node))}
      >
        <Node size={[560, 200]}>
          <Rays side={330} />
          <Skeleton src="spine/invest/bank" animation="idle" />
        </Node>
        <Field spacing={20} ref={(terms) => (this.terms = terms)} />
        <TextButton
          name="BtnGotReward"
          text="ui_invest8"
          ref={(button) => (this.button = button)}
          labelRef={(label) => (this.buttonText = label)}
          onClick={() => this.claimReward()}
        />
      </Dialog>
    );
  }

  /**
   * Can run again for the same view, so it sets both stages' texts each time and empties `terms`
   * before filling it.
   */
  override draw() {
    const { got1, config, remainSecond } = this.data;
    // Also when the reward was paid but its answer is lost.
    if (got1) endInvestStep();
    const { gold, wood } = got1 ? config.rewards2 : config.rewards1;
    // Rounded to whole hours before the unit's text is added: 86400 seconds give 24, and 5400 give
    // 1.5, which becomes 2.
    const hours = Math.round(config.second / 3600) + i18n.t("ui_invest7");
    // The numbers are the placeholders of the chosen text. Gold is {3} in the second stage but {1}
    // in the first, so each set must stay paired with its own text key.
    const values: PhraseValues = got1
      ? { 1: hours, 2: formatNum(config.prestige), 3: formatNum(gold), 4: formatNum(wood) }
      : { 1: formatNum(gold), 2: formatNum(wood) };
    this.title.text = got1 ? "ui_invest2" : "ui_invest5";
    this.buttonText.text = got1 ? "ui_invest9" : "ui_invest8";
    this.button.interactable = canClaim(this.data);
    // The first contract can't be dismissed. While its close button is hidden, a tap on the
    // backdrop presses the main button instead.
    this.allowClosing(Boolean(got1));
    this.deadline.set(remainSecond, this.data);
    this.terms.removeChildren();
    const text = got1 ? "ui_invest4" : "ui_invest3";
    this.terms.add(
      <RichText name="Desc" text={text} values={values} fontSize={28} maxWidth={536} color={colours.text} isOnLight />,
    );
    this.terms.add(<RewardRow rewards={{ gold, wood }} />);
    // The bar and the clock belong to the second stage only; the first has a plain line in their
    // place.
    this.terms.add(got1 ? this.renderTarget() : <Line text="ui_invest17" />);
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideFirst, GuideFirstStep.Invest_Click);
  }

  /**
   * The clock stops first, so it can't call `endTime` on a closed view. The dot event carries
   * `data`, which `paid` has already replaced with the new record after a claim.
   */
  override onClose() {
    this.deadline.stop();
    refreshInvest();
    EventCenter.dispatchEvent(EventConst.RefreshInvestDot, this.data);
    showBuildStep();
  }

  /**
   * Running out of time can change what may be claimed, so the button is judged again without
   * redrawing the rest.
   */
  private endTime() {
    this.button.interactable = canClaim(this.data);
    refreshInvest();
  }

  /**
   * The shown value is capped at the target: with a prestige of 1200 and a target of 1000 the bar
   * gets 1000 of 1000.
   */
  private renderTarget() {
    const { prestige } = this.data.config;
    return (
      <Layout type="column" align="center" spacing={12}>
        <Line text="ui_invest12" />
        <Bar max={prestige} value={Math.min(LoginData.prestige, prestige)} size={[420, 36]} />
        <TimeLabel
          name="Time"
          fontSize={28}
          color={colours.text}
          format={timeIn("ui_invest11", formatClock)}
          deadline={this.deadline}
        />
      </Layout>
    );
  }

  private allowClosing(isAllowed: boolean) {
    const button = this.node.find("View/BtnClose");
    if (button) button.active = isAllowed;
  }

  /**
   * Tests `canClaim` again, so that a press which does not qualify sends nothing. `got1` then
   * decides whether the first or the second reward is requested.
   */
  private claimReward() {
    if (!canClaim(this.data)) return;
    const path = this.data.got1 ? ServerMsg.invest_got_gold2 : ServerMsg.invest_got_gold1;
    // After a refusal the player must be able to close the contract.
    const onFail = () => this.isValid && this.allowClosing(true);
    claim(path, {}, { onReply: (invest) => this.paid(invest), onFail });
  }

  /**
   * The record is stored and the guide step ended even if the view has gone meanwhile. In that
   * case `refreshInvest` is called here, because `onClose` won't do it any more.
   */
  private paid(invest: Investment) {
    investment.take(invest);
    endInvestStep();
    if (!this.isValid) return refreshInvest();
    // Replaced before closing, as `onClose` sends this record on.
    this.data = invest;
    if (!invest.got2) SoundManager._ins.playEffect(SoundType.normal_close_btn);
    // Keeps the button from being pressed again while the view closes.
    this.button.interactable = false;
    this.close();
  }
}
