import { Button, guard, Node, type NodeProps, type PhraseValues, Sprite, use } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { EmergencyExit } from "../../view/EmergencyExit.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";
import { DotAt } from "./TextButton.tsx";

interface IconProps extends NodeProps {
  /** Selects the picture. */
  kind: "close" | "back" | "info" | "plus" | "minus";
  /** In place of the usual sound of its kind. */
  sound?: string;
  onClick: () => void;
}

/** A small round button without a label. In a view whose code has failed, three taps on "close" or "back" close it. */
export const IconButton = ({ kind, sound, onClick, ...place }: IconProps) => {
  const isExit = kind === "close" || kind === "back";
  const usualSound = isExit ? "normal_close_btn" : undefined;
  const exit = isExit ? use(EmergencyExit, { taps: 3 }) : undefined;
  const click = () => {
    guard(onClick, exit?.node);
    exit?.onTap();
  };
  const button = use(Button, { onClick: click, sound: sound ?? usualSound });
  // The smallest buttons get a larger hit area.
  const hit = kind === "plus" || kind === "minus" ? 20 : 0;
  return (
    <Sprite
      src={`image/kit/btn_${kind}`}
      {...place}
      outline={hit ? square(21 + hit) : undefined}
      components={exit ? [button, exit] : [button]}
    />
  );
};

/** Greys the "minus" at 1, and the "plus" at the largest number. */
export function greyAtEnds(minus: Node, plus: Node, count: number, most: number) {
  minus.getComponent(Button)!.interactable = count > 1;
  plus.getComponent(Button)!.interactable = count < most;
}

const square = (side: number) => [
  { x: -side, y: -side },
  { x: side, y: -side },
  { x: side, y: side },
  { x: -side, y: side },
];

interface HudProps extends NodeProps {
  icon: string;
  /** The key of its caption. */
  text?: TextKey;
  values?: PhraseValues;
  /** Lights a dot: a count, true, or the name of a badge. */
  dot?: number | boolean | string;
  onClick: () => void;
  ref?: (button: Button) => void;
}

/** A round button over a scene, with its name below and an optional red dot. */
export function HudButton({ icon, text, values, dot, onClick, ref, ...place }: HudProps) {
  const button = use(Button, { onClick });
  ref?.(button);
  return (
    <Node size={[110, 122]} {...place} components={[button]}>
      <Sprite src="image/kit/hud_round" y={8} />
      <Sprite name="Icon" src={icon} y={14} fit={[64, 64]} />
      {text && <Caption text={text} values={values} y={-44} fontSize={28} components={[use(Fit, { width: 120 })]} />}
      {dot !== undefined && <DotAt dot={dot} x={34} y={44} />}
    </Node>
  );
}
