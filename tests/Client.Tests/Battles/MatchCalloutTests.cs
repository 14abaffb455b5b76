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

    static Rect[] FindOpen(PuzzleBattleUI ui) =>
    [
        .. ui.EffectsArea.Object.GetComponentsInChildren<MatchCalloutEffect>()
            .Select(callout => callout.Rectangle!.GetWorldArea()).Where(area => area.Width > 1),
    ];
}
