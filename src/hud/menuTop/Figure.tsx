import { Counter, type CountLabel } from "#core/kit/index.ts";
import { Button, type NodeProps, use } from "#engine";

interface Props extends NodeProps {
  icon: string;
  format: (value: number) => string;
  onClick: () => void;
  labelRef: (label: CountLabel) => void;
}

/** A statistic on the resource bar; a tap explains it. */
export const Figure = ({ onClick, ...counter }: Props) => (
  <Counter {...counter} components={[use(Button, { onClick })]} />
);
