package org.wonday.pdf;

import android.os.Handler;
import android.os.Looper;
import android.util.Log;

import com.github.barteksc.pdfviewer.PDFView;

import java.lang.reflect.Field;
import java.util.concurrent.CountDownLatch;
import java.util.concurrent.TimeUnit;

/** A thread of its own draws a document's pages. It must have ended before the document is closed: it would read what is gone. */
final class PageDrawing {
    /** For the case that the thread is stuck: users must get out of the document. */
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
        // There is none while a document is being opened.
        if (renderer == null || renderer.getLooper() == Looper.myLooper()) return;

        // The pages that wait are given up. What is put in their place runs when the page that is being drawn is done.
        renderer.removeCallbacksAndMessages(null);
        CountDownLatch done = new CountDownLatch(1);
        if (renderer.postAtFrontOfQueue(done::countDown)) done.await(LONGEST_SECONDS, TimeUnit.SECONDS);
    }
}
