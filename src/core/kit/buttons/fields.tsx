/*
 * Builds a switch and a text field, each an engine component on a picture, and hands that
 * component to the caller's `ref`. The field can shorten what is typed before the caller hears of
 * it.
 */
import { EditBox, type NodeProps, Sprite, Toggle, use } from "#engine";
import type { Attributes } from "#engine/jsx-runtime.ts";
import { colours } from "../../utils/colours.ts";
import { fitting } from "../../utils/texts.ts";

interface SwitchProps extends NodeProps {
  isOn?: boolean;
  onChange: (isOn: boolean) => void;
  ref?: (toggle: Toggle) => void;
}

/** An on/off switch. */
export function Switch({ isOn = false, onChange, ref, ...place }: SwitchProps) {
  const picture = (on: boolean) => `image/kit/toggle_${on ? "on" : "off"}`;
  const toggle = use(Toggle, { isOn, onChange });
  // Set after `use`, since it needs the toggle itself to reach the sprite on the same node.
  toggle.onShow = (on) => {
    toggle.node.getComponent(Sprite)!.src = picture(on);
  };
  ref?.(toggle);
  return <Sprite src={picture(isOn)} {...place} components={[toggle]} />;
}

interface InputProps extends Attributes<EditBox> {
  /** How much it takes, when a Chinese character counts as two. */
  maxWidth?: number;
}

/** A text input: `<Input placeholder="ui_set41" maxLength={20} onChange={…} />`; `multiline` allows several lines. */
export function Input({ size = [440, 76], ref, maxWidth, ...props }: InputProps) {
  // Name and place go to the frame, the rest to the box. At the default size the box is 392 by 76,
  // or 392 by 44 with `multiline`.
  const { name, x, y, margins, ...own } = props;
  let box!: EditBox;
  const cut = (text: string) => {
    // Without `maxWidth`, or with 0, nothing is cut. The caller receives `box.string`, so it gets
    // the shortened text.
    if (maxWidth) box.string = fitting(text, maxWidth);
    own.onChange?.(box.string);
  };
  const [width, height] = size;
  return (
    <Sprite src="image/kit/input" name={name} x={x} y={y} margins={margins} size={size}>
      <EditBox
        ref={(made) => {
          box = made;
          ref?.(made);
        }}
        size={[width - 48, height - (own.multiline ? 32 : 0)]}
        fontSize={30}
        color={colours.text}
        placeholderColor={colours.soft}
        {...own}
        onChange={cut}
      />
    </Sprite>
  );
}
