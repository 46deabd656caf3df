import { CountLabel, colours, Fit } from "#core/kit/index.ts";
import { Button, Node, type NodeProps, Sprite, use } from "#engine";

interface Props extends NodeProps {
  icon: string;
  format: (value: number) => string;
  onClick: () => void;
  labelRef: (label: CountLabel) => void;
}

/** A number that tells how well the player does; a tap explains it. */
export const Figure = ({ icon, format, onClick, labelRef, ...place }: Props) => (
  <Node size={[190, 50]} {...place} components={[use(Button, { onClick })]}>
    <Sprite src="image/kit/pill" size={[190, 50]} />
    <Sprite src={icon} x={-78} y={1} fit={[50, 50]} />
    <CountLabel
      ref={labelRef}
      format={format}
      x={14}
      font="Title"
      fontSize={28}
      outlineColor={colours.pillEdge}
      outlineWidth={3}
      components={[use(Fit, { width: 126 })]}
    />
  </Node>
);
