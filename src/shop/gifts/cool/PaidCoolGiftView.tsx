/*
 * Shows the steps of the cool gift held in LoginData as a list under a themed head, with the time
 * left below. The record is the only source of the rows: draw and refresh both read it afresh.
 * CoolGiftListRefresh refills the list at once, while CoolGiftListDel first animates the top row
 * away and then takes the same path, so the record should already hold the new list when that
 * animation ends.
 */
import { Twinkle } from "#core/kit/effects/Glow.tsx";
import { buttonEdges, Caption, colours, Dialog, Rays, TimeLabel } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatHours, timeIn } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Node, Skeleton, Sprite, tween, use } from "#engine";
import { isRunning } from "../../model/PaidProxy.ts";
import { GateLift } from "../../offers/GateLift.ts";
import { themeColours } from "../faces.ts";
import { type CoolStep, PaidCoolGiftItem, rowSize } from "./PaidCoolGiftItem.tsx";

const [rowWidth, rowHeight] = rowSize;
const spacing = 12;

const steps = () => LoginData.paid?.coolGift.list ?? [];

/** An event's ladder of free and paid steps, taken one after another. */
export class PaidCoolGiftView extends BaseView {
  private head!: Node;
  private list!: BaseList<CoolStep>;

  override handlers = {
    [EventConst.CoolGiftListDel]: this.removeTopRow,
    [EventConst.CoolGiftListRefresh]: this.refresh,
  };

  override render() {
    const lift = use(GateLift, { gate: "coolGiftGate", isOver: () => !isRunning(LoginData.paid?.coolGift) });
    return (
      <Dialog title="gate_cool" spacing={16} onClose={() => this.close()}>
        <Node size={[rowWidth, 200]} ref={(head) => (this.head = head)} components={[lift, use(MenuCover, {})]} />
        <BaseList
          name="steps"
          item={PaidCoolGiftItem}
          spacing={spacing}
          size={[rowWidth + 20, 3.4 * (rowHeight + spacing)]}
          ref={(list) => (this.list = list as BaseList<CoolStep>)}
        />
        <TimeLabel
          name="TimerLabel"
          format={timeIn("ui_shop103", formatHours)}
          remain={() => LoginData.paid?.coolGift.endRemain ?? 0}
          fontSize={28}
          color={colours.text}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // The head is emptied first, so opening again does not stack a second title on the old one.
    this.head.removeChildren();
    this.head.add(<ThemeTitle theme={LoginData.paid?.coolGift.theme ?? 1} />);
    SoundManager._ins.playEffect(SoundType.coolGift);
  }

  override draw() {
    this.list.replaceAll(steps());
  }

  override onInitComplelte() {
    // Each row starts 0.1 s after the one above it: the first at 0.2 s, the fourth at 0.5 s.
    for (const [index, row] of this.rows.entries()) {
      row.x = -rowWidth - spacing;
      tween(row)
        .delay(0.2 + 0.1 * index)
        .to(0.2, { x: 0 }, "backOut")
        .start();
    }
  }

  /** From top to bottom. */
  private get rows() {
    // The larger y is the higher row. The filter makes a new array, so sorting leaves the list's
    // own order alone.
    return this.list.items.filter(({ active }) => active).sort((a, b) => b.y - a.y);
  }

  private async removeTopRow() {
    const [top, ...others] = this.rows;
    // Touches stay covered while rows are between places; the finally block lifts the cover even
    // if the animation fails.
    const uncover = coverTouches(this);
    try {
      for (const row of others)
        tween(row)
          .by(0.3, { y: rowHeight + spacing }, "sineInOut")
          .start();
      // The scale goes back to 1 because the row's node is not destroyed here and would otherwise
      // stay invisible when shown again.
      if (top) await tween(top).to(0.3, { scale: 0 }, "quadOut").set({ scale: 1 }).played();
    } finally {
      uncover();
    }
    this.refresh();
  }

  private refresh() {
    this.list.setDataProvider(steps());
    // The first step that can be taken and has not been; findIndex gives -1 when there is none,
    // and then no unlock is played.
    const open = steps().findIndex(({ canBuy, isGot }) => canBuy && !isGot);
    if (open >= 0) this.list.getItemByIndex(open)?.getComponent(PaidCoolGiftItem)?.playUnlock();
  }
}

/** The event's name beside its emblem. A theme that this version does not know looks like the first. */
function ThemeTitle({ theme }: { theme: number }) {
  // With eight colours, theme 9 reads index 8, finds nothing and becomes 1; theme 0 does the same
  // through index -1.
  const known = themeColours[theme - 1] ? theme : 1;
  const colour = themeColours[known - 1]!;
  const outlineColor = buttonEdges[colour];
  const words = (
    <Node x={750}>
      <Caption
        text={`gift_theme${known}` as TextKey}
        fontSize={56}
        outlineColor={outlineColor}
        outlineWidth={6}
        x={124}
        y={2}
      />
      <Caption text="ui_shop101" fontSize={28} outlineColor={outlineColor} x={124} y={-56} />
    </Node>
  );
  // The words start at x 750 and slide left into their place at 0.
  tween(words).delay(0.2).to(0.2, { x: 0 }, "backOut").start();
  return (
    <Sprite src={`image/paid/gift/stage_${colour}`} size={[rowWidth, 200]}>
      {theme === 1 && [
        <Rays side={190} x={-140} />,
        <Twinkle x={-10} y={66} />,
        <Twinkle x={250} y={-70} delay={0.5} />,
      ]}
      <Skeleton src={`spine/gift/cool${known}`} animation="idle" x={-140} scale={0.66} />
      {words}
    </Sprite>
  );
}
