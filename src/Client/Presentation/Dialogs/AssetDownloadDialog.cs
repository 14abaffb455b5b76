namespace Ostrevan.Client;

/// <summary>Whether to download everything now, or only what the game cannot begin without.</summary>
public sealed partial class AssetDownloadDialog : ChoiceDialog<AssetDownloadDialog, AssetDownloadDialog.Result>
{
    const string Address = AssetAddressConstants.Menu_AssetDownloadDialog;

    public enum Result { None = -1, CriticalAssets = 0, FullDownload = 1, Count = 2 }

    /// <summary>The rest of a partial download goes on while the player plays.</summary>
    public static bool IsBackgroundDownload { get; set; }

    public Label DownloadMessage { get; set; } = null!;
    public Label PartialDownloadTitle { get; set; } = null!;
    public Label FullDownloadTitle { get; set; } = null!;
    public Label PartialDownloadDescription { get; set; } = null!;
    public Label FullDownloadDescription { get; set; } = null!;
    public VyrnToggle PartialDownloadToggle { get; set; } = null!;
    public VyrnToggle FullDownloadToggle { get; set; } = null!;

    /// <summary>Ends when the dialog is answered. The sizes are in MB.</summary>
    public static TaskHandle ShowDialog(string criticalDownloadSize, string fullDownloadSize, bool isBackgroundDownload,
        Action<Result>? resultsDelegate, MenuSystem? menuSystem = null, bool forceEnableInput = false)
    {
        IsBackgroundDownload = isBackgroundDownload;
        return ShowDialog(Address, new InitData(criticalDownloadSize, fullDownloadSize, resultsDelegate, forceEnableInput), menuSystem);
    }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is not InitData data) throw new InvalidOperationException("No init data!");
        Init(data.PartialDownloadSize, data.FulldownloadSize, data.ResultsDelegate);
    }

    public void Init(string partialDownloadSize, string fullDownloadSize, Action<Result>? resultsDelegate)
    {
        DownloadMessage.SetLocalizedText("[ASSET_DOWNLOAD_MESSAGE_IOS]");
        PartialDownloadTitle.SetLocalizedText(
            IsBackgroundDownload ? "[ASSET_DOWNLOAD_PARTIAL_TITLE_IOS_ALT_HEADER]" : "[ASSET_DOWNLOAD_PARTIAL_TITLE_IOS_HEADER]");
        PartialDownloadDescription.SetLocalizedText("[ASSET_DOWNLOAD_PARTIAL_DESC_IOS]", fullDownloadSize);
        FullDownloadTitle.SetLocalizedText("[ASSET_DOWNLOAD_FULL_TITLE_IOS_HEADER]", fullDownloadSize);
        FullDownloadDescription.SetLocalizedText(
            IsBackgroundDownload ? "[ASSET_DOWNLOAD_FULL_DESC_ALT_IOS]" : "[ASSET_DOWNLOAD_FULL_DESC_IOS]", fullDownloadSize);
        Init(PartialDownloadToggle, resultsDelegate);
    }

    public void OnButtonSelectPartial() => selectedResult = Result.CriticalAssets;
    public void OnButtonSelectFull() => selectedResult = Result.FullDownload;

    public sealed class InitData(
        string partialDownloadSize, string fullDownloadSize, Action<Result>? resultsDelegate, bool forceEnableInput)
        : InitDataBase(resultsDelegate, forceEnableInput)
    {
        public string PartialDownloadSize { get; } = partialDownloadSize;
        public string FulldownloadSize { get; } = fullDownloadSize;
    }
}
