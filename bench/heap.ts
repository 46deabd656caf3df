import type { CDPSession } from "playwright-core";

/** The parts of a snapshot that are read here. */
interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[], ...unknown[]] } };
  nodes: number[];
}

/** What the browser itself keeps, such as code that it has optimised meanwhile. */
const foreign = new Set(["code", "native", "hidden", "synthetic"]);

/** The memory that the page's own objects take, in bytes. */
export async function measureHeap(inspector: CDPSession): Promise<number> {
  const chunks: string[] = [];
  const collect = ({ chunk }: { chunk: string }) => chunks.push(chunk);
  inspector.on("HeapProfiler.addHeapSnapshotChunk", collect);
  await inspector.send("HeapProfiler.collectGarbage");
  await inspector.send("HeapProfiler.takeHeapSnapshot", { reportProgress: false });
  inspector.off("HeapProfiler.addHeapSnapshotChunk", collect);
  const { snapshot, nodes }: Snapshot = JSON.parse(chunks.join(""));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const size = fields.indexOf("self_size");
  let sum = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (!foreign.has(types[0][nodes[at]!]!)) sum += nodes[at + size]!;
  }
  return sum;
}
