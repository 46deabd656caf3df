import type { Node } from "#engine";

const topOf = ({ y, height, anchorY }: Node) => y + height * (1 - anchorY);

/** Whether the rows of a list end above a picture that stands at its foot. An empty list has a text of its own. */
export const leavesRoom = ({ node, content }: { node: Node; content: Node }, picture: Node) =>
  content.height > 0 && topOf(node) - content.height >= topOf(picture);
