package kt.push

typealias Notification = Map<String, Any?>

/** A notification can start the application, so the opened ones wait here until the script listens. */
internal object OpenedNotifications {
  private val waiting = mutableListOf<Notification>()
  private var listener: ((Notification) -> Unit)? = null

  @Synchronized
  fun add(notification: Notification) {
    val listening = listener
    if (listening == null) waiting.add(notification) else listening(notification)
  }

  @Synchronized
  fun listen(next: ((Notification) -> Unit)?) {
    listener = next
    if (next == null) return
    waiting.forEach(next)
    waiting.clear()
  }
}
