import { gotoAimNew } from "#core/flows/navigation/navigation.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { ExBaseList } from "#core/view/ExBaseList.tsx";
import { clock, isWaiting, type Node, ScrollView, stage, type Vec2 } from "#engine";
import { touchEnd, touchMove, touchStart } from "#engine/input/touch.ts";
import { findAll, middleOf, obstacleTo, shownNames, textsIn } from "./screen.ts";

/** A node, or a path of names that ends at it, such as "ComAlert/BtnConfirm"; names in between may be left out. */
export type Target = string | Node;

const finger = 1;
/** Where a finger is after a tap that began at a place: a real one rolls, on a phone 375 px wide by up to 8 px. */
const rolled = ({ x, y }: Vec2): Vec2 => ({ x: x + 9, y: y - 12 });
const rewardPopUps = ["ComReward", "ComReward2", "ComReward3"];
/** In milliseconds of the machine. */
const longestLoading = 60_000;

/** Looks at the stage and touches it as a player does, in tests and in a browser. The clock moves only while it plays. */
export class Player {
  /** Seconds per frame. A long journey saves time with the 0.1 of a slow device. */
  frame = 1 / 30;

  /** @param nextTask Resolves in a later task of the event loop, without a timer's delay. */
  constructor(private nextTask: () => Promise<unknown>) {}

  // --- Time ---

  /** Lets time pass frame by frame. Loading and requests take none of it. */
  async play(seconds: number) {
    for (let left = seconds; left > 0; left -= this.frame) {
      await this.settle();
      clock.step(1000 * this.frame);
    }
    await this.settle();
  }

  /** Waits until nothing is being loaded or requested. */
  async settle() {
    await this.nextTask();
    const deadline = performance.now() + longestLoading;
    while (isWaiting()) {
      if (performance.now() > deadline) throw new Error("Something that is being loaded or requested never arrives");
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  /** Plays until `ready` returns something, and returns that. */
  async until<T>(ready: () => T | null | undefined | false, seconds = 10, what = String(ready)): Promise<T> {
    for (let passed = 0; passed <= seconds; passed += 0.1) {
      const found = ready();
      if (found) return found;
      await this.play(0.1);
    }
    throw new Error(`Waited ${seconds} s in vain for ${what}. On the stage: ${shownNames()}`);
  }

  /** Plays until the start is over and the town can be touched. */
  async arrive() {
    const hasArrived = () => this.find("MainButton") && !this.find("Cloud") && !this.find("DayOpenView");
    await this.until(hasArrived, 30, "the town");
    await this.play(1);
  }

  /** Plays until the island's shops show, with nothing over them. */
  async seeTown() {
    await this.until(() => this.find("Island/mainBuild1") && !this.find("Cloud") && !this.find("DayOpenView"));
  }

  // --- Looking ---

  /** The front one of the active nodes that a path names. */
  find(path: string, within?: Node): Node | null {
    return findAll(path, within).at(-1) ?? null;
  }

  /** All of them, from back to front. */
  findAll(path: string, within?: Node): Node[] {
    return findAll(path, within);
  }

  /** Like `find`, but plays until the node is there. */
  async see(target: Target): Promise<Node> {
    return typeof target === "string" ? this.until(() => this.find(target), 10, target) : target;
  }

  /** What the labels in a node say, without tags and joined by spaces. */
  text(target: Target): string {
    const node = typeof target === "string" ? this.find(target) : target;
    if (!node) throw new Error(`There is no ${target}. On the stage: ${shownNames()}`);
    return textsIn(node).join(" ");
  }

  /**
   * Scrolls the list in a node to a row, chosen by its index or its data, and returns the row or a named node in it:
   * `game.tap(await game.row("MailView", 7, "BtnClaim"))`.
   */
  async row<Data>(target: Target, which: number | ((entry: Data) => boolean), path?: string): Promise<Node> {
    const node = await this.see(target);
    const shownList = () =>
      [...node.findComponents(BaseList), ...node.findComponents(ExBaseList)].find(
        (list) => list.node.activeInTree && list.listData.length,
      );
    const list = await this.until(shownList, 10, `a filled list in ${node.name}`);
    const index = typeof which === "number" ? which : (list.listData as Data[]).findIndex(which);
    if (!(index in list.listData)) throw new Error(`The list in ${node.name} has no row ${which}`);
    // A grid scrolls by lines, so the row is looked for screen by screen.
    const { scrollView } = list;
    for (let page = 0; !list.getItemByIndex(index) && page <= list.listData.length; page++) {
      scrollView.scrollToOffset({ x: page * list.node.width, y: page * list.node.height });
      await this.play(this.frame);
    }
    const row = await this.until(() => list.getItemByIndex(index), 1, `row ${index} of ${node.name}`);
    await this.scrollTo(row);
    return path ? this.until(() => this.find(path, row), 1, `${path} in row ${index}`) : row;
  }

  /** Brings a node to the middle of the scroll view that holds it. */
  async scrollTo(target: Target): Promise<Node> {
    const node = await this.see(target);
    let holder = node.parent;
    while (holder && !holder.getComponent(ScrollView)) holder = holder.parent;
    const scroll = holder?.getComponent(ScrollView);
    if (!holder || !scroll) throw new Error(`${node.name} is in no scroll view`);
    const { x, y, width, height } = node.worldBox;
    const place = holder.toLocal({ x: x + width / 2, y: y + height / 2 });
    const { box } = holder;
    scroll.scrollToOffset({
      x: scroll.offset.x + place.x - (box.x + box.width / 2),
      y: scroll.offset.y - place.y + (box.y + box.height / 2),
    });
    await this.play(this.frame);
    return node;
  }

  // --- Touching ---

  /** Taps a node as a finger would: only where it is visible, enabled and not covered. */
  async tap(target: Target) {
    await this.tapAt(await this.aimAt(target));
  }

  /** Taps a button that is not `interactable`, which `tap` reports as a mistake. */
  async tapGrey(target: Target) {
    await this.see(target);
    await this.play(0.6);
    await this.tapAt(await this.placeOf(target));
  }

  /** Taps a node and lets time pass for what follows. */
  async tapAndWait(target: Target, seconds = 1) {
    await this.tap(target);
    await this.play(seconds);
  }

  /** Double-taps: the second tap meets whatever the first has put there. */
  async tapTwice(target: Target) {
    const place = await this.aimAt(target);
    for (let taps = 0; taps < 2; taps++) await this.tapAt(place);
  }

  /** Taps each node once it has appeared and come to rest. */
  async tapInTurn(...targets: Target[]) {
    for (const target of targets) {
      await this.see(target);
      await this.play(0.5);
      await this.tap(target);
    }
    await this.play(0.5);
  }

  /** Confirms the grid of rewards and waits for them to land. */
  takeRewards() {
    return this.tapAndWait("ComReward2/eBtn", 2);
  }

  /** Waits for a reward pop-up, of any kind unless one is named, and taps beside it until it has gone. */
  async closeRewards(view?: string) {
    const isShown = () => (view ? [view] : rewardPopUps).some((name) => this.find(name));
    await this.until(isShown, 30, view ?? "a reward pop-up");
    for (let taps = 0; isShown(); taps++) {
      if (taps === 200) throw new Error(`The rewards do not close. On the stage: ${shownNames()}`);
      await this.tapAt({ x: 10, y: 10 });
    }
  }

  /** Taps a place of the stage, whatever is there. */
  async tapAt(place: Vec2) {
    touchStart(finger, place);
    clock.step(30);
    touchEnd(finger, rolled(place));
    await this.play(0.3);
  }

  /** Keeps a finger on a node. */
  async hold(target: Target, seconds: number) {
    const place = await this.aimAt(target);
    touchStart(finger, place);
    touchMove(finger, rolled(place));
    await this.play(seconds);
    touchEnd(finger, rolled(place));
    await this.play(0.3);
  }

  /** Drags from one node or place of the stage to another. */
  async drag(from: Target | Vec2, to: Target | Vec2, seconds = 0.3) {
    const [start, end] = [await this.placeOf(from), await this.placeOf(to)];
    const steps = Math.ceil(seconds / this.frame);
    touchStart(finger, start);
    for (let step = 1; step <= steps; step++) {
      const share = step / steps;
      touchMove(finger, { x: start.x + (end.x - start.x) * share, y: start.y + (end.y - start.y) * share });
      await this.play(this.frame);
    }
    touchEnd(finger, end);
    await this.play(0.3);
  }

  /** Follows a navigation code, as the "go" button of a task does. */
  async goto(code: string) {
    gotoAimNew(code);
    await this.play(0.3);
  }

  private async aimAt(target: Target): Promise<Vec2> {
    await this.see(target);
    // A window that has come by itself takes no tap for half a second.
    await this.play(0.6);
    // Its view may have been drawn anew meanwhile.
    const node = await this.see(target);
    // A node outside the screen may still slide in, and a cloud slide away.
    const patience = middleOf(node) && !this.find("Cloud") ? 0 : 50;
    for (let tries = 0; tries < patience && obstacleTo(node); tries++) await this.play(0.1);
    const obstacle = obstacleTo(node);
    if (obstacle) throw new Error(`${node.name} cannot be tapped: ${obstacle}`);
    return middleOf(node)!;
  }

  private async placeOf(target: Target | Vec2): Promise<Vec2> {
    if (typeof target !== "string" && !("worldBox" in target)) return target;
    const node = await this.see(target);
    const place = stage.root.contains(node) && middleOf(node);
    if (!place) throw new Error(`${node.name} is not on the screen`);
    return place;
  }
}
