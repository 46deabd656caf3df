import { type Component, clock, instantiate, Node, stage, use, Widget } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ViewType } from "../tables/ViewType.ts";
import { i18n } from "../text/i18n.ts";
import { BaseView } from "./BaseView.ts";
import { LoadMask } from "./LoadMask.tsx";
import { LayerType } from "./layers.ts";
import { loadPrefab } from "./prefabs.ts";

export interface OpenOptions {
  /** The view's argument. */
  data?: unknown;
  /** True keeps the loading mask away. */
  ignoreLoading?: boolean;
  openCall?: (() => void) | null;
  closeCall?: (() => void) | null;
  /** The view was refused or could not be made; whoever waits for its closing goes on from here. */
  failCall?: (() => void) | null;
}

interface OpenRequest extends OpenOptions {
  name: ViewType;
  layer: LayerType;
}

interface OpenView {
  node: Node;
  controller: Component;
  layer: LayerType;
  /** Reports of the opening that are still to come; a view that goes away early has them made up for it. */
  opened: () => void;
  effectDone: () => void;
  closing: "hide" | "destroy" | null;
}

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** While one of these is open, the resource bar hides the player's head. */
const topIgnoreList: ViewType[] = [
  ViewType.ShopView,
  ViewType.CardView,
  ViewType.GuildJoinView,
  ViewType.GuildMainView,
  ViewType.SlingshotView,
  ViewType.ParkingView,
  ViewType.BestMayorView,
  ViewType.JigsawView,
  ViewType.AttackRankView,
];

/** Parts of the screen rather than views on it: closing all views leaves them alone. */
const viewOpenIgnoreList: ViewType[] = [
  ViewType.LoadMask,
  ViewType.MainButton,
  ViewType.ComReward,
  ViewType.Cloud,
  ViewType.NewGuideNode,
  ViewType.MenuTop,
  ViewType.NewDiceView,
  ViewType.UserID,
];

/** Opens every view by its name: on one of eight layers, one at a time, in the order in which they were asked for. */
export class UIView {
  private static instance?: UIView;
  static get _ins() {
    return (UIView.instance ??= new UIView());
  }

  readonly layerMap = {} as Record<LayerType, Node>;
  /** Swallows all touches while it is active. */
  readonly clickBlock = block("clickBlock");
  readonly guideBlock = block("guideBlock");
  private winActionBlock = block("winActionBlock");
  readonly touchTopNode = new Node("TouchNode");
  readonly effctTopNode = new Node("EffectTopNode");

  private root = stage.root.add(<Node name="UIView" margins={fill} order={1} />);
  private winMap = new Map<ViewType, OpenView>();
  private isOpening: OpenRequest[] = [];
  private openWaitList = new Set<ViewType>();
  private viewOpenList: ViewType[] = [];
  private winWaitActionList: ViewType[] = [];
  private topHideViewList: ViewType[] = [];
  private isShowViewWait = false;
  private isShowViewUnlock = false;
  private loading = new Mask();
  private http = new Mask();

  private constructor() {
    for (const layer of Object.values(LayerType)) {
      this.layerMap[layer] = this.root.add(<Node name={layer} margins={fill} />);
    }
    const { highestLayer, guideLayer, touchHighestLayer } = this.layerMap;
    for (const node of [this.loading.node, this.http.node, this.clickBlock]) highestLayer.add(node);
    guideLayer.add(this.guideBlock);
    highestLayer.add(this.winActionBlock);
    for (const node of [this.touchTopNode, this.effctTopNode]) {
      node.active = false;
      node.addComponent(use(Widget, { margins: fill }));
      touchHighestLayer.add(node);
    }
  }

  // --- Opening ---

  /** Asks for a view. One that is shown or loading already stays as it is, and nobody is called. */
  showView(name: ViewType, layer = LayerType.uiLayer, options: OpenOptions = {}) {
    if (this.isShow(name)) return;
    const unlocking = this.isShow(ViewType.UnlockFeatureView) || this.isShow(ViewType.UnlockDoubleEnergyView);
    if (unlocking && name !== ViewType.NewGuideNode) {
      console.debug("打开", name, "但是被拒绝了");
      options.failCall?.();
      return;
    }
    this.isOpening.push({ ...options, name, layer });
    if (this.isOpening.length === 1) this.createView();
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
    if (name === ViewType.UnlockFeatureView) this.isShowViewUnlock = true;

    const known = this.winMap.get(name);
    if (known) {
      if (known.layer !== layer) this.layerMap[layer].add(known.node);
      known.layer = layer;
      known.node.toFront();
      this.isShowViewWait = false;
      if (!ignoreLoading) this.hideLoading();
      this.handOver(request, known);
      return;
    }
    this.openWaitList.add(name);
    loadPrefab(name).then(
      (type) => {
        if (this.openWaitList.delete(name)) this.handOver(request, this.make(name, layer, instantiate(type)));
        else this.giveUp(request);
      },
      (error) => {
        console.warn("加载prefab失败", name, error);
        this.openWaitList.delete(name);
        if (name === ViewType.UnlockFeatureView) this.isShowViewUnlock = false;
        this.giveUp(request);
      },
    );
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
    const view: OpenView = { node, controller, layer, opened() {}, effectDone() {}, closing: null };
    this.winMap.set(name, view);
    this.layerMap[layer].add(node);
    this.isShowViewWait = false;
    return view;
  }

  private handOver({ name, data, ignoreLoading, openCall, closeCall }: OpenRequest, view: OpenView) {
    const { node, controller } = view;
    view.closing = null;
    view.opened = once(() => {
      if (!ignoreLoading) this.hideLoading();
      this.createNext();
    });
    node.active = true;
    if (controller instanceof BaseView) {
      Object.assign(controller, { viewName: name, data, closeCall: closeCall ?? null, openCall: openCall ?? null });
      this.winActionBlock.active = true;
      this.winWaitActionList.push(name);
      view.effectDone = once(() => this.winWaitFunc(name));
      controller.openBaseView(view.opened, view.effectDone);
    } else {
      openCall?.();
      closeCall?.();
      view.opened();
    }
    if (topIgnoreList.includes(name)) {
      EventCenter.dispatchEvent(EventConst.menuTopTitle, 1);
      this.topHideViewList.push(name);
    }
    if (!viewOpenIgnoreList.includes(name)) this.viewOpenList.push(name);
  }

  private winWaitFunc(name: ViewType) {
    remove(this.winWaitActionList, name);
    if (this.winWaitActionList.length === 0) this.winActionBlock.active = false;
  }

  // --- Closing ---

  /** Closes a view and keeps it for its next opening. */
  hideView(name: ViewType | string) {
    this.closeView(name as ViewType, "hide");
  }

  /** Closes a view for good, or gives up one that is still loading. */
  destroyView(name: ViewType | string) {
    this.closeView(name as ViewType, "destroy");
    if (name === ViewType.UnlockFeatureView) this.isShowViewUnlock = false;
    this.openWaitList.delete(name as ViewType);
  }

  private closeView(name: ViewType, way: "hide" | "destroy") {
    const view = this.winMap.get(name);
    if (!view) return;
    if (view.closing) {
      // The closing effect runs already; the stronger wish holds at its end.
      if (way === "destroy") view.closing = way;
      return;
    }
    view.closing = way;
    const end = () => {
      const { closing } = view;
      view.closing = null;
      if (closing === "destroy") {
        this.winMap.delete(name);
        view.node.destroy();
      } else view.node.active = false;
      this.viewClose(name);
      if (name === ViewType.UnlockFeatureView) this.isShowViewUnlock = false;
      view.opened();
      view.effectDone();
    };
    if (view.controller instanceof BaseView) view.controller.closeBaseView(end);
    else end();
  }

  private viewClose(name: ViewType) {
    if (topIgnoreList.includes(name)) {
      remove(this.topHideViewList, name);
      if (this.topHideViewList.length === 0) EventCenter.dispatchEvent(EventConst.menuTopTitle, 2);
    }
    remove(this.viewOpenList, name);
  }

  closeAllView(except?: ViewType) {
    for (const name of [...this.viewOpenList].reverse()) if (name !== except) this.hideView(name);
  }

  destroyAllView(except?: ViewType) {
    for (const name of [...this.viewOpenList].reverse()) if (name !== except) this.destroyView(name);
  }

  // --- What is open ---

  isShow(name: ViewType): boolean {
    if (name === ViewType.UnlockFeatureView) return this.isShowViewUnlock;
    return this.openWaitList.has(name) || (this.winMap.get(name)?.node.active ?? false);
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

  /** Whether nothing but the main screen is up. */
  isHideAllView(allowDice = false, ...further: ViewType[]) {
    if (this.isShowViewWait) return false;
    const allowed: ViewType[] = [
      ViewType.MenuTop,
      ViewType.MainButton,
      ViewType.RankUpView,
      ViewType.NewGoalComplete,
      ViewType.UserID,
      ViewType.SelectWayView,
      ...(allowDice ? [ViewType.NewDiceView] : []),
      ...further,
    ];
    return [...this.winMap].every(([name, { node }]) => !node.active || allowed.includes(name));
  }

  /** Whether a view is open that keeps the resource bar hidden. */
  isOpenList() {
    const [first, second] = this.viewOpenList;
    if (!first) return false;
    const light: ViewType[] = [
      ViewType.BuildLockView,
      ViewType.BuildCreateView,
      ViewType.BuildLevelUpView,
      ViewType.NewGuideNode,
      ViewType.UnlockFeatureView,
      ViewType.Guide,
      ViewType.PetScoreUpView,
    ];
    return second !== undefined || !light.includes(first);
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
    this.mask.initView(text);
    this.node.opacity = 0;
    clock.cancel(this.timer);
    this.timer = clock.after(delay || 200, () => {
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
