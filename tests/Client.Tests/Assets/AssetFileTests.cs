using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

public sealed class AssetFileTests : IDisposable
{
    const string Manifest = """
        { "Assets": { "GameData/A.json": "aaaa", "GameData/B.json": "bbbb", "Sound/C.bnk": "cccc" },
          "AssetLabels": { "gamedata": ["GameData/B.json", "GameData/A.json"], "enUS": ["GameData/A.json", "Sound/C.bnk"] } }
        """;

    readonly AssetBench bench = new();
    string? text;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AListedFileIsFetchedOnceAndThenAnswersInsideTheCall()
    {
        bench.UseManifest(Manifest);
        bench.Files["aaaa"] = "\uFEFFhello";
        bench.Manager.BeginLoadTextAsset("GameData/A.json", loaded => text = loaded);
        Assert.Null(text);
        bench.Frames(5);
        Assert.Equal("hello", text);

        Assert.False(bench.Manager.IsFileLoaded("GameData/A.json"));
        Assert.True(bench.Manager.UnloadLoadedAsset("GameData/A.json"));
        text = null;
        bench.Manager.BeginLoadTextAsset("GameData/A.json", loaded => text = loaded);
        Assert.Equal("hello", text);
        Assert.Equal(["manifest", "aaaa"], bench.Requests);
        Assert.Equal("aaaa", bench.Manager.GetAssetHashName("GameData/A.json"));
    }

    [Fact]
    public void ANewManifestDeletesOldFilesAndADamagedOneIsFetchedAgain()
    {
        foreach (var name in (string[])["bbbb", "old", "settings.json"]) bench.Storage.SaveAsset(name, "kept?");
        bench.Storage.SaveAsset("manifest", "{ half a manif");
        bench.UseManifest(Manifest);
        Assert.Equal(["bbbb", "manifest", "settings.json"], bench.Storage.GetAssetNames().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void TextsOfSeveralLabelsCarryThemAll()
    {
        bench.UseManifest(Manifest);
        bench.Storage.SaveAsset("aaaa", "A");
        Dictionary<string, string>? found = null;
        bench.Manager.BeginLoadTextAssetsFromLabel(texts => found = texts, "gamedata", "enUS");
        Assert.Equal(new() { ["GameData/A.json"] = "A" }, found);
        Assert.Throws<ArgumentException>(() => { bench.Manager.BeginLoadTextAssetsFromLabel(_ => { }); });
    }

    [Theory]
    [InlineData("baselua", "Shared/")]
    [InlineData("gamedata", "GameData/GameVariables.json")]
    public void WithoutAManifestTheGamesOwnContentAnswers(string label, string expected)
    {
        Dictionary<string, string>? found = null;
        bench.Manager.BeginLoadTextAssetsFromLabel(texts => found = texts, label);
        while (found == null) bench.Frames();
        Assert.Contains(found, entry => entry.Key.StartsWith(expected, StringComparison.Ordinal) && entry.Value != "");
    }

    [Fact]
    public void AllStatusEffectsComeAsOneText()
    {
        bench.Manager.BeginLoadTextAsset("Lua/StatusEffectDictionary", loaded => text = loaded);
        bench.Frames();
        Assert.NotEmpty(JsonUtility.DeserializeObject<Dictionary<string, string>>(text!)!);
    }

    [Fact]
    public void AFileOfTheGameComesAsBytesAndAMissingOneAfterItsMessage()
    {
        var files = new List<byte[]?>();
        foreach (var name in (string[])["GameVariables", "Nothing"]) bench.Manager.BeginLoadFile($"GameData/{name}.json", files.Add);
        bench.Frames(4);
        Assert.Equal([true, false], files.Select(file => file is { Length: > 0 }));
        Assert.Contains("[ERROR_LOAD_ADDRESSABLE]", Assert.Single(bench.Errors));
    }

    [Fact]
    public void ABinaryFileIsFetchedOnlyWhenTheDeviceHasAnotherOne()
    {
        bench.UseManifest(Manifest.Replace("cccc", HashUtility.HashSha256.ComputeHash("sound"), StringComparison.Ordinal));
        var stored = bench.Manager.GetAssetHashName("Sound/C.bnk");
        bench.Files[stored] = "sound";
        bench.Storage.SaveAsset("C.bnk", "an older sound");
        Run(bench.Manager.DownloadBinary("Sound/C.bnk"));
        bench.Storage.LoadAsset("C.bnk", out text);
        Assert.Equal("sound", text);
        Run(bench.Manager.DownloadBinary("Sound/C.bnk"));
        Assert.Single(bench.Requests, stored);
    }

    [Fact]
    public void HowLargeADownloadIsStaysUnknownUntilTheServerTells()
    {
        bench.UseManifest(Manifest);
        var size = new LongRef(-1);
        Run(bench.Manager.GetBinaryDownloadSize("Sound/C.bnk", size));
        Assert.Equal(-1, size.value);
        bench.Files["cccc"] = "sound";
        Run(bench.Manager.GetBinaryDownloadSize("Sound/C.bnk", size));
        Assert.Equal(5, size.value);
    }

    void Run(IEnumerator<Wait> work)
    {
        var task = bench.Engine.Tasks.Start(work);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            bench.Frames();
            return !task.IsRunning;
        }, TimeSpan.FromMinutes(1)));
    }
}
