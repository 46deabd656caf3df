/*
 * Shows how many of each collectible the player holds and, below, the offers to exchange them for.
 * `render` builds the frame once, and `draw` fills both parts from `slingshot.SlingshotData`. No
 * exchange happens here: a tap on a row opens `SlingshotRewardView` with that offer.
 */
import { Caption, ComIconBubbleClick, Dialog, Dot, Line, Tile } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Layout, Sprite, use } from "#engine";
import { rowWidth } from "./rowWidth.ts";
import { boxImage, collectibleImage, holdsCollectible, isReady, slingshot } from "./SlingshotProxy.ts";
import type { SlingshotExchangeConfig } from "./wire.ts";

/**
 * The type is spelled out because a plain array literal would widen to `number[]`, which is no
 * pair.
 */
const size: [number, number] = [rowWidth, 124];

/**
 * A row has room for four needs: -222 + index × 88 puts them at -222, -134, -46 and 42, left of
 * the arrow at 122. Further needs are not drawn.
 */
const SlingshotExchangeItem = listRow(size, (offer: SlingshotExchangeConfig) => {
  // Worked out when the row is built, and used for both the green ground and the dot. A row does
  // not follow the bags by itself.
  const canExchange = isReady(offer);
  // Shared by the row and its box. It does not look at `canExchange`, so an offer that is not
  // ready opens too.
  const onClick = () => openView(ViewType.SlingshotRewardView, offer);
  return (
    <Sprite
      src={canExchange ? "image/kit/row_green" : "image/kit/row"}
      size={size}
      components={[use(Button, { onClick, pressedScale: 0.97 })]}
    >
      {offer.needs.slice(0, 4).map((kind, index) => (
        <Sprite
          src={holdsCollectible(kind) ? collectibleImage(kind) : `image/slingshot/slingshot_propBg${kind}`}
          size={[76, 76]}
          x={-222 + index * 88}
          y={3}
        />
      ))}
      <Sprite src="image/slingshot/arrow" x={122} y={3} />
      <Sprite
        name="BtnBox"
        src={boxImage(offer.id)}
        size={[100, 100]}
        x={212}
        y={4}
        components={[use(Button, { onClick })]}
      >
        <Dot count={canExchange} x={42} y={32} />
      </Sprite>
    </Sprite>
  );
});

/** The collectibles held, and the sets that can be exchanged for a gift. */
export class SlingshotExchangeView extends BaseView {
  override readonly hasBanner = true;
  /**
   * A change of the bags runs the whole `draw` again, so the counts and the colours of the rows
   * stay in step.
   */
  override readonly handlers = { [EventConst.RefreshSlingshotBags]: this.draw };
  private readonly counts = <Layout name="Counts" type="row" align="center" spacing={24} height={112} />;
  private list!: BaseList<SlingshotExchangeConfig>;

  override render() {
    return (
      <Dialog title="slingshot3" width={660} spacing={16} onClose={() => this.hide()}>
        {this.counts}
        <Line text="slingshot39" />
        <ListField
          item={SlingshotExchangeItem}
          size={[rowWidth, 584]}
          width={rowWidth + 30}
          ref={(list) => (this.list = list)}
        />
      </Dialog>
    );
  }

  override draw() {
    const { bags, exchangeConfigs } = slingshot.SlingshotData;
    // The layout outlives each drawing; without this, every refresh would add another set of tiles
    // behind the old ones.
    this.counts.removeChildren();
    // Kinds count from 1 but `bags` from 0: the entry at index 2 gets the picture of kind 3, the
    // bubble `slingshot3` and the label `Count3`.
    for (const [index, count] of bags.entries()) {
      this.counts.add(
        <Tile
          src={collectibleImage(index + 1)}
          colour="blue"
          size={[112, 112]}
          components={[use(ComIconBubbleClick, { data: `slingshot${index + 1}` })]}
        >
          <Caption name={`Count${index + 1}`} string={String(count)} anchor={[1, 0.5]} x={48} y={-34} />
        </Tile>,
      );
    }
    // Handed over anew even when only the bags changed, because whether an offer is ready is
    // decided while its row is built.
    this.list.replaceAll(exchangeConfigs);
  }
}
