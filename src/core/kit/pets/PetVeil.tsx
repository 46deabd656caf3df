import { type Children, type NodeProps, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption, type LabelProps } from "../values/labels.tsx";

interface Props extends NodeProps {
  /** The height of the plate for the children. */
  high?: number;
  children?: Children;
}

/** Dims the tile of a pet that is busy or rests. The children stand on a plate at its foot, and the head stays in sight. */
export const Veil = ({ high = 104, children, ...place }: Props) => (
  <Sprite src="image/comPet/card/veil" size={[192, 226]} y={3} active={false} {...place}>
    <Sprite src="image/kit/row" size={[184, high]} y={high / 2 - 109}>
      {children}
    </Sprite>
  </Sprite>
);

export const VeilText = (props: LabelProps) => (
  <Caption fontSize={28} color={colours.text} outlineWidth={0} components={[use(Fit, { width: 168 })]} {...props} />
);
