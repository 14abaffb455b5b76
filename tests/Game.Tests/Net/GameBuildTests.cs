namespace Ostrevan.Game.Tests.Net;

public sealed class GameBuildTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("builds");

    public void Dispose() => root.Delete(recursive: true);

    /// <summary>A server on one system lets in players from all others.</summary>
    [Theory]
    [InlineData("GameData/Items.json", "{\r\n}\r\n", true)]
    [InlineData("Lua/.directory", "[View]", true)]
    [InlineData("GameData/Items.json", "{ }\n", false)]
    [InlineData("Lua/Spells/Ember.lua", "return 3\n", false)]
    [InlineData("Adventure/adv_0.json", "{ }\n", false)]
    public void ABuildIsKnownByItsRules(string file, string text, bool isSame)
    {
        foreach (var folder in new[] { "Adventure", "GameData", "Lua/Spells" }) root.CreateSubdirectory(folder);
        Write("GameData/Items.json", "{\n}\n");
        Write("Lua/Spells/Ember.lua", "return 2\n");
        var build = GameBuild.Find(root.FullName);
        Write(file, text);
        Assert.Equal(isSame, GameBuild.Find(root.FullName) == build);
    }

    void Write(string path, string text) => File.WriteAllText(Path.Combine(root.FullName, path), text);
}
