using System.Diagnostics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Fetches content before the game begins, if the player wants all of it at once. The rest comes when it is needed.</summary>
/// <param name="controller">Tells the server how it goes.</param>
/// <param name="isNew">Whoever plays for the first time is not asked.</param>
sealed class ContentDownload(LoadingBarMenu bar, RoomController controller, IContentSource content, bool isNew)
{
    const float StepTime = 0.4f, Start = 0.6f, Length = 0.35f, Megabyte = 1024 * 1024;
    const string Kind = "FULL";

    /// <summary>How <see cref="Settings.MobileDownloadsMode"/> is kept.</summary>
    public const int NotChosen = 0, OnDemand = 1, AllAtOnce = 2;

    static readonly string[] labels = [Label_LoadBG02, Label_LoadBG03, Label_Standard];
    static readonly float[] milestones = [0.25f, 0.5f, 0.75f];

    readonly long begun = Stopwatch.GetTimestamp();
    int milestonesPassed, kilobytes;

    int Seconds => (int)Stopwatch.GetElapsedTime(begun).TotalSeconds;

    public IEnumerator<Wait> RunAsync()
    {
        bar.SetText("[DOWNLOADING_SIZE]", 0.52f);
        long? size = null;
        content.BeginGetDownloadSize(labels, answer => size = answer);
        yield return Wait.Until(() => size != null, mayLast: true);
        bar.BeginSetProgress(0.55f, StepTime);
        if (size < 1) yield break;
        if (Settings.MobileDownloadsMode == AllAtOnce || Settings.MobileDownloadsMode == NotChosen && !isNew)
            yield return Wait.For(AssetDownloadDialog.ShowDialog(
                InMegabytes(0), InMegabytes(size!.Value), isBackgroundDownload: false,
                answer => Settings.MobileDownloadsMode = answer == AssetDownloadDialog.Result.CriticalAssets ? OnDemand : AllAtOnce));
        if (Settings.MobileDownloadsMode == AllAtOnce) yield return Wait.For(DownloadAsync(size!.Value));
    }

    /// <summary>Tells whoever has not been asked, once, that the rest comes later.</summary>
    public static IEnumerator<Wait> TellNewcomerAsync(IContentSource content)
    {
        if (Settings.MobileDownloadsMode != NotChosen) yield break;
        long? size = null;
        content.BeginGetDownloadSize(labels, answer => size = answer);
        yield return Wait.Until(() => size != null, mayLast: true);
        if (size < 1) yield break;
        MessageDialog.ShowMessage(
            "[ASSET_DOWNLOAD_TITLE]", "[ASSET_DOWNLOAD_PARTIAL_DESC_IOS]".Localize(InMegabytes(size!.Value)), "[OKAY]",
            resultsDelegate: _ => Settings.MobileDownloadsMode = OnDemand);
    }

    IEnumerator<Wait> DownloadAsync(long size)
    {
        kilobytes = (int)(size / 1024);
        Debug.Log($"Downloading {InMegabytes(size)} MB of assets...");
        DownloadProgressDisplay display = null!;
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Overlay, Menu_DownloadProgress, pushMenuDelegate: menu => display = (DownloadProgressDisplay)menu));
        Tell(MenuMessages.TellDownloadStarted, (Kind, kilobytes));
        var operation = content.DownloadDependenciesAsync(labels);
        DownloadProgressDisplay.ShowProgress(operation, size);
        while (!operation.IsDone)
        {
            var done = operation.PercentComplete;
            bar.SetTextImmediate("[DOWNLOADING_IN_PROGRESS]".Localize(), Start + done * Length);
            display.SetTextImmediate(
                LocalizationManager.GetText("[DOWNLOADING_N/N_SIZE]", InMegabytes((long)(done * size)), InMegabytes(size)), done);
            CheckAnalyticsDownloadProgress(done);
            yield return Wait.NextFrame;
        }
        display.CloseMenu();
        // What is missing still comes when it is needed, and at the next login the player is asked again.
        if (operation.HasFailed) yield break;
        yield return Wait.While(() => CheckAnalyticsDownloadProgress(1), mayLast: true);
        Tell(MenuMessages.TellDownloadCompleted, (Kind, kilobytes, Seconds));
    }

    /// <summary>True when the next quarter has been passed.</summary>
    bool CheckAnalyticsDownloadProgress(float done)
    {
        if (milestonesPassed >= milestones.Length || done < milestones[milestonesPassed]) return false;
        var percentage = (int)(milestones[milestonesPassed++] * 100);
        Tell(MenuMessages.TellDownloadProgress, (Kind, kilobytes, percentage, Seconds));
        return true;
    }

    void Tell<T>(MenuMessage<T> message, T data) => controller.OnControllerEvent(null, message.Name, data);

    static string InMegabytes(long bytes) => LocalizationManager.Localize(bytes / Megabyte, '0');
}
