package org.wonday.pdf;

import android.os.Handler;
import android.os.Looper;
import android.util.Log;

import com.github.barteksc.pdfviewer.PDFView;

import java.lang.reflect.Field;
import java.util.concurrent.CountDownLatch;
import java.util.concurrent.TimeUnit;

/** Stops the thread that draws a document's pages. Otherwise it would go on reading the document after it was closed. */
final class PageDrawing {
    /** If the thread hangs, users can still leave the document after this time. */
    private static final int LONGEST_SECONDS = 10;

    static void end(PDFView view) {
        try {
            for (Field field : PDFView.class.getDeclaredFields()) {
                if (!Handler.class.isAssignableFrom(field.getType())) continue;
                field.setAccessible(true);
                end((Handler) field.get(view));
            }
        } catch (IllegalAccessException | InterruptedException e) {
            Log.w("PdfView", "Pages may still be drawn", e);
        }
    }

    private static void end(Handler renderer) throws InterruptedException {
        // There is no drawing thread while a document is being opened.
        if (renderer == null || renderer.getLooper() == Looper.myLooper()) return;

        // Drops the waiting pages, and waits until the page that is being drawn is done.
        renderer.removeCallbacksAndMessages(null);
        CountDownLatch done = new CountDownLatch(1);
        if (renderer.postAtFrontOfQueue(done::countDown)) done.await(LONGEST_SECONDS, TimeUnit.SECONDS);
    }
}
