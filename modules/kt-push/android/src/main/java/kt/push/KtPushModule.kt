package kt.push

import android.app.Application
import android.app.NotificationChannel
import android.app.NotificationManager
import android.content.Context
import android.os.Build
import androidx.annotation.RequiresApi
import com.alibaba.sdk.android.push.CommonCallback
import com.alibaba.sdk.android.push.HonorRegister
import com.alibaba.sdk.android.push.huawei.HuaWeiRegister
import com.alibaba.sdk.android.push.noonesdk.PushServiceFactory
import com.alibaba.sdk.android.push.register.MiPushRegister
import com.alibaba.sdk.android.push.register.OppoRegister
import com.alibaba.sdk.android.push.register.VivoRegister
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record

private val done = mapOf("code" to "10000")

class Channel : Record {
  @Field val id: String = ""
  @Field val name: String = ""
  @Field val importance: Int = 3
  @Field val desc: String = ""
  @Field val allowBubbles: Boolean = false
  @Field val showBadge: Boolean = false
  @Field val vibration: Boolean = false
}

class KtPushModule : Module() {
  private val context: Context
    get() = appContext.reactContext?.applicationContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("KtPush")
    Events("opened")

    OnStartObserving { OpenedNotifications.listen { sendEvent("opened", it) } }
    OnStopObserving { OpenedNotifications.listen(null) }

    // The keys come from the manifest; KtPushPackage has started the service with them.
    AsyncFunction("initPush") { _: String?, _: String?, promise: Promise ->
      PushServiceFactory.getCloudPushService().register(context, object : CommonCallback {
        override fun onSuccess(response: String?) = promise.resolve(done)
        override fun onFailed(code: String?, message: String?) = promise.resolve(mapOf("code" to code, "errorMsg" to message))
      })
    }

    // On phones of other makers each of these does nothing. What gets no keys here finds them in the manifest.
    AsyncFunction("joinMakers") { makers: Map<String, Map<String, String>> ->
      if ("huawei" in makers) HuaWeiRegister.register(context as Application)
      if ("honor" in makers) HonorRegister.register(context as Application)
      if ("vivo" in makers) VivoRegister.register(context)
      makers["xiaomi"]?.let { MiPushRegister.register(context, it["appId"], it["appKey"]) }
      makers["oppo"]?.let { OppoRegister.register(context, it["appKey"], it["appSecret"]) }
      done
    }

    AsyncFunction("getDeviceId") { PushServiceFactory.getCloudPushService().deviceId }

    AsyncFunction("createChannel") { wanted: Channel ->
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) create(wanted)
      done
    }
  }

  @RequiresApi(Build.VERSION_CODES.O)
  private fun create(wanted: Channel) {
    val channel = NotificationChannel(wanted.id, wanted.name, wanted.importance).apply {
      description = wanted.desc
      setShowBadge(wanted.showBadge)
      enableVibration(wanted.vibration)
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) setAllowBubbles(wanted.allowBubbles)
    }
    context.getSystemService(NotificationManager::class.java).createNotificationChannel(channel)
  }
}
