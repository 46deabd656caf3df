/*
 * Celebrates a freed shop with a sound, its picture and a button that leads on to building. The
 * caller gives only the shop's id: draw derives the picture from it and the current island, and
 * the button passes the same id to the building panel before this view closes.
 */
import { TextButton } from "#core/kit/index.ts";
import { Celebration, Headline } from "#core/kit/panels/Celebration.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { getBuildShowImage } from "#core/utils/ResourceUrl.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { Node, Sprite, use } from "#engine";
import { islandData } from "../../model/IslandProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    BuildLockSuccessView: { buildId: number };
  }
}

/** Shown when an occupied shop was freed and can be built. */
export class BuildLockSuccessView extends BaseView<"BuildLockSuccessView"> {
  private picture!: Sprite;
  /**
   * Kept in a field because render places the node, while onOpen adds the headline to it later.
   */
  private board = <Node components={[use(MenuCover)]} />;

  override render() {
    const button = (
      <TextButton name="BtnBuild" text="ui_pets434" colour="orange" y={-290} onClick={() => this.build()} />
    );
    return (
      <Celebration button={button}>
        {this.board}
        <Sprite ref={(picture) => (this.picture = picture)} fit={[420, 360]} />
        {button}
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.build_change_pic);
    // The headline is created 0.3 seconds after the opening, so it isn't part of what render
    // returns.
    this.scheduleOnce(() => this.board.add(<Headline text="ui_pets433" y={250} />), 0.3);
  }

  override draw() {
    this.picture.src = getBuildShowImage(islandData.islandIdx, this.data.buildId, 2);
  }

  private build() {
    openView(ViewType.BuildCreateView, { id: this.data.buildId, type: "build" });
    this.close();
  }
}
