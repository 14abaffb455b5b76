using Ostrevan.Server;

namespace Ostrevan.Client.Tests.Server;

public sealed class ContentCheckTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("content");

    public ContentCheckTests() => folder.CreateSubdirectory("Lua/StatusEffects");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("Localization/Texts.json", """{"[KEY]": "Text"}""", """{"[KEY]": "Text", """)]
    [InlineData("Conversations/1.json", "[1, 2]", "[1, 2")]
    [InlineData("Server/News.json", "[]", "")]
    [InlineData("Server/New.recipes", """[<"gift", [], [{ChangeIntSet,"Coin",5}]>]""", """[<"gift", [], [{ChangeIntSet""")]
    [InlineData("Lua/Spells/Spell.lua", "local x = 1 return x", "local x = return x")]
    [InlineData("Lua/Spells/Spell.lua", "return {}", "\n")]
    [InlineData("Lua/Spells/Spell.lua", "return GEM_RED", "return GEM_REDD")]
    public void ADamagedFileIsNamed(string file, string sound, string damaged)
    {
        var path = Path.Combine(folder.FullName, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, sound);
        ContentCheck.Run(folder.FullName);
        File.WriteAllText(path, damaged);
        var exception = Assert.Throws<ContentException>(() => ContentCheck.Run(folder.FullName));
        Assert.StartsWith(file, exception.Message.Replace('\\', '/'));
    }
}
