/*
 * Draws a score as separate character cells and as a filled bar with a badge at each grade's
 * threshold. Setting `thresholds` fixes the scale in `highest`, which `show` then uses for the
 * bar, so the thresholds belong before the first `show`. `show` may run on each step of a tween:
 * it reuses the cells and adds new ones only when the text gets longer.
 */
import { Caption, colours, Name, PetsQualityItem } from "#core/kit/index.ts";
import { formatNumExp } from "#core/utils/numbers.ts";
import { Component, type Label, Node, ProgressBar, Sprite } from "#engine";
import { petGrades } from "../model/constants.ts";

const barLength = 520;
const cellWidth = 36;

/** A pet's score, character by character as on a counter, above a bar that is marked with the grades. */
export class ScoreMeter extends Component {
  /** The bar with its marks. */
  progressNode!: Node;
  private counter!: Node;
  private bar!: ProgressBar;
  private marks!: Node;
  private highest = 1;
  private readonly cells: { label: Label; divider: Node }[] = [];

  override render() {
    this.counter = <Sprite name="Score" src="image/kit/pill" size={[120, 60]} anchor={[0, 0.5]} x={-30} />;
    this.marks = <Node name="QualityLineContent" />;
    this.progressNode = (
      <Node name="ProgressNode" y={-62}>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          name="ScoreProgress"
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[barLength, 36]}
        />
        {this.marks}
      </Node>
    );
    return (
      <Node>
        <Name text="ui_pets17" x={-84} />
        {this.counter}
        {this.progressNode}
      </Node>
    );
  }

  /** The scores at which the grades begin. */
  set thresholds(scores: number[]) {
    // The last threshold sets the full length of the bar, so the scores must be in ascending
    // order. An empty list or a last score of 0 falls back to 1, which avoids a division by zero.
    this.highest = scores.at(-1) || 1;
    this.marks.removeChildren();
    // The bar is centred on 0. With thresholds 0, 50 and 200, the marks stand at 520 × (0 − 0.5) =
    // −260, at −130 and at 260. The two ends get a badge but no divider.
    for (const [index, score] of scores.entries()) {
      this.marks.add(
        <Node x={barLength * (score / this.highest - 0.5)}>
          {index > 0 && score < this.highest && <Sprite src="image/pets/home/divider" size={[6, 36]} />}
          <PetsQualityItem data={{ quality: petGrades[index] }} y={-42} scale={0.75} />
        </Node>,
      );
    }
  }

  show(score: number) {
    const characters = [...formatNumExp(Math.floor(score))];
    // Cells are never removed: a shorter text leaves the surplus ones blank and without a divider.
    while (this.cells.length < characters.length) this.addCell();
    for (const [index, { label, divider }] of this.cells.entries()) {
      label.string = characters[index] ?? "";
      divider.active = index < characters.length - 1;
    }
    // Four characters give 4 × 36 + 36 = 180, which leaves 18 free on either side.
    this.counter.width = characters.length * cellWidth + 36;
    // Scores above the last threshold keep the bar full.
    this.bar.progress = Math.min(1, Math.floor(score) / this.highest);
  }

  private addCell() {
    // The centre of the next cell: 36 for the first, 72 for the second. The divider stands half a
    // cell further right.
    const x = 18 + cellWidth * (this.cells.length + 0.5);
    const divider = this.counter.add(
      <Sprite src="image/pets/home/divider" size={[2, 36]} x={x + cellWidth / 2} opacity={90} />,
    );
    // The loop in `show` ends because this ref adds to `cells`, so the push must happen while the
    // caption is being added.
    this.counter.add(
      <Caption
        ref={(label) => this.cells.push({ label, divider })}
        x={x}
        fontSize={42}
        color={0xffe680}
        outlineColor={colours.pillEdge}
      />,
    );
  }
}
