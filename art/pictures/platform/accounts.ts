import { icon, type Pictures, picture, text } from "../../draw/index.ts";

/** Ways to sign in, as the overseas build offers them. */
const pictures: Pictures = {
  "image/loading/icon_apple": icon("key", 96),
  "image/loading/icon_google": picture(
    96,
    96,
    text("G", 48, 78, { size: 88, fill: "#fff", outline: "#2576bd", outlineWidth: 14 }),
  ),
  "image/loading/icon_visitor": icon("luggage", 96),
};

export default pictures;
