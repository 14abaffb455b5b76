namespace Ostrevan.Client;

// For developers: measurements, and accounts to begin with.
public abstract partial class ClientRoom
{
    public SyncInfo<ValueTuple> Do_UploadBenchmark(
        string benchmarkType, string benchmarkName, string benchmarkFileExtension, string platform, string benchmarkData, string deviceName) =>
        Request(Requests.UploadBenchmark, (benchmarkType, benchmarkName, benchmarkFileExtension, platform, benchmarkData, deviceName));

    /// <summary>The result is the list as JSON.</summary>
    public SyncInfo<string> Do_GetBenchmarkList() => Request(Requests.GetBenchmarkList, default(ValueTuple));

    public SyncInfo<(string, string)> Do_GetAccountTemplates() => Request(Requests.GetAccountTemplates, default(ValueTuple));
}
