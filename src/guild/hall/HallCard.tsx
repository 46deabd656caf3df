import { Caption, colours, Fit, Ground } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Node, type NodeProps, Sprite, use } from "#engine";

/** A section of the hall, with its title on a ribbon at the upper left. */
export const HallCard = ({ text, height = 236, children, ...place }: NodeProps & { text: TextKey }) => (
  <Node size={[714, height]} {...place}>
    <Ground src="image/kit/row" />
    <Sprite src="image/guild/ribbon" size={[250, 56]} x={-228} y={height / 2 - 30}>
      <Caption text={text} x={-8} y={3} outlineColor={colours.orangeEdge} components={[use(Fit, { width: 196 })]} />
    </Sprite>
    {children}
  </Node>
);
