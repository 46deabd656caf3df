/*
 * Shows the guilds of the group as bars that fill by score and stand in the order of rank. A row
 * belongs to a colour for good, and show looks up the row for each guild's colour, then moves it
 * to the place of its rank. A click goes the other way, from the colour to the guild that has it
 * at that moment.
 */
import { Caption, colours, Fit, Ground } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Component, type Label, Node, ProgressBar, stopTweens, tween, use } from "#engine";
import { openContributions } from "../enter.ts";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashState } from "../wire.ts";
import { getRankProgressPos } from "./geometry.ts";

/**
 * These numbers are both the keys of the rows and the ends of the picture names, rank_bar_1 to
 * rank_bar_4.
 */
const guildColours = [1, 2, 3, 4];

function getGuildIdByColor(color: number) {
  // The list is keyed by guild id, and object keys are strings, hence the conversion. A colour
  // without a guild gives undefined, and the click does nothing.
  const [gid] = Object.entries(goldWashState().guildList).find(([, entry]) => entry.color === color) ?? [];
  return gid ? Number(gid) : undefined;
}

interface Row {
  node: Node;
  bar: ProgressBar;
  rank: Label;
  name: Label;
  score: Label;
}

/** The group's ranking: a bar in each guild's colour, which leads to its members' contributions. */
export class RankBars extends Component {
  private rows = new Map<number, Row>();

  override render() {
    return (
      <Node name="RankBars" size={[420, 204]}>
        <Ground src={`${goldWashImages}board`} touch={{}} />
        <Caption text="guildGoldWash06" anchor={[0, 0.5]} x={-190} y={78} fontSize={26} color={0xffe680} />
        <Caption text="guildGoldWash02" anchor={[1, 0.5]} x={190} y={78} fontSize={22} />
        <Node y={-4}>{guildColours.map((color) => this.renderRow(color))}</Node>
      </Node>
    );
  }

  private renderRow(color: number) {
    // Starts out empty; the refs and the assignment below fill it during rendering, so the cast
    // holds by the time show runs.
    const row = {} as Row;
    const onClick = () => {
      const gid = getGuildIdByColor(color);
      if (gid) openContributions(gid);
    };
    const words = { fontSize: 22, outlineColor: colours.text, outlineWidth: 3 };
    this.rows.set(color, row);
    return (row.node = (
      <Node name={`Bar${color}`} size={[390, 36]} components={[use(Button, { onClick, pressedScale: 0.97 })]}>
        <Caption name="Rank" ref={(label) => (row.rank = label)} x={-180} fontSize={26} />
        <ProgressBar
          ref={(bar) => (row.bar = bar)}
          track={`${goldWashImages}rank_track`}
          bar={`${goldWashImages}rank_bar_${color}`}
          size={[350, 32]}
          x={18}
        />
        <Caption
          ref={(label) => (row.name = label)}
          {...words}
          anchor={[0, 0.5]}
          x={-144}
          components={[use(Fit, { width: 210 })]}
        />
        <Caption name="Score" ref={(label) => (row.score = label)} {...words} anchor={[1, 0.5]} x={182} />
      </Node>
    ));
  }

  /** Moves the bars to a new list, or without one sets them up afresh. */
  show(list?: GoldWashState["guildList"]) {
    // Hides all rows first, and the loop below brings back those with a guild. With a list nothing
    // is hidden, so a row that the list leaves out stays as it was.
    if (!list) for (const { node } of this.rows.values()) node.active = false;
    const guilds = Object.values(list ?? goldWashState().guildList);
    // Stays 0 until a leader has points, which keeps the division below from running into zero.
    // With 800 points for the leader, a guild with 200 gets 0.25.
    const best = guilds.find(({ rank, score }) => rank === 1 && score > 0)?.score ?? 0;
    for (const { color, rank, score, name } of guilds) {
      const row = this.rows.get(color);
      if (!row) continue;
      const { node, bar } = row;
      const progress = best ? score / best : 0;
      // A rank without a place leaves the row where it stands.
      const { x, y } = getRankProgressPos(rank) ?? node;
      node.active = true;
      [row.rank.string, row.name.string, row.score.string] = [String(rank), name, formatNum(score)];
      // Two updates can come in quick succession; the former movement must not pull against the
      // new one.
      stopTweens(node);
      if (list) {
        // The bars fill first and the rows change places after that, 0.6 seconds in all.
        tween(bar, node).to(0.3, { progress }).start();
        tween(node).delay(0.3).to(0.3, { x, y }).start();
      } else {
        bar.progress = progress;
        node.position = { x, y };
      }
    }
  }
}
