using static Ostrevan.ResourceCache;

namespace Ostrevan.Client;

/// <summary>What the player is told of while away: by the device, by letter, or both. Where neither is to be had, the page has no
/// tab.</summary>
public sealed class SettingsMenuTabPanelNotification() : SettingsMenuTabPanel(SettingsMenu.TabType.Notification)
{
    /// <summary>Each has a switch for everything, and one for each topic.</summary>
    static readonly string[] channels = [Notification.Device, Notification.Email];

    /// <summary>Topic by topic, each channel in turn. The first ones are for everything.</summary>
    public List<NotificationSwitch> Switches { get; } = [];
    bool hasChangedOptions;

    /// <summary>What was never stored differs from what shows, but is no change of the player's.</summary>
    public override bool HasChanges() => hasChangedOptions && Switches.Exists(item => item.HasChanged);

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        var settings = GameVariables.Inst.Settings;
        var platform = GameManager.Platform;
        bool[] isOffered = [settings.GetDeviceNotificationsEnabled(platform), settings.GetEmailNotificationsEnabled(platform)];
        foreach (var topic in Notification.Types.Select(GetTopic).Distinct())
        {
            var types = channels.Select(channel => topic == "" ? channel : $"{channel}_{topic}");
            NotificationSwitch[] both = [.. types.Select(type => new NotificationSwitch(parent.NetMember!, type, SetNotificationState))];
            Switches.AddRange(both);
            Rows.Content!.Object.Add(SettingsRow.Create(
                LocalizationCodesUtility.NotificationName(topic), LocalizationCodesUtility.NotificationDescription(topic),
                Kit.Row(12, [.. both.Where((_, channel) => isOffered[channel]).Select(item => item.Toggle.Object)])));
        }
        FollowMasters();
        base.BeginInit(parent, menuData, initComplete);
    }

    public override void Activate()
    {
        base.Activate();
        ParentSettingsMenu?.SetFooterButtonCallback(() => Save(then: null), "[APPLY_HEADER]", HasChanges());
    }

    void SetNotificationState()
    {
        hasChangedOptions = true;
        ParentSettingsMenu?.SetFooterButtonInteractable(HasChanges());
        FollowMasters();
    }

    /// <summary>Without its channel a topic keeps its state but can't be changed.</summary>
    void FollowMasters()
    {
        for (var i = channels.Length; i < Switches.Count; i++) Switches[i].Toggle.Interactable = Switches[i % channels.Length].Toggle.IsOn;
    }

    public override void Save(Action? then)
    {
        var changed = Switches.FindAll(item => item.HasChanged);
        Menu!.Ask(
            (ClientRoom room) => room.Do_PushSetFlags([.. changed.Select(item => item.Type)], [.. changed.Select(item => item.State)]),
            _ => then?.Invoke(), then);
        foreach (var item in changed) item.Settle();
        ParentSettingsMenu?.SetFooterButtonInteractable(false);
    }

    static string GetTopic(string type) => type.Contains('_') ? type[(type.IndexOf('_') + 1)..] : "";

    /// <param name="type">The channel, and the topic if it is about one.</param>
    public sealed class NotificationSwitch(Member member, string type, Action onChanged)
    {
        int stored = member.GetPushNotificationTypeState(type, -1);

        public string Type => type;
        public Toggle Toggle { get; } = Create(type, IsOn(member, type), onChanged);
        public int State => Toggle.IsOn ? 1 : 0;
        public bool HasChanged => State != stored;

        public void Settle() => stored = State;

        static bool IsOn(Member member, string type) =>
            member.GetPushNotificationTypeState(type, Notification.DoNotAutoEnableTypes.Contains(type) ? 0 : 1) == 1;

        static Toggle Create(string type, bool isOn, Action onChanged)
        {
            var isByDevice = type.StartsWith(Notification.Device, StringComparison.Ordinal);
            var toggle = Kit.CheckBox(isByDevice ? "[NOTIFICATION_BY_DEVICE]" : "[NOTIFICATION_BY_EMAIL]");
            toggle.SetWithoutNotify(isOn);
            toggle.ValueChanged += _ => onChanged();
            toggle.Object.Sized(width: 230);
            return toggle;
        }
    }
}
