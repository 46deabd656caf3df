import { moved, type Picture, type PictureOptions, picture } from "../draw/index.ts";

/** Something that stands on the ground: its foot is at 0, 0, and y points down, as in all drawings. */
export interface Drawing {
  left: number;
  top: number;
  right: number;
  bottom: number;
  body: string;
}

/** Room for outlines and soft shadows around a drawing's bounds. */
const rim = 7;

export const drawing = (left: number, top: number, right: number, bottom: number, body: string): Drawing => ({
  left: Math.floor(left - rim),
  top: Math.floor(top - rim),
  right: Math.ceil(right + rim),
  bottom: Math.ceil(bottom + rim),
  body,
});

export const shifted = ({ left, top, right, bottom, body }: Drawing, x: number, y: number): Drawing => ({
  left: left + x,
  top: top + y,
  right: right + x,
  bottom: bottom + y,
  body: x || y ? moved(x, y, body) : body,
});

/** Several drawings as one, the last in front. */
export function together(...parts: Drawing[]): Drawing {
  return {
    left: Math.min(...parts.map(({ left }) => left)),
    top: Math.min(...parts.map(({ top }) => top)),
    right: Math.max(...parts.map(({ right }) => right)),
    bottom: Math.max(...parts.map(({ bottom }) => bottom)),
    body: parts.map(({ body }) => body).join(""),
  };
}

export const pictureOf = ({ left, top, right, bottom, body }: Drawing, options?: PictureOptions): Picture =>
  picture(right - left, bottom - top, moved(-left, -top, body), options);

/** Scales a drawing to fit a square picture. */
export function framed({ left, top, right, bottom, body }: Drawing, size: number): Picture {
  const scale = Math.min(2, size / (Math.max(right - left, bottom - top) - rim));
  const x = size / 2 - ((left + right) / 2) * scale;
  const y = size / 2 - ((top + bottom) / 2) * scale;
  return picture(size, size, `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`);
}
