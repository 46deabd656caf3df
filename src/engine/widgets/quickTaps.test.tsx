/*
 * Checks which taps a button answers when the scene changes between two taps or during one. Each
 * test steps the clock itself and puts a finger down and up near the scene's centre. Buttons and
 * the guide write into the shared `told`, which is then compared. Handlers look `told` up when
 * they are called, so a test may replace the array after building its nodes.
 */
import { afterEach, expect, it } from "vitest";
import { Button, clock, isTap, Label, Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "../input/touch.ts";

const finger = { x: 300, y: 300 };
let told: string[];
let scene: Node;
afterEach(() => stage.root.removeChildren());

const button = (words: string, x = 0) => (
  <Node x={x} size={[80, 80]} components={[use(Button, { onClick: () => told.push(words) })]}>
    <Label string={words} />
  </Node>
);

const cover = () => <Node size={[80, 80]} touch={{}} />;

function show(...nodes: Node[]) {
  scene.removeChildren();
  for (const node of nodes) scene.add(node);
}

function tapAfter(seconds: number, x = 0) {
  clock.step(seconds * 1000);
  touchStart(1, { ...finger, x: finger.x + x });
  touchEnd(1, { ...finger, x: finger.x + x });
}

const relabel = (words: string) => (scene.findComponent(Label)!.string = words);

it.each<[name: string, before: Node[], change: () => void, second: string]>([
  ["the same button", [button("dig")], () => {}, "dig"],
  ["the same button, made anew", [button("dig")], () => show(button("dig")), "dig"],
  ["the same button with another number", [button("x1.5万")], () => relabel("x20"), "x1.5万"],
  ["the same button with a new badge", [button("next")], () => scene.children[0]!.add(<Label string="3" />), "next"],
  ["a neighbour", [button("-", -50), button("+", 35)], () => {}, "+"],
  ["another button in its place", [button("dig")], () => show(button("sell")), ""],
  ["the same button with other words", [button("accept")], () => relabel("go"), ""],
  ["the same button with another content", [button("dig")], () => (scene.findComponent(Label)!.node.subject = 1), ""],
  ["the same button about another player", [button("accept")], () => (scene.subject = "Bo"), ""],
  [
    "another button after one on a cover",
    [button("dig")],
    () => [show(cover()), tapAfter(0.5), show(button("sell"))],
    "",
  ],
])("a quick tap on %s does what it says, or nothing", (_, before, change, second) => {
  told = [];
  scene = stage.root.add(<Node {...finger} subject="Ann" />);
  // Guides count taps on their target.
  stage.root.add(
    <Node {...finger} size={[400, 400]} touch={{ watch: true, end: (touch) => isTap(touch) && told.push("guide") }} />,
  );
  show(...before);
  // Two seconds outlast both limits for quick taps, so an answer from an earlier case has no
  // effect. With the neighbours, -10 is the right edge of "-" and 10 lies in "+", which starts at
  // -5 and so was not under the first tap.
  tapAfter(2, -10);
  change();
  // In the case with the cover, the change itself includes a tap that the guide counts.
  told = [];
  tapAfter(0.3, 10);
  expect(told).toEqual(second ? ["guide", second] : []);
});

it("a tap does nothing to an entry that has just taken another's place, and a series ends with a rest", () => {
  told = [];
  scene = stage.root.add(<Node {...finger} subject="Ann" />);
  show(button("accept"));
  clock.step(2000);
  scene.subject = "Bo";
  // At 200 ms the new subject is still within the 300 ms glance; the next tap, at 400 ms, is past
  // it.
  tapAfter(0.2);
  expect(told).toEqual([]);
  tapAfter(0.2);
  show(button("go"));
  // The first two taps come 0.3 and 0.6 s after the answer and are refused; the third follows a
  // pause above 600 ms.
  for (const pause of [0.3, 0.3, 0.7]) tapAfter(pause);
  expect(told).toEqual(["accept", "go"]);
});

it("counts from when the finger came down, not from when a slow frame has let the game notice it", () => {
  told = [];
  scene = stage.root.add(<Node {...finger} subject="Ann" />);
  show(button("accept"));
  tapAfter(2);
  scene.subject = "Bo";
  // Only 200 ms after the change of subject, though the clock has moved 1500 ms when the touch is
  // delivered.
  const second = clock.now + 200;
  clock.step(1500);
  touchStart(1, finger, finger, second);
  touchEnd(1, finger);
  expect(told).toEqual(["accept"]);
});

it.each<[name: string, after: () => Node[], told: string[]]>([
  ["the same button", () => [button("dig")], ["guide", "dig"]],
  ["another button", () => [button("sell")], ["guide"]],
  ["nothing", () => [], ["guide"]],
])(
  "a tap under which a list is drawn anew, with %s in its place, does what it was meant for, or nothing",
  (_, after, does) => {
    told = [];
    scene = stage.root.add(<Node {...finger} />);
    stage.root.add(<Node {...finger} size={[400, 400]} touch={{ watch: true, end: () => told.push("guide") }} />);
    for (const [before, roll] of [
      ["other", 0],
      ["dig", 0],
      ["dig", 3],
    ] as const) {
      show(button(before));
      // Longer than the 600 ms pause, so no tap is a repeat and only the redraw under the finger
      // matters.
      clock.step(700);
      touchStart(1, finger);
      if (before === "dig") show(...after());
      touchEnd(1, { ...finger, x: finger.x + roll });
    }
    expect(told).toEqual(["guide", "other", ...does, ...does]);
  },
);
