/*
 * Drives skeletons and clips with a hand-stepped clock and a faked `host.loadJson`. A test shows a
 * node, lets loading finish with `settle`, moves time with `play` and compares what callbacks and
 * nodes report. The two waits are separate: `settle` advances no animation, and no promise
 * callback runs inside `play`, so their order decides what has loaded when. The loader caches
 * files across tests, so a test that needs a first load must use a path whose file no earlier test
 * has loaded.
 */
import { afterEach, beforeAll, describe, expect, it, vi } from "vitest";
import { Clips, clock, Ended, host, type Node, Skeleton, Sprite, stage, use } from "#engine";
import { touchEnd, touchStart } from "../input/touch.ts";

const play = (seconds: number) => {
  // Repeated subtraction leaves a rounding residue, so comparing with 0 could add a ninth step to
  // the eight of `play(0.4)`.
  for (let left = seconds; left > 1e-6; left -= 0.05) clock.step(50);
};
/**
 * A timer fires after the queued promise callbacks and those they queue in turn, so one wait
 * covers a whole load from the fake host.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const shown: Node[] = [];
const show = (node: Node) => {
  shown.push(stage.root.add(node));
  return node;
};
afterEach(() => {
  // `splice(0)` empties the list while handing over its nodes, so none is destroyed again after
  // the next test.
  for (const node of shown.splice(0)) node.destroy();
});

/**
 * The lid rests at y 40 on the box, and `open` adds up to 100 to that, ending at 140. The bounds
 * give the node a width of 40 and an anchor of 0 - -20 / 40 = 0.5 across and 0 up.
 */
const boxFile = {
  pictures: { scale: 1, atlases: ["box.webp"], pictures: { lid: [0, 0, 0, 40, 20], box: [0, 0, 20, 40, 40] } },
  skeletons: {
    "spine/box": {
      parts: [
        { name: "box", picture: "box", anchor: [0.5, 0] },
        { name: "lid", parent: 0, picture: "lid", y: 40, anchor: [0.5, 0] },
      ],
      box: { x: -20, y: 0, width: 40, height: 60 },
      animations: {
        open: {
          length: 0.5,
          moves: {
            lid: {
              y: [
                [0, 0],
                [0.5, 100],
              ],
            },
          },
          events: [[0.25, "creak"]],
        },
        idle: {
          length: 1,
          moves: {
            box: {
              scaleY: [
                [0, 1],
                [0.5, 0.9],
                [1, 1],
              ],
            },
          },
        },
      },
    },
  },
};

beforeAll(() => {
  // `spine/late` has the same art in a file of its own, so it still has to load when `spine/box`
  // is cached.
  const files: Record<string, unknown> = {
    "skeletons.json": { "spine/box": "box.json", "spine/stalled": "stalled.json", "spine/late": "late.json" },
    "box.json": boxFile,
    "late.json": { ...boxFile, skeletons: { "spine/late": boxFile.skeletons["spine/box"] } },
  };
  host.loadJson = async (file) => files[file] ?? {};
});

describe("a skeleton", () => {
  it("plays what was requested while loading, reports its events and its end, then plays the next", async () => {
    const told: string[] = [];
    let box!: Skeleton;
    show(<Skeleton ref={(made) => (box = made)} src="spine/box" onEvent={(name) => told.push(name)} />);
    box.play("idle", { onEnd: () => told.push("replaced") });
    // Both requests come before the load, so this one replaces `idle`, whose `onEnd` must stay
    // silent.
    box.play("open", { next: "idle", onEnd: () => told.push("opened") });
    play(2);
    expect(told).toEqual([]);
    await settle();
    // 0.4 s passes the event at 0.25 but not the end at 0.5, which the next 0.2 s reach.
    play(0.4);
    expect(told).toEqual(["creak"]);
    play(0.2);
    expect([told, box.playing()]).toEqual([["creak", "opened"], "idle"]);
  });

  it("lets a flow wait for an animation's end, which another animation cuts short", async () => {
    const told: unknown[] = [];
    let box!: Skeleton;
    const node = show(<Skeleton ref={(made) => (box = made)} src="spine/box" />);
    const watch = (name: string) =>
      box.played(name).then(
        () => told.push(name),
        (error) => told.push(error instanceof Ended),
      );
    await settle();
    watch("open");
    play(0.4);
    // Asking for the same animation again also cuts the first wait short: it rejects with `Ended`,
    // noted as true, and the second runs its full 0.5 s.
    watch("open");
    play(0.6);
    await settle();
    expect(told).toEqual([true, "open"]);
    watch("idle");
    node.destroy();
    await settle();
    expect(told).toEqual([true, "open", true]);
  });

  it("lets a flow go on whose figure never arrives", async () => {
    // The loader keeps this unsettled promise for the file, so no other test may use
    // `spine/stalled`.
    const loadJson = vi.spyOn(host, "loadJson").mockReturnValue(new Promise(() => {}));
    let isOver = false;
    show(<Skeleton ref={(figure) => figure.played("open").then(() => (isOver = true))} src="spine/stalled" />);
    await settle();
    play(9);
    await settle();
    expect(isOver).toBe(false);
    // The wait for a missing figure is bounded: still open after 9 s, over by 11 s.
    play(2);
    await settle();
    expect(isOver).toBe(true);
    loadJson.mockRestore();
  });

  it("shows nothing after a failed load, lets flows go on, and comes when the line is back", async () => {
    vi.spyOn(console, "warn").mockReturnValue();
    const loadJson = vi.spyOn(host, "loadJson").mockRejectedValue(new Error("offline"));
    const isOver = vi.fn();
    let box!: Skeleton;
    show(<Skeleton ref={(made) => (box = made)} src="spine/late" />);
    box.played("open").then(isOver);
    await settle();
    play(1);
    await settle();
    expect([isOver.mock.calls.length, box.node.width]).toEqual([1, 0]);
    loadJson.mockRestore();
    // The retry was set for 5 s after the failure and 1 s has gone, so these steps pass it.
    play(5);
    await settle();
    expect(box.node.width).toBe(40);
  });

  it("attaches nodes to its parts, where they can be tapped", async () => {
    let taps = 0;
    let box!: Skeleton;
    show(<Skeleton ref={(made) => (box = made)} src="spine/box" x={300} y={600} scale={2} />);
    box.point("lid").add(<Sprite size={[20, 20]} touch={{ end: () => taps++ }} />);
    expect(box.point("lid").active).toBe(false);
    await settle();
    box.play("open");
    play(0.5);
    // The first tap is where the lid lay at rest, 600 + 2 * 40 = 680; the second where it is now,
    // 600 + 2 * 140 = 880. Only one may hit.
    for (const y of [680, 880]) {
      touchStart(1, { x: 300, y });
      touchEnd(1, { x: 300, y });
    }
    expect([taps, box.node.width, box.node.anchorY]).toEqual([1, 40, 0]);
  });

  it("does not restart a running loop, and can slow down and pause", async () => {
    let rounds = 0;
    let box!: Skeleton;
    show(<Skeleton ref={(made) => (box = made)} src="spine/box" />);
    await settle();
    const idle = () => box.play("idle", { loop: true, restart: false, onEnd: () => rounds++ });
    idle();
    play(0.6);
    idle();
    // The loop is now at 1.1 s and has completed a round; a restart at 0.6 would have left it at
    // 0.5 with none.
    play(0.5);
    expect(rounds).toBe(1);
    box.timeScale = 0.5;
    // At half speed this adds 0.55 s, reaching 1.65; at full speed it would pass 2 and count a
    // second round.
    play(1.1);
    expect(rounds).toBe(1);
    box.paused = true;
    play(3);
    expect(rounds).toBe(1);
  });

  it.each(["spine/nobody/has/drawn", "spine/box"])(
    "plays a placeholder for an animation that %s lacks",
    async (src) => {
      let ended = 0;
      let figure!: Skeleton;
      show(<Skeleton ref={(made) => (figure = made)} src={src} />);
      figure.play("win_01", { onEnd: () => ended++ });
      await settle();
      play(3);
      expect(ended).toBe(1);
      expect(figure.node.width).toBeGreaterThan(0);
    },
  );

  it("drops data that arrives after its node was destroyed or its source changed", async () => {
    let figure!: Skeleton;
    const node = show(<Skeleton ref={(made) => (figure = made)} src="spine/late" />);
    // The setter replaces `_src`, so the data for `spine/late` no longer matches its path on
    // arrival and is ignored.
    figure.src = "spine/box";
    await settle();
    expect(node.width).toBe(40);
    figure.src = "spine/later";
    node.destroy();
    await settle();
    expect(figure.isValid).toBe(false);
  });
});

describe("clips", () => {
  it("move named nodes from their rest pose, fire their events on time and can be rewound", () => {
    const told: string[] = [];
    const clips = use(Clips, {
      clips: {
        show: {
          length: 1,
          moves: {
            Light: {
              x: [
                [0, -50],
                [1, 0],
              ],
              opacity: [
                [0, 0],
                [0.5, 255],
              ],
            },
          },
          events: [[0.5, () => told.push("half")]],
        },
      },
    });
    const view = show(
      <Sprite components={[clips]}>
        <Sprite name="Light" x={100} opacity={200} />
      </Sprite>,
    );
    const light = view.find("Light")!;
    clips.play("show", { onEnd: () => told.push("end") });
    expect([light.x, light.opacity]).toEqual([50, 0]);
    play(0.5);
    // Keys are relative to the rest pose: x is 100 - 25, and opacity 255 means the full resting
    // 200.
    expect([light.x, Math.round(light.opacity)]).toEqual([75, 200]);
    play(0.6);
    expect([light.x, told]).toEqual([100, ["half", "end"]]);
    clips.rewind("show");
    // Rewinding returns to the first key without playing, so time changes nothing and no event
    // fires again.
    play(1);
    expect([light.x, told.length]).toEqual([50, 2]);
  });
});
