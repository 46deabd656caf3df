import { type Button, buttonTapped, type Vec2 } from "#engine";
import { textsIn } from "../driver/screen.ts";
import type { Game } from "../driver.ts";
import { pathOf } from "./sight.ts";

/** What a tap has done: the button that has answered, and the requests that could change something, or have done so. */
interface Effect {
  button: string;
  sent: string[];
  done: string[];
}

/** The client's own reports and reads, which are no player's deeds. */
const own = /log|guide|client-data|re-enter|sync|time-|-dot|\/show/;
/** Parameters that differ from one tap of a series to the next, or of a switch. */
const counted = ["number", "run", "time", "price", "fromLvl", "lvl", "step", "moves", "isOn"];
/** Whoever taps these in a row means one entry after the other. */
const series = /claim|get-reward|\/got|task.finish|fix-island/;

function describe({ path, params }: { path: string; params: Record<string, string> }) {
  const named = Object.entries(params).filter(([name]) => !counted.includes(name));
  return series.test(path) ? path : `${path} ${JSON.stringify(Object.fromEntries(named))}`;
}

async function tapOnce(game: Game, place: Vec2): Promise<Effect> {
  const { requests } = game.network;
  const before = requests.length;
  let button = "";
  const note = ({ node }: Button) => {
    button = [pathOf(node), ...textsIn(node)].join(" ").replace(/\d[\d.,:]*[KMB万亿]?/g, "#");
  };
  buttonTapped.on(note);
  await game.tapAt(place);
  buttonTapped.off(note);
  const deeds = requests.slice(before).filter(({ path, method }) => method === "POST" && !own.test(path));
  return { button, sent: deeds.map(describe), done: deeds.filter(({ isDone }) => isDone).map(describe) };
}

/** Taps twice, and tells what the second tap did that the first, for which both were meant, had not done. */
export async function doubleTap(game: Game, place: Vec2): Promise<string | null> {
  const first = await tapOnce(game, place);
  const second = await tapOnce(game, place);
  const added = first.button && second.button ? second.done.filter((request) => !first.sent.includes(request)) : [];
  // One button may collect taps and send them together.
  const isLate = second.button === first.button && !first.done.length;
  return added.length && !isLate ? `${first.button}, then ${second.button}: ${added.join(", ")}` : null;
}
