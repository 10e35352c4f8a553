import CloudPushSDK
import ExpoModulesCore
import UserNotifications

typealias PushPayload = [String: Any]

/// A notification can start the application, so the opened ones wait here until the script listens.
enum OpenedNotifications {
  private static var waiting: [PushPayload] = []

  static var listener: ((PushPayload) -> Void)? {
    didSet {
      guard let listener else { return }
      waiting.forEach(listener)
      waiting = []
    }
  }

  static func add(_ payload: PushPayload) {
    if let listener { listener(payload) } else { waiting.append(payload) }
  }
}

public class KtPushAppDelegate: ExpoAppDelegateSubscriber, UNUserNotificationCenterDelegate {
  static var showsInForeground = true

  public func application(
    _ application: UIApplication, didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    UNUserNotificationCenter.current().delegate = self
    return true
  }

  public func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
    CloudPushSDK.registerDevice(deviceToken) { _ in }
  }

  public func userNotificationCenter(
    _ center: UNUserNotificationCenter, willPresent notification: UNNotification,
    withCompletionHandler completionHandler: @escaping (UNNotificationPresentationOptions) -> Void
  ) {
    completionHandler(Self.showsInForeground ? [.banner, .list, .sound, .badge] : [])
  }

  public func userNotificationCenter(
    _ center: UNUserNotificationCenter, didReceive response: UNNotificationResponse,
    withCompletionHandler completionHandler: @escaping () -> Void
  ) {
    let payload = response.notification.request.content.userInfo
    CloudPushSDK.sendNotificationAck(payload)
    if response.actionIdentifier == UNNotificationDefaultActionIdentifier {
      OpenedNotifications.add(payload as? PushPayload ?? [:])
    }
    completionHandler()
  }
}
