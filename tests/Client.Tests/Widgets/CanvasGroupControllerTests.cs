using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class CanvasGroupControllerTests
{
    readonly Engine engine = new();
    readonly CanvasGroup group = new();
    readonly CanvasGroupController panel;

    public CanvasGroupControllerTests()
    {
        panel = new CanvasGroupController { CanvasGroup = group };
        new SceneObject("Panel") { group, panel }.Awaken();
    }

    [Theory]
    [InlineData(0, 8)]
    [InlineData(0.5f, 4)]
    [InlineData(1, 0)]
    public void ARateIsTheTimeOfAWholeFade(float from, int expected)
    {
        group.Alpha = from;
        var frames = 0;
        var isDone = false;
        panel.BeginFadeInByRate(1, () => isDone = true);
        for (; !isDone && frames < 20; frames++) engine.Frame(0.125f);
        Assert.Equal((expected, 1f), (frames, panel.Alpha));
    }

    [Fact]
    public void AReplacedFadeNeverReports()
    {
        var reports = 0;
        panel.BeginFade(0, 1, 0.5f, () => reports++);
        engine.Frame(0.125f);
        panel.SetAlpha(1.5f);
        for (var i = 0; i < 8; i++) engine.Frame(0.125f);
        Assert.Equal((0, 1f), (reports, panel.Alpha));
    }

    [Fact]
    public void InputComesBackWhenThePanelIsFullyShown()
    {
        group.Alpha = 0;
        panel.BeginSetActivatedStateAndFade(true, 0.25f, onlyRaycasts: true);
        Assert.Equal((true, false), (group.Interactable, group.BlocksRaycasts));
        for (var i = 0; i < 3; i++) engine.Frame(0.125f);
        Assert.Equal((true, true, 1f), (group.Interactable, group.BlocksRaycasts, group.Alpha));
    }

    [Fact]
    public void WithoutAGroupNothingChanges()
    {
        panel.CanvasGroup = null;
        panel.SetAlpha(0);
        Assert.Equal((panel.AlphaCoroutineHandle, 0f, 1f), (panel.BeginFade(0, 1, 1), panel.Alpha, group.Alpha));
    }
}
