/*
 * One row of the enemies' ranking, with the enemy's head, name, hatred and the state of their
 * warrant. `onData` fills the row when an entry arrives, and a timer rewrites the remaining time
 * from the same entry. `canRevenge` decides which side of the row is shown: the button that leads
 * to a warrant, or the count and time of the current one.
 */
import { secondsLeft } from "#core/data/Deadline.ts";
import { ComHead, colours, ItemRow, Line, Name, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Layout, Node, Sprite } from "#engine";
import type { EnemyRankEntry } from "../wire.ts";

const wantedColour = 0xff322d;
const freeColour = 0x956242;

/** An enemy, with the time left of their warrant or the button that issues one. */
export class AttackRankItem extends BaseItem<EnemyRankEntry> {
  private head!: ComHead;
  private hatred!: Label;
  private remain!: Label;
  private troubles!: Label;
  private button = <TextButton name="Btn" isSmall colour="red" text="ui_enemy3" onClick={() => this.openWarrant()} />;

  override render() {
    // The gender icon and the name label stand outside the head, but their refs hand them over to
    // it.
    const head = <ComHead ref={(made) => (this.head = made)} number="prestige" y={8} />;
    const action = (
      <Node size={[160, 72]}>
        {this.button}
        <Name name="WantedRemainLabel" ref={(label) => (this.troubles = label)} fontSize={28} />
      </Node>
    );
    return (
      <ItemRow size={[700, 164]} tile={head} action={action}>
        <Layout type="row" spacing={6} align="center" height={40}>
          <Sprite name="Gender" ref={(icon) => (this.head.gender = icon)} fit={[30, 30]} />
          <Name name="NameLabel" ref={(label) => (this.head.nameLabel = label)} fontSize={30} />
        </Layout>
        <Layout type="row" spacing={6} align="center" height={36}>
          <Sprite src="image/raids/hatred" />
          <Name name="HurtCntLabel" ref={(label) => (this.hatred = label)} color={colours.redEdge} />
        </Layout>
        <Line name="RemainLabel" ref={(label) => (this.remain = label)} fontSize={24} />
      </ItemRow>
    );
  }

  override onLoad() {
    // Five runs a second keep the shown second close to the real one. The timer may fire before
    // the row has an entry, hence the check.
    this.schedule(() => this.data && this.updateRemain(), 0.2);
  }

  override onData() {
    const { hatred, canRevenge, wantedRemainCnt } = this.data;
    this.head.data = this.data;
    this.hatred.string = String(hatred);
    this.button.active = canRevenge !== 0;
    this.troubles.string = canRevenge ? "" : i18n.t("ui_enemy14", { 1: wantedRemainCnt });
    this.updateRemain();
  }

  /**
   * A spared enemy gets no warrant: the button stays clickable but only shows a message.
   */
  private openWarrant() {
    if (this.data.isSpared) TipDefeat.show(i18n.t("raid_beginner"));
    else openView(ViewType.WantedView, this.data.uid);
  }

  private updateRemain() {
    const { data, remain } = this;
    // Where a warrant can still be issued, the time counts as 0, whatever `remain` says, and the
    // row shows the text and colour for a free enemy. The same happens once the time has run out.
    const left = data.canRevenge ? 0 : secondsLeft(data.remain, data);
    remain.string = left > 0 ? i18n.t("ui_enemy1", { 1: formatTime(left * 1000, true) }) : i18n.t("ui_enemy2");
    remain.color = left > 0 ? wantedColour : freeColour;
  }
}
