import { GatePlate } from "#core/kit/buttons/GatePlate.tsx";
import { Dot, HudButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { type Children, type Label, Node } from "#engine";

interface Props {
  icon: string;
  text: TextKey;
  onClick: () => void;
  /** The line on the plate under the icon. */
  labelRef: (label: Label) => void;
  dotRef: (dot: Dot) => void;
  children?: Children;
}

/** A contest's button on the main screen, with a line that tells how the contest stands. */
export function GateButton({ icon, text, onClick, labelRef, dotRef, children }: Props) {
  const button = <HudButton name="BtnGate" icon={icon} text={text} onClick={onClick} />;
  button.add(<GatePlate labelName="State" ref={labelRef} />);
  button.add(
    <Node>
      {children}
      <Dot ref={dotRef} x={34} y={44} />
    </Node>,
  );
  return button;
}
