// The renderer's library looks at the browser while it is being imported.
globalThis.navigator ??= { userAgent: "node" } as Navigator;

const { startHeadless } = await import("#engine/host/headless.ts");
startHeadless();

export {};
