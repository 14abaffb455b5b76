using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Spells of one colour get a part of each match, and fill as much more slowly.</summary>
public sealed class SharedGemsTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    /// <summary>Only the cards of the hero's spells told it.</summary>
    [Theory]
    [InlineData(100001, "[COLLECTS_GEM_N_TO_CHARGE]")]
    [InlineData(100006, "[SHARES_N]")]
    public void ItIsToldWhereverASpellIsExplained(int casterId, string expected)
    {
        var data = DataManager<CharacterData>.Get(casterId)!;
        var progress = new CharacterDataProgress(data, level: 12, gearScore: 0, ignoreSpells: false);
        progress.CalculateStats(addSpellSetBonuses: false);
        var caster = new PuzzleCharacter(progress, 2, isPlayer: false, null, "", initialise: true);
        var spell = progress.Spells![0]!;
        var help = new BattleHelp { IsMoveTimerRunning = static () => false };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var button = StatusEffectIcon.Buff.Instantiate(root.Transform).Button;

        help.Explain(button, spell, caster);
        button.OnEnter!();
        help.ShowPlayerSpellTargetHelp(spell, caster);
        var closely = CharacterAbilities.Describe(data, new CharacterPreviewDetailedMenu.DetailedInitData(caster));

        Assert.All(
            [help.EnemyHelpDisplay.DescriptionSubText!.Text, help.PlayerTargetingHelpDisplay.DescriptionSubText!.Text,
                closely[1].MessageSubText],
            text => Assert.Equal(expected, text));
        root.Destroy();
    }
}
