import { Component, type Node, Pool, Sprite, stage, stopTweens, tween } from "#engine";

const petBoxCatPool = new Pool<Node>(() => <Sprite src="image/pets/box/cat" />);
const drift = { x: 500, seconds: 30, pause: 3 };

/** Faint cats that drift up behind the boxes. Its origin is the middle of the screen's lower edge. */
export class DriftingCats extends Component {
  override start() {
    for (let row = 1; row <= 5; row++) this.addRow(stage.height * (Math.random() / 10 + row / 5));
    this.schedule(() => this.addRow(0), drift.pause, undefined, 0);
  }

  override onDestroy() {
    petBoxCatPool.clear();
  }

  /** Returns all cats to the pool. */
  clear() {
    this.unscheduleAll();
    for (const cat of [...this.node.children]) {
      stopTweens(cat);
      petBoxCatPool.put(cat);
    }
  }

  private addRow(y: number) {
    const lane = (stage.width + drift.x) / 6;
    for (let place = 0; place < 3; place++) {
      const cat = this.node.add(petBoxCatPool.take());
      const x = (Math.random() + 2 * place) * lane - stage.width / 2 - drift.x;
      Object.assign(cat, { x, y, angle: 360 * Math.random(), scale: 0.5 + Math.random() / 2 });
      tween(cat)
        .by(drift.seconds, { x: drift.x, y: 1.5 * stage.height })
        .call(() => petBoxCatPool.put(cat))
        .start();
    }
  }
}
