import { circle, Drawing, HoleMask, host, Label, Mask, Node, RichText, Sprite, stage, use } from "#engine";
import { setPictureManifest } from "#engine/draw/pictures.ts";
import { startBrowser } from "#engine/host/browser.ts";

/** One cell for each thing that the engine draws in its own way. They stand in rows of six, 125 wide and high. */
const side = 125;
const across = 6;

/** A sheet of two pictures: a frame with thick corners, and a disc that fades out. */
function drawSheet() {
  const canvas = Object.assign(document.createElement("canvas"), { width: 130, height: 64 });
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "#3366cc";
  pen.fillRect(0, 0, 64, 64);
  pen.fillStyle = "#ffcc33";
  pen.fillRect(16, 16, 32, 32);
  const fade = pen.createRadialGradient(98, 32, 4, 98, 32, 30);
  fade.addColorStop(0, "#ff3300");
  fade.addColorStop(1, "#ff330000");
  pen.fillStyle = fade;
  pen.fillRect(66, 0, 64, 64);
  return canvas.toDataURL();
}

const frame = (props: object = {}) => <Sprite src="frame" {...props} />;
const disc = (props: object = {}) => <Sprite src="disc" {...props} />;
await startBrowser(document.querySelector("#game")!);
setPictureManifest({
  scale: 1,
  atlases: [drawSheet()],
  pictures: { frame: [0, 0, 0, 64, 64, 16, 16, 16, 16], disc: [0, 66, 0, 64, 64] },
});
await host.loadFonts("zh", ["common"]);

const pair = [frame({ x: -14 }), frame({ x: 14 })];
const line = () => {
  const drawing = use(Drawing, { color: 0x339933 });
  const node = <Node components={[drawing]} />;
  for (const x of [-40, 40]) drawing.line({ x: 0, y: -20 }, { x, y: 20 }, 10);
  return node;
};

/** Alone in its batch, this draws nothing once its text is empty. */
const emptied = <Label string="x" fontSize={30} />;

const cells = [
  <Node>{frame({ angle: 20, scale: 1.2 })}</Node>,
  <Node>{frame({ size: [110, 60] })}</Node>,
  <Node grey>{[frame({ x: -20 }), disc({ x: 20 })]}</Node>,
  // Overlapping children fade one by one, as quads of one batch.
  <Node opacity={120}>{pair}</Node>,
  <Node size={[60, 60]} components={[use(Mask)]}>
    {frame({ scale: 1.6, angle: 45 })}
  </Node>,
  <Node size={[80, 80]} components={[use(Mask, { round: 40, inverted: true })]}>
    {frame({ size: [120, 120] })}
  </Node>,
  <Node>
    {frame({ size: [120, 120] })}
    <Node size={[side, side]} opacity={200} components={[use(HoleMask, { hole: circle(10, 5, 36, 16) })]} />
  </Node>,
  <Label string="Aa9 岛" fontSize={34} color={0xffffff} outlineColor={0x7a3d10} outlineWidth={5} />,
  <RichText string="<b>bold</b> <color=#ff3300>red</color>" fontSize={26} maxWidth={110} isOnLight />,
  // A render group of its own inherits the mode around it.
  <Node grey>
    <Node apart x={8} angle={-15}>
      {[frame(), disc({ y: 20 })]}
    </Node>
  </Node>,
  disc({ fillType: "radial", fillRange: 0.7, scale: 1.7 }),
  <Node>
    <Node grey>{emptied}</Node>
    {line()}
  </Node>,
];

for (const [index, cell] of cells.entries()) {
  const place = { x: (index % across) + 0.5, y: Math.floor(index / across) + 0.5 };
  stage.root.add(
    <Node x={place.x * side} y={stage.height - place.y * side}>
      {cell}
    </Node>,
  );
}

/** Writes a text below the cells, with all fonts of the language. */
async function write(string: string) {
  await host.loadFonts("zh");
  stage.root.add(<Label string={string} fontSize={80} color={0} x={side} y={stage.height - 3 * side} />);
}

const isDrawn = () => stage.root.findComponents(Sprite).every(({ pictureSize }) => pictureSize);
setTimeout(() => (emptied.getComponent(Label)!.string = ""), 300);
Object.assign(window, { isDrawn, write });
