/*
 * Checks the text code from tag parsing through line breaking to painted sheets. Parsing and
 * breaking are called directly with a plain style, while the other tests put labels on the shared
 * `stage`, run frames by hand with `paintTexts` and read each text's place from `view.piece`.
 * State outside the stage, such as `phrases.lookup`, carries over between tests, so a test that
 * depends on a lookup sets its own first.
 */
import { TextureSource } from "pixi.js";
import { afterEach, describe, expect, it, vi } from "vitest";
import { Label, learnName, markup, type Node, type PhraseKey, phrases, RichText, stage } from "#engine";
import { pictureSize } from "../draw/pictures.ts";
import { touchEnd, touchStart } from "../input/touch.ts";
import { forgetPaintedTexts, paintTexts } from "./inscription.ts";
import { type Letters, parseMarkup } from "./markup.ts";
import { countSheets } from "./textSheets.ts";
import { typeset } from "./typeset.ts";

const greeting = "greeting" as PhraseKey;

afterEach(() => stage.root.removeChildren());

const plain: Letters = { font: "Text", size: 20, color: 0xffffff, outlineColor: 0, outlineWidth: 0 };

/** Each run with the styles that differ from the default. */
const parsed = (text: string) =>
  parseMarkup(text, plain).map(({ text, letters }) => {
    // Keys that `plain` lacks, such as `bold`, count as different too, because their default is
    // undefined.
    const own = Object.entries(letters).filter(([key, value]) => plain[key as keyof Letters] !== value);
    return own.length ? [text, Object.fromEntries(own)] : text;
  });

describe("markup", () => {
  // The cases also fix how sloppy tags are read: `fcffod` takes the letter o as zero, `45AB3` is
  // filled up to `45ab30`, a colour of `?` changes nothing, and closing tags that match no open
  // one are skipped.
  it.each([
    [
      "a<color=#ff0000>b<color=#00ff00>c</c>d</color>e",
      ["a", ["b", { color: 0xff0000 }], ["c", { color: 0xff00 }], ["d", { color: 0xff0000 }], "e"],
    ],
    [
      "<outline color=#572020 width = 2><b>x</b></o>y",
      [["x", { outlineColor: 0x572020, outlineWidth: 2, bold: true }], "y"],
    ],
    [
      "<color = #fcffod>1</color><color=#45AB3>2</c><color=?>3</c>",
      [["1", { color: 0xfcff0d }], ["2", { color: 0x45ab30 }], "3"],
    ],
    ["<color=#ff0000><size=48>2</c>小时", [["2", { color: 0xff0000, size: 48 }], "小时"]],
    ["<b>a</s></c>b</b>c<size=30>d", [["a", { bold: true }], ["b", { bold: true }], "c", ["d", { size: 30 }]]],
    ["1 < 2 <3 &lt;b&gt; <unknown>", ["1 < 2 <3 <b> <unknown>"]],
  ])("reads %s", (text, expected) => {
    expect(parsed(text)).toEqual(expected);
  });
});

describe("rich text", () => {
  it("shows player text literally, and calls only the handlers it was given", () => {
    // `name` arrives here already escaped by `RichText.lookup`, so its `<on>` tag stays text,
    // whereas `mark` is `Markup` and keeps its link.
    phrases.lookup = (_key, values) => `<b>${values?.name}</b>: ${values?.mark}`;
    const calls: string[] = [];
    const link = (name: string) => markup(`<on click='${name}' param='7'>来</on>`);
    const values = { name: "<on click='join'>我</on>", mark: link("join") };
    let label!: RichText;
    const handlers = { join: (param: string) => calls.push(param) };
    const node = (
      <RichText text={greeting} fontSize={20} values={values} handlers={handlers} ref={(made) => (label = made)} />
    );
    stage.root.add(node).position = { x: 300, y: 300 };
    const tap = (x: number) => {
      touchStart(1, { x, y: 300 });
      touchEnd(1, { x, y: 300 });
    };
    const { x, width } = node.worldBox;
    // The link is the last character, 20 wide at this font size. These taps stop 20 short of the
    // right edge and so touch only the player's name and the colon; the next one lands in the
    // middle of the link.
    for (let at = x + 5; at < x + width - 20; at += 10) tap(at);
    expect(calls).toEqual([]);
    tap(x + width - 10);
    // Every object inherits `constructor`, so a plain property lookup would find a function.
    // `linkAt` asks for own properties, and the tap adds no call.
    label.values = { ...values, mark: link("constructor") };
    tap(node.worldBox.x + node.width - 10);
    expect(calls).toEqual(["7"]);
  });

  it("breaks between Chinese characters, begins no line with a comma, and leaves no character alone", () => {
    const look = { lineHeight: 1.25, scale: 1, letters: plain, pictureSize } as const;
    const lines = (text: string, maxWidth: number, align: "left" | "center" = "left") => {
      const { pieces, width } = typeset(parseMarkup(text, plain), { ...look, align, maxWidth });
      // The pieces of one line share their `y`, and a Map keeps insertion order, so the texts come
      // out from top to bottom even when a line has several runs.
      const texts = new Map<number, string>();
      for (const { text, y } of pieces) texts.set(y, (texts.get(y) ?? "") + text);
      return [width, ...texts.values()];
    };
    expect(lines("短文", 100)).toEqual([40, "短文"]);
    // Five characters of 20 fill the 100, but the comma may not begin a line, so it takes 五 down
    // with it, across the border between two runs.
    expect(lines("一二三四<b>五</b>，六", 100)).toEqual([100, "一二三四", "五，六"]);
    expect(lines("一二三四五六。\n七", 100)).toEqual([100, "一二三四", "五六。", "七"]);
    // Here 六 may stand alone, as it is a paragraph of its own. Nothing wraps; the 100 is simply
    // the width of the longest line.
    expect(lines("一二三四五\n六", 100)).toEqual([100, "一二三四五", "六"]);
    expect(lines("去 market 吧", 100)).toEqual([100, "去 market", "吧"]);
    // No break is allowed inside this word, and it is wider than the line, so `endWord` splits it
    // into letters.
    expect(lines("abcdefghijklmnop", 100)).toEqual([100, "abcdefghi", "jklmnop"]);
    expect(lines("一\n\n二", 100)).toEqual([20, "一", "", "二"]);
    expect(lines("打中一个礼盒，再来一次吧！", 220)).toEqual([220, "打中一个礼盒，", "再来一次吧！"]);
    const greeting = ["这座小镇正等着您大展身手。", "为您准备了一份见面礼，", "祝您经营顺利，财源滚滚！"];
    expect(lines(greeting.join(""), 300)).toEqual([300, ...greeting]);
    const order = ["章鱼血量减少40%、70%、100%时，", "可开启章鱼宝箱，请前往公会大厅的", "公会宝箱中领取"];
    expect(lines(order.join(""), 340)).toEqual([340, ...order]);
    expect(lines("木瓜被小番茄抢走了一块地", 140)).toEqual([140, "木瓜被小番茄", "抢走了一块地"]);
    expect(lines("再问一下大小豆豆吧", 120)).toEqual([120, "再问一下大小", "豆豆吧"]);
    learnName("大小豆豆");
    // The learned name now moves down whole, though two more characters would fit above. The
    // sentence is a new one, as the key under which `typeset` caches plain texts does not cover
    // learned names.
    expect(lines("去问一下大小豆豆吧", 120)).toEqual([120, "去问一下", "大小豆豆吧"]);
    learnName("Ann Lee");
    expect(lines("去问 Ann Lee 吧", 120)).toEqual([120, "去问", "Ann Lee 吧"]);
    expect(lines("前<b>300</b>名自动获得参赛资格", 200, "center")).toEqual([200, "前300名自动", "获得参赛资格"]);
  });
});

describe("labels", () => {
  it("shows nothing once its key is taken away", () => {
    phrases.lookup = (key) => key;
    const label = (<Label text={greeting} />).getComponent(Label)!;
    label.text = "";
    expect(label.string).toBe("");
  });

  // Ten characters of 20 make one line of 200 by 25. With `grow` the width stays 60, which holds
  // three characters, so four lines of 25 give 100.
  it.each([
    ["none", [200, 25]],
    ["shrink", [60, 40]],
    ["grow", [60, 100]],
    ["fit", [60, 40]],
    ["cut", [60, 40]],
  ] as const)("fill their node when they overflow: %s", (overflow, size) => {
    const node = <Label string="一二三四五六七八九十" fontSize={20} size={[60, 40]} overflow={overflow} />;
    expect([node.width, node.height]).toEqual(size);
  });

  it("with the same words break by their own width and size", () => {
    // The first look returns at the end, to show that the layouts in between have not replaced its
    // cached one.
    const looks = [{}, { maxWidth: 60 }, { fontSize: 40 }, { lineHeight: 50 }, {}];
    const nodes = looks.map((look) => <Label string="一二三四五六" fontSize={20} {...look} />);
    expect(nodes.map(({ width, height }) => `${width} ${height}`)).toEqual([
      "120 25",
      "60 50",
      "240 50",
      "120 50",
      "120 25",
    ]);
  });

  it("are painted at once when on screen, and a few per frame when off screen", () => {
    const nodes = Array.from({ length: 30 }, (_, at) =>
      stage.root.add(<Label string={`字${at}`} y={at < 20 ? -500 : 500} />),
    );
    const painted = () => nodes.filter((node) => node.view.piece);
    paintTexts();
    expect(painted()).toEqual([...nodes.slice(0, 4), ...nodes.slice(20)]);
    nodes[19]!.y = 500;
    paintTexts();
    expect(painted()).toContain(nodes[19]);
    // Four texts off screen are painted per frame. After two frames 19 are done, counting the ten
    // on screen and the one moved there; three more frames cover the other 11.
    for (let frame = 0; frame < 3; frame++) paintTexts();
    expect(painted()).toHaveLength(30);
  });

  it("never overlap another text on a sheet as they are added, changed and removed", () => {
    let seed = 7;
    // A fixed seed makes each run repeat the same sequence. The product stays below 2 ** 53, so
    // the arithmetic is exact.
    const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
    const words = () => "字".repeat(1 + random(12)) + random(3);
    const nodes: Node[] = [];
    for (let round = 0; round < 150; round++) {
      for (let i = 0; i < 12; i++) nodes.push(stage.root.add(<Label string={words()} fontSize={16 + random(8) * 4} />));
      while (nodes.length > 80) nodes.splice(random(nodes.length), 1)[0]!.destroy();
      for (let i = 0; i < 5; i++) nodes[random(nodes.length)]!.getComponent(Label)!.string = words();
      paintTexts();
      const places = nodes.map((node) => {
        const { texture, uvs } = node.view.piece!;
        // `uvs` holds x and y for each corner in turn; the first and third corners are enough for
        // the rectangle.
        const [left, top, , , right, bottom] = uvs;
        const { string, fontSize } = node.getComponent(Label)!;
        return {
          text: `${string} ${fontSize}`,
          source: texture.source,
          left: left!,
          top: top!,
          right: right!,
          bottom: bottom!,
        };
      });
      const overlap = places.some((a, index) =>
        places.slice(index + 1).some((b) => {
          const apart = a.right <= b.left || b.right <= a.left || a.bottom <= b.top || b.bottom <= a.top;
          // Labels with equal text and size may share a slot, and equal coordinates on different
          // sheets do not collide.
          return a.text !== b.text && a.source === b.source && !apart;
        }),
      );
      expect(overlap).toBe(false);
      expect(places.some(({ source }) => source.destroyed)).toBe(false);
      expect(countSheets()).toBeLessThan(14);
    }
  });
});

describe("the cache of painted texts", () => {
  afterEach(() => vi.restoreAllMocks());

  const show = (string: string, look = {}) => stage.root.add(<Label string={string} {...look} />);
  const placeOf = ({ view: { piece } }: Node) => [piece!.texture.uid, piece!.uvs[0], piece!.uvs[1]];

  /** Runs a frame, and returns whether anything was uploaded in it. */
  function isPainted() {
    // The spy stays in place between calls within a test, so its count is cleared to cover this
    // frame only.
    const upload = vi.spyOn(TextureSource.prototype, "update").mockClear();
    paintTexts();
    return upload.mock.calls.length > 0;
  }

  it("paints a text once for all labels, also after the last has gone", () => {
    const first = show("再来");
    expect(isPainted()).toBe(true);
    const place = placeOf(first);
    first.destroy();
    paintTexts();
    const later = [show("再来"), show("再来")];
    expect(isPainted()).toBe(false);
    expect(later.map(placeOf)).toEqual([place, place]);
  });

  it.each([{ color: 1 }, { outlineColor: 1 }, { outlineWidth: 3 }, { font: "Title" }, { fontSize: 27 }])(
    "tells a text with %o from the usual one",
    (look) => {
      // Both have an outline, so that a change of its colour matters.
      const nodes = [show("样子", { outlineWidth: 2 }), show("样子", { outlineWidth: 2, ...look })];
      paintTexts();
      expect(placeOf(nodes[1]!)).not.toEqual(placeOf(nodes[0]!));
    },
  );

  it("paints a changed text over the old one, unless another label shows that", () => {
    const [one, other] = [show("10"), show("10")];
    paintTexts();
    const shared = placeOf(one);
    one.getComponent(Label)!.string = "11";
    paintTexts();
    const own = placeOf(one);
    expect(own).not.toEqual(shared);
    expect(placeOf(other)).toEqual(shared);
    // No other label shows "11", so its slot is reused; that is why "11" must be painted again
    // below.
    one.getComponent(Label)!.string = "12";
    expect(isPainted()).toBe(true);
    expect(placeOf(one)).toEqual(own);
    show("11");
    expect(isPainted()).toBe(true);
  });

  it("paints shown and cached texts again when a font has loaded", () => {
    show("在");
    const gone = show("走");
    paintTexts();
    // With its label gone, 走 lives only in the cache, so the last check fails unless forgetting
    // reaches unused paintings too.
    gone.destroy();
    forgetPaintedTexts();
    phrases.refresh();
    expect(isPainted()).toBe(true);
    show("走");
    expect(isPainted()).toBe(true);
  });
});
