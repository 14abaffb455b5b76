using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client;

/// <summary>What the operators announce, a page each: how grave it is, how old the news are, and a link to more.</summary>
public sealed partial class MessageDialogServerStatus : MessageDialogMultiple
{
    const string StatusAddress = AssetAddressConstants.Menu_MessageDialogServerStatus, DEFAULT_TITLE = "[GAME_STATUS_HEADER]";

    /// <summary>Holds the sign of the severity.</summary>
    public SceneObject ServerStatusGroup { get; set; } = null!;
    public TWImage ServerStatusIcon { get; set; } = null!;
    public Label LastUpdatedLabel { get; set; } = null!;
    public Label? VersionMemberIdLabel { get; set; }
    public StatusType[] ServerStatus { get; private set; } = [];
    public bool[] HasUrl { get; private set; } = [];

    public static TaskHandle ShowMessage(IReadOnlyList<ReltorServerStatus_Status> serverStatus, MultipleDelegate? resultsDelegate,
        long lastUpdateDate, string title = DEFAULT_TITLE, string defaultButtonText = DEFAULT_BUTTON_0_TEXT,
        bool forceEnableInput = false, LayoutData? layoutData = null, string dialogTag = "", MenuSystem? menuSystem = null) =>
        ShowMessage(
            new InitDataServerStatus(
                serverStatus, resultsDelegate, lastUpdateDate, title, defaultButtonText, forceEnableInput, layoutData, dialogTag),
            menuSystem);

    public static TaskHandle ShowMessage(InitDataServerStatus initData, MenuSystem? menuSystem = null) =>
        ShowMessageDialog(menuSystem, initData, StatusAddress);

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitDataServerStatus data)
        {
            (ServerStatus, HasUrl) = (data.StatusType, data.HasUrl);
            ShowAge(data.LastUpdateDate);
        }
        ShowVersion();
        base.LoadData(menuData);
    }

    public override void SetMessageData(int dataIndex)
    {
        var severity = Cycled(ServerStatus, dataIndex, StatusType.Low);
        ServerStatusGroup.SetActive(severity != StatusType.Ignored);
        if (severity != StatusType.Ignored) ServerStatusIcon.SetImageAddress(AssetAddressUtility.ServerStatusIcon(severity));
        base.SetMessageData(dataIndex);
    }

    /// <summary>The dialog stays while the player reads more elsewhere.</summary>
    public override IEnumerator<Wait> CallResultsDelegateAfterPopping(Result result)
    {
        var page = MessageDialogCycleValue;
        var isLeft = result == Result.Accept || result == Result.Back && DialogInitData.ShowCloseButton;
        if (isLeft || page >= HasUrl.Length || !HasUrl[page])
        {
            yield return Wait.For(CloseWithAnswer(result));
            yield break;
        }
        CallResultsDelegate(result);
        ShowingDialog = true;
    }

    /// <summary>By the clock that dated them, which may be wrong: the account's is the server's.</summary>
    void ShowAge(long lastUpdateDate)
    {
        LastUpdatedLabel.Object.SetActive(lastUpdateDate > 0);
        if (lastUpdateDate <= 0) return;
        var key = TimeUtility.GetTimeSincePeriodStringDynamic(lastUpdateDate, Utc.GetDate(), out var count);
        LastUpdatedLabel.SetLocalizedText("[LAST_UPDATED_N]", key.Localize(count));
    }

    void ShowVersion()
    {
        var memberId = UserPreferences.Connection.OnlineServerLoginMemberId;
        var version = DeviceReport.Version;
        VersionMemberIdLabel?.SetLocalizedText("[GAME_VERSION_N]", memberId >= 0 ? $"{version}:{memberId}" : version);
    }

    /// <summary>A page for each announcement. One with a link has a button for it.</summary>
    public sealed class InitDataServerStatus(
        IReadOnlyList<ReltorServerStatus_Status> serverStatus, MultipleDelegate? resultsDelegate, long lastUpdateDate,
        string title = DEFAULT_TITLE, string defaultButtonText = DEFAULT_BUTTON_0_TEXT, bool forceEnableInput = false,
        LayoutData? layoutData = null, string dialogTag = "")
        : InitDataList(
            [title],
            [.. serverStatus.Select(status => LocalizationUtility.GetDescription(status))],
            [.. serverStatus.Select(status => HasLink(status) ? "[MORE_INFO_HEADER]" : defaultButtonText)],
            [.. serverStatus.Select(status => HasLink(status) ? defaultButtonText : "")],
            resultsDelegate, forceEnableInput, layoutData, dialogTag)
    {
        public StatusType[] StatusType { get; } = [.. serverStatus.Select(status => status.Type)];
        public bool[] HasUrl { get; } = [.. serverStatus.Select(HasLink)];

        /// <summary>In seconds since 1970; 0 when there are no news.</summary>
        public long LastUpdateDate { get; } = lastUpdateDate;

        static bool HasLink(ReltorServerStatus_Status status) => !string.IsNullOrEmpty(status.Url);
    }
}
