/*
 * Builds a labelled button from a picture and an outlined text, both chosen by one colour name.
 * Whatever it does not use itself goes on to the sprite as node properties.
 */
import { Button, Label, type NodeProps, type PhraseValues, Sprite, use } from "#engine";
import { colours } from "./colours.ts";

/**
 * The keys are the colours a caller may name and also part of the picture's path, so a new one
 * needs its `btn_` picture.
 */
const edges = { orange: colours.orangeEdge, green: colours.greenEdge, red: colours.redEdge, grey: colours.greyEdge };

interface Props extends NodeProps {
  text?: string;
  values?: PhraseValues;
  colour?: keyof typeof edges;
  onClick: () => void;
  ref?: (button: Button) => void;
}

/** The button of a dialog: green pays and confirms, orange leads on, red warns. */
export function TextButton({ text = "", values, colour = "green", onClick, ref, ...place }: Props) {
  const button = use(Button, { onClick });
  ref?.(button);
  // The order counts: a `size` from the caller replaces the default, but `components` comes last,
  // so the caller cannot displace the button.
  return (
    <Sprite src={`image/kit/btn_${colour}`} size={[260, 96]} {...place} components={[button]}>
      <Label
        text={text}
        values={values}
        y={5}
        font="Title"
        fontSize={38}
        outlineColor={edges[colour]}
        outlineWidth={4}
      />
    </Sprite>
  );
}
