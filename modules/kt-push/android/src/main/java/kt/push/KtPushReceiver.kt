package kt.push

import android.content.Context
import com.alibaba.sdk.android.push.MessageReceiver
import com.alibaba.sdk.android.push.notification.CPushMessage

/** The service reports here. Only opened notifications matter to the application. */
class KtPushReceiver : MessageReceiver() {
  public override fun onNotificationOpened(context: Context?, title: String?, summary: String?, extraMap: String?) =
    OpenedNotifications.add(mapOf("title" to title, "summary" to summary, "extra" to extraMap))

  public override fun onNotification(context: Context?, title: String?, summary: String?, extraMap: Map<String, String>?) = Unit

  public override fun onMessage(context: Context?, message: CPushMessage?) = Unit

  public override fun onNotificationClickedWithNoAction(context: Context?, title: String?, summary: String?, extraMap: String?) = Unit

  public override fun onNotificationReceivedInApp(
    context: Context?, title: String?, summary: String?, extraMap: Map<String, String>?, openType: Int, openActivity: String?, openUrl: String?,
  ) = Unit

  public override fun onNotificationRemoved(context: Context?, messageId: String?) = Unit
}
