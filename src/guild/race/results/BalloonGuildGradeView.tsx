/*
 * Shows the guild's grade with two rule lines, and below it both leagues with three grades each.
 * The nodes are built once in render, which also collects the tab and name of each grade in a map.
 * Each draw then reads the grade from the shared race state and only switches texts, colours and
 * tabs. Both help buttons share one tip.
 */
import { Caption, colours, Dialog, Field, Ground, IconButton, Line, Name, Rays } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { TouchAwayTip } from "../../TouchAwayTip.tsx";
import { balloon } from "../BalloonGuildProxy.ts";
import { gradeEmblem, gradeName } from "../pictures.ts";

const leagues = [
  { title: "guildMatch_heats", tip: "guildMatch_heatsTip", grades: [1, 2, 3] },
  { title: "guildMatch_finals", tip: "guildMatch_finalsTip", grades: [4, 5, 6] },
] as const;

/** Each grade has two rule texts in a row; those of grade 1 begin at this number. */
const firstRuleText = 80;

/** The guild's grade with its rules of promotion, among all six. */
export class BalloonGuildGradeView extends BaseView {
  private title!: Label;
  private emblem!: Sprite;
  private rules: Label[] = [];
  /**
   * Filled by the caption refs in renderLeague and keyed by grade; draw also uses it to tell
   * whether a grade is known.
   */
  private marks = new Map<number, { tab: Node; name: Label }>();
  private tip!: TouchAwayTip;

  override render() {
    const root = (
      <Dialog titleRef={(label) => (this.title = label)} spacing={16} onClose={() => this.hide()}>
        <Node size={[200, 190]}>
          <Rays side={300} />
          <Sprite ref={(sprite) => (this.emblem = sprite)} />
        </Node>
        <Field spacing={10}>
          {[0, 1].map((line) => (
            <Line
              name={`Rule${line + 1}`}
              ref={(label) => (this.rules[line] = label)}
              fontSize={28}
              color={colours.text}
            />
          ))}
        </Field>
        {leagues.map((league, index) => this.renderLeague(league, index))}
      </Dialog>
    );
    // Added after the dialog's content so that it lies on top. The help buttons look it up when
    // tapped, so it may be created after them.
    root.add(<TouchAwayTip ref={(tip) => (this.tip = tip)} />);
    return root;
  }

  private renderLeague({ title, tip, grades }: (typeof leagues)[number], index: number) {
    // Names help before its declaration, which works because this runs at a tap, when help has
    // long been assigned.
    const explain = () => this.tip.show(help, <Line text={tip} color={colours.text} align="center" />);
    const help: Node = (
      <IconButton kind="info" name={`BtnHelp${index + 1}`} x={90} y={78} scale={0.7} onClick={explain} />
    );
    return (
      <Node size={[580, 230]}>
        <Ground src="image/kit/row" />
        <Name text={title} y={78} />
        {help}
        {grades.map((grade, column) => {
          // Kept in a variable so that the ref below can store it with the name. The three columns
          // lie at x -180, 0 and 180.
          const tab = <Sprite src="image/guild/tab_on" size={[160, 156]} y={-4} />;
          return (
            <Node size={[160, 150]} x={(column - 1) * 180} y={-22} components={[use(Button)]}>
              {tab}
              <Sprite src={gradeEmblem(grade)} size={[96, 96]} y={20} />
              <Caption
                ref={(name) => this.marks.set(grade, { tab, name })}
                text={gradeName(grade)}
                fontSize={26}
                y={-44}
                outlineColor={colours.orangeEdge}
              />
            </Node>
          );
        })}
      </Node>
    );
  }

  override draw() {
    const { grade } = balloon.Data;
    this.title.text = gradeName(grade);
    this.emblem.src = gradeEmblem(grade);
    for (const [marked, { tab, name }] of this.marks) {
      const isOwn = marked === grade;
      tab.active = isOwn;
      name.color = isOwn ? colours.white : colours.text;
      // Only the own grade is outlined, since its white name lies on the active tab.
      name.outlineWidth = isOwn ? 4 : 0;
    }
    // A grade outside 1 to 6 has no rule texts here, so the lines are left as they were.
    if (!this.marks.has(grade)) return;
    // Grade 1 uses texts 80 and 81, grade 3 uses 84 and 85.
    for (const [line, label] of this.rules.entries())
      label.text = `guildMatch${firstRuleText + 2 * (grade - 1) + line}` as TextKey;
  }
}
