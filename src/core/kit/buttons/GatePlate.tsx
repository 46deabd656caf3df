import { type Label, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";

interface Props {
  labelName: string;
  ref: (label: Label) => void;
}

/** The plate over the lower edge of a `HudButton`'s icon, for the time left or a rank. */
export const GatePlate = ({ labelName, ref }: Props) => (
  <Sprite name="Plate" src="image/kit/pill" size={[110, 28]} y={-16}>
    <Caption
      name={labelName}
      ref={ref}
      fontSize={22}
      outlineColor={colours.pillEdge}
      outlineWidth={2}
      components={[use(Fit, { width: 102 })]}
    />
  </Sprite>
);
