/*
 * Checks how CharacterDataProgress passes battle events to the scripts of its items and set
 * bonuses, and how it joins their answers. ScriptedItem and ScriptedBonus replace the scripts and
 * note each call in a shared list, so that tests can compare order and arguments. Hero equips a
 * character and calls InitialiseItemCallbacks, which records who listens to which hook; the events
 * then go by that table and not by the items worn at the moment.
 */
using System.Text;
using static Ostrevan.BattleEventLuaObjectBase;

namespace Ostrevan.Game.Tests.Data;

public class ItemHookTests
{
    /// <summary>Stands in for a script: adds to what it is given and writes down that it was asked.</summary>
    sealed class ScriptedItem(string name, List<string> calls, params int[] hooks) : ItemDataProgress
    {
        public bool Answer { get; init; }

        /// <summary>
        /// Decides which events reach the item: one without a hook, such as the boots below, is not
        /// called.
        /// </summary>
        public override bool HasHook(int hookHash) => hooks.Contains(hookHash);

        public override PuzzleBattleDamageData InvokeOnTakeDamage(
            long characterId, int attackingCharacterId, PuzzleBattleDamageData damageData, int itemRarity,
            int itemElement)
        {
            calls.Add($"{name} {characterId} {damageData.TotalDamage} {itemRarity} {itemElement}");
            // Returns a changed copy, so the rise is seen by the next listener only if the result
            // is passed on.
            return new PuzzleBattleDamageData(damageData) { TotalDamage = damageData.TotalDamage + 1 };
        }

        public override bool InvokeCanBeInstantKilled(long ownerId, int itemRarity, int itemElement)
        {
            calls.Add(name);
            return Answer;
        }

        /// <summary>
        /// The refusing item gives a negative cap, to show that it does not hide the 30 of the
        /// other.
        /// </summary>
        public override float InvokeGetStartManaCap(long ownerId, int itemRarity, int itemElement) => Answer ? 30 : -5;

        public override CharacterStats InvokeOnQueryStatModifiers(
            int ownerId, CharacterStats characterStats, int itemRarity, int itemElement)
        {
            calls.Add($"{name} {ownerId} {characterStats.Power}");
            return new CharacterStats { Power = 5 };
        }
    }

    /// <summary>
    /// Takes part in all hooks, with rarity 1 and element -1 fixed in the constructor call.
    /// </summary>
    sealed class ScriptedBonus(List<string> calls) : GearSetBonusLuaObject("Guard", 2, 1, -1)
    {
        public override bool HasHook(int hookHash) => true;

        public override void InvokeOnStartTurn(long ownerId, int turnCount, int itemRarity, int itemElement) =>
            calls.Add($"bonus {turnCount} {itemRarity} {itemElement}");

        public override PuzzleBattleDamageData InvokeOnTakeDamage(
            long characterId, int attackingCharacterId, PuzzleBattleDamageData damageData, int itemRarity,
            int itemElement)
        {
            calls.Add($"bonus {damageData.TotalDamage} {itemRarity}");
            return damageData;
        }
    }

    static CharacterDataProgress Hero(GearSetBonusLuaObject[] bonuses, params (int Slot, ItemDataProgress Item)[] items)
    {
        var hero = new CharacterDataProgress { OwnerId = 7, GearSetBonuses = bonuses };
        foreach (var (slot, item) in items)
            hero.Items![slot] = item;
        // Must come last, as the table is built from the items and bonuses present at this call.
        hero.InitialiseItemCallbacks(null, false);
        return hero;
    }

    /// <summary>
    /// Slots set the order, not the order of equipping: the weapon in slot 0 comes before the helm
    /// in slot 7, and the bonuses follow. Damage goes from 10 to 11 to 12 on the way. Items report
    /// their rarity less two, so 5 arrives as 3 and an unset one as -2, while the bonus passes its
    /// 1 as it is.
    /// </summary>
    [Fact]
    public void DamagePassesFromItemToItemAndThenToTheBonuses()
    {
        var calls = new List<string>();
        var hero = Hero(
            [new ScriptedBonus(calls)],
            (7, new ScriptedItem("helm", calls, HashOnTakeDamage) { CurrentRarity = 5, ItemElement = 3 }),
            (0, new ScriptedItem("weapon", calls, HashOnTakeDamage)),
            (4, new ScriptedItem("boots", calls)));

        var damage = hero.OnTakeDamage(3, new PuzzleBattleDamageData { TotalDamage = 10 });
        hero.OnStartTurn(4);

        Assert.Equal(["weapon 7 10 -2 -1", "helm 7 11 3 3", "bonus 12 1", "bonus 4 1 -1"], calls);
        Assert.Equal(12, damage.TotalDamage);
    }

    /// <summary>
    /// One no is enough for a no, but the search does not stop there, since a script may do more
    /// than answer.
    /// </summary>
    [Fact]
    public void EverybodyIsAskedAlsoAfterANo()
    {
        var calls = new List<string>();
        int[] hooks = [HashCanBeInstantKilled, HashGetStartManaCap];
        var hero = Hero(
            [], (0, new ScriptedItem("a", calls, hooks)), (1, new ScriptedItem("b", calls, hooks) { Answer = true }));

        Assert.False(hero.CanBeInstantKilled());
        Assert.Equal(["a", "b"], calls);
        Assert.Equal(30, hero.GetStartManaCap());
    }

    /// <summary>
    /// Both scripts get the 100, not a sum that grows on the way. Their answers are added up, 5 and
    /// 5, and the result holds only the modifiers without the 100.
    /// </summary>
    [Fact]
    public void EveryScriptSeesTheUnchangedStats()
    {
        var calls = new List<string>();
        var hero = Hero(
            [], (0, new ScriptedItem("a", calls, HashOnQueryStatModifiers)),
            (1, new ScriptedItem("b", calls, HashOnQueryStatModifiers)));

        var modifiers = hero.QueryStatModifiers(2, new CharacterStats { Power = 100 });

        Assert.Equal(["a 2 100", "b 2 100"], calls);
        Assert.Equal(10, modifiers?.Power);
    }

    /// <summary>
    /// The table has to exist even without listeners. Values then come back as they were given,
    /// questions are answered with yes, the cap is -1 and the modifiers are null instead of zeros.
    /// </summary>
    [Fact]
    public void WithoutScriptsEverythingStaysAsItIs()
    {
        var hero = Hero([]);
        hero.OnStartTurn(1);

        Assert.Equal((5, 6, true, -1f), (hero.OnPrecreateBigGem(1, GemColor.Red, 5),
            hero.OnReceiveHeal(9, 6, BattleActionHeal.HealType.Life), hero.CanBeManaDrained(), hero.GetStartManaCap()));
        Assert.Null(hero.QueryStatModifiers(1, new CharacterStats()));
    }

    /// <summary>
    /// The line is written for each listener called, with a plain line feed. That of an item starts
    /// with its script address; a bonus has none, so its line starts with the owner, 7.
    /// </summary>
    [Fact]
    public void MatchesLeaveATrace()
    {
        var log = new StringBuilder();
        var hero = Hero(
            [new ScriptedBonus([])], (0, new ScriptedItem("a", [], HashOnMatchGems) { AbilityLuaAddress = "Cleave" }));

        hero.OnMatchGems(2, GemColor.Blue, 4, log);

        Assert.Equal("Cleave 7 2 Blue 4 -2 -1\n7 2 Blue 4 1 -1\n", log.ToString());
    }

    [Fact]
    public void TheTableIsKeptUntilItIsCleared()
    {
        var calls = new List<string>();
        var hero = Hero([], (0, new ScriptedItem("old", calls, HashCanBeInstantKilled)));
        hero.Items![0] = new ScriptedItem("new", calls, HashCanBeInstantKilled) { ItemId = 300000 };
        var completed = 0;

        // A table exists already, so it is kept and the old item still answers, but the callback
        // is run all the same.
        hero.InitialiseItemCallbacks(() => completed++, false);
        hero.CanBeInstantKilled();
        hero.ClearItemCallbacks();
        // After clearing, an event is an error and not silently dropped; a new table must be built
        // first, and that one finds the new item.
        Assert.Throws<InvalidOperationException>(() => hero.OnStartTurn(1));
        hero.InitialiseItemCallbacks(() => completed++, true);
        hero.CanBeInstantKilled();

        Assert.Equal(["old", "new"], calls);
        Assert.Equal(2, completed);
    }
}
