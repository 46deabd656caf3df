/*
 * Checks the engine's scene tree, components, tweens, timers, collisions and touch by driving them
 * without a screen. Time moves only when a test steps the clock, so what happens within one frame
 * can be told from what waits for the next. The stage and the clock are shared between the tests:
 * nodes put under `stage.root` are destroyed again, and a timer that keeps re-arming is cancelled.
 * Tests of pure geometry or layout use nodes that are never put on the stage.
 */
import { describe, expect, it, onTestFinished, vi } from "vitest";
import {
  Button,
  Collider,
  Component,
  clock,
  cornersOf,
  crossesEdge,
  faults,
  Label,
  Mask,
  Node,
  stage,
  tween,
  use,
} from "#engine";
import { reachableAt, touchEnd, touchStart } from "./input/touch.ts";

/**
 * At 60 frames a second a tween of 0.1 s takes about six of these steps.
 */
const frames = (count: number) => {
  for (let i = 0; i < count; i++) clock.step(1000 / 60);
};

describe("component lifecycle", () => {
  it("loads at once, starts on the next frame and follows its ancestors", () => {
    const calls: string[] = [];
    class Probe extends Component {
      override onLoad = () => void calls.push("load");
      override onEnable = () => void calls.push("enable");
      override start = () => void calls.push("start");
      override update = () => void calls.push("update");
      override onDisable = () => void calls.push("disable");
      override onDestroy = () => void calls.push("destroy");
    }
    const parent = stage.root.add(
      <Node>
        <Probe />
      </Node>,
    );
    expect(calls).toEqual(["load", "enable"]);
    frames(1);
    parent.active = false;
    frames(1);
    parent.active = true;
    frames(1);
    parent.destroy();
    // `start` comes once, on the first frame; activating the parent again brings `enable` and
    // `update` but no second `start`. The frame spent inactive adds nothing, and destroying an
    // active node disables it first.
    expect(calls.slice(2)).toEqual(["start", "update", "disable", "enable", "update", "disable", "destroy"]);
  });

  it("starts before its first update, also when added in the middle of a frame", () => {
    const calls: string[] = [];
    class Late extends Component {
      override start = () => void calls.push("start");
      override update = () => void calls.push("update");
    }
    class Maker extends Component {
      override start = () => void this.node.add(<Late />);
    }
    const node = stage.root.add(<Maker />);
    frames(2);
    node.destroy();
    // A single update in two frames: `Late` is added while the first one runs and is not updated
    // until the second.
    expect(calls).toEqual(["start", "update"]);
  });
});

describe("tweens", () => {
  it("pause while their node is inactive and never call back once it is destroyed", () => {
    const node = stage.root.add(new Node());
    let ended = 0;
    tween(node)
      .to(0.1, { x: 100 })
      .call(() => ended++)
      .start();
    frames(3);
    node.active = false;
    // Three of about six frames have run, so the tween is stopped midway and any further movement
    // would show.
    const { x } = node;
    frames(20);
    expect(node.x).toBe(x);
    node.active = true;
    frames(20);
    expect([node.x, ended]).toEqual([100, 1]);
    // The delay lasts about three frames, so the callback is still pending when the node is
    // destroyed.
    tween(node)
      .delay(0.05)
      .call(() => ended++)
      .start();
    node.destroy();
    frames(20);
    expect(ended).toBe(1);
  });

  it("call no callback after a step that destroyed their node or stopped them", () => {
    const late = vi.fn();
    const [gone, stays] = [stage.root.add(new Node()), stage.root.add(new Node())];
    tween(gone)
      .call(() => gone.destroy())
      .call(late)
      .start();
    // A `call` takes no time, so `late` would follow in the same step unless the tween checks
    // after each callback whether it may go on. The closure can name `whole` because it does not
    // run before `start`.
    const whole = tween(stays).together(
      tween(stays).call(() => whole.stop()),
      tween(stays).call(late),
    );
    whole.start();
    frames(2);
    stays.destroy();
    expect(late).not.toHaveBeenCalled();
  });
});

it("a frame ends even if a tween throws or a timer re-arms itself at once", () => {
  const report = vi.spyOn(faults, "report").mockImplementation(() => {});
  onTestFinished(() => report.mockRestore());
  const sound = { x: 0 };
  // Writing to a frozen object throws in a module. This tween comes before the one on `sound`,
  // which must still reach its end, and the single report shows that the failed tween is not run
  // again on later frames.
  tween(Object.freeze({ x: 0 }))
    .to(1, { x: 1 })
    .start();
  tween(sound).to(0.02, { x: 1 }).start();
  let rounds = 0;
  // A timer re-armed with no delay must wait for the next frame, which gives three rounds in three
  // frames. The limit of 100 lets the test end with a wrong count instead of hanging if it ran
  // again at once.
  const again = () => void (++rounds < 100 && (handle = clock.after(0, again)));
  let handle = clock.after(0, again);
  frames(3);
  clock.cancel(handle);
  expect([report.mock.calls.length, sound.x, rounds]).toEqual([1, 1, 3]);
});

// The parents scale both axes by the same amount, apart from the sign. Uneven scaling above a
// turned node would skew it, which an angle and two scales cannot express.
it.each([
  ["a mirrored node", { scaleX: -1 }, {}, {}],
  ["a node of a mirrored parent", {}, { scaleX: -2, scaleY: 2 }, {}],
  [
    "a turned node under a mirrored one",
    { angle: 30, scaleY: -1 },
    { angle: 10 },
    { scaleX: -3, scaleY: 3, angle: 45 },
  ],
])("%s looks the same after reparenting", (_, own, old, next) => {
  const child = <Node x={10} y={20} {...own} />;
  (<Node x={100} {...old} />).add(child);
  // Compares corners in the world, not angles and scales, since different values can look the
  // same: `scaleX` -1 equals `scaleY` -1 with a half turn.
  const corners = () => cornersOf({ x: 0, y: 0, width: 10, height: 10 }).map((corner) => child.toWorld(corner));
  const before = corners();
  (<Node y={50} {...next} />).adopt(child);
  expect(corners()).toEqual(before.map(({ x, y }) => ({ x: expect.closeTo(x), y: expect.closeTo(y) })));
});

// The square spans 0 to 10 on both axes. Ending exactly on an edge counts as crossing it. The way
// past the corner reaches x = 0 at y = 11, just above the square, and the last one lies on the
// line of the lower edge but begins beyond its end.
it.each([
  ["through", [-5, 5, 15, 5], true],
  ["up to an edge", [-5, 5, 0, 5], true],
  ["inside", [2, 2, 8, 8], false],
  ["past a corner", [-5, 6, 4, 15], false],
  ["in line with an edge", [12, 0, 20, 0], false],
] as const)("a way %s crosses a square: %j %s", (_, [x, y, toX, toY], crosses) => {
  expect(crossesEdge({ x, y }, { x: toX, y: toY }, cornersOf({ x: 0, y: 0, width: 10, height: 10 }))).toBe(crosses);
});

it("notifies both colliders once for each collision", () => {
  const met: string[] = [];
  const onEnter = (other: Collider) => met.push(other.node.name);
  const corners = [
    { x: 0, y: 0 },
    { x: 100, y: 0 },
    { x: 0, y: 100 },
  ];
  const bed = stage.root.add(<Collider name="bed" corners={corners} onEnter={onEnter} />);
  const pet = stage.root.add(<Collider name="pet" size={[10, 10]} onEnter={onEnter} />);
  const go = (at: number) => {
    pet.position = { x: at, y: at };
    frames(2);
    // Emptying the list leaves each move with its own meetings only.
    return met.splice(0);
  };
  // The long side of the triangle is x + y = 100. At 80 the pet is within the bed's bounding box
  // but outside the triangle; at 52 its lower left corner is (47, 47), whose sum of 94 is inside.
  // Moving on to 20 is no new meeting, but coming back after leaving is.
  expect([80, 52, 20, 80, 20].map(go)).toEqual([[], ["pet", "bed"], [], [], ["pet", "bed"]]);
  Collider.isOn = false;
  expect([80, 20].flatMap(go)).toEqual([]);
  Collider.isOn = true;
  bed.destroy();
  expect(go(20)).toEqual([]);
  pet.destroy();
});

describe("touch", () => {
  it("reaches a button only where nothing covers it", () => {
    let taps = 0;
    const scene = stage.root.add(
      <Node x={375} y={600}>
        <Node size={[100, 60]} components={[use(Button, { onClick: () => taps++ })]} />
        <Node name="cover" size={[50, 60]} x={25} touch={{}} />
      </Node>,
    );
    const tap = (x: number) => {
      touchStart(1, { x, y: 600 });
      touchEnd(1, { x, y: 600 });
    };
    // The button spans x from 325 to 425 and the cover, which lies in front, its right half from
    // 375. The cover has no handlers, yet takes the touch at 400; 340 is free.
    tap(400);
    expect(taps).toBe(0);
    tap(340);
    expect(taps).toBe(1);
    scene.destroy();
  });

  it("skips nodes that are scaled to zero or inactive", () => {
    const [button, mask] = [use(Button), use(Mask)];
    const scene = stage.root.add(
      <Node size={[20, 20]} components={[mask]}>
        <Node name="ground" size={[200, 200]} touch={{}} />
        <Node name="button" size={[200, 200]} components={[button]} />
        <Node name="shrunk" size={[200, 200]} scale={0} touch={{}} />
      </Node>,
    );
    // The point is inside the three large nodes, which reach 100 from the centre, but outside the
    // masked parent, which reaches only 10. So nothing is reachable until the mask is disabled,
    // and then "shrunk", though in front, is passed over.
    const taker = () => reachableAt({ x: 50, y: 50 })[0]?.node.name;
    expect(taker()).toBeUndefined();
    mask.enabled = false;
    expect([taker(), Boolean(scene.view.mask)]).toEqual(["button", false]);
    // A node whose `Button` is disabled lets the touch through to what lies behind.
    button.enabled = false;
    expect(taker()).toBe("ground");
    mask.enabled = true;
    expect([taker(), Boolean(scene.view.mask)]).toEqual([undefined, true]);
    scene.destroy();
  });
});

it("gives a label's node its size at once", () => {
  const node = <Label string="小镇" fontSize={40} />;
  // Two full-width characters of 40 each, measured before any frame has run.
  expect(node.width).toBe(80);
});

it("a tween goes on after a step whose duration is no number", () => {
  const target = { x: 0 };
  // Comparisons with NaN are false, so a step that waited for the elapsed time to reach it would
  // never end.
  tween(target).delay(Number.NaN).to(0.1, { x: 1 }).start();
  for (let frame = 0; frame < 3; frame++) clock.step(100);
  expect(target.x).toBe(1);
});
