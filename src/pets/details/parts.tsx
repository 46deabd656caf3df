import { Line, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNumKeep, toPercent } from "#core/utils/numbers.ts";
import { Button, type Label, Layout, type NodeProps, Sprite, use } from "#engine";

/** Text keys, in the order of a pet's attributes. */
export const attributeNames = ["ui_pets14", "ui_pets15", "ui_pets16"] as const;

/** Cut to one decimal, without a trailing zero. */
export const formatAttribute = (value: number) => String(Math.floor(10 * value) / 10);

/** A fraction in percent, cut to one decimal. */
export const formatBonus = (fraction: number) => `${formatNumKeep(toPercent(fraction), 1)}%`;

interface FactProps extends NodeProps {
  /** The key of the caption. */
  text: TextKey;
  value?: string;
  /** Receives the value's label, which also gets the `name`. */
  ref?: (label: Label) => void;
}

/** A caption and its value; `x` is the left edge. */
export const Fact = ({ text, value = "", ref, name, ...place }: FactProps) => (
  <Layout type="row" align="center" spacing={14} height={44} anchor={[0, 0.5]} {...place}>
    <Line text={text} />
    <Name ref={ref} name={name} string={value} fontSize={30} />
  </Layout>
);

interface RoundProps extends NodeProps {
  icon: string;
  onClick: () => void;
  ref?: (button: Button) => void;
  iconRef?: (icon: Sprite) => void;
}

/** An icon on a white disc. */
export function RoundButton({ icon, onClick, ref, iconRef, ...place }: RoundProps) {
  const button = use(Button, { onClick });
  ref?.(button);
  return (
    <Sprite src="image/pets/details/disc" size={[72, 72]} {...place} components={[button]}>
      <Sprite ref={iconRef} src={icon} fit={[44, 44]} />
    </Sprite>
  );
}
