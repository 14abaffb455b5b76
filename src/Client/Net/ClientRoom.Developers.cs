namespace Ostrevan.Client;

// For developers: measurements, and accounts to begin with.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_UPLOAD_BENCHMARK = "Generic_UploadBenchmark";
    public const string SYNC_NAME_GET_BENCHMARK_LIST = "Generic_GetBenchmarkList";
    public const string SYNC_NAME_GET_ACCOUNT_TEMPLATES = "Generic_GetAccountTemplates";

    public SyncInfo Do_UploadBenchmark(
        string benchmarkType, string benchmarkName, string benchmarkFileExtension, string platform, string benchmarkData, string deviceName) =>
        Request(
            SYNC_NAME_UPLOAD_BENCHMARK, Do_Generic_Callback,
            benchmarkType, benchmarkName, benchmarkFileExtension, platform, benchmarkData, deviceName);

    /// <summary>The result is the list as JSON.</summary>
    public SyncInfo Do_GetBenchmarkList() => Request(SYNC_NAME_GET_BENCHMARK_LIST, (sync, reply) =>
    {
        sync.result = reply.UnpackString();
        NotifySyncInfoDone(sync);
    });

    /// <summary>The result is a pair of texts.</summary>
    public SyncInfo Do_GetAccountTemplates() => Request(SYNC_NAME_GET_ACCOUNT_TEMPLATES, (sync, reply) =>
    {
        sync.result = Tuple.Create(reply.UnpackString(), reply.UnpackString());
        NotifySyncInfoDone(sync);
    });
}
