import type { Patch } from "../draw/patch.ts";
import { dropPicture, type Picture, takePicture } from "../draw/pictures.ts";
import { Quads } from "../draw/quads.ts";
import { identity } from "../math.ts";
import { Component } from "../scene/component.ts";
import type { Node } from "../scene/node.ts";
import { guard } from "../time/clock.ts";

/** A fixed value, or a range from which each particle picks at random. */
type Range = number | [from: number, to: number];

const draw = (range: Range) => (typeof range === "number" ? range : range[0] + Math.random() * (range[1] - range[0]));

interface Particle {
  x: number;
  y: number;
  speedX: number;
  speedY: number;
  angle: number;
  spin: number;
  size: number;
  age: number;
  life: number;
}

/** Reused for every particle, so that a frame leaves no garbage. */
const place = identity();

/** The particles of one picture. */
interface Swarm {
  picture: Picture | null;
  patch: Patch;
  quads: Quads;
  particles: Particle[];
}

/**
 * A particle emitter: `burst(20)` emits 20 at once, `stream()` emits continuously until `stop()`, `stream(20)` until 20
 * have been emitted. Lengths are design units, times seconds, angles degrees counter-clockwise from the right.
 */
export class Particles extends Component {
  /** Paths of pictures; each particle takes one of them. */
  pictures: string[] = [];
  /** Particles per second while streaming. */
  rate = 20;
  life: Range = 1;
  speed: Range = 200;
  angle: Range = [0, 360];
  /** Upward acceleration, per second. */
  gravity = 0;
  /** Rotation, in degrees per second. */
  spin: Range = 0;
  size: Range = 1;
  /** The scale factor reached at the end of a particle's life. */
  growth = 1;
  /** The final fraction of its life in which a particle fades out. */
  fade = 0.3;
  /** The box around the node in which particles spawn. */
  area: [width: number, height: number] = [0, 0];
  /** Particles that fall below this height are removed. */
  floor = Number.NEGATIVE_INFINITY;
  /** True leaves the particles where they are when the node moves on. */
  trailing = false;
  paused = false;
  /** Called when the last particle has gone and no more will be emitted. */
  onEnd: (() => void) | null = null;
  private swarms: Swarm[] = [];
  private streaming = false;
  private due = 0;
  /** How many are still to be emitted. */
  private left = 0;
  private last = { x: 0, y: 0 };

  /** The number of live particles. */
  get count() {
    let sum = 0;
    for (const { particles } of this.swarms) sum += particles.length;
    return sum;
  }

  stream(count = Number.POSITIVE_INFINITY) {
    this.streaming = true;
    this.due = 1;
    this.left = count;
  }

  /** Stops emitting; live particles go on. */
  stop() {
    this.streaming = false;
  }

  /** Removes all particles at once. */
  clear() {
    this.stop();
    for (const swarm of this.swarms) swarm.particles = [];
    this.show();
  }

  burst(count: number) {
    for (let index = 0; index < count; index++) this.emit();
  }

  override attach(node: Node) {
    this.swarms = this.pictures.map((path) => {
      const swarm: Swarm = { picture: null, patch: node.newPatch(), quads: new Quads(0), particles: [] };
      takePicture(path).then(
        (picture) => (swarm.picture = picture),
        (error) => console.warn("load particle error", path, error),
      );
      return swarm;
    });
    super.attach(node);
  }

  override end() {
    super.end();
    for (const path of this.pictures) dropPicture(path);
  }

  override update(seconds: number) {
    if (this.paused) return;
    this.trail();
    const before = this.count;
    if (this.streaming) {
      this.due += seconds * this.rate;
      for (; this.due >= 1 && this.left > 0; this.due--, this.left--) this.emit();
      this.streaming = this.left > 0;
    }
    if (!before && !this.count) return;
    for (const swarm of this.swarms) this.moveAll(swarm.particles, seconds);
    this.show();
    if (!this.streaming && !this.count && this.onEnd) guard(this.onEnd, this.node);
  }

  private emit() {
    const swarm = this.swarms[Math.floor(Math.random() * this.swarms.length)];
    const way = (draw(this.angle) * Math.PI) / 180;
    const speed = draw(this.speed);
    swarm?.particles.push({
      x: (Math.random() - 0.5) * this.area[0],
      y: (Math.random() - 0.5) * this.area[1],
      speedX: Math.cos(way) * speed,
      speedY: Math.sin(way) * speed,
      angle: 0,
      spin: (draw(this.spin) * Math.PI) / 180,
      size: draw(this.size),
      age: 0,
      life: draw(this.life),
    });
  }

  /** Moves the particles, and removes those whose time is over. */
  private moveAll(particles: Particle[], seconds: number) {
    let left = 0;
    for (const particle of particles) {
      particle.age += seconds;
      particle.speedY += this.gravity * seconds;
      particle.x += particle.speedX * seconds;
      particle.y += particle.speedY * seconds;
      particle.angle += particle.spin * seconds;
      if (particle.age < particle.life && particle.y >= this.floor) particles[left++] = particle;
    }
    particles.length = left;
  }

  private trail() {
    const { x, y } = this.node;
    if (this.trailing) {
      for (const { particles } of this.swarms) {
        for (const particle of particles) {
          particle.x -= x - this.last.x;
          particle.y -= y - this.last.y;
        }
      }
    }
    this.last = { x, y };
  }

  private show() {
    for (const swarm of this.swarms) {
      const { picture, patch, particles } = swarm;
      if (!picture) continue;
      if (swarm.quads.alphas.length < particles.length) swarm.quads = new Quads(particles.length * 2);
      const { quads } = swarm;
      for (let index = 0; index < particles.length; index++) {
        const { x, y, angle, size, age, life } = particles[index]!;
        const passed = age / life;
        const scale = size * (1 + (this.growth - 1) * passed);
        place.a = place.d = Math.cos(angle) * scale;
        place.b = Math.sin(angle) * scale;
        place.c = -place.b;
        place.tx = x;
        place.ty = y;
        const alpha = this.fade > 0 ? Math.min((1 - passed) / this.fade, 1) : 1;
        quads.put(index, picture, place, 0.5, 0.5, Math.max(alpha, 0));
      }
      quads.end(particles.length);
      patch.show(picture.texture, quads);
    }
  }
}
