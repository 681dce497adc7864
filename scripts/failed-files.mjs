/** A reporter for Node's test runner: the files whose tests have failed, one a line. */
export default async function* failedFiles(events) {
  const files = new Set();
  for await (const { type, data } of events) {
    if (type === 'test:fail') files.add(data.file);
  }
  yield [...files].join('\n');
}
