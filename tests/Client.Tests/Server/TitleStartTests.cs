using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a player waits for before the first press. It is counted, so that it can't grow unnoticed.</summary>
public sealed class TitleStartTests(ServerContentFixture fixture)
{
    const int MostFrames = 6, MostPictures = 22;

    /// <summary>All else is read behind the title, or when the player wants to play.</summary>
    static readonly string[] needed = ["Localization/Tarnwyrd_Core_enUS.json", "Sprites"];

    [Fact]
    public async Task TheTitleTakesAPressAfterAFewFramesFromItsTextsAndPicturesAlone()
    {
        var folder = Directory.CreateTempSubdirectory("content");
        foreach (var path in needed) Link(folder, path);
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false, content: new Content(folder.FullName));

        var title = game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);

        Assert.InRange(game.Engine.Clock.Frame, 1, MostFrames);
        Assert.True(title.PressToContinueButton.IsInteractable);
        Assert.Empty(game.Engine.Assets.Missing);
        Assert.InRange(game.Engine.Assets.Count<Sprite>(), 1, MostPictures);
        Assert.Empty(game.Errors);
        folder.Delete(recursive: true);
    }

    static void Link(DirectoryInfo folder, string path)
    {
        var place = Path.Combine(folder.FullName, path);
        var source = Path.Combine(AppContext.BaseDirectory, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.CreateSymbolicLink(place, source);
    }
}
