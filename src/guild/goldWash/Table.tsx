import { colours, Ground, Line } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { type Children, type Label, Node, type NodeProps } from "#engine";

/** A row of a table of numbers, with its heading at the left. Rows with `isPlain` have no ground. */
export function TableRow(props: NodeProps & { text?: TextKey; isPlain?: boolean; children?: Children }) {
  const { text, isPlain, children, ...place } = props;
  return (
    <Node size={[580, 62]} {...place}>
      {!isPlain && <Ground src="image/kit/white_24" />}
      {children}
      {text && <Line text={text} color={colours.text} anchor={[0, 0.5]} x={-272} />}
    </Node>
  );
}

interface CellProps extends NodeProps {
  width: number;
  string: string;
  color?: number;
  ref?: (label: Label) => void;
}

/** A cell's words shrink to keep within its width. */
export const TableCell = ({ width, string, color = colours.text, ref, name, x }: CellProps) => (
  <Line
    name={name}
    x={x}
    ref={ref}
    string={string}
    color={color}
    font="Title"
    fontSize={28}
    size={[width, 40]}
    align="center"
    overflow="shrink"
  />
);
