// Mends faults of packages. npm runs it after each change of `node_modules`, and fails when a package is no longer the one that it knows.
import assert from 'node:assert/strict';
import fs from 'node:fs';

/** Puts a new file in the place of the old one, which other folders may share by a link. */
function write(file, text) {
  fs.writeFileSync(`${file}.new`, text);
  fs.renameSync(`${file}.new`, file);
}

// On Android, the application ended when a document was closed while its pages were being drawn.
const android = 'node_modules/react-native-pdf/android';
const sources = `${android}/src/main/java/org/wonday/pdf`;
const call = '        PageDrawing.end(this);\n';
const closing = '        super.onDetachedFromWindow();\n';

const viewer = fs.readFileSync(`${android}/build.gradle`, 'utf8');
assert.ok(
  viewer.includes("'com.github.zacharee:AndroidPdfViewer:4.0.1'"),
  'react-native-pdf has another viewer: does PageDrawing.java fit it?',
);
const [before, after, ...others] = fs.readFileSync(`${sources}/PdfView.java`, 'utf8').replace(call, '').split(closing);
assert.ok(after && !others.length, 'react-native-pdf closes documents elsewhere: see tools/patch-packages.mjs');

write(`${sources}/PageDrawing.java`, fs.readFileSync('tools/patches/PageDrawing.java', 'utf8'));
write(`${sources}/PdfView.java`, before + call + closing + after);
