/*
 * Draws the button for one day of an event from its props alone; it keeps no state, so the parent
 * decides what is chosen.
 */
import type { Flag } from "#core/data/wire.ts";
import { Caption, colours, Dot, Fit } from "#core/kit/index.ts";
import { Button, Sprite, use } from "#engine";

/**
 * `isChosen` outranks `unlock` in the colours: a chosen day is orange even when locked, but still
 * shows its lock. `onClick` runs for locked days too, so the caller has to check.
 */
interface Props {
  day: number;
  unlock: Flag;
  dot: Flag;
  isChosen: boolean;
  x: number;
  onClick: () => void;
}

/** One day of an event. A locked day can be tapped too, so that it can say why. */
export const DayToggle = ({ day, unlock, dot, isChosen, x, onClick }: Props) => (
  <Sprite
    name={`Day${day}`}
    src={`image/kit/tile_${isChosen ? "orange" : unlock ? "blue" : "grey"}`}
    size={[84, 76]}
    x={x}
    scale={isChosen ? 1.06 : 1}
    components={[use(Button, { onClick })]}
  >
    <Caption
      text="ui_shop215"
      values={{ 1: day }}
      fontSize={24}
      outlineWidth={3}
      outlineColor={isChosen ? colours.orangeEdge : unlock ? colours.blueEdge : colours.greyEdge}
      components={[use(Fit, { width: 76 })]}
    />
    {!unlock && <Sprite name="lock" src="image/kit/lock" fit={[30, 30]} x={28} y={28} />}
    <Dot count={Boolean(dot)} x={30} y={30} scale={0.8} />
  </Sprite>
);
