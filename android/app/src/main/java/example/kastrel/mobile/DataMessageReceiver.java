package example.kastrel.mobile;

import android.app.ActivityManager;
import android.app.Notification;
import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;

/**
 * Shows messages whose title and text are only in their data, which Android doesn't show by itself. The plug-in also
 * gets these messages, but reports them only while the app is open.
 */
public class DataMessageReceiver extends BroadcastReceiver {

    private static final String CHANNEL = "messages";

    @Override
    public void onReceive(Context context, Intent message) {
        String title = message.getStringExtra("title_loc_key");
        String text = message.getStringExtra("body_loc_key");
        if ((title == null && text == null) || isShownByAndroid(message) || isOpen()) {
            return;
        }
        NotificationManager manager = context.getSystemService(NotificationManager.class);
        manager.createNotificationChannel(
            new NotificationChannel(CHANNEL, context.getString(R.string.app_name), NotificationManager.IMPORTANCE_HIGH)
        );
        String id = String.valueOf(message.getStringExtra("google.message_id"));
        // These extras tell the plug-in that a notification has been tapped.
        Intent open = new Intent(context, MainActivity.class).putExtras(message);
        Notification notification = new Notification.Builder(context, CHANNEL)
            .setSmallIcon(R.drawable.ic_stat_name)
            .setColor(context.getColor(R.color.colorPrimary))
            .setContentTitle(title)
            .setContentText(text)
            .setStyle(new Notification.BigTextStyle().bigText(text))
            .setContentIntent(
                PendingIntent.getActivity(context, id.hashCode(), open, PendingIntent.FLAG_IMMUTABLE | PendingIntent.FLAG_ONE_SHOT)
            )
            .setAutoCancel(true)
            .build();
        manager.notify(id, 0, notification);
    }

    private boolean isShownByAndroid(Intent message) {
        return "1".equals(message.getStringExtra("gcm.n.e")) || "1".equals(message.getStringExtra("gcm.notification.e"));
    }

    private boolean isOpen() {
        ActivityManager.RunningAppProcessInfo app = new ActivityManager.RunningAppProcessInfo();
        ActivityManager.getMyMemoryState(app);
        return app.importance == ActivityManager.RunningAppProcessInfo.IMPORTANCE_FOREGROUND;
    }
}
