import { Layout, Node, type NodeProps, RichText, Skeleton, Sprite } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Ground } from "../panels/Ground.tsx";
import { Caption } from "../values/labels.tsx";

/** The girl who leads through all guides; her feet are her origin. */
export const Talker = (props: NodeProps & { ref?: (girl: Skeleton) => void }) => (
  <Skeleton src="spine/guide/talker" animation="animation" {...props} />
);

/** Where she stands, and where the tail of her bubble is then. */
export const talkPlaces = { girl: { x: -225 }, bubble: { x: -100, y: 250 } };

/** Her speech bubble. Its origin is the tip of its tail, on the left, so it grows from there. */
export const TalkBubble = ({ wordsRef, ...place }: NodeProps & { wordsRef: (words: RichText) => void }) => (
  <Node scale={0} {...place}>
    <Layout type="column" align="center" x={28} width={432} padding={30} anchor={[0, 0.5]}>
      <Ground src="image/kit/info" />
      <RichText
        ref={wordsRef}
        fontSize={31}
        lineHeight={46}
        align="left"
        maxWidth={374}
        color={colours.text}
        isOnLight
      />
    </Layout>
    <Sprite src="image/kit/info_tail" x={15} angle={-90} />
  </Node>
);

/** "Tap anywhere to go on", on a plate that covers whatever lies behind it. */
export const TapHint = (place: NodeProps) => (
  <Sprite src="image/kit/pill" size={[320, 56]} {...place}>
    <Caption text="guide_ani1" fontSize={28} y={1} outlineColor={colours.pillEdge} />
  </Sprite>
);
