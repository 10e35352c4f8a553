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

/** Puts a text in the place of another, unless it stands there already. */
function replace(file, known, mended) {
  const text = fs.readFileSync(file, 'utf8');
  if (text.includes(mended)) return;
  assert.equal(text.split(known).length, 2, `${file} has changed: see tools/patch-packages.mjs`);
  write(file, text.replace(known, mended));
}

// The transparent ground of a picture turned black in a JPEG. In browsers `src/platform/pickPicture.ts` has it drawn on white.
// Expo's packages also hold these parts ready built: `buildFromSource` in package.json names those that are mended here.
const pictures = 'node_modules/expo-image-manipulator';
replace(
  `${pictures}/android/src/main/java/expo/modules/imagemanipulator/ImageManipulatorModule.kt`,
  'val resultBitmap = image.ref\n',
  `val isOpaque = !image.ref.hasAlpha() || options.format.compressFormat != Bitmap.CompressFormat.JPEG
        val resultBitmap = if (isOpaque) image.ref else image.ref.copy(Bitmap.Config.ARGB_8888, true).also {
          android.graphics.Canvas(it).drawColor(android.graphics.Color.WHITE, android.graphics.PorterDuff.Mode.DST_OVER)
        }
`,
);
replace(
  `${pictures}/ios/ImageManipulatorUtils.swift`,
  'return image.jpegData(compressionQuality: compression)',
  `let format = UIGraphicsImageRendererFormat()
    format.scale = image.scale
    format.opaque = true
    let area = CGRect(origin: .zero, size: image.size)
    let onWhite = UIGraphicsImageRenderer(size: image.size, format: format).image { context in
      UIColor.white.setFill()
      context.fill(area)
      image.draw(in: area)
    }
    return onWhite.jpegData(compressionQuality: compression)`,
);
