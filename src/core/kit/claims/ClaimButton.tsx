import { Node, type NodeProps, Sprite, tween, use } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { type ButtonColour, TextButton } from "../buttons/TextButton.tsx";
import { Twinkle } from "../effects/Glow.tsx";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";
import type { ClaimState } from "./claimState.ts";

export interface ClaimProps {
  state: ClaimState;
  onClaim: () => void;
  /** With it, a locked button says "go" and leads to where the task is done. */
  onGo?: () => void;
  /** Grey where the words say "not done yet" rather than "go". */
  goColour?: ButtonColour;
  /** Without `onGo`: called on a tap at the grey button. By default it says that the condition is not met. */
  onLocked?: () => void;
  /** Text keys in place of the usual ones. */
  texts?: Partial<Record<keyof typeof usualTexts, TextKey>>;
}

const usualTexts = { locked: "ui_pets159", go: "ui_main42", ready: "ui_shop88", claimed: "ui_shop52" } as const;

/** Grey or "go" while locked, green when ready, a stamp once claimed. Its child is `BtnGot`, `BtnGo` or `TipGot`. */
export function ClaimButton(props: ClaimProps & NodeProps) {
  const { state, onClaim, onGo, goColour = "orange", onLocked, texts, size = [148, 72], ...place } = props;
  const words = { ...usualTexts, ...texts };
  const look = { size, isSmall: size[1] < 84 };

  const face = () => {
    if (state === "claimed") return <ClaimedStamp text={words.claimed} />;
    if (state === "ready") return pulsing(<TextButton name="BtnGot" {...look} text={words.ready} onClick={onClaim} />);
    if (onGo) return <TextButton name="BtnGo" {...look} text={words.go} colour={goColour} onClick={onGo} />;
    return (
      <TextButton
        name="BtnGot"
        {...look}
        text={words.locked}
        colour="grey"
        refusal="limit_rank23"
        ref={(button) => (button.interactable = Boolean(onLocked))}
        onClick={() => onLocked?.()}
      />
    );
  };
  return (
    <Node name="Claim" size={size} {...place}>
      {face()}
    </Node>
  );
}

function pulsing(button: Node) {
  button.add(<Twinkle x={button.width / 2 - 16} y={button.height / 2 - 10} />);
  tween(button).to(0.6, { scale: 1.06 }, "sineInOut").to(0.6, { scale: 1 }, "sineInOut").repeat().start();
  return button;
}

const ClaimedStamp = ({ text }: { text: TextKey }) => (
  <Sprite name="TipGot" src="image/kit/claim_stamp" angle={8}>
    <Caption text={text} fontSize={28} color={colours.stamp} outlineWidth={0} components={[use(Fit, { width: 104 })]} />
  </Sprite>
);
