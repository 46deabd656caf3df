import { type Node, Skeleton, type Vec2 } from "#engine";

interface Show {
  src: string;
  animation: string;
  /** In the parent's space. */
  at: Vec2;
  done?: () => void;
}

/** Plays an animation once at a place and takes it away again. */
export function playOnce(parent: Node | undefined, { src, animation, at, done }: Show) {
  const play = (skeleton: Skeleton) =>
    skeleton.play(animation, {
      onEnd: () => {
        skeleton.node.destroy();
        done?.();
      },
    });
  parent?.add(<Skeleton src={src} x={at.x} y={at.y} ref={play} />);
}
