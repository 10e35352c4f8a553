package kt.push

import android.app.Application
import android.content.Context
import com.alibaba.sdk.android.push.noonesdk.PushServiceFactory
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package

/** Expo finds this class by the name of its file, and calls it in every process: the service has one that runs without the application. */
class KtPushPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) {
        PushServiceFactory.init(application)
      }
    })
}
