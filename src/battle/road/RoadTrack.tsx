/*
 * Draws a chapter as a row of numbered points over a progress bar. Calling show rebuilds the whole
 * track from a SelectRoad, and each point compares its stage with nextFightLvl to choose its look
 * and its tap. The current point opens PetChallengeView, and the others only answer with a toast.
 */
import { bob } from "#core/kit/effects/bob.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { pieceCount } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, Node, ProgressBar, ScrollView, Sprite, use } from "#engine";
import { roadImages } from "./model.ts";
import type { SelectRoad } from "./wire.ts";

/**
 * The first point's x and the distance between neighbours, in the track's own coordinates.
 */
const [firstX, step] = [100, 130];
const height = 200;
const lineY = -40;

/**
 * Stages count from 1, so stage 1 is at 100 and stage 4 at 100 + 130 * 3 = 490.
 */
const pointX = (stage: number) => firstX + step * (stage - 1);

/**
 * The current look has an empty toast because its tap opens a view instead.
 */
const looks = {
  passed: { picture: "select_point1", edge: colours.greenEdge, toast: "ui_pets411" },
  current: { picture: "select_point2", edge: colours.orangeEdge, toast: "" },
  locked: { picture: "select_point3", edge: colours.greyEdge, toast: "ui_pets412" },
} as const;

function NowArrow() {
  const arrow = <Sprite name="Now" src={`${roadImages}select_now`} y={84} />;
  bob(arrow, 10);
  return arrow;
}

function SelectWayPoint({ stage, road: { nextFightLvl, bigLvl } }: { stage: number; road: SelectRoad }) {
  // With nextFightLvl 3, stages 1 and 2 are passed, 3 is current and 4 onwards are locked. Once
  // nextFightLvl is above lvlCnt, no stage is current and all count as passed.
  const isCurrent = stage === nextFightLvl;
  const isLocked = stage > nextFightLvl;
  const { picture, edge, toast } = isCurrent ? looks.current : isLocked ? looks.locked : looks.passed;
  const onClick = () => (isCurrent ? openView(ViewType.PetChallengeView) : TipDefeat.show(i18n.t(toast)));
  return (
    <Node x={pointX(stage)} y={lineY}>
      {stage > 1 && <Sprite src={`${roadImages}select_arrow${isLocked ? 0 : 1}`} x={-step / 2} />}
      <Sprite name={`Stage${stage}`} src={roadImages + picture} components={[use(Button, { onClick })]}>
        <Caption
          string={isCurrent ? i18n.t("ui_pets402") : `${bigLvl}-${stage}`}
          fontSize={26}
          y={3}
          outlineColor={edge}
        />
        {isLocked && <Sprite src={`${roadImages}select_lock`} scale={0.45} x={30} y={36} />}
        {isCurrent && <NowArrow />}
      </Sprite>
    </Node>
  );
}

/** The stages of the current chapter, on a line that scrolls sideways. */
export class RoadTrack extends Component {
  private scroll!: ScrollView;

  override render() {
    return <ScrollView ref={(scroll) => (this.scroll = scroll)} horizontal vertical={false} size={[690, height]} />;
  }

  show(road: SelectRoad) {
    const { lvlCnt, nextFightLvl } = road;
    // The last point's x. Ten stages give 1270, so the content is 1340 wide, and the bar, 1260
    // wide around 640, ends exactly at that point.
    const length = pointX(lvlCnt);
    this.node.removeChildren();
    this.node.add(
      <Node size={[length + 70, height]} anchor={[0, 0.5]}>
        <ProgressBar
          track="image/kit/progress_track"
          bar="image/kit/progress_green"
          size={[length - 10, 34]}
          x={length / 2 + 5}
          y={lineY}
          progress={nextFightLvl / lvlCnt}
        />
        {Array.from({ length: pieceCount(lvlCnt) }, (_, index) => (
          <SelectWayPoint stage={index + 1} road={road} />
        ))}
      </Node>,
    );
    // Of ten stages, stage 3 scrolls to 2 / 10 = 0.2, while stages 7 to 10 go straight to the
    // right end.
    this.scroll.scrollToPercentHorizontal(nextFightLvl < lvlCnt - 3 ? (nextFightLvl - 1) / lvlCnt : 1);
  }
}
