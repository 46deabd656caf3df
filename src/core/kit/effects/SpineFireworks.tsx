/*
 * Plays a fixed show of four rockets and then destroys its own node. `start` schedules every
 * launch; each rocket climbs for 0.45 seconds and then hands its place, pictures and size to
 * `burst`, which adds sparks and a short flash there.
 */
import { Component, Node, Particles, Sprite, tween, use } from "#engine";

/** When each rocket starts, in seconds, where it bursts, and in which colours. */
const rockets = [
  { at: 0, x: -70, y: 190, fires: [1, 2], size: 1 },
  { at: 0.5, x: 80, y: 240, fires: [3, 4], size: 1 },
  { at: 1, x: -10, y: 170, fires: [5, 2], size: 1 },
  { at: 1.2, x: 20, y: 300, fires: [1, 2, 3, 4, 5], size: 1.6 },
];

/** Fireworks over a place where something has opened. They end by themselves. */
export class SpineFireworks extends Component {
  override render() {
    return <Node name="SpineFireworks" />;
  }

  override start() {
    for (const { at, ...rocket } of rockets) this.scheduleOnce(() => this.launch(rocket), at);
    // The last rocket starts at 1.2, bursts at 1.65, and its sparks live up to 1.5 seconds more,
    // so all is over by about 3.2, well within the 6.
    this.scheduleOnce(() => this.node.destroy(), 6);
  }

  private launch({ x, y, fires, size }: Omit<(typeof rockets)[number], "at">) {
    // Starting at 0.3 of the final x makes the rockets fan out: the one for -70 leaves from -21.
    const rocket = <Sprite src="image/common/spark" x={x * 0.3} />;
    this.node.add(rocket);
    tween(rocket)
      .to(0.45, { x, y, scale: 0.6 }, "quadOut")
      .call(() => {
        rocket.destroy();
        this.burst(x, y, fires, size);
      })
      .start();
  }

  private burst(x: number, y: number, fires: number[], size: number) {
    const sparks = use(Particles, {
      pictures: fires.map((number) => `image/kit/fire${number}`),
      life: [0.9, 1.5],
      speed: [150 * size, 340 * size],
      gravity: -240,
      spin: [-200, 200],
      size: [0.55, 1],
      growth: 0.6,
    });
    this.node.add(<Node x={x} y={y} components={[sparks]} />);
    // Size scales number and speed alike: at 1.6 there are 86 sparks with speeds from 240 to 544.
    sparks.burst(Math.round(54 * size));
    const flash = <Sprite src="image/common/com_light" x={x} y={y} size={[260 * size, 260 * size]} scale={0.2} />;
    this.node.add(flash);
    tween(flash)
      .to(0.15, { scale: 1 }, "quadOut")
      .to(0.25, { opacity: 0 })
      .call(() => flash.destroy())
      .start();
  }
}
