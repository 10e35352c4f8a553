package kt.qrcode

import android.graphics.Bitmap
import com.google.mlkit.vision.barcode.BarcodeScannerOptions
import com.google.mlkit.vision.barcode.BarcodeScanning
import com.google.mlkit.vision.barcode.common.Barcode
import com.google.mlkit.vision.common.InputImage
import expo.modules.interfaces.imageloader.ImageLoaderInterface
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private fun unread(cause: Throwable?) = CodedException("The picture can't be read", cause)

class KtQrcodeModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("KtQrcode")

    AsyncFunction("read") { url: String, promise: Promise ->
      val images = appContext.service<ImageLoaderInterface>() ?: throw unread(null)
      images.loadImageForManipulationFromURL(url, object : ImageLoaderInterface.ResultListener {
        override fun onSuccess(bitmap: Bitmap) = read(bitmap, promise)
        override fun onFailure(cause: Throwable?) = promise.reject(unread(cause))
      })
    }
  }

  private fun read(picture: Bitmap, promise: Promise) {
    val scanner = BarcodeScanning.getClient(BarcodeScannerOptions.Builder().setBarcodeFormats(Barcode.FORMAT_QR_CODE).build())
    scanner.process(InputImage.fromBitmap(picture, 0))
      .addOnSuccessListener { promise.resolve(it.firstOrNull()?.rawValue ?: "") }
      .addOnFailureListener { promise.reject(unread(it)) }
      .addOnCompleteListener { scanner.close() }
  }
}
