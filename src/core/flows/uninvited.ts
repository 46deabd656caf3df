import { coverTouches } from "../kit/locks/coverTouches.tsx";
import type { Opening } from "../view/openView.ts";
import { UIView } from "../view/UIView.tsx";

/** Seconds from its opening in which a window that comes by itself takes no tap. */
const lateTaps = 0.5;

/** For a window that comes by itself: a tap that was meant for what lay there before does not fall on its buttons. */
export function uninvited<Window extends Opening>(view: Window): Window {
  void view.opened.then((isOpen) => isOpen && coverTouches(UIView._ins.layerMap.uiLayer, lateTaps));
  return view;
}
