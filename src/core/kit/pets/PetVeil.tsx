import { type Children, type NodeProps, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption, type LabelProps } from "../values/labels.tsx";

/** Dims a `PetTile` whose pet is busy or rests; the children stand on a plate across it. */
export const Veil = ({ children, ...place }: NodeProps & { children?: Children }) => (
  <Sprite src="image/comPet/card/veil" size={[192, 226]} y={3} active={false} {...place}>
    <Sprite src="image/kit/row_grey" size={[188, 136]} y={-4} />
    {children}
  </Sprite>
);

export const VeilText = (props: LabelProps) => (
  <Caption fontSize={28} color={colours.text} outlineWidth={0} components={[use(Fit, { width: 168 })]} {...props} />
);
