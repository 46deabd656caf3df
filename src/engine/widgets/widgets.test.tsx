/*
 * Tests the engine's widgets, layouts, masks and touch handling together, on a real node tree
 * without a screen. Each test hangs its nodes below a fresh `scene`, sends touches in stage
 * coordinates, steps the clock frame by frame and compares positions or a log of callbacks.
 * Layouts and animations advance with the frames, so a test has to run some before it reads their
 * results. The stage is emptied after each test.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import {
  Button,
  circle,
  clock,
  EditBox,
  fingers,
  HoleMask,
  Label,
  Layout,
  Mask,
  Node,
  ProgressBar,
  ScrollView,
  stage,
  stopTweens,
  Toggle,
  ToggleGroup,
  tween,
  use,
} from "#engine";
import { typeText } from "../host/headless.ts";
import { hover, touchEnd, touchMove, touchStart } from "../input/touch.ts";

/**
 * Steps one sixtieth of a second at a time, so 60 frames are one second; a count of 0 runs none.
 */
const frames = (count = 1) => {
  for (let i = 0; i < count; i++) clock.step(1000 / 60);
};

let scene: Node;
// The scene's origin is at 300, 300 on the stage, which is why touches sent directly use 300 for
// its centre.
beforeEach(() => {
  scene = stage.root.add(<Node x={300} y={300} />);
});
afterEach(() => stage.root.removeChildren());

/** Moves a finger through points relative to the scene's centre, one per frame. */
function swipe(...places: [x: number, y: number][]) {
  const [first, ...others] = places.map(([x, y]) => ({ x: 300 + x, y: 300 + y }));
  touchStart(1, first!);
  for (const place of others) {
    touchMove(1, place);
    // The frame after each move lets a scroll view turn the distance just dragged into a speed
    // before the finger lifts.
    frames();
  }
  // With a single place there is no move and no frame, so the swipe is a tap.
  touchEnd(1, others.at(-1) ?? first!);
}

describe("Layout", () => {
  const boxes = (node: Node) => node.children.map(({ x, y }) => [x, y]);
  // The middle cell is inactive and must take up neither room nor spacing; the tests below read
  // only the first and third.
  const cells = () => [<Node size={[40, 20]} />, <Node size={[20, 60]} active={false} />, <Node size={[60, 40]} />];

  it.each([
    ["a row", { spacing: 10, padding: 5 }, [120, 100], [-35, 25]],
    ["a row from the right", { spacing: 10, reverse: true }, [110, 100], [35, -25]],
    ["the middle of a fixed row", { fit: false, justify: "center" }, [200, 100], [-30, 20]],
  ] as const)("sets out %s", (_, look, size, xs) => {
    const node = (
      <Layout size={[200, 100]} {...look}>
        {cells()}
      </Layout>
    );
    // This node is not in the scene, so no frame would lay it out. For the plain row the width is
    // 5 + 40 + 10 + 60 + 5 = 120, which puts the first centre at -60 + 5 + 20 = -35.
    node.getComponent(Layout)!.refresh();
    expect([node.width, node.height]).toEqual(size);
    expect([node.children[0]!.x, node.children[2]!.x]).toEqual(xs);
  });

  it("counts the children's scale with useScale", () => {
    // Its anchor is on its left edge, but the negative scale makes it extend to the left from
    // there. It fills -70 to -50 of the 140 wide row, so its own position is the right end, -50.
    const mirrored = <Node size={[40, 20]} anchor={[0, 0.5]} scaleX={-0.5} />;
    const node = (
      <Layout useScale>
        {mirrored}
        <Node size={[60, 40]} scale={2} />
      </Layout>
    );
    node.getComponent(Layout)!.refresh();
    expect([node.width, node.height, ...boxes(node)]).toEqual([140, 80, [-50, 0], [10, 0]]);
  });

  it("lays out a grid and centres its last line", () => {
    const node = scene.add(
      <Layout type="grid" size={[100, 0]} spacing={10} justify="center">
        {[1, 2, 3].map(() => (
          <Node size={[40, 20]} />
        ))}
      </Layout>,
    );
    frames();
    // Two cells and a gap take 90 of the 100 units, so the third wraps. Two lines of 20 with a gap
    // of 10 make the height 50, and the lone last cell sits at 0.
    expect([node.height, ...boxes(node)]).toEqual([50, [-25, 15], [25, 15], [0, -15]]);
  });

  it("updates once a frame, also through nested layouts and in two directions", () => {
    let label!: Label;
    const bubble = scene.add(
      <Layout padding={10} components={[use(Layout, { type: "column", padding: 5 })]}>
        <Layout spacing={4}>
          <Label string="好" fontSize={20} ref={(made) => (label = made)} />
          <Node size={[6, 10]} />
        </Layout>
      </Layout>,
    );
    frames();
    // The row layout sets the width, 20 + 4 + 6 plus twice its padding of 10; the column layout on
    // the same node sets the height with its own padding of 5.
    expect([bubble.width, bubble.height]).toEqual([50, 35]);
    label.string = "好好好";
    // A changed label does not move anything until the next frame, when the two added characters
    // of 20 units each widen the bubble by 40.
    expect(bubble.width).toBe(50);
    frames();
    expect(bubble.width).toBe(90);
  });
});

describe("Button", () => {
  it("keeps its press effect apart from its node's tweens", () => {
    let clicks = 0;
    const node = scene.add(
      <Node size={[100, 100]} scale={0.5} components={[use(Button, { onClick: () => clicks++ })]} />,
    );
    tween(node).to(0.2, { scale: 1 }).start();
    touchStart(1, { x: 300, y: 300 });
    frames(6);
    // Six frames are half of the 0.2 s tween, so the node's scale is still changing while the
    // press effect multiplies it by 0.92.
    expect(node.view.scale.x).toBeCloseTo(node.scale * 0.92);
    touchEnd(1, { x: 300, y: 300 });
    frames(2);
    // Stopping the node's tweens must not stop the release of the press: `squeeze` still has to
    // return to 1, while the scale stays where the tween was cut off.
    stopTweens(node);
    frames(30);
    expect([clicks, node.squeeze, node.view.scale.x]).toEqual([1, 1, node.scale]);
  });

  it("shivers at a touch while it is not interactable, and says why at a tap that was meant for it", () => {
    let clicks = 0;
    let reasons = 0;
    const button = use(Button, { interactable: false, onClick: () => clicks++, onRefuse: () => reasons++ });
    const node = scene.add(<Node size={[100, 100]} components={[button]} />);
    touchStart(1, { x: 300, y: 300 });
    frames(3);
    expect(node.squeeze).toBeLessThan(0.98);
    touchEnd(1, { x: 300, y: 300 });
    frames(30);
    expect([clicks, node.squeeze, reasons]).toEqual([0, 1, 1]);

    button.interactable = true;
    button.onClick = () => (button.interactable = false);
    // The first tap clicks and thereby disables the button. Of the two refused taps that follow,
    // one at once and one a second later, only one may give a reason, which raises the count from
    // 1 to 2.
    for (const pause of [0, 0, 60]) {
      frames(pause);
      touchStart(1, { x: 300, y: 300 });
      touchEnd(1, { x: 300, y: 300 });
    }
    expect([button.interactable, reasons]).toEqual([false, 2]);
  });

  it("distinguishes a long press from a tap, and tracks one finger", () => {
    const told: string[] = [];
    const button = use(Button, { onClick: () => told.push("tap"), onHold: () => told.push("hold") });
    scene.add(<Node size={[100, 100]} components={[button]} />);
    touchStart(1, { x: 300, y: 300 });
    // 40 frames are about 667 ms, long enough for a hold; the release after it must not count as a
    // tap as well.
    frames(40);
    touchEnd(1, { x: 300, y: 300 });
    expect(told).toEqual(["hold"]);
    touchStart(1, { x: 300, y: 300 });
    // The second finger goes down and up while the first still holds the button, so only the first
    // one's release may fire.
    touchStart(2, { x: 310, y: 300 });
    touchEnd(2, { x: 310, y: 300 });
    touchEnd(1, { x: 300, y: 300 });
    expect(told).toEqual(["hold", "tap"]);
  });

  it("of nested buttons only the inner one fires", () => {
    const told: string[] = [];
    const button = (name: string) => use(Button, { onClick: () => told.push(name) });
    scene.add(
      <Node size={[300, 100]} components={[button("row")]}>
        <Node size={[50, 50]} components={[button("icon")]} />
      </Node>,
    );
    swipe([0, 0]);
    // 100 is outside the icon, which ends at 25, but inside the row, which ends at 150.
    swipe([100, 0]);
    expect(told).toEqual(["icon", "row"]);
  });
});

describe("touch", () => {
  it("a cover with a hole shares the touch with the button below, and watchers get every touch", () => {
    const told: string[] = [];
    let target!: Node;
    scene.add(
      <Node>
        <Node size={[500, 500]} touch={{ watch: true, end: () => told.push("watcher") }} />
        <Node
          size={[50, 50]}
          ref={(made) => (target = made)}
          components={[use(Button, { onClick: () => told.push("button") })]}
        />
        <Node size={[500, 500]} touch={{ end: () => told.push("cover"), swallow: (place) => !target.hit(place) }} />
      </Node>,
    );
    swipe([0, 0]);
    swipe([100, 0]);
    // Nodes added later are asked first. At 0 the cover does not swallow the touch, so it goes on
    // to the button; at 100 it does, yet the watcher below is still told.
    expect(told).toEqual(["cover", "button", "watcher", "cover", "watcher"]);
  });

  it("reports the mouse entering and leaving a node, but not behind a cover", () => {
    const told: boolean[] = [];
    scene.add(<Node size={[100, 100]} touch={{ hover: (inside) => told.push(inside) }} />);
    scene.add(<Node x={50} size={[100, 100]} touch={{}} />);
    // The cover begins at 300. So 270 enters, 280 changes nothing, 330 is behind the cover and
    // counts as leaving, and 280 enters again; null then takes the mouse away.
    for (const x of [270, 280, 330, 280]) hover({ x, y: 300 });
    hover(null);
    expect(told).toEqual([true, false, true, false]);
  });

  it("distinguishes a drag from a pinch", () => {
    const told: unknown[] = [];
    const touch = fingers({
      drag: ({ x }) => told.push(["drag", x]),
      pinch: (factor, middle) => told.push(["pinch", factor, middle.x]),
    });
    scene.add(<Node size={[500, 500]} touch={touch} />);
    touchStart(1, { x: 300, y: 300 });
    touchMove(1, { x: 310, y: 300 });
    touchStart(2, { x: 410, y: 300 });
    touchMove(2, { x: 460, y: 300 });
    touchEnd(1, { x: 310, y: 300 });
    touchMove(2, { x: 450, y: 300 });
    touchEnd(2, { x: 450, y: 300 });
    // The fingers are 100 apart at 310 and 410, then 150 apart, which gives the factor 1.5 around
    // the middle, 385. After one lifts, the other drags on from 460, so its step is -10 and not a
    // jump.
    expect(told).toEqual([
      ["drag", 10],
      ["pinch", 1.5, 385],
      ["drag", -10],
    ]);
  });
});

describe("ScrollView", () => {
  let view: ScrollView;
  let strip: ScrollView;
  let clicks: number;
  beforeEach(() => {
    clicks = 0;
    const row = () => <Node size={[200, 100]} components={[use(Button, { onClick: () => clicks++ })]} />;
    scene.add(
      <ScrollView size={[200, 300]} ref={(made) => (view = made)}>
        <Layout type="column" width={200} anchor={[0.5, 0]}>
          <ScrollView size={[200, 100]} horizontal vertical={false} ref={(made) => (strip = made)}>
            <Layout>{[row(), row(), row()]}</Layout>
          </ScrollView>
          {Array.from({ length: 9 }, row)}
        </Layout>
      </ScrollView>,
    );
    // The layouts need a frame to size the content: ten entries of 100 in a viewport of 300 leave
    // 700 to scroll.
    frames();
  });

  it("starts at the top, and takes the touch from buttons once it is dragged", () => {
    expect([view.offset, view.maxOffset]).toEqual([
      { x: 0, y: 0 },
      { x: 0, y: 700 },
    ]);
    const told: string[] = [];
    view.began.on(() => told.push("began"));
    view.ended.on(() => told.push("ended"));
    // Ten units stay below the tap slop, so the button clicks and the view never begins a drag.
    swipe([0, 0], [0, 10]);
    expect([clicks, told]).toEqual([1, []]);
    swipe([0, 0], [0, 30], [0, 80]);
    // The finger has lifted, but the content still glides, so `ended` has not been emitted yet.
    expect([clicks, view.isAutoScrolling, told]).toEqual([1, true, ["began"]]);
    frames(200);
    expect(view.offset.y).toBeGreaterThan(150);
    expect([view.isAutoScrolling, told]).toEqual([false, ["began", "ended"]]);
  });

  it("leaves drags on the other axis to a nested view, and springs back after overscroll", () => {
    // The outer view sees a sideways drag it cannot scroll and leaves the touch alone, so the
    // strip in the top row takes it. The 5 units of drift upwards do not change that.
    swipe([0, 100], [-30, 100], [-80, 105]);
    frames(200);
    expect([view.offset.y, clicks]).toEqual([0, 0]);
    expect(strip.offset.x).toBeGreaterThan(50);
    swipe([0, 100], [0, 70], [0, 0]);
    // The first 30 units move the content fully; the next 70 are already overscroll and count for
    // 0.4, so the offset is -30 - 28 = -58.
    expect(view.offset.y).toBeLessThan(-20);
    frames(100);
    expect(view.offset.y).toBe(0);
  });

  it("scrolls to fractions and offsets, and keeps its position when the content grows", () => {
    view.scrollToPercentVertical(0);
    expect(view.offset.y).toBe(700);
    view.scrollToOffset({ y: 5000 }, 0.2);
    // Replaces the running scroll to 5000, which had been limited to 700. After 20 frames, more
    // than 0.2 s, the offset is exactly 250 because the last step lands on the destination.
    view.scrollToOffset({ y: 250 }, 0.2);
    frames(20);
    expect(view.offset.y).toBe(250);
    view.content!.add(<Node size={[200, 100]} />);
    frames();
    expect([view.offset.y, view.maxOffset.y]).toEqual([250, 800]);
    view.vertical = false;
    swipe([0, 0], [0, 30], [0, 80]);
    expect(view.offset.y).toBe(250);
  });
});

it("a toggle group reports selections by the player, and by code unless silent", () => {
  const told: number[] = [];
  let group!: ToggleGroup;
  scene.add(
    <ToggleGroup onSelect={(index) => told.push(index)} ref={(made) => (group = made)}>
      {[0, 1, 2].map((index) => (
        <Toggle x={index * 60} size={[50, 50]}>
          <Node name="checkmark" />
        </Toggle>
      ))}
    </ToggleGroup>,
  );
  swipe([60, 0]);
  // A tap on the toggle that is already selected reports nothing, so 1 appears only once.
  swipe([60, 0]);
  group.select(2);
  group.select(0, { silent: true });
  expect([told, group.selected]).toEqual([[1, 2], 0]);
  expect(group.node.children.map((toggle) => toggle.find("checkmark")!.active)).toEqual([true, false, false]);
});

it("an edit box limits its length, and reports changes and the end of editing", () => {
  const told: string[] = [];
  let box!: EditBox;
  scene.add(
    <EditBox
      size={[200, 40]}
      maxLength={3}
      onChange={(text) => told.push(text)}
      onEnd={(text) => told.push(`${text}.`)}
      ref={(made) => (box = made)}
    />,
  );
  // Nothing is being edited before the tap on the box, so there is nowhere for the text to go.
  expect(() => typeText("?")).toThrow();
  swipe([0, 0]);
  typeText("你👨‍👩‍👧好吗");
  swipe([0, 200]);
  box.string = "由代码";
  // The family emoji counts as one character though it consists of several code points, so the
  // limit of 3 drops only the last character. Setting `string` in code calls neither callback.
  expect([told, box.string]).toEqual([["你👨‍👩‍👧好", "你👨‍👩‍👧好."], "由代码"]);
});

it("a progress bar stays round when it is short, and hides when it is empty", () => {
  const node = scene.add(<ProgressBar size={[200, 20]} bar="image/none" />);
  const bar = node.getComponent(ProgressBar)!;
  const { node: inner } = { node: node.find("bar")! };
  // Makes `draw()` take its path for nine-sliced pictures, where the bar is resized instead of
  // cropped.
  Object.defineProperty(inner.components[0], "isSliced", { value: true });
  const shown = [0, 0.01, 0.5, 2].map((progress) => {
    bar.progress = progress;
    return inner.active && [inner.width, inner.x - inner.width / 2];
  });
  // At 0.01 the length would be 2, so it is raised to the thickness of 20; 2 is clamped to the
  // full 200. The left edge stays at -100 throughout.
  expect(shown).toEqual([false, [20, -100], [100, -100], [200, -100]]);
});

it.each([
  ["box", {}, [true, true, false]],
  ["rounded box", { round: 30 }, [true, false, false]],
  ["outside of a box", { inverted: true }, [false, false, true]],
] as const)("a mask lets fingers in where it is open: %s", (_, look, expected) => {
  // The mask reaches 50 from its centre. The point 48, 48 is inside the box, but with corners of
  // radius 30 it is about 40 from the corner's centre at 20, 20, and so outside.
  const reached = [0, 48, 60].map((at) => {
    let touched = false;
    const inner = <Node size={[400, 400]} touch={{ start: () => (touched = true) }} />;
    const node = scene.add(
      <Node size={[100, 100]} components={[use(Mask, look)]}>
        {inner}
      </Node>,
    );
    swipe([at, at]);
    node.destroy();
    return touched;
  });
  expect(reached).toEqual(expected);
});

it("a hole mask passes touches through its hole, and always resolves a pending move", async () => {
  let clicks = 0;
  let mask!: HoleMask;
  scene.add(<Node size={[100, 100]} components={[use(Button, { onClick: () => clicks++ })]} />);
  const cover = scene.add(<HoleMask size={[600, 600]} hole={circle(200, 0, 30)} ref={(made) => (mask = made)} />);
  swipe([0, 0]);
  const first = mask.moveTo(1, { x: 100 });
  // Takes over from the first move, whose promise must still resolve; otherwise the await below
  // would never return.
  const second = mask.moveTo(0.2, circle(0, 0, 50));
  await first;
  frames(20);
  await second;
  swipe([0, 0]);
  expect([clicks, mask.hole.width]).toEqual([1, 100]);
  const last = mask.moveTo(1, { x: 100 });
  // Destroying the mask in the middle of a move has to resolve that move too.
  cover.destroy();
  await last;
});

it("a node with margins keeps its position when reparented", () => {
  scene.resize(200, 200);
  const other = stage.root.add(<Node x={100} y={500} size={[400, 300]} scale={2} />);
  const child = scene.add(<Node size={[20, 20]} margins={{ right: 10, top: 5 }} />);
  const place = child.worldBox;
  other.adopt(child);
  expect(child.worldBox).toEqual(place);
  other.resize(410, 300);
  // The wider parent's right edge moves by 5 of its own units, which its scale of 2 turns into 10
  // on the stage; the margin is still in force after the move.
  expect(child.worldBox.x).toBe(place.x + 10);
});

it("a destroyed node ignores late changes", () => {
  const node = scene.add(<Label string="晚" />);
  node.destroy();
  // None of these assignments may throw, and a node added to a destroyed one is not valid either.
  Object.assign(node, { x: 5, scale: 2, opacity: 0, active: false });
  node.getComponent(Label)!.string = "了";
  expect(node.add(new Node()).isValid).toBe(false);
});
