/*
 * Checks what an account adds to its hero's stats and how its power level is found. The first
 * tests put followers, citadel and goals into an account and pass plain stats through
 * ApplyAccountStatModifiers; the last compares GetMemberPowerLevel with the power calculated for
 * an active hero in known gear.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountStatTests
{
    /// <summary>Of 1000 points the bard gives 2 percent, the citadel 6, the goals 1.</summary>
    [Theory]
    [InlineData(true, 1090)]
    [InlineData(false, 1070)]
    public void EveryBonusIsAShareOfTheHerosOwnStats(bool isPvP, int power)
    {
        // The bard counts only in PvP: 1000 + 20 + 60 + 10 = 1090, and 1070 without him. Goals are
        // kept in tenths of a percent, so 50 is 5 percent of the 400 masteries, or 20, and the
        // bard's 2 percent add 8 more. Compounding the shares would give 1092 power.
        Member member = new TestAccount
        {
            { "KingdomFlags", (int)KingdomFlags.MasterOfCoin },
            new TestResource("Bard", 1) { { "Level", 8 } },
            new TestResource("Merchant", 2) { { "Level", 4 } },
            new TestResource("Citadel", 3) { { "OffenseSkill0", 3 } },
            new TestResource("GoalsBonusStats", 4) { { "Power", 10 }, { "Masteries", 50 }, { "CoinBonus", 20 } },
        };
        var own = new CharacterStats { Power = 1000, Masteries = [0, 400, 0, 0, 0] };

        var stats = member.ApplyAccountStatModifiers(own, isPvP);

        Assert.Equal(power, stats.Power);
        Assert.Equal([0, isPvP ? 428 : 420, 0, 0, 0], stats.Masteries!);
        // The goals' 20 gives 2; the other 7 come from the merchant and the MasterOfCoin flag.
        Assert.Equal(2 + 2 + 5, stats.CoinBonus);
        // The stats passed in must stay as they were, so the result is a separate object.
        Assert.Equal(1000, own.Power);
    }

    [Fact]
    public void GoalsMayGiveNothing()
    {
        Member member = new TestAccount { new TestResource("GoalsBonusStats", 4) };
        Assert.False(member.GoalsBonusStats!.HasAnyBonuses);
        Assert.Equal(7, member.ApplyAccountStatModifiers(new CharacterStats { Power = 7 }, false).Power);
    }

    [Fact]
    public void ThePowerLevelIsThatOfTheBestGear()
    {
        // Both mails are owned whichever is worn, and they differ only in rarity, so the better
        // one can always be chosen.
        TestAccount Wearing(int itemResourceId) => new()
        {
            { "HighestHeroLevel", 20 },
            new TestResource("Hero", 1) { { "Level", 5 } },
            new TestResource("Hero", 2)
            {
                { "Active", 1 }, { "Level", 20 }, { "ActiveLoadoutId", 3 },
                new TestResource("Loadout", 3) { { "EquipSlotTypeChestpiece", itemResourceId }, { "Spell0", 11 } },
            },
            new TestResource("Spell", 11) { { "SpellId", 200001 }, { "Level", 7 } },
            MailOfRarity(21, RarityType.Common), MailOfRarity(22, RarityType.Epic),
        };

        Assert.Equal(PowerOfActiveHero(Wearing(22)), Wearing(21).Unpack().GetMemberPowerLevel(false, -1, -1, null));
        // Without this the equality above would prove nothing, as it would also hold if rarity did
        // not matter.
        Assert.NotEqual(PowerOfActiveHero(Wearing(21)), PowerOfActiveHero(Wearing(22)));

        static TestResource MailOfRarity(int resourceId, RarityType rarity) => new("Item", resourceId)
        {
            { "ItemId", 300001 }, { "Level", 9 }, { "Element", -1 }, { "CurrentRarity", rarity },
        };

        // Calculates from what the active hero wears, with no search for better gear, and so
        // serves as the measure for the account's own result.
        static int PowerOfActiveHero(Member member) => BattleGameUtility.CalculatePowerLevel(
            member.GetActiveHero()!.GetCharacterDataProgress(member, false, false, false, true), false);
    }
}
