/*
 * Runs the shared view tests for the group called contests.
 */
import { testViews } from "../driver/testViews.ts";

await testViews("contests");
