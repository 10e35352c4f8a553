package kt.push

import android.os.Bundle
import com.alibaba.sdk.android.push.AndroidPopupActivity
import org.json.JSONObject

/** A phone's maker opens this when the user presses a notification of its channel. The application comes to the front in its place. */
class KtPushOpenedActivity : AndroidPopupActivity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    startActivity(packageManager.getLaunchIntentForPackage(packageName))
    finish()
  }

  override fun onSysNoticeOpened(title: String?, summary: String?, extraMap: Map<String, String>?) =
    OpenedNotifications.add(mapOf("title" to title, "summary" to summary, "extra" to JSONObject(extraMap.orEmpty()).toString()))
}
