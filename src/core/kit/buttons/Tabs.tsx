import { Layout, Node, type NodeProps, Sprite, Toggle, ToggleGroup, use } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";
import { DotAt } from "./TextButton.tsx";

interface Props extends NodeProps {
  /** The text keys of the labels, or with `strings` the labels themselves. */
  names?: readonly TextKey[];
  strings?: string[];
  /** Lights a dot on some of them: a count, true, or the name of a badge. */
  dots?: (number | boolean | string | undefined)[];
  selected?: number;
  /** Not needed when `TabPages` is given the group. */
  onSelect?: (index: number, before: number) => void;
  /** The group's `select` acts like a tap; setting its `selected` calls no listener. */
  ref?: (group: ToggleGroup) => void;
}

const high = 84;
const gap = 6;

/** A tab bar: `<Tabs names={["ui_a", "ui_b"]} onSelect={(index) => …} width={580} />`. */
export function Tabs({ names, strings, dots = [], selected = 0, onSelect, ref, width = 580, ...place }: Props) {
  const words = names?.map((text) => ({ text })) ?? strings?.map((string) => ({ string })) ?? [];
  const group = use(ToggleGroup, { onSelect, selected });
  ref?.(group);
  const wide = (width - 20 - gap * (words.length - 1)) / words.length;
  return (
    <Sprite src="image/kit/tab_track" size={[width, high]} {...place} components={[group]}>
      <Layout type="row" spacing={gap} align="center" height={high} y={2}>
        {words.map((words, index) => (
          <Tab words={words} width={wide} dot={dots[index]} />
        ))}
      </Layout>
    </Sprite>
  );
}

interface TabProps {
  words: { text: TextKey } | { string: string };
  width: number;
  dot?: number | boolean | string;
}

function Tab({ words, width, dot }: TabProps) {
  const board = <Sprite src="image/kit/btn_orange_small" size={[width, 72]} />;
  const look = { ...words, y: 4, fontSize: 30 };
  const on = <Caption {...look} outlineColor={colours.orangeEdge} components={[use(Fit, { width: width - 34 })]} />;
  const off = <Caption {...look} color={colours.tab} outlineWidth={0} components={[use(Fit, { width: width - 34 })]} />;
  const onShow = (isOn: boolean) => {
    board.active = on.active = isOn;
    off.active = !isOn;
  };
  return (
    <Node name="Tab" size={[width, 72]} components={[use(Toggle, { onShow, pressedScale: 0.96 })]}>
      {board}
      {on}
      {off}
      {dot !== undefined && <DotAt dot={dot} x={width / 2 - 16} y={26} />}
    </Node>
  );
}
