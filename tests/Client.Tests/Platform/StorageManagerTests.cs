using System.Text;

namespace Ostrevan.Client.Tests.Platform;

public sealed class StorageManagerTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("storage");
    readonly StorageManager storage;

    public StorageManagerTests() => storage = new StorageManager(folder.FullName);

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("")]
    [InlineData("{\"when\":\"2024-05-01T10:00:00Z\"}")]
    [InlineData("\uFE81 Größe 🐉")]
    public void TextsComeBackPlainAndScrambled(string text)
    {
        storage.Save("plain", text);
        storage.Save("scrambled", text, useCryptKeeper: true);

        Assert.True(storage.Load("plain", out var plain));
        Assert.True(storage.Load("scrambled", out var unscrambled, useCryptKeeper: true));
        Assert.Equal((text, text), (plain, unscrambled));
        if (text != "") Assert.NotEqual(text, File.ReadAllText(storage.GetFullAssetPath("scrambled")));
    }

    [Fact]
    public void ObjectsComeBackAndBytesAreStoredAsTheyAre()
    {
        byte[] bytes = [0, 255, 7];
        storage.Save("bytes", bytes);
        storage.Save("list", new List<string> { "2024-05-01T10:00:00Z" }, useCryptKeeper: true);

        Assert.Equal(bytes, File.ReadAllBytes(storage.GetFullAssetPath("bytes")));
        Assert.True(storage.Load("bytes", out byte[]? loaded));
        Assert.Equal(bytes, loaded);
        Assert.True(storage.Load("list", out List<string>? list, useCryptKeeper: true));
        Assert.Equal(["2024-05-01T10:00:00Z"], list);
    }

    [Theory]
    [InlineData("{ half")]
    [InlineData("")]
    public void OnlyAFileWithDamagedContentIsDeleted(string damaged)
    {
        storage.SaveAsset("object", damaged);
        Assert.False(storage.Load("object", out List<int>? _));
        Assert.False(storage.DoesAssetExist("object"));

        storage.SaveAsset("busy", "[1]");
        using (File.Open(storage.GetFullAssetPath("busy"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(storage.Load("busy", out List<int>? _));
            storage.LoadAsset("busy", out byte[]? bytes);
            Assert.Null(bytes);
        }
        Assert.True(storage.Load("busy", out List<int>? numbers));
        Assert.Equal([1], numbers);
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/outside")]
    [InlineData("")]
    public void NamesThatLeadOutOfTheFolderNameNoFile(string name)
    {
        storage.SaveAsset(name, "text");
        storage.DeleteAsset(name);
        Assert.False(storage.DoesAssetExist(name));
        Assert.False(storage.Load(name, out _));
        Assert.Empty(folder.GetFiles());
    }

    [Fact]
    public void CompressedFilesAreReadBack()
    {
        storage.SaveAsset("text", "Ostrevan");
        var source = storage.GetFullAssetPath("text");
        var target = storage.GetFullAssetPath("text.gz");

        GZIPHelper.Compress(source, source + ".zip");
        GZIPHelper.Compress(source, target);

        Assert.False(File.Exists(source + ".zip"));
        Assert.Equal("Ostrevan", GZIPHelper.Decompress(File.ReadAllBytes(target)));
        Assert.Equal("", GZIPHelper.Decompress([]));
        Assert.Throws<InvalidDataException>(() => GZIPHelper.Decompress(Encoding.UTF8.GetBytes("not compressed")));
    }
}
