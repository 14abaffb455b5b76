using System.Globalization;
using System.Numerics;
using System.Reflection;
using Newtonsoft.Json;

namespace Ostrevan.Game.Tests.Variables;

public class VariablesFileTests
{
    [Fact]
    public void KeysAreFoundWithoutRegardToCaseAndUnknownOnesIgnored()
    {
        var variables = GameVariables.Read("""{ "basecoincap": 5, "NoSuchKey": 7 }""");
        Assert.Equal((5, 300), (variables.BaseCoinCap, variables.BaseFoodCap));
    }

    [Fact]
    public void ArraysAreReplacedAndListsAddedTo()
    {
        var variables = GameVariables.Read(
            """
            {
              "HeroRarityLevel": [0, 7],
              "BattleAI": { "AutoPlayBlockedModes": ["Dungeon"] },
              "Adventure": { "CompletedShopRecipeExclusions": ["more"] },
              "KingdomIngotMemberRewardTiers": [{ "RequiredCrests": 900, "IngotsRewarded": 3 }],
              "ChatRoomChannelData": [
                { "ChannelRange": { "Min": 5, "Max": 9 }, "ChannelName": "All", "SupportedLanguages": ["Korean"] }
              ]
            }
            """);
        Assert.Equal([0, 7], variables.HeroRarityLevel);
        Assert.Equal(
            [BattleData.Type.PvP, BattleData.Type.PvPInterception, BattleData.Type.Tutorial, BattleData.Type.Dungeon],
            variables.BattleAI.AutoPlayBlockedModes);
        Assert.Equal(7, variables.Adventure.CompletedShopRecipeExclusions.Count);
        Assert.Equal([50, 150, 250, 900], variables.KingdomIngotMemberRewardTiers.Select(tier => tier.RequiredCrests));
        Assert.Equal("All", variables.GetChatRoomByChannel(5)?.ChannelName);
        Assert.Null(variables.GetChatRoomByChannel(150));
    }

    [Fact]
    public void DictionariesAreMergedOneLevelDeep()
    {
        var variables = GameVariables.Read(
            """
            {
              "RelicTypeBackgroundAddresses": { "16": "Other" },
              "CraftCostForRecipe": { "armorer_random": { "BaseCost": { "Coin": 1 } } },
              "FollowerEvolveCostPerRarity": { "2": { "Ore": 4 }, "epic": { "Gem": 5 } }
            }
            """);
        Assert.Equal(10, variables.RelicTypeBackgroundAddresses.Count);
        Assert.Equal("Other", variables.RelicTypeBackgroundAddresses[16]);

        var cost = variables.CraftCostForRecipe["armorer_random"];
        Assert.Equal(new() { ["Coin"] = 1 }, cost.BaseCost);
        Assert.Null(cost.PerLevelCost);
        Assert.Equal(26, variables.CraftCostForRecipe.Count);
        Assert.Equal(new() { ["Ore"] = 4 }, variables.FollowerEvolveCostPerRarity[RarityType.Rare]);
        Assert.Equal(new() { ["Gem"] = 5 }, variables.FollowerEvolveCostPerRarity[RarityType.Epic]);
    }

    [Fact]
    public void RecordsAndGroupsAreReadMemberByMember()
    {
        var variables = GameVariables.Read(
            """
            {
              "BaseMissionTimesByChestTier": [{ "Item1": 3, "Item2": 4 }],
              "SalvagedShardRangesByRarity": [{ "X": 1.5, "Y": 2 }],
              "ChallengeLevelDataBySlot": [{ "UpperMinLevel": 6 }],
              "KingdomTitleMasterOfCoinStatBonus": { "Power": 3 },
              "CitadelResetRecipe": { "Changes": [] },
              "Settings": { "BlockQuitButtonAndroidDevices": [{ "Model": "x", "Versions": ["7"] }] },
              "QuestPassTaskDeepLinkData": {
                "Craft": { "DefaultDeepLink": "a", "Conditions": [{ "Key": "k", "intValue": 4, "DeepLink": "b" }] }
              },
              "Party": null
            }
            """);
        Assert.Equal([(3, 4)], variables.BaseMissionTimesByChestTier);
        Assert.Equal([new Vector2(1.5f, 2)], variables.SalvagedShardRangesByRarity);

        var slot = Assert.Single(variables.ChallengeLevelDataBySlot);
        Assert.Equal((0, 0, 0, 6),
            (slot.LowerHeroLevelPercentage, slot.UpperHeroLevelPercentage, slot.LowerMinLevel, slot.UpperMinLevel));

        var titleBonus = variables.KingdomTitleMasterOfCoinStatBonus;
        Assert.Equal((3, 5), (titleBonus.Power, titleBonus.CoinBonus));
        Assert.Equal("citadelresetlevel", variables.CitadelResetRecipe.Name);
        Assert.Empty(variables.CitadelResetRecipe.Changes!);
        Assert.Equal("x", variables.Settings.BlockQuitButtonAndroidDevices![3]!.Model);

        var condition = Assert.Single(variables.QuestPassTaskDeepLinkData["Craft"].Conditions);
        Assert.Equal(("k", 4, null, "b"),
            (condition.Key, condition.intValue, condition.stringValue, condition.DeepLink));
        Assert.Null(variables.Party);
    }

    [Fact]
    public void SomeValuesCannotBeSet()
    {
        var variables = GameVariables.Read(
            """
            {
              "DailyBountyTrackTiers": ["x"], "AvailableKingdomDefenseEnvironments": [1], "EndTurnGracePeriodMs": 7,
              "SpellSlotUnlockLevel": [1], "DailyBountyCost": [], "VariableHash": "x", "HelpCenterLinkGroups": null,
              "UgcSettings": { "SafeHeroName": "Someone" }, "MaxHeroExperience": 4, "PhobiaLocalSettings": { "0": 1 }
            }
            """);
        Assert.Equal(["bronze", "silver", "gold"], variables.DailyBountyTrackTiers);
        Assert.Equal((12, 50, 5, 1, "", 1, "Someone", 0),
            (variables.AvailableKingdomDefenseEnvironments.Length, variables.EndTurnGracePeriodMs,
                variables.SpellSlotUnlockLevel.Length, variables.DailyBountyCost.Length, variables.VariableHash,
                variables.HelpCenterLinkGroups.Count, variables.UgcSettings.SafeHeroName,
                GameVariables.GetLocalCachedPhobiaSetting(PhobiaType.Arachnophobia)));
    }

    [Fact]
    public void AChangeCannotBeWritten() =>
        Assert.ThrowsAny<JsonException>(() =>
            GameVariables.Read("""{ "VIPBaseDailyRewardsChangeSet": [{ "Hash": 3, "Value": 1 }] }"""));

    [Fact]
    public void TheFileSetsEveryPlainNumberAndSwitch()
    {
        var groups = typeof(GameVariables).GetProperties()
            .Where(property => property.PropertyType.DeclaringType == typeof(GameVariables))
            .Select(property => (Path: (string?)property.Name, Type: property.PropertyType));
        foreach (var (path, type) in groups.Prepend((null, typeof(GameVariables))))
        foreach (var key in type.GetProperties().Where(IsPlainKey))
        {
            var value = key.PropertyType == typeof(bool) ? "true" : "41";
            var json = $$"""{ "{{key.Name}}": {{value}} }""";
            var variables = GameVariables.Read(path == null ? json : $$"""{ "{{path}}": {{json}} }""");
            var owner = path == null ? variables : typeof(GameVariables).GetProperty(path)!.GetValue(variables);
            var read = Convert.ToString(key.GetValue(owner), CultureInfo.InvariantCulture);
            Assert.True(string.Equals(value, read, StringComparison.OrdinalIgnoreCase), $"{path}.{key.Name} is {read}");
        }
    }

    static bool IsPlainKey(PropertyInfo property) =>
        property is { CanWrite: true, PropertyType.IsPrimitive: true }
        && property.GetCustomAttribute<JsonIgnoreAttribute>() == null
        && !property.GetMethod!.IsStatic;
}
