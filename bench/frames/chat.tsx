import { i18n } from "#core/text/i18n.ts";
import { stage } from "#engine";
import { ChatBaseList } from "#social/chat/ChatBaseList.tsx";
import { ChatType } from "#social/chat/wireKinds.ts";

const openings = 30;
const sweeps = 16;
/** A fast flick, in units a frame. */
const speed = 100;

/** Times in ms, of the long channel and of the short one. */
export type ChatTimes = Record<"opening" | "scrolling", Record<"long" | "short", number[]>> & { throughAll: number[] };

/** Messages of different heights. No two channels share a text, or one would draw from the other's cache. */
const messages = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 1,
    uid: 1000 + (index % 7),
    name: `Player ${count + (index % 7)}`,
    at: 1_700_000_000 + (count + index) * 60,
    type: ChatType.WorldMsgNormal,
    content: `${count + index} ${"今天的骰子太棒了，又是六".repeat(index % 5)}|emoji${index % 16}|`,
  }));

/** Opens a channel of 1,000 messages and one of 20 by turns, then scrolls both. */
export async function timeChat(frame: () => void): Promise<ChatTimes> {
  await i18n.init("zh");
  const gl = document.querySelector("canvas")!.getContext("webgl2")!;
  const channels = (["long", "short"] as const).map((name) => {
    let list!: ChatBaseList;
    stage.root.add(<ChatBaseList ref={(made) => (list = made)} x={375} y={600} size={[570, 1000]} />);
    return { name, list, records: messages(name === "long" ? 1000 : 20) };
  });
  const show = (list: ChatBaseList) => {
    for (const other of channels) other.list.node.opacity = other.list === list ? 255 : 0;
    time(() => {});
  };
  const time = (work: () => void) => {
    const begin = performance.now();
    work();
    frame();
    const spent = performance.now() - begin;
    // Waits for the GPU, which would otherwise delay a later frame.
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    return spent;
  };
  const times: ChatTimes = { opening: { long: [], short: [] }, scrolling: { long: [], short: [] }, throughAll: [] };
  for (let opening = 0; opening < openings; opening++) {
    for (const { name, list, records } of channels) {
      list.setDataProvider([]);
      show(list);
      times.opening[name].push(time(() => list.setDataProvider(records)));
    }
    // Lets the pictures load.
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  const scroll = (list: ChatBaseList, by: number) =>
    time(() => list.scrollView.scrollToOffset({ y: list.scrollView.offset.y + by }));
  for (const { name, list } of channels) {
    show(list);
    while (list.getItems().at(-1)?.data.id !== 1 || list.scrollView.offset.y > 1) {
      const spent = scroll(list, -speed);
      if (name === "long") times.throughAll.push(spent);
    }
  }
  // Both now stand at their oldest message, with every row measured, and go to and fro over the same distance.
  const framesOneWay = Math.floor(channels[1]!.list.scrollView.maxOffset.y / speed);
  for (let sweep = 0; sweep < sweeps; sweep++) {
    const by = sweep % 2 ? -speed : speed;
    for (const { name, list } of channels) {
      show(list);
      for (let passed = 0; passed < framesOneWay; passed++) times.scrolling[name].push(scroll(list, by));
    }
  }
  return times;
}
