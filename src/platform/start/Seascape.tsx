/*
 * Animates a sea picture from a table of sprites, each paired with a function of the elapsed time.
 * Rendering collects each sprite's node with its function, and every update adds to one shared
 * clock and calls them all. Positions follow from the total time rather than from the last frame,
 * so uneven frames cause no drift.
 */
import { Component, type Node, Sprite } from "#engine";

type Move = (node: Node, time: number) => void;

/** Oscillates between -1 and 1. */
const swing = (time: number, seconds: number, phase = 0) => Math.sin((time / seconds + phase) * 2 * Math.PI);

/** Crosses the sky in a loop; `phase` is the fraction of the way at which it starts. */
const crossing = (seconds: number, phase: number): Move => {
  // The path runs from -505 to 505, and the jump back happens at its ends.
  const way = 750 + 260;
  return (node, time) => {
    // The remainder of a negative number is negative in JavaScript, hence the added 1 and second
    // remainder. With phase 0.42, -34 seconds and time 17, -0.08 becomes 0.92 and x about 424.
    node.x = ((((phase + time / seconds) % 1) + 1) % 1) * way - way / 2;
  };
};

const flying = (seconds: number, phase: number): Move => {
  // Negative seconds reverse the direction, so gulls fly left while clouds drift right.
  const cross = crossing(-seconds, phase);
  return (node, time) => {
    cross(node, time);
    node.scaleY = 0.8 + 0.35 * swing(time, 0.9, phase);
  };
};

const rocking =
  (x: number, y: number, seconds: number): Move =>
  (node, time) => {
    node.x = x + 14 * swing(time, seconds * 5);
    // A quarter turn ahead of the tilt: the boat is highest or lowest when it is level.
    node.y = y + 4 * swing(time, seconds, 0.25);
    node.angle = 2.5 * swing(time, seconds);
  };

const washing =
  (y: number): Move =>
  (node, time) => {
    node.y = y + 13 * swing(time, 5);
    node.opacity = 190 + 60 * swing(time, 5, 0.1);
  };

/** Rises and sinks into the water again. */
const rippling =
  (x: number, phase: number): Move =>
  (node, time) => {
    node.x = x + 12 * swing(time, 7, phase);
    // The negative half of the swing is cut to 0, so a wave stays invisible for half of each 4.5
    // seconds.
    node.opacity = 110 * Math.max(0, swing(time, 4.5, phase));
  };

/** A few waves per row, wider near the shore, scattered without clumps. */
const waves = Array.from({ length: 28 }, (_, index) => ({
  src: "image/start/wave",
  y: -160 - Math.floor(index / 4) * 62 - ((index * 37) % 40),
  scale: 0.6 + index / 40,
  move: rippling((index % 4) * 195 - 330 + ((index * 71) % 130), ((index * 29) % 17) / 17),
}));

interface Piece {
  src: string;
  move: Move;
  y?: number;
  scale?: number;
}

const pieces: Piece[] = [
  { src: "image/start/cloud_2", y: 690, scale: 0.9, move: crossing(95, 0.85) },
  { src: "image/start/cloud_1", y: 395, move: crossing(70, 0.2) },
  { src: "image/start/cloud_2", y: 262, move: crossing(85, 0.74) },
  { src: "image/start/cloud_1", y: 560, scale: 0.75, move: crossing(110, 0.02) },
  { src: "image/start/gull", y: 318, move: flying(34, 0.42) },
  { src: "image/start/gull", y: 346, scale: 0.7, move: flying(34, 0.49) },
  ...waves,
  { src: "image/start/sailboat", move: rocking(240, -214, 4) },
  { src: "image/start/ferry", move: rocking(-238, -246, 5) },
  { src: "image/start/surf", move: washing(-650) },
];

/** The island from afar, with moving clouds, gulls, boats and waves. */
export class Seascape extends Component {
  private time = 0;
  private moving: { node: Node; move: Move }[] = [];

  override render() {
    return (
      <Sprite src="image/start/background">
        {pieces.map(({ move, ...piece }) => (
          <Sprite {...piece} ref={({ node }) => this.moving.push({ node, move })} />
        ))}
      </Sprite>
    );
  }

  override onLoad() {
    // Puts everything in its place for time 0, as the table gives no x and the boats no y.
    this.update(0);
  }

  override update(seconds: number) {
    this.time += seconds;
    for (const { node, move } of this.moving) move(node, this.time);
  }
}
