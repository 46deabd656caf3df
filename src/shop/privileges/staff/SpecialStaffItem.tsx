/*
 * Shows a hired staff member's icon with a countdown, and hides itself when the time is over. init
 * binds it to a uuid; the timer and the tap then look the member up afresh through that uuid, so
 * they work on the current record.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { Button, Component, clock, type Label, Node, RichText, Sprite, use } from "#engine";
import { getSpecialStaffIdxByUuid } from "../../model/PaidProxy.ts";
import { popIn } from "../effects.ts";

/** The badge of a hired staff member, with the time left. A tap shows the skills. */
export class SpecialStaffItem extends Component {
  private uuid = 0;
  private icon!: Sprite;
  private time!: Label;
  private tip?: Node;

  override render() {
    return (
      <Node size={[110, 110]} active={false}>
        <Sprite
          name="BtnStaff"
          ref={(icon) => (this.icon = icon)}
          fit={[90, 90]}
          components={[use(Button, { onClick: () => this.onBtnClick() })]}
        />
        <Caption name="TimeLabel" ref={(label) => (this.time = label)} fontSize={24} y={-50} />
      </Node>
    );
  }

  override onLoad() {
    this.schedule(() => this.updateTime(), 1);
  }

  /**
   * Undefined while the paid record is absent or the index found is outside the list; callers
   * treat that as not hired.
   */
  private get member() {
    return LoginData.paid?.specialStaff.list[getSpecialStaffIdxByUuid(this.uuid)];
  }

  init(uuid: number) {
    this.uuid = uuid;
    if (this.member) this.icon.src = `image/main/specialStaff_${this.member.icon}`;
    this.updateTime();
  }

  private updateTime() {
    // No member counts as 0 seconds, which hides the badge.
    const remain = this.member?.remain ?? 0;
    this.node.active = remain > 0;
    this.time.string = formatTime(remain * 1000, true);
  }

  private onBtnClick() {
    const { member } = this;
    // A closed tip leaves its reference behind, so isValid tells whether one is still open.
    if (!member || this.tip?.isValid) return;
    const lines = member.des.map((text, line) =>
      i18n.t(text, { 1: `<color=#ff7b00>${Number(member.skillVal[line])}</c>` }),
    );
    const board = (
      <Sprite src="image/kit/row" size={[340, 120]} x={230}>
        <RichText string={lines.join("<br/>")} fontSize={26} color={colours.text} />
      </Sprite>
    );
    // For 300 ms after the tap a touch can't close the tip, so it has time to pop in: opened at
    // 5000, it closes from 5300 on.
    const growsUntil = clock.now + 300;
    const close = () => clock.now >= growsUntil && this.tip?.destroy();
    // Large enough to take the next touch anywhere on the screen.
    this.tip = (
      <Node name="Tip" size={[4000, 4000]} touch={{ end: close }}>
        {popIn(board, 0, 0)}
      </Node>
    );
    this.node.add(this.tip);
  }
}
