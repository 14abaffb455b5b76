using System.Numerics;
using static Ostrevan.ResourceCache;

namespace Ostrevan.Client;

// Asks once whether the game may write to the player while it is closed.
public partial class TutorialMenu
{
    /// <summary>Where the system brings no messages of games, or the player has answered, it goes on at once.</summary>
    public static void TryRunNotificationTutorial(VyrnMenu menu, Action onComplete)
    {
        if (TutorialActive || !GameVariables.Inst.Settings.GetDeviceNotificationsEnabled(GameManager.Platform)
            || menu.NetMember?.HasCompletedTutorial(Tutorials.Id.PushNotifications) != false)
        {
            onComplete();
            return;
        }
        Explain(Tutorials.StepId.PushNotifications1, () => MessageDialog.ShowMessage(
            "[NOTIFICATION_ENABLE_TITLE]", "[NOTIFICATION_ENABLE_DESCRIPTION]", "[NO_HEADER]", "[OKAY_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) AllowNotifications(menu);
                Explain(Tutorials.StepId.PushNotifications2, Complete(
                    menu, new(Tutorials.StepId.PushNotifications2, Tutorials.Id.PushNotifications, initial: false, mandatory: false),
                    static () => { }, onComplete));
            }));

        static void Explain(Tutorials.StepId step, Action then) =>
            ShowHighlightTutorial(step, [], Vector3.Zero, vAlign: VerticalAlignments.Center, onTutorialClose: then);
    }

    static void AllowNotifications(VyrnMenu menu)
    {
        string[] types = GameManager.Platform != PlatformType.Android ? [Notification.Device]
            : [.. Notification.Types.Where(IsAllowedAtOnce), Notification.Device];
        menu.Send(MenuMessages.SetPushNotifications, (types, [.. types.Select(static _ => 1)]));

        static bool IsAllowedAtOnce(string type) =>
            type.StartsWith(Notification.Device, StringComparison.Ordinal) && !Notification.DoNotAutoEnableTypes.Contains(type);
    }
}
