/*
 * Draws one entry of the main screen and decides at each refresh whether its face, its lock mark
 * or nothing is visible. The constructor builds a button or a hosted item, plus the lock mark if
 * the entry has one, inside a node that starts inactive, so nothing shows until `Entries` first
 * calls `refresh`. Each refresh asks the rules in `shownEntries.ts` again. A tap tells the owner
 * through `onTap` and then goes on to `tapEntry`.
 */
import type { EntryButton, EntryGroup, EntryItem, EntryLock, MainEntry } from "#core/feature.ts";
import { tellPrestige } from "#core/flows/navigation/ways.ts";
import { Caption, HudButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { setEntryItem } from "#core/view/entries.ts";
import { Button, type Component, type Label, Node, Sprite, stopTweens, tween } from "#engine";
import { isEntryLocked, isEntryShown } from "./shownEntries.ts";
import { tapEntry } from "./tapEntry.ts";

type RoundEntry = EntryButton | EntryGroup;

/** The room of one entry. It holds the entry's own node, which offers may lift out, and its lock mark. */
export class EntrySlot {
  readonly node = <Node size={[110, 122]} active={false} />;
  private readonly face: Node;
  private readonly lock: Node | null = null;
  private time: Label | null = null;
  /**
   * Null for plain buttons, and for a hosted item until it has loaded.
   */
  private item: Node | null = null;
  /**
   * The rule's result at the previous refresh, needed to notice the moment when it turns from
   * false to true.
   */
  private wasShown = false;

  constructor(
    readonly entry: MainEntry,
    private readonly onTap: () => void,
  ) {
    this.face = this.node.add("item" in entry ? this.drawItem(entry) : this.drawButton(entry));
    Object.assign(this.face, { name: entry.name, active: false });
    if ("lock" in entry && entry.lock) this.lock = this.node.add(drawLock(entry, entry.lock));
  }

  refresh() {
    const { entry, item, time } = this;
    const isShown = isEntryShown(entry);
    const isLocked = isEntryLocked(entry);
    // A gate may hide itself. It then takes no room, and comes back when its rule holds again.
    if (item && isShown && !this.wasShown) item.active = true;
    this.wasShown = isShown;
    // Without a loaded item there is no `active` to ask, and the rule alone decides.
    this.face.active = isShown && (item?.active ?? true);
    if (this.lock) this.lock.active = isLocked;
    this.node.active = this.face.active || isLocked;
    // A `remain` of 90 is passed on as 90000.
    if (time && "remain" in entry) time.string = formatTimeUnit((entry.remain?.() ?? 0) * 1000);
  }

  private drawButton(entry: RoundEntry) {
    const { icon, text, dot, decoration, remain, isSilent } = entry;
    const tap = () => {
      hop(button.find("Icon")!);
      // The owner comes first: a pop-up group closes here, before `tapEntry` opens anything.
      this.onTap();
      return tapEntry(entry);
    };
    const button = <HudButton {...{ icon, text, dot }} onClick={tap} />;
    if (isSilent) button.getComponent(Button)!.sound = null;
    if (decoration) button.add(<Hosted item={decoration} />);
    if (remain) {
      button.add(<Caption name="timeLabel" ref={(label) => (this.time = label)} y={-76} fontSize={22} />);
    }
    return button;
  }

  private drawItem({ name, item: className }: EntryItem) {
    const onLoaded = (item: Component) => {
      this.item = item.node;
      this.node.resize(this.face.width, this.face.height);
      setEntryItem(name, item);
    };
    return <Hosted item={className} size={[110, 122]} onLoaded={onLoaded} />;
  }
}

function drawLock({ icon, text }: RoundEntry, lock: EntryLock) {
  const mark = <HudButton name={lock.name} icon={icon} text={text} onClick={() => tellPrestige(lock.key, lock.text)} />;
  mark.find("Icon")!.grey = true;
  mark.add(<Sprite src="image/kit/lock" x={32} y={38} fit={[44, 44]} />);
  return mark;
}

function hop(icon: Node) {
  // A second tap within the 0.35 seconds would otherwise leave two tweens turning the same icon.
  stopTweens(icon);
  tween(icon).to(0.1, { angle: 14 }, "sineOut").to(0.25, { angle: 0 }, "backOut").start();
}
