import { fill, type Margins, type NodeProps, Sprite } from "#engine";

interface Props extends NodeProps {
  src: string;
  margins?: Margins;
}

/** The picture on which all else of its parent stands; it is as large as that: `<Ground src="image/kit/info" />`. */
export const Ground = ({ src, margins = fill, ...props }: Props) => (
  <Sprite src={src} size={[1, 1]} margins={margins} {...props} />
);
