import { Application } from "pixi.js";

/** The baseline: an empty page with only the renderer. */
const app = new Application();
await app.init({ preference: "webgl", resizeTo: window });
document.body.append(app.canvas);
app.render();
performance.mark("usable");
