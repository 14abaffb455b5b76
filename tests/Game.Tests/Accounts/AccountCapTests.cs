/*
 * Builds small accounts out of test resources and checks the limits worked out from them: room in
 * the vaults, stored chests, the errors of full vaults and the help texts for a cap. A TestAccount
 * is filled by its initializer or by Add and then becomes a Member, through assignment or through
 * Unpack, and the assertions ask that Member. Expected values are mostly written relative to
 * GameVariables, so a change to a base cap moves both sides together.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountCapTests
{
    static readonly GameVariables Variables = GameVariables.Inst;

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 7)]
    public void TheGuardAndPurchasesWidenTheVault(int guardLevel, int increase)
    {
        // The built room of 5 counts for gear alone, while the guard's level counts for both caps.
        // At level 7 gear has its base + 7 + 5 and spells their base + 7.
        Member member = new TestAccount
        {
            { "VaultCapacityGearType", 5 }, new TestResource("Guard", 1) { { "Level", guardLevel } },
        };
        Assert.Equal(Variables.BaseInventorySlotCap + increase + 5, member.GetResourceCap(ResourceCapType.GearType));
        Assert.Equal(Variables.BaseSpellSlotCap + increase, member.GetResourceCap(ResourceCapType.Spell));
    }

    [Fact]
    public void VipPlayersStoreMoreChests()
    {
        Member member = new TestAccount();
        // One paid day with no VipDay set is already enough to be VIP.
        Member vip = new TestAccount { { "VipTotalDays", 1 } };
        Assert.Equal(member.MaxStoredChests + Variables.VIPChestSlots, vip.MaxStoredChests);
    }

    [Fact]
    public void GemsHaveNoCap()
    {
        Member member = new TestAccount();
        // Having no limit is told by int.MaxValue, so callers can compare without a special case.
        // Count is no resource and throws.
        Assert.Equal(int.MaxValue, member.GetResourceCap(ResourceCapType.Gem));
        Assert.Throws<NotSupportedException>(() => member.GetResourceCap(ResourceCapType.Count));
    }

    [Theory]
    [InlineData(0, 0, "", "")]
    [InlineData(1, 0, "[ERROR_GEAR_VAULT_OVERFLOW]", "menu0=Inventory&data0=Gear")]
    [InlineData(0, 1, "[ERROR_MINION_VAULT_OVERFLOW]", "menu0=Tavern&tab0=MinionVault")]
    [InlineData(1, 1, "[ERROR_GEAR_MINION_VAULT_OVERFLOW]", "menu0=Inventory&data0=Gear")]
    public void FullVaultsKeepThePlayerFromBattle(int itemsOver, int minionsOver, string error, string deepLink)
    {
        var account = new TestAccount();
        // Exactly as many items as the cap is still a full vault without overflow; only the one
        // added by itemsOver tips it. Item ids start at 1000 and minion ids at 2000, so they stay
        // apart as long as there are at most 1000 items.
        for (var i = 0; i < Variables.BaseInventorySlotCap + itemsOver; i++)
            account.Add(new TestResource("Item", 1000 + i));
        for (var i = 0; i < Variables.BaseMinionSlotCap + minionsOver; i++)
            account.Add(new TestResource("Minion", 2000 + i));
        Member member = account;

        // When both vaults overflow there is one combined error, and its link leads to the gear.
        // The link is joined to the error by "|DeepLink+" only when the second argument asks for
        // it.
        Assert.Equal(error != "", member.AreVaultsOverflowing(out var plain, false));
        Assert.Equal(error, plain);
        member.AreVaultsOverflowing(out var withLink, true);
        Assert.Equal(error == "" ? "" : $"{error}|DeepLink+{deepLink}", withLink);
        // The account has no weapon, so battle is refused in every case and only the message
        // differs. That shows the order of the checks: an overflow is reported before the missing
        // weapon.
        Assert.False(member.CanStartBattle(out var battleError, false));
        Assert.Equal(error == "" ? "[ERROR_NO_WEAPON_EQUIPPED]" : error, battleError);
    }

    [Theory]
    [InlineData(ResourceCapType.Food, null, "[FOOD_CAPACITY_INCREASE_LOCKED]")]
    [InlineData(ResourceCapType.Food, 1, "[FOOD_CAPACITY_INCREASE]")]
    [InlineData(ResourceCapType.Food, 1000, null)]
    [InlineData(ResourceCapType.Coin, 1000, "[COIN_CAPACITY_INCREASE]")]
    [InlineData(ResourceCapType.Spell, 1, "[GUARD_CAPACITY_INCREASE_LOCKED]")]
    [InlineData(ResourceCapType.Chest, 1, null)]
    public void HelpTellsWhichFollowerRaisesACap(ResourceCapType cap, int? dragonLevel, string? help)
    {
        var account = new TestAccount();
        // Null leaves the account without a dragon, which gives the locked text for food. At level
        // 1000 the dragon has nothing left to add to food, but coins still show their help because
        // his level does not count for them. Spells look to the guard, who is missing in each
        // case.
        if (dragonLevel is { } level)
            account.Add(new TestResource("Dragon", 1) { { "Level", level } });
        Assert.Equal(help, account.Unpack().GetResourceCapIcreaseHelp(cap));
    }

    /// <summary>He adds no more room by himself then.</summary>
    [Theory]
    [InlineData(0, "[GUARD_CAPACITY_SHELVES]")]
    [InlineData(840, "[GUARD_CAPACITY_SHELVES]")]
    [InlineData(850, null)]
    public void AGrownGuardCanStillBuildShelves(int built, string? help)
    {
        // Level and rarity are both at their maximum, so only shelves can still add room. With 840
        // built the help is still given and with 850 it is gone.
        Member member = new TestAccount
        {
            { "VaultCapacityGearType", built },
            new TestResource("Guard", 1) { { "Level", Variables.MaxFollowerLevel }, { "CurrentRarity", Variables.MaxFollowerRarity } },
        };
        Assert.Equal(help, member.GetResourceCapIcreaseHelp(ResourceCapType.GearType));
    }

    [Fact]
    public void AStablemasterFindsBonusRewards()
    {
        Member member = new TestAccount { new TestResource("Stablemaster", 1) { { "Level", 7 } } };
        // The chance is a fraction and not a percentage: level 7 gives 0.07.
        Assert.Equal(0.07f, member.GetMissionBonusRewardChance());
    }

    /// <summary>The others are seen in the vault. The first and the last to come are being opened.</summary>
    [Fact]
    public void AnOverflowChestIsOneThatNobodyOpens()
    {
        var account = new TestAccount(date: 1000);
        // One chest more than the cap, with ids from 10 to 10 + BaseChestSlotCap. The two missions
        // below hold the first and the last of these ids.
        var chestCount = Variables.BaseChestSlotCap + 1;
        for (var i = 0; i < chestCount; i++)
            account.Add(new TestResource("ChestRegular", 10 + i));
        for (var i = 0; i < 2; i++)
            account.Add(new TestResource("Mission", 100 + i)
            {
                { "ChestResourceId", 10 + i * Variables.BaseChestSlotCap }, new TestResource("Timer", 200 + i) { { "EndDate", 1000 + i } },
            });
        Member member = account;

        Assert.Equal(12, member.GetOverflowChest()!.ResourceId);
        Assert.DoesNotContain(member.GetOverflowChest(), member.GetStoredChests());
        // The timers end at 1000 and 1001, and a timer counts as done at its end date itself. So
        // none is done at 999, one at 1000 and both at 1001.
        Assert.Equal((0, 1, 2), (
            member.GetNumCompletedChestMissions(999), member.GetNumCompletedChestMissions(1000),
            member.GetNumCompletedChestMissions(1001)));
        Assert.False(member.HasAvailableChestToOpen(999));
        Assert.True(member.HasAvailableChestToOpen(1000));
    }
}
