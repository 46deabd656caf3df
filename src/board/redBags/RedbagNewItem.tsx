import { Caption, colours, Fit } from "#core/kit/index.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { Button, Node, type NodeProps, Sprite, use } from "#engine";
import { Portrait } from "../raids/Portrait.tsx";
import type { RedBagCandidate } from "./wire.ts";

interface Props extends NodeProps {
  person: Pick<RedBagCandidate, "name" | "headImg" | "nowAvatarFrame"> & { fromType?: string };
  /** Only a candidate can be tapped, and only a candidate is tagged as a stranger. */
  onClick?: () => void;
}

/** A head beside the gift box, marked as a friend, a guild member or a stranger. */
export function RedbagNewItem({ person, onClick, ...place }: Props) {
  const { name, fromType } = person;
  const mark = fromType === "fromGuild" ? "image/raids/guild" : "image/leftView/btn_friend";
  return (
    <Node size={[150, 170]} {...place}>
      <Portrait of={person} y={14} scale={1.1} />
      <Caption
        name="NameLabel"
        string={ReplaceCharEx(name, 14, "...")}
        y={-72}
        fontSize={26}
        components={[use(Fit, { width: 190 })]}
      />
      {fromType && <Sprite name="TipIcon" src={mark} fit={[58, 58]} x={54} y={62} />}
      {!fromType && onClick && (
        <Caption name="Tag" text="park131" y={80} fontSize={22} outlineColor={colours.blueEdge} />
      )}
      {onClick && <Node name="BtnHead" size={[150, 170]} components={[use(Button, { onClick })]} />}
    </Node>
  );
}
