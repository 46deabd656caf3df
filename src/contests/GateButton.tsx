import { Caption, colours, Dot, Fit, HudButton } from "#core/kit/index.ts";
import { type Children, type Label, Node, Sprite, use } from "#engine";

interface Props {
  icon: string;
  text: string;
  onClick: () => void;
  /** The line on the plate under the icon. */
  labelRef: (label: Label) => void;
  dotRef: (dot: Dot) => void;
  children?: Children;
}

/** A contest's button on the main screen, with a line that tells how the contest stands. */
export function GateButton({ icon, text, onClick, labelRef, dotRef, children }: Props) {
  const button = <HudButton name="BtnGate" icon={icon} text={text} onClick={onClick} />;
  button.add(
    <Sprite name="Plate" src="image/kit/pill" size={[110, 28]} y={-16}>
      <Caption
        name="State"
        ref={labelRef}
        fontSize={22}
        outlineColor={colours.pillEdge}
        outlineWidth={2}
        components={[use(Fit, { width: 102 })]}
      />
    </Sprite>,
  );
  button.add(
    <Node>
      {children}
      <Dot ref={dotRef} x={34} y={44} />
    </Node>,
  );
  return button;
}
