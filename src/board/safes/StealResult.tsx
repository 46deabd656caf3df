/*
 * Plays the closing scene of a robbery over a dimmed ground. The owner calls either `showLoot` or
 * `showGuard`; both play a clip, hang a title on the skeleton and end in `offerExit`. Until then
 * the close button is inactive and taps on the ground do nothing. Leaving goes through `onLeave`,
 * which the owner sets.
 */
import { AutoPress, Caption, colours, Ground, press, Rays, TextButton } from "#core/kit/index.ts";
import { Ribbon } from "#core/kit/panels/Celebration.tsx";
import { services } from "#core/plugins.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { type Button, Component, fill, type Label, Node, Skeleton, Sprite, tween, use } from "#engine";
import type { BetEnergyNode } from "../bet/BetEnergyNode.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** The end of a robbery: the loot is counted, or the guard appears. */
export class StealResult extends Component {
  onLeave: () => void = () => {};
  private spine!: Skeleton;
  private gold!: Label;
  private button!: Button;
  private rays = <Rays side={900} y={140} />;
  private btnClose = (
    <TextButton
      name="btnClose"
      text="ui_dice13"
      colour="orange"
      y={-400}
      active={false}
      ref={(button) => (this.button = button)}
      onClick={() => this.onLeave()}
      components={[use(AutoPress)]}
    />
  );

  override render() {
    // A finger that came down before the button was there did not mean to leave.
    let isMeant = false;
    const begin = () => (isMeant = this.btnClose.active);
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/deep_mask" touch={{ start: begin, end: () => isMeant && press(this.btnClose) }} />
        <Sprite src="image/kit/halo" size={[1500, 1500]} />
        {this.rays}
        <Skeleton name="spineResult" ref={(spine) => (this.spine = spine)} src="spine/dice/stealResult" y={140} />
        <Node y={-190}>
          <Caption
            name="stealGoldLabel"
            ref={(label) => (this.gold = label)}
            fontSize={84}
            color={0xfff647}
            outlineWidth={8}
          />
        </Node>
        {this.btnClose}
      </Node>
    );
  }

  async showLoot(gold: number, isPerfect: boolean, betNode: BetEnergyNode) {
    const { gold: label } = this;
    // Read before the first wait, so the scene keeps one multiplier even if the shared record
    // changes meanwhile.
    const { rollBet } = QipanInfoData;
    this.button.sound = SoundType.normal_close_btn;
    this.spine.play(isPerfect ? "success" : "success2");
    this.showTitle(() => <Ribbon text={isPerfect ? "steal_end_perfact" : "steal_end_success"} />);
    await this.after(1.4);

    // Only the part below 10,000 pops in first, 3,456 for a loot of 23,456; the count that follows
    // runs from 0 to the full amount.
    label.string = formatNumExp(gold % 10_000);
    Object.assign(label.node, { y: 200, scale: 0 });
    await tween(label.node).to(0.4, { scale: 0.5 }, "backOut").to(0.5, { scale: 1, y: 0 }).played();

    const counted = { value: 0 };
    // The count passes through fractions, so each value is rounded before it is formatted.
    const show = () => (label.string = formatNumExp(Math.round(counted.value)));
    await tween(counted, label).to(1, { value: gold }, "linear", show).played();
    // With 500 gold and a bet of 3, the label goes on from 500 to 1,500. A bet of 1 would change
    // nothing and is skipped.
    if (rollBet > 1) await betNode.playFlyAction({ label, from: gold, to: gold * rollBet, useExp: true });
    this.offerExit();
  }

  async showGuard() {
    this.button.sound = null;
    this.rays.active = false;
    this.node.add(<Caption name="resultTxt" text="ui_dice100" y={-150} fontSize={44} />);
    this.showTitle(() => (
      <Sprite src="image/steal/caught_banner" size={[500, 128]}>
        <Caption text="steal_end_fail" y={10} fontSize={54} outlineColor={colours.pillEdge} />
      </Sprite>
    ));
    await this.spine.played("fail");
    this.offerExit();
  }

  /**
   * Takes a function, so the title is built only when it is hung on the skeleton, 1.2 seconds
   * later. `showLoot` waits 1.4 seconds, so its gold comes after the title.
   */
  private showTitle(make: () => Node) {
    this.scheduleOnce(() => this.spine.point("ziti01").add(make()), 1.2);
  }

  /**
   * Activating the button also enables leaving by the ground, since the touch handler there reads
   * the same flag.
   */
  private offerExit() {
    this.btnClose.active = true;
    services.showGuide?.(GuideEventType.GuideStealEvent, 3);
  }
}
