import type { Node } from "../scene/node.ts";
import { stage } from "../scene/stage.ts";
import { fontOf } from "../text/typeset.ts";
import type { TextField, TextFieldOptions } from "./host.ts";

/** Places an HTML text field over the canvas, at a node's position. */
export function openBrowserField(canvas: HTMLCanvasElement, node: Node, options: TextFieldOptions): TextField {
  const { multiline, kind, fontSize, color, align, onInput, onEnd, onEnter } = options;
  const field = document.createElement(multiline ? "textarea" : "input");
  if (field instanceof HTMLInputElement && kind === "password") field.type = "password";
  field.inputMode = kind === "number" ? "numeric" : "text";
  if (onEnter) field.enterKeyHint = "send";
  field.value = options.text;
  const look = { font: "Text", size: fontSize, color, outlineColor: 0, outlineWidth: 0 } as const;
  Object.assign(field.style, {
    position: "fixed",
    left: "0",
    top: "0",
    transformOrigin: "0 0",
    boxSizing: "border-box",
    margin: "0",
    padding: "0",
    border: "0",
    outline: "0",
    background: "none",
    resize: "none",
    font: fontOf(look, fontSize),
    lineHeight: "1.25",
    textAlign: align,
    color: `#${color.toString(16).padStart(6, "0")}`,
  });
  // Ignore input while an IME composition is in progress.
  let isComposing = false;
  const input = () => {
    if (!isComposing) onInput(field.value);
  };
  field.addEventListener("compositionstart", () => (isComposing = true));
  field.addEventListener("compositionend", () => {
    isComposing = false;
    input();
  });
  field.addEventListener("input", input);
  field.addEventListener("blur", onEnd);
  field.addEventListener("keydown", (event) => {
    const { key, keyCode } = event as KeyboardEvent;
    // Safari ends a composition before the Enter that accepts it, and marks that key with this code.
    const isAccepting = isComposing || keyCode === 229;
    if (key !== "Enter" || multiline || isAccepting) return;
    field.blur();
    onEnter?.();
  });

  let shown = "";
  /** Follows the node, also when a phone scrolls the page for its keyboard. */
  function place() {
    const { a, b, c, d, tx, ty } = node.worldMatrix;
    const { x, y, width, height } = node.box;
    const page = canvas.getBoundingClientRect();
    const scale = page.width / stage.width;
    const top = y + height;
    const left = page.left + (a * x + c * top + tx) * scale;
    const down = page.top + (stage.height - (b * x + d * top + ty)) * scale;
    const transform = `matrix(${a * scale}, ${-b * scale}, ${-c * scale}, ${d * scale}, ${left}, ${down})`;
    const where = `${transform} ${width} ${height}`;
    if (where === shown) return;
    shown = where;
    Object.assign(field.style, { transform, width: `${width}px`, height: `${height}px` });
  }

  place();
  document.body.append(field);
  field.focus();
  field.setSelectionRange(field.value.length, field.value.length);
  return {
    get text() {
      return field.value;
    },
    set text(text) {
      field.value = text;
    },
    place,
    close() {
      // An unfinished IME composition is accepted as it is.
      if (isComposing) {
        isComposing = false;
        input();
      }
      field.removeEventListener("blur", onEnd);
      field.remove();
    },
  };
}
