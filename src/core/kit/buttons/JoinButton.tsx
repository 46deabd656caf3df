import { Layout, Node, type NodeProps, Sprite } from "#engine";
import { LoginData } from "../../state/LoginData.ts";
import { colours } from "../../utils/colours.ts";
import { Caption, Name } from "../values/labels.tsx";
import { TextButton } from "./TextButton.tsx";

/** A guild's join rules besides 0, which lets anybody in. */
const [approval, closed] = [1, 2];

interface Props extends NodeProps {
  /** `status` is 1 while the player's application is pending. */
  offer: { status: number; verify: number; prestige: number };
  isFull?: boolean;
  isDisabled?: boolean;
  onClick: () => void;
}

/** Joins a guild or applies to it, with the prestige that it demands; or says why neither is possible. */
export function JoinButton({ offer: { status, verify, prestige }, isFull, isDisabled, onClick, ...place }: Props) {
  const root = <Node size={[170, 110]} {...place} />;
  if (status === 1) {
    root.add(<Caption name="Pending" text="guild5" color={colours.stamp} outlineWidth={0} />);
    return root;
  }
  const refusal = isFull ? "guild81" : verify === closed && "guild14";
  const isApplying = !refusal && verify === approval;
  const hasDemand = !refusal && prestige > 0;
  const isTooLow = LoginData.prestige < prestige;
  root.add(
    <TextButton
      name="BtnJoin"
      refusal={isTooLow ? "guild_lowPrestige" : undefined}
      ref={(button) => (button.interactable = !refusal && !isTooLow && !isDisabled)}
      text={refusal || (isApplying ? "guild4" : "guild82")}
      colour={isApplying ? "blue" : "green"}
      isSmall
      y={hasDemand ? -16 : 0}
      onClick={onClick}
    />,
  );
  if (hasDemand) {
    root.add(
      <Layout name="Demand" type="row" spacing={4} align="center" height={32} y={38}>
        <Sprite src="image/comIcon/comIcon_prestige" fit={[32, 32]} />
        <Name string={String(prestige)} fontSize={26} color={isTooLow ? colours.short : colours.text} />
      </Layout>,
    );
  }
  return root;
}
