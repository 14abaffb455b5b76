namespace Ostrevan.Client;

// For developers: measurements, accounts to begin with, and what players may not do.
public abstract partial class ClientRoom
{
    public SyncInfo<ValueTuple> Do_UploadBenchmark(
        string benchmarkType, string benchmarkName, string benchmarkFileExtension, string platform,
        string benchmarkData, string deviceName) =>
        Request(Requests.UploadBenchmark, (benchmarkType, benchmarkName, benchmarkFileExtension, platform, benchmarkData, deviceName));

    /// <summary>The result is the list as JSON.</summary>
    public SyncInfo<string> Do_GetBenchmarkList() => Request(Requests.GetBenchmarkList, default(ValueTuple));

    public SyncInfo<(string, string)> Do_GetAccountTemplates() => Request(Requests.GetAccountTemplates, default(ValueTuple));

    public SyncInfo<List<ResourceChange>> Do_ApplyAccountTemplates(string templateJson) =>
        Change(Requests.ApplyAccountTemplate, templateJson);

    public SyncInfo<List<ResourceChange>> Do_Cheat(string type, int[] ints, string[] strings, long[] longs) =>
        Request(Requests.Cheat, (type, ints, strings, longs), ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_Cheat(string type, params int[] values) => Do_Cheat(type, values, [], []);
    public SyncInfo<List<ResourceChange>> Do_Cheat(string type, long value) => Do_Cheat(type, [], [], [value]);
    public SyncInfo<List<ResourceChange>> Do_Cheat(string type, string text, long value) => Do_Cheat(type, [], [text], [value]);

    public SyncInfo<List<ResourceChange>> Do_CheatApplyUserDataObject(string cheatUserDataObjectJson) =>
        Request(Requests.ApplyUserData, cheatUserDataObjectJson, Apply);

    public SyncInfo<List<ResourceChange>> Do_CheatApplyUserDataObject(CheatUtility.CheatUserDataObject hero) =>
        Do_CheatApplyUserDataObject(JsonUtility.SerializeObject(hero));

    public SyncInfo<ValueTuple> Do_CheatCrashServer(ServerCrashType serverCrashType) => Request(Requests.CrashServer, serverCrashType);
}
