
        // The notification that started the app: the push plugin is not there yet, so the app's start finds it in the preferences.
        if let extras = connectionOptions.notificationResponse?.notification.request.content.userInfo,
           JSONSerialization.isValidJSONObject(extras),
           let text = try? JSONSerialization.data(withJSONObject: extras) {
            UserDefaults.standard.set(String(data: text, encoding: .utf8), forKey: "CapacitorStorage.openedNotification")
        }
