/*
 * Streams puffs of dust while its figure runs. The owner moves the node and may call `startSmoke`
 * at every step.
 */
import { Component, Node, Particles, use } from "#engine";

/** The dust under a figure that runs. */
export class SmokeNode extends Component {
  private smoke!: Particles;
  private isSmoking = false;

  override render() {
    this.smoke = use(Particles, {
      pictures: ["image/dice/puff"],
      rate: 22,
      life: [0.3, 0.5],
      speed: [10, 40],
      angle: [40, 140],
      size: [0.4, 0.8],
      growth: 1.8,
      area: [26, 8],
      fade: 0.8,
      trailing: true,
    });
    return <Node name="Smoke" components={[this.smoke]} />;
  }

  startSmoke() {
    // Consecutive steps each ask for dust; only the first starts the stream, and the rest leave it
    // running.
    if (this.isSmoking) return;
    this.isSmoking = true;
    this.smoke.stream();
  }

  stopSmoke() {
    this.isSmoking = false;
    this.smoke.stop();
  }
}
