import { fill, type Margins, type NodeProps, Sprite } from "#engine";

interface Props extends NodeProps {
  src: string;
  margins?: Margins;
}

/** A background picture that fills its parent: `<Ground src="image/kit/info" />`. */
export const Ground = ({ src, margins = fill, ...props }: Props) => (
  <Sprite src={src} size={[1, 1]} margins={margins} {...props} />
);
