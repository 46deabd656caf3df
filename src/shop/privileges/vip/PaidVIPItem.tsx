import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, Fit, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Layout, Node, Sprite, use } from "#engine";
import { popIn } from "../effects.ts";

/** By the privilege's number. */
const privileges = ["ui_shop39", "ui_shop40", "ui_shop41", "ui_shop42", "ui_shop43"] as const;

/** A privilege's icon in front of a glow, over its name. */
export function PaidVIPItem({ icon, text, isOnPaper }: { icon: string; text?: TextKey; isOnPaper?: boolean }) {
  const Words = isOnPaper ? Name : Caption;
  return (
    <Node name="PaidVIPItem" size={[170, 170]}>
      <Glow side={180} y={24} />
      <Sprite src={icon} fit={[104, 104]} y={24} />
      <Words text={text} fontSize={28} y={-58} components={[use(Fit, { width: 164 })]} />
    </Node>
  );
}

/** Privileges side by side on a dialog, which pop in one after the other. */
export const PrivilegeIcons = ({ numbers = [0, 1, 4] }: { numbers?: number[] }) => (
  <Layout
    name="RightIconLayout"
    type="row"
    align="center"
    spacing={10}
    height={170}
    components={[use(Fit, { width: 560 })]}
  >
    {numbers.map((number, index) =>
      popIn(
        <PaidVIPItem icon={`image/paid/vip/vip_icon${number}`} text={privileges[number]} isOnPaper />,
        0.2 + 0.15 * index,
        0.3,
      ),
    )}
  </Layout>
);
