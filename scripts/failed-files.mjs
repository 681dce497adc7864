/** Reporter for Node's test runner: lists the files with failed tests, one per line. */
export default async function* failedFiles(events) {
  const files = new Set();
  for await (const { type, data } of events) {
    if (type === 'test:fail') files.add(data.file);
  }
  yield [...files].join('\n');
}
