/*
 * Draws the frame that competition cards share: a picture with a title, room for the competition's
 * own content, and a row of buttons. It holds no state and decides nothing; the caller passes the
 * texts, the badge names and what each button does. The caller's children are placed after the
 * picture and title and before the buttons.
 */
import { Caption, colours, Ground, HudButton, TextButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { type Children, Node, Sprite } from "#engine";
import { racePicture } from "../race/pictures.ts";

/**
 * Positions count from the card's middle, so its edges are at 220 and -220; the title at 160 and
 * the buttons at -144 depend on this.
 */
const cardHeight = 440;

/** The words over a card's picture. */
export const onPicture = {
  fontSize: 28,
  outlineColor: colours.pillEdge,
  anchor: [0, 0.5] as [number, number],
  x: -320,
};

interface Props {
  name: string;
  title: TextKey;
  /**
   * Only the last part of the path; the card puts "tab/" before it.
   */
  picture: string;
  /** Badge names. */
  dots: { enter: string; rewards: string };
  /**
   * The four callbacks are collected by the rest pattern as "on", so a prop added here without
   * being destructured ends up there too.
   */
  onEnter: () => void;
  onRules: () => void;
  onRanking: () => void;
  onRewards: () => void;
  /** The competition's state, over the picture. */
  children?: Children;
}

/** The entrance to one competition. */
export const MatchCard = ({ name, title, picture, dots, children, ...on }: Props) => (
  <Node name={name} size={[714, cardHeight]}>
    <Ground src="image/kit/row" />
    <Sprite src={racePicture(`tab/${picture}`)} y={66} />
    <Caption text={title} {...onPicture} fontSize={50} outlineWidth={5} y={160} />
    {children}
    <Node y={-144}>
      <HudButton name="BtnRules" icon="image/guild/btn_info" text="guildMatch_rules" x={-276} onClick={on.onRules} />
      <HudButton name="BtnRank" icon={racePicture("ui/rank")} text="guildMatch9" x={-152} onClick={on.onRanking} />
      <HudButton
        name="BtnRewards"
        icon={racePicture("ui/rewards")}
        text="guildMatch49"
        x={-28}
        dot={dots.rewards}
        onClick={on.onRewards}
      />
      <TextButton name="BtnEnter" text="guildMatch33" colour="orange" x={200} dot={dots.enter} onClick={on.onEnter} />
    </Node>
  </Node>
);
