import {
  type Component,
  clock,
  fill,
  guard,
  instantiate,
  lastTouch,
  Node,
  pictureUse,
  stage,
  type TouchListener,
} from "#engine";
import type { PlainView, ViewData } from "../declared.ts";
import { EventCenter } from "../EventCenter.ts";
import type { ViewTraits } from "../feature.ts";
import { platform } from "../platform.ts";
import { addViewTraits, traitsOf, viewsWith } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ViewType } from "../tables/ViewType.ts";
import { i18n } from "../text/i18n.ts";
import { BaseView } from "./BaseView.ts";
import { LateTaps } from "./LateTaps.tsx";
import { LoadMask } from "./LoadMask.tsx";
import { LayerType } from "./layers.ts";
import { Resource } from "./Resource.ts";
import { TipDefeat } from "./toasts/TipDefeat.tsx";

export interface OpenOptions {
  /** True keeps the loading mask away. */
  ignoreLoading?: boolean;
  openCall?: (() => void) | null;
  closeCall?: (() => void) | null;
  /** Called in place of the other two when the request was refused or the view could not be made. */
  failCall?: (() => void) | null;
  /** A view that is just closing opens again when it has closed; without this, the request is refused. */
  afterClosing?: boolean;
}

interface OpenRequest extends OpenOptions {
  name: ViewType;
  layer: LayerType;
  data?: unknown;
}

interface OpenView {
  node: Node;
  controller: Component;
  layer: LayerType;
  /** The last one before it began to open or to close. */
  tap: typeof lastTouch;
  /** Callbacks of the opening; they are called at the closing if the view goes before they ran. */
  opened: () => void;
  effectDone: () => void;
  closing: "hide" | "destroy" | null;
  /** Infinity while it shows. */
  hiddenAt: number;
  /** `closeAllView` has hidden it in an unknown state, so it is not reused. */
  isAbandoned?: boolean;
  /** Requests that wait for the view's closing. */
  waiting: (() => void)[];
}

/** The longest that a view may keep the screen covered while it enters or leaves, in milliseconds. */
const longestEffect = 3000;
/** How long a hidden view is kept for its next opening, in milliseconds: its pictures stay in memory with it. */
const longestHidden = 120_000;
/** After this many seconds a view's file counts as not loaded. */
const longestLoad = 20;

addViewTraits({
  [ViewType.LoadMask]: { isPermanent: true },
  [ViewType.ComReward]: { isPermanent: true },
  [ViewType.Cloud]: { isPermanent: true },
  [ViewType.Guide]: { allowsBar: true },
});

/** The view stack. Opens views by name on one of eight layers, one at a time, in request order. */
export class UIView {
  private static instance?: UIView;
  static get _ins() {
    return (UIView.instance ??= new UIView());
  }

  readonly layerMap = {} as Record<LayerType, Node>;
  readonly guideBlock = block("guideBlock");
  private winActionBlock = block("winActionBlock");
  private lateTaps = new LateTaps();
  readonly touchTopNode = <Node name="TouchNode" margins={fill} />;
  readonly effctTopNode = <Node name="EffectTopNode" margins={fill} />;

  /** Called when a view could not be loaded or made. */
  onLoadFailed: (() => void) | null = null;

  private root = stage.root.add(<Node name="UIView" margins={fill} order={1} />);
  private winMap = new Map<ViewType, OpenView>();
  private isOpening: OpenRequest[] = [];
  private openWaitList = new Set<ViewType>();
  private viewOpenList: ViewType[] = [];
  private winWaitActionList: ViewType[] = [];
  private topHideViewList: ViewType[] = [];
  private isShowViewWait = false;
  /** Views whose files have not come at the last try. */
  private missing = new Set<ViewType>();
  private loading = new Mask();
  private http = new Mask();

  private constructor() {
    for (const layer of Object.values(LayerType)) {
      this.layerMap[layer] = this.root.add(<Node name={layer} margins={fill} />);
    }
    const { highestLayer, guideLayer, touchHighestLayer } = this.layerMap;
    for (const node of [this.loading.node, this.http.node]) highestLayer.add(node);
    guideLayer.add(this.guideBlock);
    highestLayer.add(this.winActionBlock);
    // Late taps are taken above the guide, which would count them.
    for (const node of [this.touchTopNode, this.effctTopNode, this.lateTaps.node]) touchHighestLayer.add(node);
  }

  // --- Opening ---

  /** Requests a view. One that is already shown or loading stays as it is. */
  showView(name: PlainView, layer?: LayerType, options?: OpenOptions & { data?: undefined }): void;
  showView<View extends ViewType>(
    name: View,
    layer: LayerType | undefined,
    options: OpenOptions & { data: ViewData<View> },
  ): void;
  showView(name: ViewType, layer = LayerType.uiLayer, options: OpenOptions = {}) {
    this.request({ ...options, name, layer });
  }

  private request(request: OpenRequest) {
    const { name } = request;
    const known = this.winMap.get(name);
    if (known?.closing && request.afterClosing) {
      known.waiting.push(() => this.request(request));
      return;
    }
    const refused = this.isShowList(viewsWith("isExclusive")) && !traitsOf(name).isNeverRefused;
    if (refused) console.debug("打开", name, "但是被拒绝了");
    if (refused || this.isShow(name) || this.isOpening.some((other) => other.name === name)) {
      request.failCall?.();
      return;
    }
    this.isOpening.push(request);
    if (this.isOpening.length > 1) return;
    this.createView();
    UIView.calcSummary();
  }

  private createNext() {
    this.isOpening.shift();
    if (this.isOpening.length) this.createView();
  }

  private createView() {
    const request = this.isOpening[0]!;
    const { name, layer, ignoreLoading } = request;
    if (!ignoreLoading) this.showLoading(i18n.t("ui_main37"), 500);
    this.isShowViewWait = true;

    const known = this.closedView(name);
    if (known) {
      if (known.layer !== layer) this.layerMap[layer].add(known.node);
      known.layer = layer;
      known.node.toFront();
      this.isShowViewWait = false;
      if (!ignoreLoading) this.hideLoading();
      this.handOver(request, known);
      return;
    }
    this.load(request);
  }

  private async load(request: OpenRequest) {
    const { name, layer } = request;
    this.openWaitList.add(name);
    // On a stalled line a file may neither arrive nor fail.
    let timer!: number;
    const tooLate = new Promise<null>((resolve) => (timer = clock.after(1000 * longestLoad, () => resolve(null))));
    const type = await Promise.race([Resource.loadPrefab(name).catch(() => null), tooLate]);
    clock.cancel(timer);
    // The view may have been closed while it was loading.
    if (!this.openWaitList.has(name)) return this.giveUp(request);
    let controller: Component | undefined;
    if (type) guard(() => (controller = instantiate(type)));
    this.openWaitList.delete(name);
    if (type) this.missing.delete(name);
    if (controller) return this.handOver(request, this.make(name, layer, controller));
    this.onLoadFailed?.();
    this.giveUp(request);
    if (this.missing.has(name) && name !== ViewType.ComAlert) this.offerReload();
    else TipDefeat.show(i18n.t("ui_main85"));
    if (!type) this.missing.add(name);
  }

  /** Some browsers remember that a file has failed, until the page is loaded anew. Without a connection it would be gone. */
  private async offerReload() {
    if (!(await platform.isOnline())) return TipDefeat.show(i18n.t("ui_offline"));
    const data = {
      desc: i18n.t("ui_load_again"),
      confirmBtnLabel: i18n.t("ui_main9"),
      confirmCallback: () => platform.restart(),
      cancelBtnLabel: i18n.t("ui_main10"),
    };
    const failCall = () => TipDefeat.show(i18n.t("ui_main85"));
    this.showView(ViewType.ComAlert, LayerType.topLayer, { data, failCall });
  }

  /** The cached view of that name. One that still shows, or is closing, finishes its closing first. */
  private closedView(name: ViewType) {
    const view = this.winMap.get(name);
    if (view?.closing) this.endClosing(view);
    else if (view?.node.active) this.closeView(name, "hide", true);
    if (view?.isAbandoned && this.winMap.get(name) === view) {
      this.winMap.delete(name);
      view.node.destroy();
    }
    return this.winMap.get(name);
  }

  private giveUp({ ignoreLoading, failCall }: OpenRequest) {
    this.isShowViewWait = false;
    if (!ignoreLoading) this.hideLoading();
    this.createNext();
    failCall?.();
  }

  private make(name: ViewType, layer: LayerType, controller: Component): OpenView {
    const { node } = controller;
    node.name = name.slice(name.lastIndexOf("/") + 1);
    const callbacks = { opened() {}, effectDone() {}, waiting: [] };
    const view: OpenView = { node, controller, layer, tap: lastTouch, closing: null, hiddenAt: 0, ...callbacks };
    this.winMap.set(name, view);
    this.layerMap[layer].add(node);
    this.isShowViewWait = false;
    return view;
  }

  private handOver({ name, data, ignoreLoading, openCall, closeCall }: OpenRequest, view: OpenView) {
    const { node, controller } = view;
    const opened = once(() => {
      if (!ignoreLoading) this.hideLoading();
      this.createNext();
    });
    const effectDone = once(() => {
      this.lateTaps.expect(node, view.tap);
      this.winWaitFunc(name);
    });
    Object.assign(view, { opened, effectDone, tap: lastTouch, hiddenAt: Number.POSITIVE_INFINITY });
    node.active = true;
    if (traitsOf(name).hidesTitle) this.topHideViewList.push(name);
    if (!traitsOf(name).isPermanent) this.viewOpenList.push(name);
    if (controller instanceof BaseView) {
      Object.assign(controller, {
        stack: this,
        viewName: name,
        data,
        closeCall: closeCall ?? null,
        openCall: openCall ?? null,
      });
      this.holdTouches(name);
      controller.openBaseView(opened, effectDone);
      // A view that never calls back must not keep the screen covered.
      clock.after(longestEffect, () => {
        opened();
        effectDone();
      });
    } else {
      for (const call of [openCall, closeCall]) if (call) guard(call);
      opened();
    }
    if (this.topHideViewList.includes(name)) EventCenter.dispatchEvent(EventConst.menuTopTitle, 1);
  }

  /** Blocks touches while a view opens or closes: a second tap on a closing view would repeat its action. */
  private holdTouches(name: ViewType) {
    this.winActionBlock.active = true;
    this.winWaitActionList.push(name);
  }

  private winWaitFunc(name: ViewType) {
    remove(this.winWaitActionList, name);
    if (this.winWaitActionList.length === 0) this.winActionBlock.active = false;
  }

  // --- Closing ---

  /** Closes a view and keeps it for its next opening. */
  hideView(name: ViewType | string) {
    this.closeView(name as ViewType, "hide");
    UIView.calcSummary();
  }

  /** Closes and destroys a view, or cancels one that is still loading. */
  destroyView(name: ViewType | string) {
    this.closeView(name as ViewType, "destroy");
    this.openWaitList.delete(name as ViewType);
    UIView.calcSummary();
  }

  /** Tells developers how much the pictures take. */
  static calcSummary() {
    if (import.meta.env.MODE !== "development") return;
    const { pictures, bytes } = pictureUse();
    console.debug("cache =====", { pictures, memory_number: bytes, memory: `${(bytes / 1e6).toFixed(2)}M` });
  }

  /** Closes a view whose opening has thrown: half filled, it may offer no way out. The main screen stays. */
  dropBroken(name: string) {
    const { isPermanent, leavesScreenFree } = traitsOf(name as ViewType);
    if (isPermanent && leavesScreenFree) return;
    this.destroyView(name);
    this.onLoadFailed?.();
    TipDefeat.show(i18n.t("ui_main85"));
  }

  private closeView(name: ViewType, way: "hide" | "destroy", atOnce = false) {
    const view = this.winMap.get(name);
    if (!view) return;
    if (view.closing) {
      // The closing effect runs already; destroying overrides hiding at its end.
      if (way === "destroy") view.closing = way;
      return;
    }
    view.closing = way;
    view.tap = lastTouch;
    if (view.controller instanceof BaseView) {
      this.holdTouches(name);
      const limit = clock.after(longestEffect, () => this.endClosing(view));
      const end = () => {
        clock.cancel(limit);
        this.closed(name, view);
      };
      view.controller.closeBaseView(end, atOnce);
    } else this.closed(name, view);
  }

  private endClosing({ controller }: OpenView) {
    if (controller instanceof BaseView) controller.endClosing();
  }

  private closed(name: ViewType, view: OpenView) {
    // A guide's step lets the tap through to its target, which stays.
    const isPassed = view.layer === LayerType.guideLayer && !view.node.contains(view.tap.taker);
    if (!isPassed) this.lateTaps.expect(view.node, view.tap);
    if (view.closing === "destroy") {
      this.winMap.delete(name);
      view.node.destroy();
    } else {
      view.node.active = false;
      view.hiddenAt = clock.now;
    }
    view.closing = null;
    this.dropLongHidden();
    this.viewClose(name);
    // The callbacks of an opening that was cut short.
    view.opened();
    view.effectDone();
    this.winWaitFunc(name);
    for (const request of view.waiting.splice(0)) request();
  }

  /** Brings an open view out from under those that were opened later. */
  raiseView(name: ViewType) {
    const index = this.viewOpenList.indexOf(name);
    if (index < 0) return;
    this.viewOpenList.push(...this.viewOpenList.splice(index, 1));
    this.getView(name)?.toFront();
  }

  private dropLongHidden() {
    for (const [name, { node, hiddenAt }] of this.winMap) {
      if (clock.now - hiddenAt < longestHidden || traitsOf(name).isPermanent) continue;
      this.winMap.delete(name);
      node.destroy();
    }
  }

  private viewClose(name: ViewType) {
    if (traitsOf(name).hidesTitle) {
      remove(this.topHideViewList, name);
      if (this.topHideViewList.length === 0) EventCenter.dispatchEvent(EventConst.menuTopTitle, 2);
    }
    remove(this.viewOpenList, name);
  }

  /** Hides all open views. Each is made anew at its next opening. */
  closeAllView(except?: ViewType) {
    for (const name of [...this.viewOpenList].reverse()) {
      const view = this.winMap.get(name);
      if (!view || name === except) continue;
      view.isAbandoned = true;
      this.hideView(name);
    }
  }

  destroyAllView(except?: ViewType) {
    for (const name of [...this.viewOpenList].reverse()) if (name !== except) this.destroyView(name);
  }

  // --- What is open ---

  isShow(name: ViewType): boolean {
    const view = this.winMap.get(name);
    // What waits for an exclusive view need not wait for its closing effect.
    if (view?.closing && traitsOf(name).isExclusive) return false;
    return this.openWaitList.has(name) || (view?.node.active ?? false);
  }

  /** Like `isShow`, but false from the moment in which the view begins to close. */
  isOpen(name: ViewType): boolean {
    return this.isShow(name) && !this.winMap.get(name)?.closing;
  }

  isShowList(names: ViewType[]) {
    return names.some((name) => this.isShow(name));
  }

  getView(name: ViewType): Node | null {
    return this.winMap.get(name)?.node ?? null;
  }

  getViewComponent<C extends Component>(name: ViewType): C | null {
    return (this.winMap.get(name)?.controller as C | undefined) ?? null;
  }

  /**
   * Whether nothing but the main screen is up, or else the dice board, if that is allowed. The board hides what lies
   * behind.
   */
  isHideAllView(allowDice = false, ...further: ViewType[]) {
    if (this.isShowViewWait) return false;
    const boards = allowDice ? viewsWith("isBoard") : [];
    const allowed = [...viewsWith("leavesScreenFree"), ...boards, ...further];
    const board = boards.map((name) => this.winMap.get(name)?.node).find((node) => node?.active);
    return [...this.winMap].every(
      ([name, { node }]) => !node.active || allowed.includes(name) || isBehind(node, board),
    );
  }

  /** The shown views that have a trait, the last opened first and permanent ones last. */
  shownWith(trait: keyof ViewTraits) {
    const age = (name: ViewType) => this.viewOpenList.indexOf(name);
    return viewsWith(trait)
      .filter((name) => this.isShow(name))
      .sort((one, other) => age(other) - age(one));
  }

  /** Whether a view is open that keeps the resource bar hidden. */
  isOpenList() {
    const [first, second] = this.viewOpenList;
    if (!first) return false;
    return second !== undefined || !traitsOf(first).allowsBar;
  }

  // --- Touches ---

  /** Tells of every touch, whoever takes it. Returns the function that ends that. */
  watchTouches(listener: TouchListener): () => void {
    const watching = { ...listener, watch: true };
    this.touchTopNode.onTouch(watching);
    return () => this.touchTopNode.offTouch(watching);
  }

  // --- Masks ---

  showLoading(text = "", delay = 200) {
    this.loading.show(text, delay);
  }

  hideLoading() {
    this.loading.hide();
  }

  showHttpLoading(text = "", delay = 200) {
    this.http.show(text, delay);
  }

  hideHttpLoading() {
    this.http.hide();
  }

  isHttpMaskActive() {
    return this.http.node.active;
  }
}

/** A mask takes all touches from the moment it is shown, and becomes visible when the wait grows long. */
class Mask {
  private mask = instantiate(LoadMask);
  private timer: number | null = null;

  get node() {
    return this.mask.node;
  }

  show(text: string, delay: number) {
    this.node.active = true;
    this.node.opacity = 0;
    clock.cancel(this.timer);
    this.timer = clock.after(delay || 200, () => {
      // The text is laid out only now, because most waits end sooner.
      this.mask.initView(text);
      this.node.opacity = 255;
    });
  }

  hide() {
    this.node.active = false;
    clock.cancel(this.timer);
    this.mask.stopView();
  }
}

function block(name: string): Node {
  return <Node name={name} active={false} margins={fill} touch={{}} />;
}

function isBehind(node: Node, front?: Node) {
  const row = front?.parent?.children ?? [];
  return row.includes(node) && row.indexOf(node) < row.indexOf(front!);
}

function remove<T>(list: T[], entry: T) {
  const index = list.indexOf(entry);
  if (index >= 0) list.splice(index, 1);
}

function once(run: () => void) {
  let open = true;
  return () => {
    if (!open) return;
    open = false;
    run();
  };
}
