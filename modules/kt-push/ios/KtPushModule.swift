import CloudPushSDK
import ExpoModulesCore
import UserNotifications

private func answer(_ result: CloudPushCallbackResult?) -> [String: String] {
  ["code": result?.success == true ? "10000" : "-1", "errorMsg": result?.error?.localizedDescription ?? ""]
}

public class KtPushModule: Module {
  public func definition() -> ModuleDefinition {
    Name("KtPush")
    Events("opened")

    OnStartObserving { OpenedNotifications.listener = { [weak self] payload in self?.sendEvent("opened", payload) } }
    OnStopObserving { OpenedNotifications.listener = nil }

    AsyncFunction("initPush") { (appKey: String?, appSecret: String?, promise: Promise) in
      CloudPushSDK.start(withAppkey: appKey ?? "", appSecret: appSecret ?? "") { promise.resolve(answer($0)) }
      UNUserNotificationCenter.current().requestAuthorization(options: [.alert, .badge, .sound]) { granted, _ in
        guard granted else { return }
        DispatchQueue.main.async { UIApplication.shared.registerForRemoteNotifications() }
      }
    }.runOnQueue(.main)

    AsyncFunction("getDeviceId") { CloudPushSDK.getDeviceId() ?? "" }

    AsyncFunction("showInForeground") { (show: Bool) -> [String: String] in
      KtPushAppDelegate.showsInForeground = show
      return ["code": "10000"]
    }

    AsyncFunction("syncBadge") { (count: Int, promise: Promise) in
      UNUserNotificationCenter.current().setBadgeCount(count) { _ in }
      CloudPushSDK.syncBadgeNum(UInt(count)) { promise.resolve(answer($0)) }
    }
  }
}
