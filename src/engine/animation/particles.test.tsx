/*
 * Tests the particle emitter and the component pool by stepping the engine clock by hand, so the
 * outcome does not depend on real time.
 */
import { expect, it } from "vitest";
import { Component, clock, Node, Particles, Pool, stage, use } from "#engine";

const play = (seconds: number) => {
  // The small margin keeps a rounding remainder from adding an extra step.
  for (let left = seconds; left > 1e-6; left -= 0.05) clock.step(50);
};

it("emits, applies gravity, ends and restarts", async () => {
  let ended = 0;
  let smoke!: Particles;
  const node = stage.root.add(
    <Particles
      ref={(made) => (smoke = made)}
      pictures={["image/a"]}
      rate={10}
      life={0.45}
      speed={0}
      gravity={-1000}
      floor={-50}
      onEnd={() => ended++}
    />,
  );
  await new Promise((resolve) => setTimeout(resolve));
  smoke.stream();
  // A step adds 50 to the falling speed, so a particle is at -37.5 after five steps and at -52.5
  // after six, past the floor.
  play(1);
  // The floor ends them after a third of a second, before their life does.
  expect(smoke.count).toBeGreaterThanOrEqual(3);
  expect(smoke.count).toBeLessThanOrEqual(4);
  smoke.stop();
  play(0.5);
  expect([smoke.count, ended]).toEqual([0, 1]);
  smoke.burst(7);
  smoke.paused = true;
  // Far longer than `life`, yet the seven survive, because a paused `update` returns before ageing
  // them.
  play(2);
  expect(smoke.count).toBe(7);
  smoke.clear();
  Object.assign(smoke, { paused: false, rate: 200, life: 9, gravity: 0 });
  // At a rate of 200 a second would yield far more, so the count of 10 is what limits it.
  smoke.stream(10);
  play(1);
  expect(smoke.count).toBe(10);
  node.destroy();
});

it("a pooled component keeps its state and does not run", () => {
  class Counter extends Component {
    frames = 0;
    override update() {
      this.frames++;
    }
  }
  const pool = new Pool(() => new Node().addComponent(use(Counter)));
  const counter = pool.take();
  stage.root.add(counter.node);
  play(0.1);
  pool.put(counter);
  // Putting it back twice must store it once, or two later takes would share one component.
  pool.put(counter);
  play(0.1);
  expect([counter.frames, counter.node.parent, pool.size]).toEqual([2, null, 1]);
  expect(pool.take()).toBe(counter);
  expect(pool.take()).not.toBe(counter);
  counter.node.destroy();
  pool.put(counter);
  expect(pool.size).toBe(0);
});
