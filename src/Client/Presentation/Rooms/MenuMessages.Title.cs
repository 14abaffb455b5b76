namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Before the game. Sizes are in KiB, times in seconds.

    public static readonly MenuMessage StartGame = new("StartLoadingGame");
    public static readonly MenuMessage<(string Type, int Size)> TellDownloadStarted = new("SendAnalyticsDownloadStarted");
    public static readonly MenuMessage<(string Type, int Size, int Percentage, int Time)> TellDownloadProgress = new(
        "SendAnalyticsDownloadProgress");
    public static readonly MenuMessage<(string Type, int Size, int Time)> TellDownloadCompleted = new("SendAnalyticsDownloadCompleted");
}
