/*
 * Turns touches on the grid into moves and draws the resulting board. A touch runs through grab,
 * drag and release, which selects a cell, taps its item or drops it on a cell or the bag. Moves go
 * to mergeAction, and redraw brings the icons in line with mergeData. There is one icon per cell,
 * and it stays with that cell when items change places, so a node lifted by pickUp has to be
 * returned. While guidedMove is set, it limits which item can be taken and where it may go.
 */
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Component, isTap, Node, Skeleton, Sprite, stopTweens, type Touch, tween, type Vec2 } from "#engine";
import { isMergeGuideOver, mergeGuideStep } from "../model/announcements.ts";
import { MergeProxy } from "../model/MergeProxy.ts";
import { merge, mergeData } from "../model/mergeData.ts";
import { mergeAction } from "../model/moveQueue.ts";
import { cellKeys, findPair, isMovable, nearestFree } from "../rules/items.ts";
import { dropMove } from "../rules/moves.ts";
import { mergeIconStatus } from "../rules/types.ts";
import { askToFollowGuide, endStep, findGuidedMove, isTapStep, MergeStep } from "./boardGuide.ts";
import { boardSize, cellPlace, cellSize } from "./geometry.ts";
import { flightSeconds, type ItemRequest, MergeIcon } from "./MergeIcon.tsx";
import { MergeLock } from "./MergeLock.tsx";
import { shake } from "./motions.ts";

/** A finger has to move further than this on one axis to drag. */
const dragThreshold = 10;
/**
 * Merging two items of level 3 plays merge_lv4; from level 7 upwards it is merge_lv8.
 */
const highestMergeSound = 8;

/** The cells with their items and clouds: dragging, dropping, producing and the selection. */
export class MergeBoard extends Component {
  /** Called after a move or a change of the selection. */
  onChange = () => {};
  /** Dropping an item on it stores the item. */
  bag!: Node;
  /** True while auto merge moves the items. */
  ignoresTouches = false;
  /**
   * A cell's key. drop() moves it to the target, so the selection follows the item.
   */
  selected: string | null = null;
  /**
   * These stay in place while icons travel, so they serve for hit tests and as the origin of a
   * drag.
   */
  private readonly grounds = new Map<string, Sprite>();
  private readonly icons = new Map<string, MergeIcon>();
  private shaken!: Node;
  private unlockContent!: Node;
  private boardContent!: Node;
  private moveContent!: Node;
  private selectSpine!: Skeleton;
  private finger!: Skeleton;
  /**
   * The one finger that counts. wasSelected is noted at the start because a drag changes the
   * selection before release() looks at it.
   */
  private held: { touchId: number; key: string; wasSelected: boolean; hasMoved: boolean } | null = null;
  private guidedMove?: { from: string; to: string };

  override render() {
    const end = (touch: Touch) => this.release(touch);
    // A cancelled touch ends like a lifted one, so the item is returned and held is cleared.
    const touch = { start: (one: Touch) => this.grab(one), move: (one: Touch) => this.drag(one), end, cancel: end };
    // The guide's area is two cells wide and high, and its centre is a corner of this cell.
    const guided = cellPlace("44");
    return (
      <Node size={boardSize}>
        <Node ref={(node) => (this.shaken = node)}>
          <Sprite name="eBg" src="image/miniGames/merge/frame" size={[boardSize[0] + 28, boardSize[1] + 30]} y={-2} />
          <Node name="boardBg">
            {cellKeys.map((key) => (
              <Sprite
                name={key}
                ref={(ground) => this.grounds.set(key, ground)}
                src="image/miniGames/merge/bg6"
                size={[cellSize, cellSize]}
                touch={touch}
                {...cellPlace(key)}
              />
            ))}
          </Node>
          <Node name="boardContent" ref={(node) => (this.boardContent = node)}>
            {cellKeys.map((key) => (
              <MergeIcon
                name={`item${key}`}
                ref={(icon) => this.icons.set(key, Object.assign(icon, { key }))}
                {...cellPlace(key)}
              />
            ))}
          </Node>
        </Node>
        <Node name="unlockContent" ref={(node) => (this.unlockContent = node)} />
        <Skeleton
          name="selectSpine"
          ref={(spine) => (this.selectSpine = spine)}
          src="spine/merge/select"
          animation="animation"
          active={false}
        />
        <Node
          name="guideContent"
          size={[2 * cellSize, 2 * cellSize]}
          x={guided.x + cellSize / 2}
          y={guided.y - cellSize / 2}
        />
        <Node name="moveContent" ref={(node) => (this.moveContent = node)} />
        <Skeleton name="finger" ref={(finger) => (this.finger = finger)} src="spine/common/finger" active={false} />
      </Node>
    );
  }

  iconAt(key: string) {
    return this.icons.get(key)!;
  }

  /** Draws everything from the model. */
  redraw() {
    // New items fly out of the selected cell. Without a selection they are drawn in place.
    const source = this.selected ? this.iconAt(this.selected).node.toWorld() : undefined;
    for (const [key, icon] of this.icons) {
      if (source && merge.addPos.includes(key)) this.flyIn(key, source);
      else icon.updateData();
    }
    // Cleared so that the next redraw does not fly the same items in again.
    merge.addPos = [];
    // A cloud that the server has not lifted after all comes back.
    for (const region of mergeData.unlock) {
      if (!this.unlockContent.find(`cloud${region.id}`)) this.unlockContent.add(<MergeLock data={region} />);
    }
    // A move or a reply may have emptied the selected cell.
    if (this.selected && !mergeData.board[this.selected]!.type) this.selected = null;
    this.showSelection(this.held?.hasMoved ? null : this.selected);
  }

  updateClocks() {
    for (const icon of this.icons.values()) icon.updateClock();
  }

  private showSelection(shown: string | null) {
    for (const [key, ground] of this.grounds)
      ground.src = key === shown ? "image/miniGames/merge/bg6_2" : "image/miniGames/merge/bg6";
    this.selectSpine.node.active = shown !== null;
    if (shown) this.selectSpine.node.position = cellPlace(shown);
  }

  private keyAt(place: Vec2) {
    return cellKeys.find((key) => this.grounds.get(key)!.node.hit(place));
  }

  private grab(touch: Touch) {
    const key = this.keyAt(touch);
    // A second finger is ignored until the first is released.
    if (this.held || this.ignoresTouches || !key) return;
    const { type, status } = mergeData.board[key]!;
    if (!type || status === mergeIconStatus.lock || (this.guidedMove && this.guidedMove.from !== key)) return;
    this.held = { touchId: touch.id, key, wasSelected: this.selected === key, hasMoved: false };
  }

  private drag(touch: Touch) {
    const { held } = this;
    // An item that cannot be moved may still be grabbed, so a tap selects it.
    if (held?.touchId !== touch.id || !isMovable(mergeData.board[held.key]!)) return;
    const [x, y] = [touch.x - touch.start.x, touch.y - touch.start.y];
    if (!held.hasMoved) {
      // An offset of exactly 10 is no drag yet; 11 on either axis is.
      if (Math.max(Math.abs(x), Math.abs(y)) <= dragThreshold) return;
      held.hasMoved = true;
      this.selected = held.key;
      this.showSelection(null);
      this.pickUp(held.key);
    }
    // Adding the finger's offset to the cell's centre keeps an item from jumping when it is taken
    // by its edge. A cell at (200, 300) and an offset of (30, -20) give (230, 280).
    const start = this.grounds.get(held.key)!.node.toWorld();
    this.iconAt(held.key).node.position = this.moveContent.toLocal({ x: start.x + x, y: start.y + y });
  }

  private release(touch: Touch) {
    if (this.held?.touchId !== touch.id) return;
    const { key, wasSelected, hasMoved } = this.held;
    // Read before putBack() moves the node home, since the drop target is found from where the
    // item was let go.
    const place = this.iconAt(key).node.toWorld();
    this.held = null;
    // Comes after held is cleared, so a board that has stopped running forgets the finger but
    // makes no move.
    if (!this.isRunning) return;
    // The item follows even a finger that only rolls.
    const isSecondTap = wasSelected && this.selected === key && (!hasMoved || isTap(touch));
    this.selected = key;
    if (hasMoved) this.putBack(key);
    if (isSecondTap) this.iconAt(key).onClick();
    else if (hasMoved) {
      // The item's centre decides the target, not the finger. A cell takes precedence over the
      // bag.
      const target = this.keyAt(place);
      if (target) this.drop(key, target);
      else if (this.bag.hit(place)) this.dropIntoBag(key);
    }
    this.onChange();
  }

  /** Moves an item's node above the others. */
  pickUp(key: string): Node {
    // The caller has to return the node with putBack() or by adding it to boardContent. Both
    // layers share the board's origin, so cellPlace() fits either.
    return this.moveContent.add(this.iconAt(key).node);
  }

  putBack(key: string) {
    this.boardContent.add(this.iconAt(key).node).position = cellPlace(key);
  }

  /** Flies a cell's new item in from a place on the stage, above the clouds. */
  flyIn(key: string, from: Vec2) {
    const node = this.pickUp(key);
    this.iconAt(key).updateData(from);
    this.scheduleOnce(() => {
      // An item caught during its flight is already being dragged, and release() will put it back.
      // Returning it here would drop it beneath the others under the finger.
      const isDragged = this.held?.key === key && this.held.hasMoved;
      if (!isDragged) this.boardContent.add(node);
    }, flightSeconds);
  }

  /** Merges, speeds up or swaps, whichever the rules allow. */
  drop(from: string, to: string) {
    const move = dropMove(mergeData, from, to);
    if (!move) return;
    // In a guided step a swap to a cell other than the goal is turned down, and in a tap step
    // everything but a speed-up is.
    const isOffGuide = move.type === "move" && this.guidedMove !== undefined && this.guidedMove.to !== to;
    if (isOffGuide || (move.type !== "speedUpByItem" && isTapStep())) return askToFollowGuide();
    this.selected = to;
    if (move.type !== "merge") return void mergeAction(move, move.type === "speedUpByItem");
    // Read before mergeAction(), because the sound and the flag below need the level from before
    // the merge.
    const { type, lvl } = mergeData.board[to]!;
    SoundManager._ins.playEffect(`sound/merge_lv${Math.min(lvl + 1, highestMergeSound)}`);
    // With a level 3 item here and a sync level of 4, the result reaches the limit and the flag is
    // true. A type without an entry never reaches it.
    mergeAction(move, lvl + 1 >= (mergeData.syncElementLvl[type] ?? Number.POSITIVE_INFINITY));
    if (mergeGuideStep() === MergeStep.merge) this.startGuideFinger();
  }

  private dropIntoBag(pos1: string) {
    if (this.guidedMove || isTapStep()) return askToFollowGuide();
    // A refusal is a text key that tells the player why; no refusal means the bag took the item.
    const refusal = mergeAction({ type: "moveToBag", pos1 }, true);
    if (refusal) TipDefeat.show(i18n.t(refusal));
    else SoundManager._ins.playEffect(SoundType.merge_down);
  }

  /** Makes a producer's next item. */
  generate(request: ItemRequest) {
    const { list = [], nowCnt } = mergeData.board[request.key]!.produce ?? {};
    // True for the last item in stock, the last one listed or the last point of energy. These are
    // read before mergeAction() can change them.
    const atOnce = nowCnt === 1 || list.length === 1 || mergeData.mergeEnergy.energy === 1;
    // The guide moves on only if an item really came out.
    if (this.handOut("generate", request, list[0], atOnce) && isTapStep()) endStep(mergeGuideStep());
  }

  /** Takes the next item out of a chest. */
  generateByRewardList(request: ItemRequest) {
    const { rewardList = [] } = mergeData.board[request.key]!;
    this.handOut("generateByRewardList", request, rewardList[0], rewardList.length === 1);
  }

  private handOut(
    type: "generate" | "generateByRewardList",
    { key, callback }: ItemRequest,
    newUuid: number | undefined,
    atOnce: boolean,
  ): boolean {
    // A full board stops the request before mergeAction(): the callback shakes the item and the
    // whole board shakes with it.
    const pos2 = nearestFree(mergeData, key);
    if (!pos2) {
      callback();
      SoundManager._ins.playEffect(SoundType.sound_error);
      shake(this.shaken, 3);
      return false;
    }
    // A missing id, as from an empty list, ends here without a move. A truthy result of
    // mergeAction() is a refusal, so nothing flies.
    if (!newUuid || mergeAction({ type, newUuid, pos1: key, pos2 }, atOnce)) return false;
    this.flyIn(pos2, this.iconAt(key).node.toWorld());
    this.onChange();
    return true;
  }

  /** The idle hint: a pair that no order needs pulses. */
  checkTips() {
    const pair = isMergeGuideOver() && findPair(mergeData, MergeProxy.isOrderNeed);
    if (pair) for (const key of [pair.from, pair.to]) this.iconAt(key).actionTip();
  }

  /** Shows the guide's next merge, or ends that step when none is left. */
  startGuideFinger() {
    const { node } = this.finger;
    // The previous hint repeats endlessly and would pull the finger along its old path.
    stopTweens(node);
    this.guidedMove = findGuidedMove();
    node.active = this.guidedMove !== undefined;
    // Deferred, so that a drop() which called this finishes before the step ends.
    if (!this.guidedMove) return this.scheduleOnce(() => endStep(MergeStep.merge));
    tween(node).set(cellPlace(this.guidedMove.from)).to(1.2, cellPlace(this.guidedMove.to)).repeat().start();
  }
}
