/*
 * Lays out samples of the kit's pieces as named pages, each a function that builds new nodes
 * whenever it is called. Nothing is built while the module loads, so phrases looked up with
 * `i18n.t` follow the language that is set at the call, and a caller can destroy one page before
 * it makes the next. The pages from the shapes and pets modules are merged into the same record,
 * and the order of its keys is the order in which a loop over the entries meets them.
 */
import {
  Bar,
  Caption,
  CountLabel,
  colours,
  Dot,
  Empty,
  Field,
  HudButton,
  IconButton,
  Input,
  ItemRow,
  Line,
  Name,
  Pill,
  PriceButton,
  RewardCell,
  RewardRow,
  SectionTitle,
  Switch,
  Tabs,
  TextButton,
  Tile,
  TimeLabel,
  VideoButton,
  Waiting,
} from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { type Children, Layout, type Node, Sprite } from "#engine";
import { pets } from "./pets.tsx";
import { shapePages } from "./shapes.tsx";

const nothing = () => {};

/**
 * The height is given and not worked out from the children, so a row of taller or smaller pieces
 * has to pass its own: 120 for the reward cells, 80 for small buttons, 50 for a line of text. The
 * default suits full-sized buttons.
 */
const Side = ({ children, spacing = 20, height = 110 }: { children: Children; spacing?: number; height?: number }) => (
  <Layout type="row" align="center" spacing={spacing} height={height}>
    {children}
  </Layout>
);

/** All pieces by kind. */
export const pages: Record<string, () => Node[]> = {
  // Shows the colours, sizes and states of the buttons. A dot can be a plain mark or carry a
  // number, and the wider numbers get wider dots: 40 for 1, 60 for 27 and 80 for 250. In the row
  // of small buttons the comparison with "red" gives the mark to the last one alone. The single
  // button below that row is switched off through its ref. The prices run from 25 to 16,000,000 to
  // try the room for long amounts.
  buttons: () => [
    <SectionTitle string="TextButton" />,
    <Side>
      <TextButton text="ui_main9" onClick={nothing} />
      <TextButton text="ui_main42" colour="orange" onClick={nothing} />
    </Side>,
    <Side>
      <TextButton text="ui_main10" colour="blue" onClick={nothing} />
      <TextButton text="ui_shop88" colour="purple" dot={3} onClick={nothing} />
    </Side>,
    <Side>
      <TextButton text="ui_fb7" colour="red" onClick={nothing} />
      <TextButton text="ui_frame6" colour="grey" onClick={nothing} />
    </Side>,
    <Side>
      <TextButton text="ui_dice115" colour="yellow" onClick={nothing} />
      <TextButton text="ui_main65" colour="pink" icon="image/button/btn_video" onClick={nothing} />
    </Side>,
    <Side height={80}>
      {(["green", "orange", "blue", "red"] as const).map((colour) => (
        <TextButton text="ui_main42" colour={colour} isSmall dot={colour === "red"} onClick={nothing} />
      ))}
    </Side>,
    <TextButton text="ui_main42" ref={(button) => (button.interactable = false)} onClick={nothing} />,
    <SectionTitle string="PriceButton" />,
    <Side>
      <PriceButton data={{ type: "gold", val: 25 }} />
      <PriceButton data={{ type: "diamond", val: 16_000_000 }} />
      <PriceButton data={{ type: "gold", val: 2500 }} lock={i18n.t("ui_frame6")} />
    </Side>,
    <SectionTitle string="HudButton, IconButton, Dot" />,
    <Sprite src="image/kit/row_green" size={[700, 190]}>
      <Layout type="row" spacing={20} align="center" height={130}>
        <HudButton icon="image/kit/gift_closed" text="ui_main2" dot onClick={nothing} />
        <HudButton icon="image/comIcon/comIcon_prestige" text="park128" dot={12} onClick={nothing} />
        <HudButton icon="image/comIcon/comIcon_vipDay" text="ui_main5" onClick={nothing} />
        <IconButton kind="close" onClick={nothing} />
        <IconButton kind="back" onClick={nothing} />
        <IconButton kind="info" onClick={nothing} />
      </Layout>
    </Sprite>,
    <Side height={60}>
      <Dot count size={[40, 40]} />
      <Dot count={1} size={[40, 40]} />
      <Dot count={27} size={[60, 40]} />
      <Dot count={250} size={[80, 40]} />
      <IconButton kind="plus" onClick={nothing} />
      <IconButton kind="minus" onClick={nothing} />
    </Side>,
  ],

  // Puts rows of one width, 600, in a field of 640, with differing tiles, actions and colours. The
  // tabs have three names but only two entries for dots: the first is undefined, the second is 2,
  // and the third is left out, so just the middle tab has a count. The last row has no tile and is
  // lower than the others.
  rows: () => [
    <Field width={640}>
      <Tabs names={["ui_main2", "ui_main5", "park128"]} dots={[undefined, 2]} width={600} onSelect={nothing} />
      <ItemRow
        size={[600, 158]}
        tile={<Tile src="image/comIcon/comIcon_wood2" />}
        action={<PriceButton data={{ type: "gold", val: 2500 }} />}
      >
        <Name text="get_resource14" />
        <Line text="get_resource15" />
      </ItemRow>
      <ItemRow
        size={[600, 158]}
        tile={<Tile src="image/comIcon/comIcon_diamond2" colour="blue" />}
        action={<TextButton text="get_resource26" isSmall colour="orange" onClick={nothing} />}
      >
        <Name text="get_resource10" />
        <Bar max={10} value={4} size={[220, 36]} />
      </ItemRow>
      <ItemRow
        size={[600, 158]}
        colour="grey"
        tile={<Tile src="image/kit/lock" colour="grey" />}
        action={<TextButton text="ui_frame6" isSmall colour="grey" onClick={nothing} />}
      >
        <Name text="get_resource20" />
        <Line text="get_resource21" />
      </ItemRow>
      <ItemRow size={[600, 110]} action={<Switch isOn onChange={nothing} />}>
        <Name text="ui_set1" />
      </ItemRow>
    </Field>,
    <Empty text="friend19" />,
    <Waiting />,
  ],

  // Rewards come in two forms here. A row takes an object from type to amount, which can hold a
  // type only once, and a cell takes a single `type` with its `cnt`. The second row shows the
  // state after claiming, and the one inside the item row is scaled to 0.8 to fit beside the
  // button.
  rewards: () => [
    <Field width={640}>
      <RewardRow rewards={{ gold: 45_600, diamond: 20, wood: 100, energy: 5 }} />
      <RewardRow rewards={{ petFood: 12, videoCard: 1, guildCoin: 300 }} isGot />
      <Side height={120} spacing={12}>
        <RewardCell data={{ type: "gold", cnt: 1_230_000, double: 1 }} />
        <RewardCell data={{ type: "slingshotStone", cnt: 3 }} />
        <RewardCell data={{ type: "jigsaw4", cnt: 1 }} />
      </Side>
      <ItemRow size={[600, 184]} colour="green" action={<TextButton text="ui_shop88" isSmall onClick={nothing} />}>
        <Name text="get_resource08" />
        <RewardRow rewards={{ gold: 500, diamond: 5 }} scale={0.8} />
      </ItemRow>
    </Field>,
    <VideoButton text="ui_main65" tag="gallery" onReward={nothing} />,
  ],

  ...shapePages,
  pets,

  // Pieces that take `text` get a phrase key, and those that take `string` get the words
  // themselves, so the literal samples stay the same in every language. The bars show a middle
  // value, one near the empty end and a full one.
  texts: () => [
    <SectionTitle text="lottery7" />,
    <Caption string="Caption 30" />,
    <Name string="Name 34 海景酒店" />,
    <Line string="Line 26 每分钟收入 +860" />,
    <Side height={50}>
      <Pill type="gold" onPlus={nothing} />
      <Pill type="wood" />
      <Pill type="diamond" onPlus={nothing} />
    </Side>,
    <CountingNumber />,
    <Side height={50}>
      <Sprite src="image/comIcon/comIcon_clock" fit={[44, 44]} />
      <TimeLabel left={3725} fontSize={30} color={colours.text} />
      <TimeLabel left={12} fontSize={30} color={colours.text} />
    </Side>,
    <Side height={80}>
      <Switch isOn onChange={nothing} />
      <Switch onChange={nothing} />
    </Side>,
    <Input placeholder="ui_set36" />,
    <Input string="海岛小镇" />,
    <Input placeholder="guild220" multiline size={[560, 180]} />,
    <Bar max={100} value={64} size={[500, 40]} colour="orange" />,
    <Bar max={100} value={8} size={[500, 40]} colour="blue" />,
    <Bar max={100} value={100} size={[500, 40]} colour="pink" />,
  ],
};

/**
 * Lets a tap change the number, so that the label can be watched as it counts. A tap reads the
 * label's value and writes back three times or a third of it: from 45,600 the plus gives 136,800
 * and the minus 15,200. A third of 15,200 is no longer whole, so the label is also given
 * fractions.
 */
function CountingNumber() {
  // Filled by the ref while the row is being built. The minus button is made before the label,
  // which works because its handler reads the variable only at a tap.
  let label!: CountLabel;
  return (
    <Side height={90}>
      <TextButton string="-" isSmall colour="orange" onClick={() => (label.value /= 3)} />
      <CountLabel ref={(made) => (label = made)} value={45_600} font="Title" fontSize={44} color={colours.text} />
      <TextButton string="+" isSmall onClick={() => (label.value *= 3)} />
    </Side>
  );
}
