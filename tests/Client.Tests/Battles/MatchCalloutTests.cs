using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class MatchCalloutTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AGreatMatchIsCountedBesideWhatItEarnsUntilTheNextOneIsPraised()
    {
        var ui = new PuzzleBattleUI { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") };
        var screen = new SceneObject("Interface", new RectTransform()) { ui, new SceneObject("Board", ui.Board), ui.Build() }.Awaken();
        ui.ShowComboDisplay(5, GemColor.Blue, default);
        ui.ShowBonusAPDisplay(1, 3, GemColor.Blue, new Vector3(0, ui.MatchCalloutEffectHeight, 0), isPlayer: true);
        bench.Frames(4);
        var open = FindOpen(ui);
        Assert.Equal(2, open.Length);
        Assert.False(open[0].Overlaps(open[1]));

        ui.ShowComboDisplay(3, GemColor.Red, default);
        bench.Frames(4);
        Assert.Single(FindOpen(ui));
        screen.Destroy();
    }

    /// <summary>The turn that has won them is over.</summary>
    [Fact]
    public void MovesThatAreWonAreExpectedAndNotLeft()
    {
        var ui = new PuzzleBattleUI { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") };
        var screen = new SceneObject("Interface", new RectTransform()) { ui, new SceneObject("Board", ui.Board), ui.Build() }.Awaken();
        var moves = ui.PlayerActionPointsDisplay;
        moves.Initialise(max: 9, current: 0, baseActionPoints: 2);
        moves.SetPreviewOffset(2);
        ui.ShowBonusAPDisplay(1, 2, GemColor.Blue, default, isPlayer: true);
        bench.Frames(200);
        Assert.Equal((0, 3), (moves.CurrentActionPoints, moves.Pips.Count(pip => pip.IsPreviewState)));
        screen.Destroy();
    }

    /// <summary>Nobody can read two texts through each other.</summary>
    [Fact]
    public void ItsPanelHidesWordsOverTheBoard()
    {
        var ui = new PuzzleBattleUI { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") };
        var screen = new SceneObject("Interface", new RectTransform()) { ui, new SceneObject("Board", ui.Board), ui.Build() }.Awaken();
        Tell();
        ui.ShowComboDisplay(5, GemColor.Blue, default);
        Tell();
        var drawn = ui.Object.GetComponentsInChildren<VyrnBehaviour>().Where(part => part is FloatingText or MatchCalloutEffect);
        Assert.Equal([typeof(FloatingText), typeof(FloatingText), typeof(MatchCalloutEffect)], drawn.Select(part => part.GetType()));
        screen.Destroy();

        void Tell() => ui.PlayFloatingTextEffect(FlyingTexts.Word("Word", 48, Color.White), "2 more", hasBonus: false, default);
    }

    static Rect[] FindOpen(PuzzleBattleUI ui) =>
    [
        .. ui.Object.GetComponentsInChildren<MatchCalloutEffect>()
            .Select(callout => callout.Rectangle!.GetWorldArea()).Where(area => area.Width > 1),
    ];
}
