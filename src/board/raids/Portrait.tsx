import { ComHead, colours, Ground, Line, type PlayerHeadInfo } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { type Children, Node, type NodeProps } from "#engine";

/** Somebody's head in its frame; unlike a `ComHead` with a uid, it opens no card. */
export const Portrait = ({ of, ...place }: NodeProps & { of: Pick<PlayerHeadInfo, "headImg" | "nowAvatarFrame"> }) => (
  <ComHead data={{ uid: 0, headImg: of.headImg, nowAvatarFrame: of.nowAvatarFrame }} {...place} />
);

/** What somebody says, to the right of their portrait. */
export const Speech = ({ text, children, ...place }: NodeProps & { text?: TextKey; children?: Children }) => (
  <Node size={[440, 96]} {...place}>
    <Ground src="image/kit/info" />
    {text && <Line text={text} fontSize={28} color={colours.text} align="center" maxWidth={400} />}
    {children}
  </Node>
);
