using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class GearSetEffectTests(ServerContentFixture fixture)
{
    /// <summary>Rarer pieces promise more, and keep it.</summary>
    [Theory]
    [InlineData("Royal")]
    [InlineData("Savior")]
    public void ASetGivesWhatItPromises(string gearSet)
    {
        using var texts = new TextBench().Load();
        using var battle = new PlayedBattle(new BattleSetup(400024, 1, 14, 3), fixture.Content);
        foreach (var pieces in GameVariables.Inst.GearSetEffectPieceRequirements)
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            {
                var bonus = new GearSetBonusLuaObject(gearSet, pieces, rarity, -1);
                bonus.BeginInit(battle.Instance.LuaManager, battle.Game.PuzzleGameId, fixture.Content, null);
                var given = bonus.InvokeOnQueryStatModifiers(0, new CharacterStats(), rarity, -1)?.DamageBoost
                    ?? bonus.InvokeOnDoHeal(0, 0, 1000, default, rarity, -1) / 10 - 100;
                Assert.Contains($">{given}%<", LocalizationUtility.GetGearSetEffectDescription(bonus.FileBase, rarity),
                    StringComparison.Ordinal);
            }
    }
}
