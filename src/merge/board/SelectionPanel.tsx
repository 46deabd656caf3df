/*
 * Describes the cell selected on the merge board and offers the actions that fit its state. The
 * owner calls initSelectTip with a board key, or null for none, and repeats that every second, so
 * drawing must be cheap to repeat and must not restart anything. Buttons act on the remembered key
 * and then report through onChange, which lets the owner redraw. Beside the drawing, the panel
 * follows whether the selected producer is cooling down, and briefly points a finger at the
 * speed-up when that begins.
 */
import { Caption, colours, Fit, Line, Name, PriceButton, TextButton } from "#core/kit/index.ts";
import { errorLogNew } from "#core/net/logs.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTime } from "#core/utils/times.ts";
import { endFinger, pointAt } from "#core/view/hands.ts";
import { Button, Component, type Label, Layout, Node, Sprite, use } from "#engine";
import { MergeProxy, upgradeOf } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";
import { idOf, isLockable, isMovable, isSellable, speedUpPrice } from "../rules/items.ts";
import { type MergeCell, type MergeItemInfo, mergeIconStatus } from "../rules/types.ts";
import {
  type CellAction,
  liftVeil,
  openDetails,
  sell,
  speedUpByGold,
  speedUpByVideo,
  toggleLock,
} from "./selectionActions.ts";
import { UpgradeState } from "./UpgradeState.tsx";

const textLeft = -272;
/**
 * The speed-up, unlock and sell buttons all stand here, so the conditions in showButtons must keep
 * them from being shown over each other.
 */
const buttonPlace = { x: 252, y: -12, scale: 0.86 };
const heading = { y: 52, fontSize: 26, align: "center" } as const;

/** Describes the selected cell, and offers what can be done with its item. */
export class SelectionPanel extends Component {
  /** Called after one of its buttons has acted. */
  onChange = () => {};
  /**
   * The board key last given to initSelectTip, which the buttons act on.
   */
  private key: string | null = null;
  private noSelectTip!: Label;
  private selectTip!: Node;
  private selectName!: Label;
  private selectDesc!: Label;
  private selectRemain!: Label;
  private upgrade!: UpgradeState;
  private selectBtnSpeed!: PriceButton;
  private selectBtnUnlock!: PriceButton;
  private selectBtnSell!: Sprite;
  private selectBtnSellIcon!: Sprite;
  private selectBtnSellLabel!: Label;
  private lockButton!: Node;
  private eLockNode!: Sprite;
  private eLockLabel!: Label;
  /** The cooling producer that the finger has been shown for. */
  private pointedAt: string | null = null;
  /**
   * Records that this panel has put the finger up, so that it does not take away one shown by
   * someone else.
   */
  private isFingerUp = false;
  /**
   * The id of the last unknown item that was logged.
   */
  private reportedId = 0;

  override render() {
    // Wraps an action for a button. The cell is looked up at the tap, not when the button is
    // built, so the action gets the board's present content.
    const acting = (action: CellAction) => () => {
      if (this.key) action(this.key, mergeData.board[this.key]!);
      this.onChange();
    };
    return (
      <Sprite src="image/kit/row" size={[714, 122]}>
        <Line name="noSelectTip" ref={(label) => (this.noSelectTip = label)} text="mergeDes169" fontSize={28} />
        <Node name="selectTip" ref={(node) => (this.selectTip = node)} y={2}>
          <Node
            name="selectHelp"
            size={[410, 116]}
            x={-148}
            components={[use(Button, { onClick: acting(openDetails), pressedScale: 1 })]}
          >
            <Sprite src="image/kit/btn_info" x={-164} fit={[54, 54]} />
          </Node>
          <Name
            name="selectName"
            ref={(label) => (this.selectName = label)}
            anchor={[0, 0.5]}
            x={textLeft}
            y={26}
            fontSize={30}
          />
          <Line
            name="selectDesc"
            ref={(label) => (this.selectDesc = label)}
            anchor={[0, 0.5]}
            x={textLeft}
            y={-20}
            fontSize={22}
            maxWidth={330}
          />
          <UpgradeState ref={(state) => (this.upgrade = state)} x={textLeft} y={-20} />
          <Name
            name="selectRemain"
            ref={(label) => (this.selectRemain = label)}
            x={114}
            y={-10}
            fontSize={28}
            color={colours.blueEdge}
          />
          <Node
            name="lockBtn"
            ref={(node) => (this.lockButton = node)}
            size={[100, 100]}
            x={116}
            components={[use(Button, { onClick: acting(toggleLock) })]}
          >
            <Sprite ref={(lock) => (this.eLockNode = lock)} fit={[46, 46]} y={14} />
            <Line ref={(label) => (this.eLockLabel = label)} y={-28} fontSize={22} />
          </Node>
          <TextButton name="selectBtnFree" text="mergeDes211" isSmall active={false} onClick={acting(speedUpByVideo)} />
          <PriceButton
            name="selectBtnSpeed"
            ref={(button) => (this.selectBtnSpeed = button)}
            {...buttonPlace}
            onClick={acting(speedUpByGold)}
          >
            <Name text="mergeDes171" {...heading} />
          </PriceButton>
          <PriceButton
            name="selectBtnUnlock"
            ref={(button) => (this.selectBtnUnlock = button)}
            {...buttonPlace}
            onClick={acting(liftVeil)}
          >
            <Name text="mergeDes172" {...heading} />
          </PriceButton>
          <Sprite
            name="selectBtnSell"
            ref={(button) => (this.selectBtnSell = button)}
            src="image/kit/btn_red"
            size={[180, 84]}
            {...buttonPlace}
            components={[use(Button, { onClick: acting(sell) })]}
          >
            <Layout type="row" spacing={6} align="center" height={48} y={5} components={[use(Fit, { width: 146 })]}>
              <Sprite ref={(icon) => (this.selectBtnSellIcon = icon)} fit={[48, 48]} />
              <Caption
                ref={(label) => (this.selectBtnSellLabel = label)}
                fontSize={34}
                outlineColor={colours.redEdge}
              />
            </Layout>
            <Name text="mergeDes170" {...heading} />
          </Sprite>
        </Node>
      </Sprite>
    );
  }

  /**
   * Cancels the waiting timers too, so no finger appears for a panel that is out of use.
   */
  override onDisable() {
    this.endFinger();
  }

  /** Draws a cell as it is now, or the placeholder without one. */
  initSelectTip(key: string | null) {
    // A key whose cell is empty gives undefined, and is then treated like no selection.
    const cell = key ? mergeData.board[key] : undefined;
    this.key = key;
    this.noSelectTip.node.active = !cell;
    this.selectTip.active = Boolean(cell);
    if (cell) {
      const info = MergeProxy.getSelectTipInfo(cell);
      // An item without a description is logged but still drawn, with its level and empty texts.
      if (!info) this.reportUnknown(cell);
      this.describe(cell, info);
      this.showButtons(cell, info);
    }
    // A producer counts as cooling while remain is above 0. Any other cell passes null, which also
    // takes a finger down that is still up.
    this.followCooling(cell?.produce?.remain ? key : null);
  }

  private describe({ lvl, produce }: MergeCell, info?: MergeItemInfo) {
    // A producer below its highest level shows its upgrade state in place of the description, as
    // both stand at the same spot.
    const canRise = produce !== undefined && !upgradeOf(produce).isHighest;
    this.selectName.string = `${info?.title ?? ""} lv.${lvl}`;
    this.selectDesc.node.active = !canRise;
    // For a producer this general text is seen once it can rise no further, since the label is
    // hidden before that.
    this.selectDesc.string = produce ? i18n.t("mergeDes184") : (info?.des ?? "");
    this.upgrade.node.active = canRise;
    if (canRise) this.upgrade.show(produce);
  }

  private showButtons(cell: MergeCell, info?: MergeItemInfo) {
    const { produce, status, unlockNeedDiamond = 0 } = cell;
    const isLocked = status === mergeIconStatus.autoLock;
    // Both rules must hold. The icon and text below show the present state: locked for autoLock,
    // unlocked for any other status.
    this.lockButton.active = isMovable(cell) && isLockable(cell);
    this.eLockNode.src = isLocked ? "image/common/com_lock" : "image/common/com_unlock";
    this.eLockLabel.string = i18n.t(isLocked ? "mergeDes155" : "mergeDes154");

    // The remaining time and the speed-up belong together, and vanish once remain is 0.
    this.selectRemain.node.active = this.selectBtnSpeed.node.active = Boolean(produce?.remain);
    if (produce?.remain) {
      // The remaining seconds are turned into milliseconds: 75 becomes 75000. The price below is
      // asked for again at each drawing, along with the time.
      this.selectRemain.string = formatTime(produce.remain * 1000);
      this.selectBtnSpeed.data = { type: "gold", val: speedUpPrice(produce) };
    }

    // A surplus producer can be sold once it has cooled down, in the place of its speed-up.
    this.selectBtnSell.node.active = isSellable(mergeData, cell) && !produce?.remain;
    this.selectBtnSell.node.subject = Boolean(produce?.remain);
    this.selectBtnSellIcon.src = getRewardObj(info?.sellType).icon;
    this.selectBtnSellLabel.string = formatNum(info?.sellNum ?? 0);

    // The unlock is offered for a masked cell, at the cell's own price in diamonds, or 0 where it
    // names none.
    this.selectBtnUnlock.node.active = status === mergeIconStatus.mask;
    this.selectBtnUnlock.data = { type: "diamond", val: unlockNeedDiamond };
  }

  private reportUnknown({ type, lvl }: MergeCell) {
    // The panel is redrawn every second, so without this the same item would be logged each time.
    // Just the last id is kept: going from one unknown item to another and back logs the first
    // again.
    if (this.reportedId === idOf({ type, lvl })) return;
    this.reportedId = idOf({ type, lvl });
    errorLogNew({ msg: JSON.stringify({ type, lvl }), type: "获取合成信息错误" });
  }

  /** Points at the speed button for a moment when a cooling producer comes into the panel. */
  private followCooling(key: string | null) {
    // Repeated drawings of the same cooling producer stop here, so its finger comes once. When it
    // has cooled down the key turns to null, and a later cooling of the same cell shows the finger
    // again.
    if (key === this.pointedAt) return;
    this.pointedAt = key;
    // Drops a finger that is up or still waiting for the previous producer before a new one is
    // planned.
    this.endFinger();
    if (key) this.scheduleOnce(this.showSpeedBtnHand, 0.1);
  }

  /**
   * An arrow field, so that it keeps its this when passed to scheduleOnce. The parent named here
   * is the "info" node that MergeView renders after this panel.
   */
  private showSpeedBtnHand = () => {
    this.isFingerUp = true;
    pointAt(ViewType.MergeView, this.selectBtnSpeed.node, { parent: "info" });
    this.scheduleOnce(() => this.endFinger(), 2);
  };

  private endFinger() {
    // Clears the waiting start as well as the waiting end of the finger. It clears any other timer
    // of this component too, so one added for another purpose would be lost here.
    this.unscheduleAll();
    if (this.isFingerUp) endFinger();
    this.isFingerUp = false;
  }
}
