/*
 * Lists the enemies with a help bubble and a button that leads to the warrant card dialog. The
 * view opens on the reply to the rank request; draw copies the card count from it into LoginData
 * and fills the list. A later RefreshAttackRankView event goes through refresh, which merges the
 * change into the same data and calls draw again. The help bubble runs apart from this: its active
 * flag and the catcher node decide which taps open or close it.
 */
import { colours, Empty, Ground, IconButton, Line, Name, Panel, TextButton } from "#core/kit/index.ts";
import { leavesRoom } from "#core/kit/panels/leavesRoom.ts";
import type { Reply } from "#core/net/wire.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { fill, type Label, Layout, Node, Sprite, stopTweens, tween } from "#engine";
import type { EnemyRankEntry, WarrantReply } from "../wire.ts";
import { AttackRankItem } from "./AttackRankItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    AttackRankView: Reply<"/attack/enemy-rank">;
  }
}

const rules = ["ui_enemy4", "ui_enemy5", "ui_enemy6", "ui_enemy7"] as const;

/** The players who have harmed this one, by hostility. */
export class AttackRankView extends BaseView<"AttackRankView"> {
  /**
   * Set by a ref in render, as is cardCount, so draw needs render to have run first.
   */
  private list!: BaseList<EnemyRankEntry>;
  private cardCount!: Label;
  private empty = <Empty text="raid_noEnemies" />;
  /** Fills the room below a short list. */
  private fence = <Sprite src="image/raids/fence" margins={{ centerX: 0, bottom: 0 }} />;
  /**
   * Starts inactive and shrunk to nothing. Its active flag also tells onClickBtnHelp that the
   * bubble is open or still moving.
   */
  private help = (
    <Node name="TipNode" x={-310} y={-40} scale={0} active={false}>
      <Layout type="column" spacing={14} padding={30} align="start" anchor={[0, 1]} x={-30}>
        <Ground src="image/kit/info" />
        {rules.map((text) => (
          <Line text={text} maxWidth={560} color={colours.text} />
        ))}
      </Layout>
    </Node>
  );
  /**
   * Spans the panel while the bubble is open, so that a tap elsewhere closes it; with `swallow`
   * off, the tap is not withheld from what lies beneath.
   */
  private helpCatcher = (
    <Node name="TipCloseNode" margins={fill} active={false} touch={{ start: () => this.hideHelp(), swallow: false }} />
  );

  override render() {
    const cards = (
      <TextButton
        name="BtnWanted"
        isSmall
        colour="blue"
        icon="image/comIcon/comIcon_wantedCard"
        string=""
        labelRef={(label) => (this.cardCount = label)}
        onClick={() => openView(ViewType.WantedView)}
      />
    );
    return (
      <Panel title="ui_set_enter6" corner={cards} onBack={() => this.close()}>
        {this.fence}
        <BaseList
          name="EnemyList"
          ref={(list) => (this.list = list as BaseList<EnemyRankEntry>)}
          item={AttackRankItem}
          spacing={12}
          width={700}
          margins={{ centerX: 0, top: 90, bottom: 20 }}
        />
        {this.empty}
        <Node size={[700, 80]} margins={{ centerX: 0, top: 4 }}>
          <IconButton kind="info" name="BtnHelp" x={-310} onClick={() => this.onClickBtnHelp()} />
          <Name text="ui_enemy4" x={-264} anchor={[0, 0.5]} fontSize={26} />
          {this.help}
        </Node>
        {this.helpCatcher}
      </Panel>
    );
  }

  override readonly handlers = { [EventConst.RefreshAttackRankView]: this.refresh };

  override draw() {
    const { list, wantedCard } = this.data;
    // The reply may leave the count out, and LoginData then keeps the one it has.
    if (typeof wantedCard === "number") LoginData.wantedCard = wantedCard;
    this.cardCount.string = formatNum(LoginData.wantedCard);
    this.empty.active = list.length === 0;
    this.list.replaceAll(list);
    // Measured after replaceAll, because the room that is left depends on the rows just put in.
    this.fence.active = leavesRoom(this.list, this.fence);
  }

  /** After a warrant or the purchase of a card. */
  private refresh({ item, wantedCard = this.data.wantedCard }: WarrantReply) {
    // Without an `item` the comparison is with undefined, so no enemy is replaced.
    const list = this.data.list.map((enemy) => (enemy.uid === item?.uid ? item : enemy));
    // Written back into the view's data, so the next refresh starts from this list.
    Object.assign(this.data, { list, wantedCard });
    this.draw();
  }

  private onClickBtnHelp() {
    const { help } = this;
    if (help.active) return;
    help.active = true;
    // The catcher wakes once the bubble has fully grown; until then a tap cannot close it.
    tween(help)
      .to(0.4, { scale: 1 }, "backOut")
      .call(() => (this.helpCatcher.active = true))
      .start();
  }

  private hideHelp() {
    const { help } = this;
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    // Switched off first, so a second tap cannot start the closing again.
    this.helpCatcher.active = false;
    stopTweens(help);
    // The bubble turns inactive after it has shrunk, and from then on the button can open it
    // again.
    tween(help).to(0.4, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
