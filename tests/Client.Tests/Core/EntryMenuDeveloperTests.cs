using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Core;

/// <summary>What developers can choose before the game begins.</summary>
public sealed class EntryMenuDeveloperTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly SaveDataManager before = SaveDataManager.Inst;
    readonly EntryMenu menu = new();

    public EntryMenuDeveloperTests()
    {
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        new SceneObject("EntryMenu") { menu };
        menu.ShowDeveloperScreen();
    }

    public void Dispose()
    {
        FPSCounter.Instance?.Object.Destroy();
        bench.Frames();
        SaveDataManager.Inst = before;
        bench.Dispose();
    }

    [Theory]
    [InlineData("""{"Staging": "a", "Production": "b"}""", "Production", "Production")]
    [InlineData("""{"Staging": "a", "Production": "b"}""", "Elsewhere", "Staging")]
    [InlineData("""{"Staging": "a"}""", "Production", "Staging")]
    [InlineData("{}", "Production", "")]
    public void AServerOfTheListIsChosen(string list, string saved, string chosen)
    {
        Connection.OnlineServerEnvironment = saved;
        var file = Path.GetTempFileName();
        File.WriteAllText(file, list);
        WebRequest? answer = null;
        bench.Engine.Web.Get(new Uri(file), request => answer = request);
        SpinWait.SpinUntil(() => { bench.Frames(); return answer != null; }, TimeSpan.FromMinutes(1));
        File.Delete(file);

        menu.SetUpEnvironmentOptions(answer!);

        Assert.Equal(chosen, Connection.OnlineServerEnvironment);
        Assert.Equal(chosen != "", menu.PlayGameButton.Interactable);
        Assert.EndsWith(chosen == "" ? "to continue" : " - " + chosen, menu.PlayGameButtonText.Text);
    }

    [Fact]
    public void FrameRatesGoRound()
    {
        menu.SetCurrentFramerate(SystemUtility.FrameRateState.FPS_30);
        menu.ToggleCurrentFramerate();
        Assert.Equal("FPS 120", menu.CurrentFramerateText.Text);
        menu.ToggleCurrentFramerate();
        Assert.Equal("Unlimited", menu.CurrentFramerateText.Text);
    }

    [Fact]
    public void TheWorldIsDrawnWithFewerPixels()
    {
        var slider = menu.SettingsMenuCanvas!.GetComponentsInChildren<Slider>(includeInactive: true)
            .Single(slider => slider.Maximum == 100);
        slider.Value = 50;
        Assert.Equal((0.5f, "50%"), (DynamicResolution.Scale, menu.ResolutionScaleText.Text));
        slider.Value = 100;
        Assert.Equal(1, DynamicResolution.Scale);
    }

    [Fact]
    public void TheCounterComesWhenItIsFirstWanted()
    {
        FpsCounter.Show = true;
        ProfilingTools.SetFPSCounterActive(false);
        Assert.True(FpsCounter.Show);

        ProfilingTools.SetFPSCounterActive(true);
        for (var i = 0; i < 3; i++) bench.Engine.Frame(0.02f);
        var counter = FPSCounter.Instance!;
        Assert.Equal((50, 50, 50), (MathF.Round(counter.CurrentFPS), MathF.Round(counter.MinFPS), MathF.Round(counter.MaxFPS)));
        ProfilingTools.SetFPSCounterActive(false);
        Assert.False(FpsCounter.Show || counter.Object.ActiveSelf);
    }

    [Fact]
    public void TheCounterIsThereAgainInTheNextGame()
    {
        FpsCounter.Show = true;
        ProfilingTools.InitialiseCheats();
        Assert.True(FPSCounter.Instance!.Object.ActiveSelf);
        ProfilingTools.ToggleFPSCounter();
        Assert.False(FpsCounter.Show);
    }
}
