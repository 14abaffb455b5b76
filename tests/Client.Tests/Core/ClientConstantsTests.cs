using System.Numerics;
using Ostrevan.Playground;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class ClientConstantsTests
{
    [Theory]
    [InlineData("1.2.3.4", 3, "1.2.3")]
    [InlineData("1.2", 3, "1.2")]
    [InlineData("1.2.3.4", 0, "")]
    public void TheVersionIsCutToPlaces(string version, int places, string expected) =>
        Assert.Equal(expected, ClientConstants.GameVersionToPlaces(version, places));

    [Fact]
    public void AnchorsHavePivotsAndAnythingElseHasTheMiddle()
    {
        Assert.Equal(new Vector2(1, 0), ClientConstants.UI.GetPivotVectorForAnchor(Anchor.LowerRight));
        Assert.Equal(new Vector2(0.5f, 0.5f), ClientConstants.UI.GetPivotVectorForAnchor((Anchor)99));
    }

    [Fact]
    public void ScenesAreFoundByIndexAndByTheEndOfTheirPath()
    {
        var engine = new Engine();
        engine.Scenes.Register(new SceneFile("Scenes/Entry", () => []));
        engine.Scenes.Register(new SceneFile("Scenes/SCN_Main", () => []));
        Assert.True(LoadScene.DoesSceneExist("Main"));
        Assert.False(LoadScene.DoesSceneExist(""));
        Assert.False(LoadScene.DoesSceneExist("Scenes"));
        Assert.Equal([false, true, false], [LoadScene.DoesSceneExist(-1), LoadScene.DoesSceneExist(1), LoadScene.DoesSceneExist(2)]);

        LoadScene.LoadSceneByName("SCN_Main", SceneLoadMode.Replace);
        engine.Frame(0.1f);
        Assert.Equal("SCN_Main", engine.Scenes.Active.Name);
        LoadScene.GoToMainMenu();
        engine.Frame(0.1f);
        Assert.Equal("Entry", engine.Scenes.Active.Name);
    }
}
