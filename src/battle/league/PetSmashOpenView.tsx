/*
 * Leads from one season to the next in two pages that share a layout. The first shows the settled
 * season from the view's own data, with its rewards if there are any; a tap fades it out and
 * brings in the second, drawn from `smash.Data`. That page's button closes the view, which then
 * signals the menu. Each page grows from a smaller scale as it appears.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Ground, Rays, RewardRow, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, type Children, fill, Node, Skeleton, tween, use } from "#engine";
import { getGradeSpineAnim, smash, smashSpines } from "../model/PetSmashProxy.ts";
import { GradeTitle } from "./grades.tsx";
import type { Settlement, Standing } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashOpenView: Settlement;
  }
}

/**
 * `season` takes either source: the settlement for the old season or `smash.Data` for the new one.
 */
interface PageProps {
  title: TextKey;
  season: Standing & { month: number };
  children?: Children;
}

const Page = ({ title, season, children }: PageProps) => (
  <Node scale={0.6}>
    <Rays side={760} y={160} />
    <Caption
      text={title}
      values={{ 1: season.month }}
      fontSize={64}
      y={440}
      outlineColor={colours.orangeEdge}
      outlineWidth={6}
    />
    <Skeleton src={`${smashSpines}badge`} animation={`${getGradeSpineAnim(season.grade)}2`} y={170} scale={1.4} />
    <GradeTitle standing={season} y={-50} />
    {children}
  </Node>
);

/**
 * Returns the tween unstarted, so that callers can chain a step before calling `start`.
 */
const popUp = (page: Node) => tween(page).to(0.5, { scale: 1 }, "backOut");

/** Closes the old season with its prizes, and then opens the new one. */
export class PetSmashOpenView extends BaseView<"PetSmashOpenView"> {
  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Ground src="image/kit/deep_mask" />
      </Node>
    );
  }

  override onOpen() {
    const { seasonRewards } = this.data;
    const page = this.node.add(
      <Page title="ui_pets322" season={this.data}>
        {seasonRewards && <RewardRow rewards={seasonRewards} maxWidth={660} y={-200} />}
        {seasonRewards && <Caption text="ui_pets321" y={-310} />}
        <Caption text="guide_ani1" fontSize={26} y={-480} />
      </Page>,
    );
    // The tap area is destroyed first, so a second tap during the fade can't add another new page.
    const onClick = () => {
      next.destroy();
      tween(page)
        .to(0.3, { opacity: 0 })
        .call(() => page.destroy())
        .start();
      this.showNewSeason();
    };
    // Behind the page, so that its rewards can be tapped.
    const next = (
      <Node name="BtnNext" margins={fill} active={false} components={[use(Button, { onClick, pressedScale: 1 })]} />
    );
    this.node.add(next, page.index);
    // Taps count only when the page has fully grown, so an early one can't skip the rewards.
    popUp(page)
      .call(() => (next.active = true))
      .start();
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.PetSmashViewSetMenu, true);
  }

  /**
   * Runs while the old page is still fading, so the two overlap for 0.3 seconds. The new page is
   * added later and thus lies on top. An empty or absent `des` leaves out the description.
   */
  private showNewSeason() {
    const { des } = this.data;
    const page = (
      <Page title="ui_pets323" season={smash.Data}>
        {des ? <Caption string={des} fontSize={28} maxWidth={620} y={-170} /> : null}
        <TextButton
          name="BtnOpen"
          text="ui_pets324"
          colour="orange"
          size={[320, 96]}
          y={-330}
          onClick={() => this.close()}
        />
      </Page>
    );
    popUp(this.node.add(page)).start();
  }
}
