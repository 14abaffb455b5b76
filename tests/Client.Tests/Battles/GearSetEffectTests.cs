using System.Globalization;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class GearSetEffectTests(ServerContentFixture fixture)
{
    /// <summary>Rarer pieces promise more, and keep it.</summary>
    [Theory]
    [InlineData("Royal")]
    [InlineData("Savior")]
    [InlineData("Dwarven")]
    [InlineData("Night")]
    [InlineData("Guard")]
    public void ASetGivesWhatItPromises(string gearSet)
    {
        using var texts = new TextBench().Load();
        using var battle = new PlayedBattle(new BattleSetup(400024, 1, 14, 3), fixture.Content);
        foreach (var pieces in GameVariables.Inst.GearSetEffectPieceRequirements)
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            {
                var bonus = new GearSetBonusLuaObject(gearSet, pieces, rarity, -1);
                bonus.BeginInit(battle.Instance.LuaManager, battle.Game.PuzzleGameId, fixture.Content, null);
                Assert.Contains(
                    $">{FindGift(battle, bonus, rarity)}<", LocalizationUtility.GetGearSetEffectDescription(bonus.FileBase, rarity),
                    StringComparison.Ordinal);
            }
    }

    static string FindGift(PlayedBattle battle, GearSetBonusLuaObject bonus, int rarity)
    {
        if (bonus.InvokeOnQueryStatModifiers(0, new CharacterStats(), rarity, -1) is { } stats) return $"{stats.DamageBoost}%";
        if (bonus.InvokeOnDoHeal(0, 0, 1000, default, rarity, -1) is > 1000 and var healed) return $"{healed / 10 - 100}%";
        var (hero, gifts) = (battle.Game.PlayerCharacter, new List<string>());
        hero.CurrentStatusEffects.Clear();
        battle.Instance.OnClientActionExecute = action =>
        {
            if (action is BattleActionGiveSpellsMana mana) gifts.Add($"{mana.ManaToGivePerSpell![0]}");
            else if (action is BattleActionHeal armor)
                gifts.Add(string.Create(CultureInfo.InvariantCulture, $"{100f * armor.HealAmount / hero.LifePoints.TotalMax:0.#}%"));
        };
        bonus.InvokeOnEnemyEntered(hero.CharacterId, 1, 1, isFinalBattle: true, rarity, -1);
        bonus.InvokeOnCreateBigGem(hero.CharacterId, 0, GemColor.Blue, 1, rarity, -1);
        bonus.InvokeOnStartTurn(hero.CharacterId, 1, rarity, -1);
        battle.Instance.PopAllActions();
        return gifts.Distinct().Single();
    }
}
