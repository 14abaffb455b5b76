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
        var sums = new float[(int)RarityType.Count];
        var requirements = GameVariables.Inst.GearSetEffectPieceRequirements;
        foreach (var pieces in requirements)
        {
            var before = sums[^1] - sums[0];
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            {
                var bonus = new GearSetBonusLuaObject(gearSet, pieces, rarity, -1);
                bonus.BeginInit(battle.Instance.LuaManager, battle.Game.PuzzleGameId, fixture.Content, null);
                var gift = FindGift(battle, bonus);
                Assert.Contains(
                    $">{gift}<", LocalizationUtility.GetGearSetEffectDescription(bonus.FileBase, rarity), StringComparison.Ordinal);
                sums[rarity] += float.Parse(gift.TrimEnd('%'), CultureInfo.InvariantCulture);
                // Mana comes in whole points, so only the whole set can give more of it with each rarity.
                var least = gift.EndsWith('%') || pieces == requirements[^1] ? float.Epsilon : 0;
                if (rarity > 0) Assert.True(sums[rarity] - sums[rarity - 1] >= least, $"{pieces} pieces of rarity {rarity} give no more");
            }
            Assert.True(sums[^1] - sums[0] > before, $"the rarity of piece {pieces} does not count");
        }
    }

    /// <summary>Rarities count from the first one that wakes the ability.</summary>
    [Theory]
    [InlineData("Echo")]
    [InlineData("Kindling")]
    public void APieceGivesWhatItPromises(string ability)
    {
        using var texts = new TextBench().Load();
        using var battle = new PlayedBattle(new BattleSetup(400024, 1, 14, 3), fixture.Content);
        for (var rarity = GameVariables.Inst.ItemAbilityUnlockRarity; rarity < RarityType.Count; rarity++)
        {
            var piece = new ItemDataProgress { AbilityLuaAddress = ability, CurrentRarity = (int)rarity };
            piece.BeginInit(battle.Instance.LuaManager, battle.Game.PuzzleGameId, fixture.Content, null);
            Assert.Contains($" {FindGift(battle, piece)} mana", piece.GetAbilityOrFlavour(), StringComparison.Ordinal);
        }
    }

    /// <summary>Screens tell what stands in the game's variables; scripts give it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void SpellsOfOneColourGiveEachOtherWhatScreensTell(int spells)
    {
        const ManaSourceType color = ManaSourceType.Red;
        using var texts = new TextBench().Load();
        var variables = GameVariables.Inst;
        var hero = SampleHeroes.Create(1, 20);
        hero.Spells = [.. DataManager<SpellData>.Inst!.AllData!.Where(spell => spell.ManaSource == color).Take(spells)
            .Select(spell => new SpellDataProgress(spell.Id, 20, 0, 0, 0, 0, 0))];
        using var host = new BattleHost(
            DataManager<BattleData>.Get(400024)!, GearScoreDataManager.GetDataByLevel(20), fixture.Content, seed: 3);
        var game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
        var bonus = new GearSetBonusLuaObject(variables.SpellSetEffectName, spells, 0, (int)color);
        bonus.BeginInit(host.Instance.LuaManager, game.PuzzleGameId, fixture.Content, null);
        host.Instance.PopAllActions();
        var owner = game.PlayerCharacter.CharacterId;
        var mana = new List<int>();
        var damage = new List<int>();
        host.Instance.OnClientActionExecute = action =>
        {
            if (action is BattleActionGiveSpellsMana gift) mana.AddRange(gift.ManaToGivePerSpell!);
            else if (action is BattleActionDealDamage hit) damage.AddRange(hit.DamageData!.Select(part => part.BaseDamage));
        };

        bonus.InvokeOnStartBattle(owner, 1, 1, isFinalBattle: true, 0, (int)color);
        host.Instance.PopAllActions();
        var promised = variables.SpellSetManaAndManaDamageBonuses[bonus.FileBase];
        Assert.Equal(promised.Select(gift => (int)gift[0]), mana);
        mana.Clear();
        for (var spell = 0; spell < spells; spell++)
        {
            game.PlayerCharacter.CastingSpellIndex = spell;
            bonus.InvokeOnCastSpell(owner, hero.Spells[spell].SpellId, spell, color, 0, (int)color, spellCharges: 1);
        }
        host.Instance.PopAllActions();
        Assert.Equal(
            promised.Select((gift, spell) => MathUtility.Round(game.PlayerCharacter.GetSpellDamage(spell) * gift[1] / 100))
                .Where(more => more > 0), damage);
        // With more than one gift a turn, four cheap spells would fill each other without end.
        Assert.Equal(spells, mana.Count);
        Assert.Contains($" {mana[0]} mana ", LocalizationUtility.GetGearSetEffectDescription(bonus.FileBase, 0, elementIndex: (int)color));
        Assert.Equal(variables.SpellSetMasteryBonuses[bonus.FileBase],
            bonus.InvokeOnQueryStatModifiers(0, hero.CurrentStats!, 0, (int)color)!.Masteries![(int)color]);
    }

    static string FindGift(PlayedBattle battle, BattleEventLuaObjectBase bonus)
    {
        var rarity = bonus.LuaRarityIndex;
        if (bonus.InvokeOnQueryStatModifiers(0, new CharacterStats(), rarity, -1) is { } stats) return $"{stats.DamageBoost}%";
        if (bonus.InvokeOnDoHeal(0, 0, 1000, default, rarity, -1) is > 1000 and var healed) return $"{healed / 10 - 100}%";
        var hero = battle.Game.PlayerCharacter;
        var gifts = new List<string>();
        hero.CurrentStatusEffects.Clear();
        battle.Instance.OnClientActionExecute = action =>
        {
            if (action is BattleActionGiveSpellsMana mana) gifts.Add($"{mana.ManaToGivePerSpell![0]}");
            else if (action is BattleActionHeal armor)
                gifts.Add(string.Create(CultureInfo.InvariantCulture, $"{100f * armor.HealAmount / hero.LifePoints.TotalMax:0.#}%"));
        };
        bonus.InvokeOnEnemyEntered(hero.CharacterId, 1, 1, isFinalBattle: true, rarity, -1);
        bonus.InvokeOnCreateBigGem(hero.CharacterId, 0, GemColor.Blue, 1, rarity, -1);
        bonus.InvokeOnCastSpell(hero.CharacterId, 0, 0, ManaSourceType.Blue, rarity, -1, spellCharges: 1);
        bonus.InvokeOnStartTurn(hero.CharacterId, 1, rarity, -1);
        battle.Instance.PopAllActions();
        return gifts.Distinct().Single();
    }
}
