import { isCostEnough } from "#core/data/queries.ts";
import { Dot, Follow, HudButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Label, Node, Sprite, stopTweens, use } from "#engine";
import { getNowBuild, IslandStatus, isCanBuild, isHasPublicBuild, islandData } from "#town/model/IslandProxy.ts";
import { getNowTrash } from "#town/trouble/trash.ts";
import { waveOf } from "./wave.ts";

const events = [
  EventConst.RefreshBuildBtn,
  EventConst.initDayAndNight,
  EventConst.RefreshCoins,
  EventConst.RefreshPrestige,
  EventConst.RefreshSpeed,
  EventConst.IslandIsOpened,
];

/** Whether a task still has to wait: a new shop for the town's income, the next island for the last of the goals. */
const hasToWait = {
  clear: () => false,
  build: () => !getNowBuild() && (islandData.nextBuilds[0]?.needSpeed ?? 0) > LoginData.speed,
  island: () => {
    const isAlreadyOpen = islandData.status === IslandStatus.islandStatusHasBuy;
    return !isAlreadyOpen && !LoginData.newGoal.finish && LoginData.newGoal.gotoNew !== "passIsland";
  },
};

const captions: Record<string, TextKey> = { clear: "ui_build33", island: "ui_newIsland" };
/** By the kind of the worst damage, where there is more to do than to sweep. */
const repairs: Record<number, { picture: string; text: TextKey }> = {
  3: { picture: "fire", text: "ui_build56" },
  4: { picture: "repair", text: "ui_build57" },
};

/** What is to be done on the island, and whether it can be done right now. */
function nextTask(): { picture: keyof typeof hasToWait; isReady: boolean } {
  const { islandStatusCanBuy, islandStatusHasBuy } = IslandStatus;
  const { status, nextElsewhere } = islandData;
  if (getNowTrash().length) return { picture: "clear", isReady: true };
  if (status < islandStatusCanBuy) return { picture: "build", isReady: isCanBuild() };
  if (status === islandStatusCanBuy) return { picture: "island", isReady: true };
  // From the last island there is nowhere to go on to.
  const isDone = status === islandStatusHasBuy && !isHasPublicBuild();
  // The map leads on to the latest island.
  const isReady = isDone && nextElsewhere.some(({ costType, costNum }) => isCostEnough(costType, costNum));
  return { picture: isDone ? "island" : "build", isReady };
}

/** Opens the next building step, and waves when the player can afford it. */
export class BuildButton extends Component {
  private icon!: Sprite;
  private caption!: Label;
  private dot!: Dot;
  isWaving = false;

  override render() {
    const go = () => {
      if (!UIView._ins.isShow(ViewType.UnlockFeatureView)) services.buildBtnClick?.();
    };
    const button = <HudButton icon="image/main/task_build" text="ui_build38" onClick={go} />;
    this.icon = button.find("Icon")!.getComponent(Sprite)!;
    this.caption = button.findComponent(Label)!;
    return (
      <Node size={[116, 128]} components={[use(Follow, { events, run: () => this.refresh() })]}>
        {button}
        <Dot ref={(dot) => (this.dot = dot)} x={34} y={44} />
      </Node>
    );
  }

  private refresh() {
    const { picture, isReady } = nextTask();
    const repair = repairs[getNowTrash()[0]?.type ?? 0];
    this.icon.src = `image/main/task_${repair?.picture ?? picture}`;
    this.caption.text = repair?.text ?? captions[picture] ?? "ui_build38";
    this.dot.count = isReady && !hasToWait[picture]();
    if (isReady === this.isWaving) return;
    this.isWaving = isReady;
    this.wave();
  }

  private wave() {
    const { node } = this.icon;
    stopTweens(node);
    node.angle = 0;
    if (!this.isWaving) return;
    waveOf(node).delay(1.6).repeat().start();
  }
}
