/*
 * Draws the gift beside the progress bar, and the popup with the rewards it may hold. Both read
 * the data once, when they are made, and do not follow later changes; AdServerView makes a new
 * gift at each draw. What a tap on the gift does is left to the caller's `onClick`.
 */
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours, Ground, IconButton, Name, RewardCell } from "#core/kit/index.ts";
import { Button, Layout, Node, Sprite, stopTweens, tween, use } from "#engine";
import type { UltimateServiceData } from "./wire.ts";

/** How often a locked gift plays its teaser before it hides. */
const teasers = 3;

/** The day's gift. When it is hidden or claimed, its place can still be tapped. */
export function ServiceGift({ data, onClick }: { data: UltimateServiceData; onClick: () => void }) {
  const isGot = data.gotRewardId > 0;
  const isReady = data.cnt >= data.limit;
  // Lies over a faded grey copy of the same picture, which is what remains to be seen while this
  // node is inactive.
  const gift = (
    <Node name="Gift" active={!isGot}>
      {isReady && <Glow side={170} />}
      <Sprite src="image/adServer/gift" />
    </Node>
  );
  // Counts the rounds of a gift that is not ready. After the first and second, 1 and 2 are below 3
  // and it stays; after the third, 3 < 3 fails and it hides.
  let wiggles = 0;
  tween(gift)
    .delay(1)
    .to(0.1, { angle: -8 })
    .to(0.15, { angle: 8 })
    .to(0.1, { angle: 0 })
    .delay(1)
    .call(() => (gift.active = isReady || ++wiggles < teasers))
    .repeat()
    .start();
  return (
    <Node name="BtnGift" size={[130, 130]} components={[use(Button, { onClick })]}>
      <Sprite src="image/adServer/gift" grey opacity={120} scale={0.85} />
      {gift}
      {isGot && <Sprite name="TipGot" src="image/kit/check" scale={1.3} />}
      <Caption text="ui_video38" y={-56} fontSize={26} outlineColor={colours.orangeEdge} />
    </Node>
  );
}

/** The rewards that the gift may hold. It removes itself. */
export function RewardPreview({ data: { rewardsPre, gotRewardId } }: { data: UltimateServiceData }) {
  const close = () => {
    // Closing during the opening would otherwise leave two tweens working on the scale.
    stopTweens(preview);
    tween(preview)
      .to(0.2, { scale: 0 }, "sineIn")
      .call(() => preview.destroy())
      .start();
  };
  // `close` uses this constant although it is written above it. That works because `close` runs
  // only on a tap, when the constant has long been set. The scale of 0 is where the opening tween
  // starts.
  const preview: Node = (
    <Layout name="Preview" type="column" align="center" spacing={18} padding={36} y={35} scale={0} touch={{}}>
      <Ground src="image/kit/info" />
      <Name text="ui_video41" fontSize={30} />
      <Layout type="grid" spacing={12} width={484}>
        {rewardsPre.map(({ id, ...reward }) => (
          <RewardCell data={{ ...reward, isGot: id === gotRewardId }} />
        ))}
      </Layout>
      <IconButton
        kind="close"
        sound="normal_btn"
        name="BtnClosePreview"
        scale={0.75}
        margins={{ right: -14, top: -14 }}
        onClick={close}
      />
    </Layout>
  );
  tween(preview).to(0.2, { scale: 1 }, "backOut").start();
  return preview;
}
