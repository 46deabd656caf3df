/*
 * Plays one repeating roll of the dice on the board map, once with the game's own classes and once
 * with bare Pixi sprites. ours() builds the map, figure and dice on the stage and starts a roll
 * every 4.6 seconds. bare() copies the pictures out of that same map and computes the whole roll
 * from a time that wraps at the same length. The two share the map variable, so ours() has to run
 * before bare().
 */
import { Container, Sprite as PixiSprite, Text } from "pixi.js";
import { DiceMapNode } from "#board/map/DiceMapNode.tsx";
import { QipanInfoData, scaleMapCnt } from "#board/model/DiceProxy.ts";
import { BoardScale } from "#board/walk/BoardScale.ts";
import { flyHome, gushOut, showAmount } from "#board/walk/payOut.tsx";
import { TargetGuide } from "#board/walk/TargetGuide.tsx";
import { ThrownDice } from "#board/walk/ThrownDice.tsx";
import { Walk } from "#board/walk/Walk.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DiceRoleItem } from "#core/kit/figure/DiceRoleItem.tsx";
import { SmokeNode } from "#core/kit/figure/SmokeNode.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { loadPicture, type Node, Skeleton, Sprite, stage } from "#engine";
import { cells } from "../../server/board/tables.ts";
import { barePeople } from "../people.ts";
import type { Scene } from "../scene.ts";

/** A roll's length in seconds, and when the dice stop, the figure sets off and the coins gush. */
const length = 4.6;
const still = 0.9;
const off = 1.9;
const there = 3;
const steps = 7;

let map: DiceMapNode;

/** What can be seen of the map, from back to front. */
function* shown(node: Node): Generator<Node> {
  // A node with a skeleton is left out together with its children, as bare() puts a figure from
  // barePeople() in its place.
  if (!node.active || node.getComponent(Skeleton)) return;
  yield node;
  for (const child of node.children) yield* shown(child);
}

export default {
  title: "A roll with its walk and coin gush",
  // On a phone ten times as slow, that is an eighth of a frame.
  goal: 0.2,
  isDifference: true,

  async ours() {
    // In the game these events have listeners.
    for (const event of [EventConst.RefreshGold, EventConst.RefreshPrestige]) EventCenter.onEvent(event, () => {}, {});
    QipanInfoData.qipan = cells;
    let scale!: BoardScale;
    let figure!: DiceRoleItem;
    let smoke!: SmokeNode;
    let goal!: Node;
    let dice!: ThrownDice;
    const { width, height } = stage;
    stage.root.add(
      <BoardScale ref={(made) => (scale = made)} size={[width, height]} x={width / 2} y={height / 2}>
        <DiceMapNode ref={(made) => (map = made)} scale={scaleMapCnt} />
      </BoardScale>,
    );
    // The refs above must have been called by now, since map is used as soon as add() returns; the
    // same holds for the figure, smoke and goal that go into Walk below.
    map.gridNode.add(<SmokeNode ref={(made) => (smoke = made)} />);
    map.effectNode.add(<TargetGuide ref={(made) => (goal = made)} />);
    map.standing.add(<DiceRoleItem ref={(made) => (figure = made)} />);
    stage.root.add(<ThrownDice ref={(made) => (dice = made)} x={width / 2} y={height / 2} />);
    const walk = new Walk(map, figure, smoke, goal);
    walk.put(1);

    const arrive = () => {
      const from = walk.topOf();
      scale.lookAt(figure.node, 0.4);
      gushOut("gold", from, map.mapEffectNode);
      flyHome("gold", from, () => {});
      showAmount(500, figure.node);
    };
    // The steps wait for one another: the target is aimed at once the dice lie still, the view
    // glides after the figure just before it sets off, and the coins gush when it has arrived.
    const roll = async () => {
      await dice.throw([3, 4], { x: width / 2, y: 170 });
      walk.aim(steps);
      await dice.showSum();
      scale.glideAfter(figure.node);
      await walk.go(steps);
      arrive();
    };
    // Starting at the full length makes the first frame begin a roll.
    let time = length;
    return (seconds) => {
      time += seconds;
      if (time < length) return;
      // Subtracting keeps what the frame overshot: at 4.616 the next round starts from 0.016, so
      // the rolls don't drift apart.
      time -= length;
      // Not awaited, so the frame goes on while the roll plays over the following ones. Nothing
      // holds back the next roll either: length has to cover a whole one.
      roll();
    };
  },

  async bare(root) {
    const content = root.addChild(new Container({ scale: scaleMapCnt, isRenderGroup: true }));
    for (const node of shown(map.node)) {
      const src = node.getComponent(Sprite)?.src;
      if (!src) continue;
      // Going through world coordinates flattens the tree: wherever a node hangs, its sprite lands
      // directly in content. Loading one picture after another keeps the order from back to front.
      const place = map.node.toLocal(node.toWorld());
      const sprite = new PixiSprite((await loadPicture(src)).texture);
      // The engine measures anchors from the bottom and Pixi from the top: 0 becomes 1, which is
      // the lower edge in both.
      sprite.anchor.set(node.anchorX, 1 - node.anchorY);
      sprite.position.set(place.x, -place.y);
      sprite.setSize(node.width, node.height);
      content.addChild(sprite);
    }
    const { figure, walk } = (await barePeople())();
    figure.scale = 1.5;
    content.addChild(figure);
    const make = async (src: string, count: number, parent: Container) => {
      const { texture } = await loadPicture(src);
      return Array.from({ length: count }, () => {
        const sprite = new PixiSprite(texture);
        sprite.anchor.set(0.5);
        return parent.addChild(sprite);
      });
    };
    const coins = await make("image/kit/coin", 30, content);
    const flying = await make("image/kit/coin", 12, root);
    const puffs = await make("image/dice/puff", 10, content);
    const goal = [
      ...(await make("image/dice/target_ring", 1, content)),
      ...(await make("image/dice/target_arrow", 1, content)),
    ];
    const dice = await make("image/comIcon/comIcon_energy", 2, root);
    const style = { fontSize: 60, fill: 0xffffff, stroke: { color: 0xa5430f, width: 10 } };
    const words: Text[] = [];
    const say = (text: string, parent: Container) => {
      // At most one text exists at a time; the old one is destroyed before its successor is made.
      words.shift()?.destroy();
      words.push(parent.addChild(new Text({ text, style })));
    };

    // The starting cell counts too, so seven steps need eight positions, those of cells 1 to 8.
    const way = Array.from({ length: steps + 1 }, (_, step) => map.getGridByNum(1 + step).position);
    let time = 0;
    return (seconds) => {
      const before = time;
      time = (time + seconds) % length;
      // Comparing the times before and after the frame fires once a round, on the frame that
      // passes the moment, say from 0.89 to 0.91.
      if (before < still && time >= still) say("7", root);
      if (before < there && time >= there) say("+500", figure);
      words[0]?.position.set(0, -300 - time * 10);
      for (const [index, die] of dice.entries()) {
        die.visible = time < off;
        const part = Math.min(time / still, 1);
        // The first die goes straight up from 375 and the second drifts to 575. Both climb from
        // -170 to -570 with an arc on top, and turn twice on the way.
        die.position.set(375 + index * 200 * part, -170 - 400 * part - Math.sin(part * Math.PI) * 200);
        die.angle = part * 720;
      }
      // Cells walked so far, from 0 to 7. At 2.45 seconds half of the walk is over: 3.5 puts the
      // figure midway between way[3] and way[4].
      const walked = Math.min(Math.max((time - off) / (there - off), 0), 1) * steps;
      const from = way[Math.floor(walked)]!;
      // On arrival walked is 7, and without the limit this would read past the end of way.
      const to = way[Math.min(Math.floor(walked) + 1, steps)]!;
      const part = walked % 1;
      const [x, y] = [from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part];
      figure.position.set(x, -y);
      walk(Math.sin(time * 10));
      for (const [index, puff] of puffs.entries()) {
        puff.visible = time > off && time < there;
        puff.position.set(x - index * 6, index * 3 - y);
        puff.alpha = 1 - index / 10;
      }
      for (const [index, sign] of goal.entries()) {
        sign.visible = time > still && time < there;
        sign.position.set(way[steps]!.x, -way[steps]!.y - index * (120 + Math.sin(time * 9) * 10));
      }
      // Moves the map against the figure, which thereby stays at 375, -667 on the screen.
      content.position.set(375 - x * scaleMapCnt, -667 + y * scaleMapCnt);
      const since = time - there;
      for (const [index, coin] of coins.entries()) {
        coin.visible = since > 0;
        const speed = 1600 + (index % 10) * 20;
        // The coins fan out sideways by their distance from the fifteenth, and fall back by the
        // square of the time. The slowest, at 1600 a second, is at its starting height again after
        // about 1.07 seconds, within the 1.6 that the round has left.
        coin.position.set(x + (index - 15) * 20 * since, -y - speed * since + 1500 * since ** 2);
        coin.angle = since * index * 20;
      }
      for (const [index, coin] of flying.entries()) {
        coin.visible = since > 0 && since < 1;
        // The row closes in on the middle as it rises: the first coin starts 120 to the left and
        // reaches 375 after one second.
        coin.position.set(375 + (index - 6) * 20 * (1 - since), -667 - 600 * since);
        coin.angle = since * index * 30;
      }
    };
  },
} satisfies Scene;
