import { describe, expect, it } from "vitest";
import { Button, Component, clock, Label, Node, stage, tween, use } from "#engine";
import { touchEnd, touchStart } from "./touch.ts";

const frames = (count: number) => {
  for (let i = 0; i < count; i++) clock.step(1000 / 60);
};

describe("life of a component", () => {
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
    expect(calls.slice(2)).toEqual(["start", "update", "disable", "enable", "update", "disable", "destroy"]);
  });
});

describe("tweens", () => {
  it("pause while their node is inactive and never call back once it has ended", () => {
    const node = stage.root.add(new Node());
    let ended = 0;
    tween(node)
      .to(0.1, { x: 100 })
      .call(() => ended++)
      .start();
    frames(3);
    node.active = false;
    const { x } = node;
    frames(20);
    expect(node.x).toBe(x);
    node.active = true;
    frames(20);
    expect([node.x, ended]).toEqual([100, 1]);
    tween(node)
      .delay(0.05)
      .call(() => ended++)
      .start();
    node.destroy();
    frames(20);
    expect(ended).toBe(1);
  });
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
    tap(400);
    expect(taps).toBe(0);
    tap(340);
    expect(taps).toBe(1);
    scene.destroy();
  });
});

it("gives a label's node its size at once", () => {
  const node = <Label string="小镇" fontSize={40} />;
  expect(node.width).toBe(80);
});
