using Ostrevan.Game.Tests.Changes;

namespace Ostrevan.Game.Tests.Data;

public class MissionTests
{
    static readonly Dictionary<string, ResourceRecipe> Recipes = new()
    {
        ["Coins"] = new ResourceRecipe("Coins", null, [new ChangeIntAdd("Coin", 50)]),
        ["Gems"] = new ResourceRecipe("Gems", null, [new ChangeIntAdd("Gem", 2)]),
    };

    readonly RNGoddess rng = new(RNGoddess.Algorithm.MersenneTwister, true);

    static MissionDataManager Missions => MissionDataManager.InstType!;

    string[] Generate(RarityType rarity, out int draws)
    {
        var before = rng.GetSeedCount();
        var mission = (ChangeObjectAdd)Missions.GenerateNewMission(rarity, 7, rng, Recipes);
        draws = rng.GetSeedCount() - before;
        return [.. mission.Then!.Select(change => change.Text())];
    }

    [Fact]
    public void AMissionNeedsRewardsForItsRarity()
    {
        Assert.Equal(
            ["Errand", "Patrol", "Patrol", ""],
            new[] { RarityType.Common, RarityType.Uncommon, RarityType.Legendary, RarityType.Mythic }.Select(rarity =>
                string.Join(' ', Missions.GetAllMissionsOfRarity(rarity).Select(mission => mission.Name))));
    }

    [Fact]
    public void ASimpleMissionHasNoBonusAndNoRequirements()
    {
        Assert.Equal(
            [
                "{ChangeStringSet,\"Name\",\"Errand\"}", "{ChangeIntSet,\"Rarity\", 0}", "{ChangeIntSet,\"Status\", 0}",
                "{ChangeLongSet,\"Date\", 7}", "{ChangeStringSet,\"Reward\",\"[{ChangeIntAdd,\\\"Coin\\\",50}]\"}",
            ],
            Generate(RarityType.Common, out var draws));
        Assert.Equal(2, draws);
    }

    [Fact]
    public void ARareMissionAsksForStatsAndElements()
    {
        for (var seed = 1u; seed <= 20; seed++)
        {
            rng.seed(seed);
            var fields = Generate(RarityType.Legendary, out var draws);
            Assert.Equal("{ChangeIntArrayCreate,\"RequiredStats\",[1,2]}", fields[4]);
            Assert.Matches("RequiredElements\",\\[[24],[24]\\]", fields[5]);
            Assert.Equal("{ChangeStringSet,\"BonusReward\",\"[{ChangeIntAdd,\\\"Gem\\\",2}]\"}", fields[7]);
            Assert.Equal(7, draws);
        }
    }

    [Fact]
    public void ARewardNeedsARecipe() =>
        Assert.Equal(
            "No mission bonus reward: Lost for Patrol",
            Assert.Throws<KeyNotFoundException>(() => Generate(RarityType.Epic, out _)).Message);
}
