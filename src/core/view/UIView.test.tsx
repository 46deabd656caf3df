/*
 * Drives the shared UIView through openings, closings, failures and taps, and compares the order
 * of what it calls. Probe views write each lifecycle hook into calls, and show adds the caller's
 * own callbacks to the same list, so one array holds the whole sequence. Time is simulated: pass
 * lets pending loads finish and then steps the clock. Views, prefab files and traits are
 * registered in shared places, so beforeEach clears the open views, and some tests depend on what
 * has been registered before them.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { Component, clock, faults, guard, isWaiting, Node, use } from "#engine";
import { reachableAt, touchEnd, touchStart } from "#engine/input/touch.ts";
import { EventCenter } from "../EventCenter.ts";
import { platform } from "../platform.ts";
import { addViewTraits, services } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ViewType } from "../tables/ViewType.ts";
import { BaseView } from "./BaseView.ts";
import { DialogAction } from "./DialogAction.ts";
import { EmergencyExit } from "./EmergencyExit.ts";
import { LayerType } from "./layers.ts";
import { addPrefabFiles } from "./prefabs.ts";
import { type OpenOptions, UIView } from "./UIView.tsx";

let calls: string[] = [];
let reports: unknown[] = [];
// Errors caught by the engine end up in this list, so a test can count them.
faults.report = (error) => reports.push(error);

/**
 * The View child gives it a closing effect of 0.2 seconds; between "closing" and "close" there is
 * therefore a time in which tests can interfere.
 */
class Probe extends BaseView<"UpAppView"> {
  override render() {
    return (
      <Node>
        <Node name="View" components={[use(DialogAction, { duration: 0.2 })]} />
      </Node>
    );
  }
  override registerEvent = () => void calls.push("register");
  override removeEvent = () => void calls.push("remove");
  override onOpen() {
    calls.push(`open ${this.data}`);
    // Data chooses the behaviour: "leave" closes the view from within its own opening, "throw"
    // breaks that opening, and other values only show up in the log.
    if (this.data === "leave") this.close();
    if (this.data === "throw") throw new Error("a fault of this view");
  }
  override onInitComplelte = () => void calls.push("init");
  override onEffectComplete = () => void calls.push("effect");
  override onCloseBefore = () => void calls.push("closing");
  override onClose = () => void calls.push("close");
}
class WithBanner extends Probe {
  override readonly hasBanner = true;
}
class Broken extends Component {
  override render(): Node {
    throw new Error("cannot be drawn");
  }
}
/**
 * It is no BaseView, so it has none of the hooks and only the caller's callbacks are logged.
 */
class Plain extends Component {}

/**
 * FriendView gets no file below, which makes it the case of a view that cannot be loaded.
 */
const { MailView: probe, WXExchangeView: other, NoticeView: broken, Guide: plain, FriendView: missing } = ViewType;
addPrefabFiles({
  "./MailView.tsx": async () => ({ MailView: Probe }),
  "./WXExchangeView.tsx": async () => ({ WXExchangeView: Probe }),
  "./NoticeView.tsx": async () => ({ NoticeView: Broken }),
  "./NewsView.tsx": async () => ({ NewsView: WithBanner }),
  "./Guide.tsx": async () => ({ Guide: Plain }),
});

async function pass(seconds = 0.1) {
  // Promises need real turns of the event loop, which the simulated clock does not give. At least
  // one turn is taken, even if nothing is waiting yet.
  do await new Promise((resolve) => setTimeout(resolve));
  while (isWaiting());
  // Steps of 50 ms let effects run frame by frame; 0.1 seconds makes two steps, half of the
  // probe's effect.
  for (let left = seconds; left > 0; left -= 0.05) clock.step(50);
}

const ui = UIView._ins;
/**
 * The options are spread last, so a test can pass null for a callback to keep it out of the log.
 */
const show = (name: ViewType, { data, ...options }: OpenOptions & { data?: string } = {}) =>
  ui.showView(name, LayerType.uiLayer, {
    openCall: () => calls.push("openCall"),
    closeCall: () => calls.push("closeCall"),
    failCall: () => calls.push("failCall"),
    data: data as never,
    ...options,
  });
/**
 * The probe itself takes no touches, so whatever is reachable here is a block laid over the
 * screen.
 */
const isCovered = () => reachableAt({ x: 10, y: 10 }).length > 0;

beforeEach(async () => {
  ui.destroyAllView();
  ui.destroyView(plain);
  // Closing the leftovers calls hooks as well, so the lists are emptied only after this has run
  // out.
  await pass(4);
  calls = [];
  reports = [];
});

describe("view lifecycle", () => {
  // The full order of one undisturbed opening with the data "a".
  const first = ["register", "open a", "openCall", "init", "effect"];

  it("opens, hides, reopens in the same node and is destroyed", async () => {
    show(probe, { data: "a" });
    // The block is there at once, before the file has loaded.
    expect(isCovered()).toBe(true);
    await pass(1);
    expect(calls).toEqual(first);
    expect(isCovered()).toBe(false);

    calls = [];
    ui.hideView(probe);
    expect(calls).toEqual(["closing"]);
    // A second tap on its buttons must do nothing.
    expect(isCovered()).toBe(true);
    // A closing is already running: the request to destroy the view does not start a second one,
    // but the node is gone at the end. The show that follows is refused with failCall.
    ui.destroyView(probe);
    show(probe, { data: "ignored", openCall: null });
    await pass(1);
    expect(calls).toEqual(["closing", "failCall", "close", "remove", "closeCall"]);
    expect(isCovered()).toBe(false);
    expect(ui.getView(probe)).toBeNull();

    show(probe, { data: "b" });
    await pass(1);
    ui.hideView(probe);
    await pass(1);
    const node = ui.getView(probe);
    calls = [];
    ui.showView(probe, LayerType.topLayer, { data: "c" as never, openCall: () => calls.push("openCall") });
    // No time passes between the call and this check: a view whose node was kept opens within
    // showView. Only "effect" is still to come.
    expect(calls).toEqual(["register", "open c", "openCall", "init"]);
    expect(ui.getView(probe)).toBe(node);
    expect(node?.parent).toBe(ui.layerMap.topLayer);
  });

  it("keeps a hidden view for two minutes", async () => {
    for (const name of [probe, plain]) show(name);
    await pass(1);
    ui.hideView(probe);
    await pass(1);
    const hidden = ui.getView(probe);
    // Moves the time without running a frame. The hidden view outlives the next hideView at about
    // 101 seconds, but not the one at about 121.
    clock.now += 100_000;
    ui.hideView(plain);
    expect(ui.getView(probe)).toBe(hidden);
    show(plain);
    clock.now += 20_000;
    ui.hideView(plain);
    expect(ui.getView(probe)).toBeNull();
    expect(ui.getView(plain)).not.toBeNull();
  });

  it("ignores the second tap of a double tap, but only where a view has covered or uncovered something", async () => {
    // The places are 80 units apart, twice the range within which a late tap is ignored.
    const [here, there] = [
      { x: 10, y: 10 },
      { x: 90, y: 10 },
    ];
    const ignored = () => [here, there].map((place) => reachableAt(place).length > 0);
    touchStart(1, here);
    touchEnd(1, here);
    show(probe);
    await pass(0.3);
    // The probe has no area under the tap, so its opening has covered nothing and blocks nothing.
    expect(ignored()).toEqual([false, false]);

    const cover = ui.getView(probe)!.add(<Node size={[2000, 2000]} touch={{}} />);
    ui.hideView(probe);
    // This later tap elsewhere must not move the blocked place, which belongs to the tap before
    // the closing.
    touchStart(1, there);
    touchEnd(1, there);
    await pass(0.3);
    expect(ignored()).toEqual([true, false]);
    await pass(0.3);
    expect(ignored()).toEqual([false, false]);
    // The finger came down in time, but a slow frame has kept the game from noticing it.
    expect(reachableAt(here, clock.now - 300)).toHaveLength(1);
    cover.destroy();
  });

  it("ignores quick taps that go on after a change until the player can have seen it", async () => {
    show(probe);
    await pass(1);
    const cover = ui.getView(probe)!.add(<Node size={[2000, 2000]} touch={{}} />);
    const place = { x: 10, y: 10 };
    touchStart(1, place);
    touchEnd(1, place);
    ui.hideView(probe);
    await pass(0.4);
    const ignored: boolean[] = [];
    // The view is gone after about 0.2 seconds, and the checks come roughly 0.2, 0.5, 0.8 and 1.1
    // seconds later. Taps 0.3 seconds apart count as quick, so the block lasts one second and only
    // the fourth gets through.
    for (let tap = 0; tap < 4; tap++) {
      ignored.push(reachableAt(place).length > 0);
      touchStart(1, place);
      touchEnd(1, place);
      await pass(0.3);
    }
    expect(ignored).toEqual([true, true, true, false]);
    cover.destroy();
  });

  it("reopens after its closing with afterClosing", async () => {
    show(probe, { data: "a" });
    await pass(1);
    ui.destroyView(probe);
    show(probe, { data: "b", afterClosing: true });
    // One pass covers the closing, the other the opening that waited for it.
    await pass(1);
    await pass(1);
    const second = first.map((call) => call.replace("open a", "open b"));
    expect(calls).toEqual([...first, "closing", "close", "remove", "closeCall", ...second]);
  });

  it("calls both callbacks at once for a plain component", async () => {
    show(plain);
    await pass();
    // closeCall comes although the component stays on the screen, so here it does not mean that
    // the view has gone.
    expect(calls).toEqual(["openCall", "closeCall"]);
    expect(ui.isShow(plain)).toBe(true);
  });
});

/** Whatever becomes of a view, the next one opens and the screen can be touched. */
it.each<[string, () => unknown, string[], number?]>([
  ["has no file", () => show(missing), ["failCall"], 1],
  ["cannot be drawn", () => show(broken), ["failCall"], 1],
  [
    "is closed while it loads",
    () => {
      show(probe);
      // The file has not arrived yet, so no hook runs and failCall alone tells the caller.
      ui.destroyView(probe);
    },
    ["failCall"],
  ],
  [
    "is hidden before it has started",
    async () => {
      show(probe);
      // These turns let the file load without stepping the clock, which catches the view after
      // loading but before its start. It then closes without register or open.
      await Promise.resolve().then(() => {});
      await new Promise((resolve) => setTimeout(resolve));
      ui.hideView(probe);
    },
    ["closing", "closeCall"],
  ],
  [
    "closes itself while it opens",
    () => show(probe, { data: "leave" }),
    ["register", "open leave", "closing", "openCall", "init", "close", "remove", "closeCall"],
  ],
  [
    "throws while it opens",
    () => show(probe, { data: "throw" }),
    ["register", "open throw", "closing", "openCall", "init", "close", "remove", "closeCall"],
    1,
  ],
  [
    "is destroyed by others during its effect",
    async () => {
      show(probe, { data: "a" });
      await pass(0.1);
      // The node is destroyed directly, past UIView, halfway through the effect.
      ui.getView(probe)?.destroy();
    },
    ["register", "open a", "openCall", "init"],
  ],
])("the screen is never left covered by a view that %s", async (_what, run, expected, faultCount = 0) => {
  await run();
  let isNextOpen = false;
  // Opening another view afterwards shows that the failed one has not blocked those that follow.
  ui.showView(other, LayerType.uiLayer, { openCall: () => (isNextOpen = true) });
  await pass(0.1);
  await pass(4);
  expect(isNextOpen).toBe(true);
  expect(isCovered()).toBe(false);
  // Only the beginning is compared, since the second view is a Probe too and adds its own hooks to
  // the list.
  expect(calls.slice(0, expected.length)).toEqual(expected);
  expect(reports).toHaveLength(faultCount);
});

it("opens a view once that is requested again while another one loads", async () => {
  let arrive = () => {};
  const slow = new Promise<void>((resolve) => (arrive = resolve));
  addPrefabFiles({ "./PetNewView.tsx": () => slow.then(() => ({ PetNewView: Plain })) });
  const { PetNewView: pets } = ViewType;
  // Its callbacks are null, so the log below belongs to the probe alone.
  show(pets, { ignoreLoading: true, openCall: null, closeCall: null });
  show(probe, { data: "first" });
  show(probe, { data: "second" });
  arrive();
  await pass(1);
  // The second request is refused at once, while the first is still held up, so failCall stands
  // before everything else and "second" never opens.
  expect(calls).toEqual(["failCall", "register", "open first", "openCall", "init", "effect"]);
  for (const name of [probe, pets]) ui.hideView(name);
  await pass(1);
  expect(ui.isOpenList()).toBe(false);
});

it("offers a new start when a view's file fails a second time, unless there is no connection", async () => {
  class Alert extends BaseView<"ComAlert"> {
    override onOpen() {
      // The dialog confirms itself as soon as it opens, in place of a player's tap.
      this.data.confirmCallback!();
    }
  }
  addPrefabFiles({ "./ComAlert.tsx": async () => ({ ComAlert: Alert }) });
  const restart = vi.spyOn(platform, "restart").mockReturnValue();
  // The first check finds no connection, so the second failure leads to no restart; the third
  // failure finds it back. CardView must have no file here, and the next test registers one.
  vi.spyOn(platform, "isOnline").mockResolvedValueOnce(false).mockResolvedValue(true);
  const { CardView: lost } = ViewType;
  show(lost);
  await pass(1);
  show(lost);
  await pass(1);
  expect(restart).not.toHaveBeenCalled();
  show(lost);
  await pass(1);
  expect(restart).toHaveBeenCalledOnce();
});

it("tells the resource bar when the last full-screen panel has closed", async () => {
  addViewTraits({ [ViewType.CardView]: { hidesTitle: true }, [ViewType.GuildMainView]: { hidesTitle: true } });
  const modes: number[] = [];
  EventCenter.onEvent(EventConst.menuTopTitle, (mode: number) => modes.push(mode), ui);
  for (const name of [ViewType.CardView, ViewType.GuildMainView]) {
    // The file's name and its exported member are both the last part of the view's path.
    addPrefabFiles({ [`./${name.split("/").at(-1)}.tsx`]: async () => ({ [name.split("/").at(-1)!]: Probe }) });
    show(name);
    await pass(1);
  }
  ui.hideView(ViewType.CardView);
  await pass(1);
  // Each opening has sent 1. Hiding the first panel sends nothing, because the other one still
  // hides the title; the 2 comes with the last.
  expect(modes).toEqual([1, 1]);
  ui.hideView(ViewType.GuildMainView);
  await pass(1);
  expect(modes).toEqual([1, 1, 2]);
});

it("reuses a hidden view, but not one hidden by closeAllView", async () => {
  const reopened = async (close: () => void) => {
    const before = ui.getView(probe);
    close();
    await pass(1);
    show(probe);
    await pass(1);
    // Whether the old node is still valid tells a reused view from a newly built one.
    return [ui.isShow(probe), before?.isValid];
  };
  show(probe);
  await pass(1);
  expect(await reopened(() => ui.hideView(probe))).toEqual([true, true]);
  expect(await reopened(() => ui.closeAllView())).toEqual([true, false]);
});

it("counts a view behind the dice board as closed, but not one over it", async () => {
  addViewTraits({ [other]: { isBoard: true } });
  const isFree = async () => {
    await pass(1);
    return ui.isHideAllView(true);
  };
  show(probe);
  expect(await isFree()).toBe(false);
  show(other);
  // The probe is still open, but the board lies over it; the next view opens above the board and
  // counts again.
  expect(await isFree()).toBe(true);
  show(ViewType.NewsView);
  expect(await isFree()).toBe(false);
});

it("shows the advert banner only while a view that has one is open", async () => {
  const banner: string[] = [];
  services.showBanner = () => void banner.push("shown");
  services.destroyBanner = () => void banner.push("removed");
  show(probe);
  await pass(1);
  show(ViewType.NewsView);
  await pass(1);
  expect(banner).toEqual(["shown"]);
  ui.destroyAllView();
  await pass(1);
  expect(banner).toEqual(["shown", "removed"]);
});

it.each([
  ["closes a view that is still open", false],
  ["does not close a view again that the same tap has hidden", true],
])("after a script error, the emergency exit %s", async (_, isHidden) => {
  show(probe);
  await pass(1);
  const node = ui.getView(probe)!;
  // Without a closing effect, the view closes within the tap.
  node.removeChildren();
  const exit = node.addComponent(EmergencyExit);
  // Running the error through guard with this node marks the node as failed, which is what the
  // exit looks for before it closes anything.
  guard(() => {
    throw new Error("a fault of the view");
  }, node);
  calls = [];
  if (isHidden) ui.hideView(probe);
  exit.onTap();
  // Both cases expect the same single closing: once done by the exit, once by hideView, after
  // which the exit finds its node inactive and leaves it.
  expect(calls).toEqual(["closing", "close", "remove", "closeCall"]);
  // A hidden view would be kept for reuse, here without its children.
  ui.destroyView(probe);
});
