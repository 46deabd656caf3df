import { Random } from "../server/core/random.ts";

// The renderer's library looks at the browser while it is being imported.
globalThis.navigator ??= { userAgent: "node" } as Navigator;

// The client opens some pop-ups by chance; with a seed, a journey meets the same ones in every run.
const random = new Random(1);
Math.random = () => random.next();

const { startHeadless } = await import("#engine/host/headless.ts");
startHeadless();
