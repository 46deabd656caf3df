import { Application } from "pixi.js";

/** The least that the renderer's library can do: a page with nothing on it. */
const app = new Application();
await app.init({ preference: "webgl", resizeTo: window });
document.body.append(app.canvas);
app.render();
performance.mark("usable");
