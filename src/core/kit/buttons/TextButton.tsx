import { Button, type Label, Layout, type NodeProps, type PhraseValues, Sprite, use } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { i18n } from "../../text/i18n.ts";
import { colours } from "../../utils/colours.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { Fit } from "../panels/Fit.ts";
import { Dot } from "../values/Dot.tsx";
import { Caption } from "../values/labels.tsx";

export const buttonEdges = {
  orange: colours.orangeEdge,
  green: colours.greenEdge,
  red: colours.redEdge,
  blue: colours.blueEdge,
  purple: colours.purpleEdge,
  yellow: colours.yellowEdge,
  pink: colours.pinkEdge,
  grey: colours.greyEdge,
};
export type ButtonColour = keyof typeof buttonEdges;

interface Props extends NodeProps {
  /** A text key; `string` takes a literal text instead. */
  text?: TextKey;
  values?: PhraseValues;
  string?: string;
  colour?: ButtonColour;
  /** For rows and other places where a main button would be too large. */
  isSmall?: boolean;
  /** A picture before the words, such as the currency of a price. */
  icon?: string;
  /** Lights a dot at its corner: a count, true, or the name of a badge. */
  dot?: number | boolean | string;
  onClick: () => void;
  /** The text key of what is missing while the button is not `interactable`, unless its surroundings say it. */
  refusal?: TextKey;
  ref?: (button: Button) => void;
  /** Receives the label, for a text that changes. */
  labelRef?: (label: Label) => void;
}

/** The button of a dialog: green pays and confirms, orange leads on, red warns, blue is the lesser choice. */
export function TextButton(props: Props) {
  const {
    text,
    values,
    string,
    colour = "green",
    isSmall,
    icon,
    dot,
    onClick,
    refusal,
    ref,
    labelRef,
    ...place
  } = props;
  const onRefuse = refusal ? () => TipDefeat.show(i18n.t(refusal)) : null;
  const button = use(Button, { onClick, onRefuse });
  const words = text === undefined ? { string } : { text, values };
  const [src, size, icons, fontSize] = isSmall
    ? ([`image/kit/btn_${colour}_small`, [160, 72], 42, 30] as const)
    : ([`image/kit/btn_${colour}`, [260, 96], 54, 38] as const);
  const [width] = place.size ?? size;
  const node = (
    <Sprite src={src} size={[...size]} {...place} components={[button, ...(place.components ?? [])]}>
      <Layout
        type="row"
        spacing={8}
        align="center"
        height={60}
        y={isSmall ? 4 : 5}
        components={[use(Fit, { width: width - (isSmall ? 32 : 48) })]}
      >
        {icon && <Sprite src={icon} fit={[icons, icons]} />}
        <Caption name="Words" ref={labelRef} {...words} fontSize={fontSize} outlineColor={buttonEdges[colour]} />
      </Layout>
      {dot !== undefined && <DotAt dot={dot} x={width / 2 - 14} y={(place.size ?? size)[1] / 2 - 10} />}
    </Sprite>
  );
  ref?.(button);
  return node;
}

/** A `Dot` from either a count or the name of a badge. */
export const DotAt = ({ dot, ...place }: NodeProps & { dot: number | boolean | string }) =>
  typeof dot === "string" ? <Dot badge={dot} {...place} /> : <Dot count={dot} {...place} />;
