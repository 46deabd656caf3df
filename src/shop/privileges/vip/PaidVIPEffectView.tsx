/*
 * Plays the celebration for a new VIP card: light, emblem, two rows of privileges, then an area
 * that closes the view at a touch. The data picks the month or the life set, and onOpen builds
 * everything into one body with staggered delays. Closing may lead on to the view that
 * BestMayorView unlocks.
 */
import { Caption, Celebration, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Layout, Node, Sprite, use } from "#engine";
import { popIn } from "../effects.ts";
import { PaidVIPItem } from "./PaidVIPItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** False for the life card. */
    PaidVIPEffectView: boolean | "month";
  }
}

/** The numbers of the privileges that each card shows. */
const unlocks = {
  month: [
    [1, 2],
    [3, 4],
  ],
  life: [
    [3, 4],
    [5, 6, 7],
  ],
};

/** Celebrates a new VIP card. It can be closed once its privileges have appeared. */
export class PaidVIPEffectView extends BaseView<"PaidVIPEffectView"> {
  private body = <Node components={[use(MenuCover)]} />;

  override render() {
    return <Celebration>{this.body}</Celebration>;
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.VipEffect2);
    // Both true and "month" choose the month card; just false gives the life card.
    const rows = this.data ? unlocks.month : unlocks.life;
    const numbers = rows.flat();
    // The delay grows with the place in the flattened list. For the life card, 3 starts at 0.25
    // and 7, the fifth, at 0.65. The numbers within a card must differ, since indexOf finds the
    // first match.
    const item = (number: number) =>
      popIn(
        <PaidVIPItem icon={`image/paid/vip/unlock${number}`} text={`ui_vipunlock${number}` as TextKey} />,
        0.25 + 0.1 * numbers.indexOf(number),
        0,
      );
    this.body.add(
      popIn(
        <Node name="LightNode" y={270}>
          <Rays side={800} />
        </Node>,
        0.1,
        0,
      ),
    );
    this.body.add(
      popIn(<Sprite name="VipNode" src={`image/paid/vip/emblem_${this.data ? "month" : "allLife"}`} y={270} />, 0, 3),
    );
    // The rows stand at y -20 and -220.
    for (const [index, row] of rows.entries()) {
      this.body.add(
        <Layout type="row" spacing={30} align="center" height={170} y={-20 - 200 * index}>
          {row.map(item)}
        </Layout>,
      );
    }
    // Later than the last privilege's start, 0.55 for the month card and 0.65 for the life card.
    this.scheduleOnce(() => this.offerClosing(), 1.3);
  }

  private offerClosing() {
    // Added last and larger than the content, so that it takes the touches over everything below
    // it.
    this.body.add(
      <Node name="CloseNode" size={[2000, 3000]} touch={{ end: () => this.onClickBtnClose() }}>
        {popIn(<Caption text="guide_ani1" y={-450} />, 0, 1)}
      </Node>,
    );
  }

  private onClickBtnClose() {
    this.close();
    if (UIView._ins.isShow(ViewType.BestMayorView)) openView(ViewType.BestMayorUnlockView);
  }
}
