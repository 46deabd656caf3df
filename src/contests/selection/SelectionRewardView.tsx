/*
 * Fetches the outcome of a town selection issue and lets the player claim the prize. The dialog
 * opens with a waiting sign; onOpen asks for the issue, and the reply replaces the sign with the
 * paper, the prize, three figures and the claim button. After a rise in grade, an animation plays
 * over the paper. The reply to the request and the reply to the claim both go into
 * DataProxy.refreshSelection as well.
 */
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Dialog, Field, Name, Rays, TextButton, Waiting } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, Node, RichText, Sprite, tween } from "#engine";
import { getSelectionLastLevel } from "./papers.ts";
import { Figure, Paper } from "./pieces.tsx";
import type { SelectionLevel, SelectionShowReply } from "./wire.ts";

/**
 * A rank of 0, as lastRank has without an earlier issue, shows a text instead of a number. Each
 * call makes a new node, because Figure repositions the node it is given.
 */
const place = (rank: number) => <Name string={rank > 0 ? String(rank) : i18n.t("ui_rank2")} fontSize={30} />;

/** Shows the old paper give way to the new one, and fades. */
function LevelUp({ level }: { level: SelectionLevel }) {
  const paper = <Paper level={level} text="ui_selection20" scale={0} />;
  const effect = (
    <Sprite name="LevelUp" src="image/selection/levelUp">
      <Paper level={getSelectionLastLevel(level)} x={-170} y={-30} scale={0.8} />
      <Sprite src="image/selection/arrow" x={-20} y={-30} />
      <Node x={150} y={-30}>
        <Rays side={260} y={12} />
        {paper}
      </Node>
      <Caption text="ui_selection21" fontSize={40} outlineColor={colours.orangeEdge} y={104} />
    </Sprite>
  );
  // The new paper starts at scale 0 and is fully grown after 0.9 seconds; the whole effect begins
  // to fade at 2.4 and is transparent at 3.4.
  tween(paper).delay(0.4).to(0.5, { scale: 1.1 }, "backOut").start();
  tween(effect).delay(2.4).to(1, { opacity: 0 }).start();
  return effect;
}

/** The result of an issue of the town selection, and its prize. */
export class SelectionRewardView extends BaseView {
  private content = (
    <Layout type="column" align="center" spacing={20} width={580}>
      <Waiting />
    </Layout>
  );

  override render() {
    return (
      <Dialog title="ui_selection1" onClose={() => this.close()}>
        {this.content}
      </Dialog>
    );
  }

  override onOpen() {
    // The refresh comes before the check, so the reply counts even if the view has closed while
    // waiting; only the drawing needs a valid view.
    const show = (reply: SelectionShowReply) => {
      DataProxy.refreshSelection(reply, true);
      if (this.isValid) this.showResult(reply);
    };
    HttpServer._ins.getReq(ServerMsg.selection_show, {}, show, () => this.close());
  }

  /**
   * After a rise, level is already the new grade, so the large paper steps one back: with level A
   * it shows B, while LevelUp shows B giving way to A.
   */
  private showResult({ level, isLevelUp, myRank, lastRank, rewards, speed }: SelectionShowReply) {
    const nodes = [
      <Node size={[580, 270]}>
        <Paper level={isLevelUp === 1 ? getSelectionLastLevel(level) : level} y={40} />
        <Name name="Prize" text="ui_selection13" values={{ 1: formatNum(rewards.gold) }} fontSize={38} y={-104} />
        {isLevelUp === 1 && <LevelUp level={level} />}
      </Node>,
      <Field spacing={10}>
        <Figure text="ui_selection14" value={place(myRank)} />
        <Figure text="ui_selection15" value={place(lastRank)} />
        <Figure
          text="ui_selection16"
          value={
            <RichText
              text="ui_selection19"
              values={{ 1: formatNum(speed) }}
              isOnLight
              color={colours.text}
              fontSize={26}
            />
          }
        />
      </Field>,
      <TextButton name="BtnClaim" text="ui_selection17" onClick={() => this.claimPrize()} />,
    ];
    this.content.removeChildren();
    for (const node of nodes) this.content.add(node);
    SoundManager._ins.playEffect(SoundType.selection);
  }

  private claimPrize() {
    claim(
      ServerMsg.selection_got_rank_reward,
      { rewardType: 0 },
      {
        onReply: (reply) => {
          DataProxy.refreshSelection(reply, true);
          SoundManager._ins.playEffect(SoundType.normal_close_btn);
          this.close();
        },
      },
    );
  }
}
