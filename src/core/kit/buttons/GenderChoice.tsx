/*
 * Shows two cards side by side and keeps which one is chosen. Rendering fills three arrays indexed
 * by `Gender`; a tap on a card then goes through `selectGender`, which updates the mark, button
 * and animation of both cards together.
 */
import { Button, Component, Layout, type Node, Skeleton, Sprite, use } from "#engine";

export enum Gender {
  girl = 0,
  boy = 1,
}

/** The two figures of a mayor, of which one is chosen. */
export class GenderChoice extends Component {
  private chosen = Gender.boy;
  private marks: Node[] = [];
  private buttons: Button[] = [];
  private figures: Skeleton[] = [];

  override render() {
    return (
      <Layout type="row" spacing={28}>
        {this.renderCard("BtnBoy", Gender.boy)}
        {this.renderCard("BtnGirl", Gender.girl)}
      </Layout>
    );
  }

  /**
   * The enum's reverse mapping gives the file names: `Gender[1]` is "boy", hence
   * `image/role/card_boy`. Renaming a member changes both paths.
   */
  private renderCard(name: string, gender: Gender) {
    const button = use(Button, { onClick: () => this.selectGender(gender) });
    this.buttons[gender] = button;
    return (
      <Sprite name={name} src={`image/role/card_${Gender[gender]}`} size={[254, 320]} components={[button]}>
        <Skeleton
          ref={(figure) => (this.figures[gender] = figure)}
          src={`spine/guide/mayor_${Gender[gender]}`}
          y={-128}
        />
        <Sprite name="Selected" ref={({ node }) => (this.marks[gender] = node)} src="image/role/selected" />
      </Sprite>
    );
  }

  get gender() {
    return this.chosen;
  }

  /**
   * Needs `render` to have filled the arrays. It calls no listener, so an owner reads `gender` for
   * the result.
   */
  selectGender(chosen: Gender) {
    this.chosen = chosen;
    for (const gender of [Gender.girl, Gender.boy]) {
      const isChosen = gender === chosen;
      this.marks[gender]!.active = isChosen;
      // Not `interactable`, which would grey the chosen figure.
      this.buttons[gender]!.enabled = !isChosen;
      this.figures[gender]!.animation = isChosen ? "selectRole" : "idle";
    }
  }
}
