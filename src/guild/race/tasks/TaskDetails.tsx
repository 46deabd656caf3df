/*
 * Lays out a task's icon, level, description, progress and score for whoever shows a task in full.
 * TaskDetails puts the task's goal into the description and uses it as the bar's maximum, and both
 * components pass their remaining props on to the outer node, so the caller decides the place.
 */
import { Bar, Caption, colours, Fit, Line, Name, Tile } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Node, type NodeProps, Sprite, use } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { racePicture, scoreIcon } from "../pictures.ts";
import type { RaceTask } from "../wire.ts";

/** A task's level on a small shield. */
export const LevelBadge = ({ level, ...place }: NodeProps & { level: number }) => (
  <Sprite name="Level" src={racePicture("ui/level")} {...place}>
    <Caption string={String(level)} y={2} fontSize={24} outlineWidth={3} outlineColor={colours.purpleEdge} />
  </Sprite>
);

interface DetailsProps extends NodeProps {
  task: RaceTask;
  /**
   * Left out for a task that nobody has started, which draws the bar at 0.
   */
  progress?: number;
  canTearUp?: boolean;
}

/** What a task asks for, how far it has come and what it earns. */
export function TaskDetails({ task, progress = 0, canTearUp = false, ...place }: DetailsProps) {
  // Shared by the texts that start at the left edge. A prop written after the spread wins, so the
  // score keeps the anchor but stands at x 10 instead of -126.
  const left = { x: -126, anchor: [0, 0.5] as [number, number] };
  return (
    <Node name="Task" size={[560, 150]} {...place}>
      <Tile src={balloon.DataProxy.getTaskIcon(task.icon)} colour="blue" x={-212}>
        <LevelBadge level={task.round} x={-50} y={50} />
      </Tile>
      <Name
        name="Title"
        text={task.des}
        values={{ 1: formatNum(task.val) }}
        {...left}
        y={50}
        components={[use(Fit, { width: 400 })]}
      />
      <Line text="guildMatch23" {...left} />
      <Bar name="Progress" max={task.val} value={progress} size={[310, 36]} x={116} />
      <Line text="guildMatch24" {...left} y={-48} />
      <Sprite src={scoreIcon} fit={[42, 42]} x={-18} y={-48} />
      <Name string={String(task.score)} fontSize={30} {...left} x={10} y={-48} />
      {canTearUp && <Line text="guildMatch114" fontSize={24} color={colours.stamp} anchor={[1, 0.5]} x={268} y={-48} />}
    </Node>
  );
}
