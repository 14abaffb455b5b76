using Reltor;

namespace Ostrevan.Game.Tests.Kingdoms;

public class KingdomTests
{
    [Fact]
    public void AbsentFieldsReadAsTheirDefaults()
    {
        var kingdom = Trees.Kingdom(new ChangeLongSet("LeaderMemberId", 42));
        Assert.Equal((7, 3, -1, -1, -1),
            (kingdom.KingdomChapterBackground, kingdom.KingdomDefenceEnvironment, kingdom.KingdomDefenseHighestTier,
                kingdom.GlobalRankCached, kingdom.SeasonRankCached));
        Assert.Equal(42, kingdom.LastEditedKingdomNameMemberId);
        Assert.Equal([42], kingdom.GetUgcMemberIds());
        Assert.Empty(Trees.Kingdom().GetUgcMemberIds());
    }

    [Fact]
    public void InvitationOnlyIsAFieldOfItsOwn()
    {
        var kingdom = Trees.Kingdom(new ChangeIntSet("KingdomSettingsFlags", 1 + 2 + 16));
        Assert.True(kingdom is { PvPFocused: true, NewPlayerFriendly: true });
        Assert.False(kingdom.PvEFocused || kingdom.Casual || kingdom.Hardcore || kingdom.InviteOnly);

        kingdom.ApplyChangeSet(Trees.Set(new ChangeIntSet("IsInviteOnly", 1)));
        Assert.True(kingdom.InviteOnly);
    }

    [Fact]
    public void AnAuthorIsListedOnceAtTheLastPlace()
    {
        var kingdom = Trees.Kingdom(
            new ChangeLongSet("LastEditedKingdomMessageMemberId", 5),
            new ChangeLongSet("LastEditedKingdomRankName0_0MemberId", 6),
            new ChangeLongSet("LastEditedKingdomRankName2_1MemberId", 5));
        Assert.Equal([6, 5], kingdom.GetUgcMemberIds());
    }

    [Fact]
    public void TheTitleOfABlockedAuthorGivesWayToTheBuiltInOne()
    {
        var kingdom = Trees.Kingdom(
            new ChangeStringSet("KingdomRankName1_1", "Dame"),
            new ChangeLongSet("LastEditedKingdomRankName1_1MemberId", 5));
        var reader = Trees.Member(BlockedMemberResource.Create(5, "Ann", 1));

        Assert.Equal("Dame", kingdom.GetKingdomRankTitle(1, 1));
        Assert.Equal("[KINGDOM_RANK_FEMALE_01]", kingdom.GetKingdomRankTitle(1, 1, reader));
        Assert.Equal("[KINGDOM_RANK_MALE_02]", kingdom.GetKingdomRankTitle(2, 0));
    }

    [Fact]
    public void BazaarFieldsAreReadByIndex()
    {
        var kingdom = Trees.Kingdom(
            new ChangeIntSet("BazaarDealVIP1", 31), new ChangeStringSet("BazaarRecipe2", "ore"),
            new ChangeIntSet("BazaarRecipe1Tier", 4), new ChangeIntSet("BazaarRecipe0PurchaseCount", 8));
        Assert.Equal((31, 0), (kingdom.GetBazaaarDealId(1, true), kingdom.GetBazaaarDealId(1, false)));
        Assert.Equal(["", "", "ore"], kingdom.GetBazaarRecipeNames());
        Assert.Equal([0, 4, 0], kingdom.GetBazaarPurchaseTiers());
        Assert.Equal([8, 0, 0], kingdom.GetBazaarPurchaseCounts());
    }

    [Fact]
    public void AFailingChangeKeepsWhatWasAppliedBefore()
    {
        var kingdom = Trees.Kingdom();
        List<ResourceChange> seen = [];
        kingdom.OnResourceChangeAppliedEvent += (change, _, _) => seen.Add(change);
        var set = Trees.Set(
            new ChangeIntSet("Crests", 3), new ChangeIntRemove("Crests", 1), new ChangeIntSet("Ingot", 5));

        Assert.ThrowsAny<Exception>(() => kingdom.ApplyChangeSet(set));
        Assert.Equal((3, 0), (kingdom.Crests, kingdom.Ingots));
        Assert.Equal([set.Changes[0]], seen);
    }

    [Fact]
    public void AChangeSetAppliesOnce()
    {
        var set = Trees.Set(new ChangeIntAdd("Crests", 3));
        var kingdom = Trees.Kingdom();
        kingdom.ApplyChangeSet(set);
        kingdom.ApplyChangeSet(set);
        Assert.Equal(3, kingdom.Crests);
    }

    [Fact]
    public void AKingdomTravelsWhole()
    {
        var kingdom = Trees.Kingdom(
            new ChangeStringSet("Name", "Iron"), KingdomActivityResource.Create(5, KingdomActivityType.Join, ["Ann"]));
        kingdom.UgcMemberInfo = [new MinimalPublicMemberInfo { MemberId = 5, Name = "Ann" }];
        var blob = new Blob(16);
        blob.Pack(kingdom);
        blob.SetOffset(4);
        Assert.Equal(-141678714, blob.UnpackInt());

        blob.SetOffset(0);
        var copy = blob.UnpackObject<Kingdom>()!;
        copy.PostUnpack(null);
        Assert.Equal((9, "Iron", "Ann"), (copy.KingdomId, copy.Name, copy.GetUgcMemberName(5, null, null)));
        Assert.Equal("[\"Ann\"]", Assert.Single(copy.ActivityLog).LogParameters);
    }

    [Theory]
    [InlineData(3, Kingdom.DefenseRank.Gold, "kingdom_defense_gold_03", "kingdom_defense_failed_gold_03")]
    [InlineData(12, Kingdom.DefenseRank.Silver, "kingdom_defense_silver_12", "kingdom_defense_failed_silver_12")]
    public void DefenseRewardsAreNamedByTierAndRank(int tier, Kingdom.DefenseRank rank, string won, string lost)
    {
        Assert.Equal(won, Kingdom.GetKingdomDefenseRewardRecipeId(tier, rank));
        Assert.Equal(lost, Kingdom.GetKingdomDefenseFailedRewardRecipeId(tier, rank));
    }
}
