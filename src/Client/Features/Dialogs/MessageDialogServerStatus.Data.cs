using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client;

public sealed partial class MessageDialogServerStatus
{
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

        /// <summary>In seconds since 1970; 0 when nobody knows.</summary>
        public long LastUpdateDate { get; } = lastUpdateDate;

        static bool HasLink(ReltorServerStatus_Status status) => !string.IsNullOrEmpty(status.Url);
    }
}
