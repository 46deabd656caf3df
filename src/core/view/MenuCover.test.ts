/*
 * Checks which events MenuCover and IslandCover send as their nodes come, go and change opacity. A
 * spy on the event centre writes each event down instead of delivering it, and steps returns those
 * of a single action as one string. Both components count their covers in sets that outlive a
 * test, so each test destroys the nodes it has opened.
 */
import { expect, it, vi } from "vitest";
import { clock, Node, stage, use } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { addViewTraits } from "../plugins.ts";
import { ViewType } from "../tables/ViewType.ts";
import { IslandCover } from "./IslandCover.ts";
import { MenuCover } from "./MenuCover.ts";
import { UIView } from "./UIView.tsx";

addViewTraits({ [ViewType.NewDiceView]: { isBoard: true } });

let told: string[] = [];
// The argument is glued to the event's name, as in "MenuTopActive2false"; an event without one
// leaves just its name.
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation(
  (event, isShown?: boolean) => void told.push(event + (isShown ?? "")),
);
const steps = (run: () => void) => {
  told = [];
  run();
  return told.join(" ");
};
function open(isWhole: boolean) {
  const node = new Node();
  node.addComponent(use(MenuCover, { isWhole }));
  return stage.root.add(node);
}

it("brings back the buttons with the last view, and the resource bar with the last that covered it", () => {
  let sheet!: Node;
  let panels!: Node[];
  expect(steps(() => (sheet = open(false)))).toBe("IslandHideMenu");
  expect(steps(() => (panels = [open(true), open(true)]))).toBe("MenuTopActive2false MenuTopActive2false");
  // The other whole panel still covers the bar, and two covers remain, so neither event is due.
  expect(steps(() => panels[0]!.destroy())).toBe("");
  expect(steps(() => panels[1]!.destroy())).toBe("MenuTopActive2true");
  expect(steps(() => sheet.destroy())).toBe("IslandShowMenu MenuTopActive2true");
});

it("leaves the resource bar hidden on the dice board", () => {
  vi.spyOn(UIView._ins, "isShow").mockImplementation((view) => view === ViewType.NewDiceView);
  const panel = open(true);
  expect(steps(() => panel.destroy())).toBe("IslandShowMenu");
});

it("hides the island behind panels that cover it completely, and leaves that to the dice board while it is open", () => {
  const isShow = vi.spyOn(UIView._ins, "isShow").mockReturnValue(false);
  // Only the node at 255 counts as covering; the one at 0 changes nothing in the first frame.
  const panels = [0, 255].map((opacity) => {
    const node = new Node();
    node.addComponent(use(IslandCover));
    return Object.assign(stage.root.add(node), { opacity });
  });
  const frame = () => clock.step(16);
  expect(steps(frame)).toBe("IslandActivefalse");
  panels[0]!.opacity = 255;
  frame();
  panels[1]!.opacity = 254;
  // One cover leaves while the other stays, so the island remains hidden without a new event.
  expect(steps(frame)).toBe("");
  expect(steps(() => panels[0]!.destroy())).toBe("IslandActivetrue");
  panels[1]!.opacity = 255;
  frame();
  isShow.mockImplementation((view) => view === ViewType.NewDiceView);
  expect(steps(() => panels[1]!.destroy())).toBe("");
});
