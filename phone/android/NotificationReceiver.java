package com.kovan.office;

import android.content.Context;
import android.content.Intent;
import cn.jpush.android.api.NotificationMessage;
import com.capacitor.jpush.PushMessageReceiver;

/**
 * The push plugin tells a running app only that a notification was opened. This one brings the app up, and leaves the
 * notification's extras in the app's preferences, where its start finds them.
 */
public class NotificationReceiver extends PushMessageReceiver {

    @Override
    public void onNotifyMessageOpened(Context context, NotificationMessage message) {
        context
            .getSharedPreferences("CapacitorStorage", Context.MODE_PRIVATE)
            .edit()
            .putString("openedNotification", message.notificationExtras)
            .apply();
        super.onNotifyMessageOpened(context, message);
        Intent app = context.getPackageManager().getLaunchIntentForPackage(context.getPackageName());
        if (app != null) context.startActivity(app.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK));
    }
}
