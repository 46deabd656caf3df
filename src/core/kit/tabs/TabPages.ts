import { Component, stopTweens, type ToggleGroup, tween } from "#engine";
import type { Served } from "../../data/served.ts";
import { coverTouches } from "../locks/coverTouches.tsx";
import type { Release } from "../locks/hold.ts";

/** The base of a tab page that fetches its data or has effects of its own. */
export class TabPage extends Component {
  /** The record that it shows, if that is one of its own. */
  readonly record?: Pick<Served, "fetch">;

  /** Requests and stores what the page needs, while it is still hidden. Calls exactly one of the callbacks. */
  fetch(done: () => void, failed: () => void) {
    if (this.record) this.record.fetch().then(done, failed);
    else done();
  }

  /** Fills the page. It must be repeatable; `refresh` calls it. */
  draw?(): void;

  onEffectIn(done: () => void) {
    stopTweens(this.node);
    this.node.opacity = 0;
    tween(this.node).to(0.15, { opacity: 255 }).start();
    done();
  }

  /** The page is hidden when it calls back. */
  onEffectOut(done: () => void) {
    done();
  }
}

/** An entry effect that never calls back blocks touches for this many seconds. */
const longestEffect = 3;

/**
 * Shows one of its children at a time. A page is fetched before it shows; when that fails, the old page stays and its
 * tab is selected again. Touches are blocked during a switch. Nothing shows until the first `select`.
 */
export class TabPages extends Component {
  /** The page that shows, or -1. */
  current = -1;
  /** Seconds between the start of the old page's exit and the new page's entry. */
  pause = 0;
  /** True shows the first page with the data it has when its fetch fails, so that the view is never empty. */
  showsFirstAnyway = false;
  /** Called when a page has become active, before its entry effect. */
  onShown: ((index: number) => void) | null = null;
  /** The page that shows or is being fetched. */
  private wanted = -1;
  private group: ToggleGroup | null = null;
  /** Counts the switches, so that late callbacks of an earlier one are ignored. */
  private switches = 0;
  private uncover: Release | null = null;

  /** The tabs that select the pages. */
  set tabs(group: ToggleGroup) {
    this.group = group;
    group.onSelect = (index) => this.select(index);
    group.selected = this.current;
  }

  override onLoad() {
    this.settle();
  }

  override onDisable() {
    this.settle();
  }

  /** Switches to a page. `fetches: false` is for an opener that has just fetched its data. */
  select(index: number, { fetches = true } = {}) {
    if (index === this.wanted) return;
    this.settle();
    if (index === this.current || !this.node.children[index]) return;
    this.wanted = index;
    if (this.group) this.group.selected = index;
    this.uncover = coverTouches(this);
    const show = this.unlessOvertaken(() => this.show(index));
    const failed = this.unlessOvertaken(() => (this.current < 0 && this.showsFirstAnyway ? show() : this.settle()));
    const page = this.pageAt(index);
    if (page && fetches) page.fetch(show, failed);
    else show();
  }

  /** Fetches and draws the page that shows anew, without an effect: for `draw` of the view. */
  refresh() {
    const page = this.pageAt(this.current);
    if (!page?.draw || this.wanted !== this.current) return;
    const draw = this.unlessOvertaken(() => page.draw?.());
    page.fetch(draw, () => {});
  }

  /** Hides the page, so that the next `select` fetches anew: for a view that is hidden and opened again. */
  reset() {
    this.current = -1;
    this.settle();
  }

  private show(index: number) {
    const old = this.current;
    this.current = index;
    const end = this.unlessOvertaken(() => this.uncover?.());
    this.scheduleOnce(end, this.pause + longestEffect);
    const enter = () => {
      this.node.children[index]!.active = true;
      this.onShown?.(index);
      const page = this.pageAt(index);
      if (page) page.onEffectIn(end);
      else end();
    };
    if (old < 0) return enter();
    const hide = this.unlessOvertaken(() => {
      this.node.children[old]!.active = false;
    });
    const leaving = this.pageAt(old);
    if (leaving) leaving.onEffectOut(hide);
    else hide();
    if (this.pause) this.scheduleOnce(enter, this.pause);
    else enter();
  }

  /** Ends a switch that is under way: only the current page shows, and its tab is selected. */
  private settle() {
    this.switches++;
    this.wanted = this.current;
    this.unscheduleAll();
    this.uncover?.();
    for (const [index, page] of this.node.children.entries()) page.active = index === this.current;
    if (this.group) this.group.selected = this.current;
  }

  private unlessOvertaken(run: () => void) {
    const { switches } = this;
    return () => {
      if (switches === this.switches && this.isValid) run();
    };
  }

  private pageAt(index: number) {
    return this.node.children[index]?.getComponent(TabPage);
  }
}
