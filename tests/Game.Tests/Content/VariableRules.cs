using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Game.Tests.Content;

/// <summary>The content that the rules of the game ask for by themselves.</summary>
static class VariableRules
{
    public static void Check(AuthoredContent content)
    {
        const string file = AssetAddressConstants.VariableDataJsonAddress;
        var variables = content.Variables;
        var known = content.Known;
        var check = new RecordCheck(content.Faults, file, "with the built-in values");
        CheckNames(JObject.Parse(ContentFiles.Read(file)), typeof(GameVariables), check);
        check.All(variables.KingdomDefenseBossCharacterIds, known.Characters);
        check.One(variables.Tutorial.PrologueQuestId, known.Chapters);
        check.One(variables.Tutorial.PrologueBattleHeroId, known.Characters);
        check.One(variables.Tutorial.MissionTutorialMinionId, known.Minions);
        check.One(variables.Tutorial.BasicSpellsBattleId, known.Battles);
        check.One(variables.Tutorial.AdvancedBattleMechanicsBattleId, known.Battles);
        check.All(variables.Tutorial.PrologueBattleSpellIds, known.Spells);
        check.All(
            variables.Tutorial.PrologueBattleItemLoadout.Where(id => id != 0),
            known.Items, "Tutorial.PrologueBattleItemLoadout");
        check.All(variables.Tutorial.BattleTriggeringTutorial.Keys, known.Battles);
        check.All(
            variables.Tutorial.BattleTriggeringTutorial.Values
                .Select(chest => Tutorials.TutorialChestRecipe(chest.TutorialId)),
            known.Recipes, "Tutorial.BattleTriggeringTutorial");
        check.All(
            variables.FollowerRecipeIds.Values.SelectMany(recipes => recipes), known.Recipes, "FollowerRecipeIds");
        check.All(
            variables.FollowerBonusStatusEffects.Values.SelectMany(effects => effects).Select(effect => effect.Data.StatusEffectId!),
            known.StatusEffects, "FollowerBonusStatusEffects");
        check.All(
            variables.KingdomSeasonLeaderboardRecipeIds.Values.Where(recipe => recipe != ""), known.Recipes,
            "KingdomSeasonLeaderboardRecipeIds");
        check.One(variables.DailyLogin.GetLoginRewardRecipeName(0, 0), known.Recipes);
        for (var tier = 0; tier < variables.GetMaxBazaarPurchaseTier(); tier++)
            check.One(variables.GetBazaarDailyPurchaseRewardRecipeName(tier), known.Recipes);
        for (var tier = 0; tier < variables.KingdomDefenseMaxTier; tier++)
            for (var rank = Kingdom.DefenseRank.Basic; rank < Kingdom.DefenseRank.Count; rank++)
            {
                check.One(Kingdom.GetKingdomDefenseRewardRecipeId(tier, rank), known.Recipes);
                check.One(Kingdom.GetKingdomDefenseFailedRewardRecipeId(tier, rank), known.Recipes);
            }
        var products = new Known<string>("shop product", content.ShopProducts.Rows.Select(product => product.Id!));
        check.One(variables.FreeDailyOfferGuid, products);
        check.All(variables.StarterPacks.Select(pack => pack.Guid), products, "StarterPacks");
        check.All(variables.ShopSideBySideOffers.Values.SelectMany(offers => offers), products, "ShopSideBySideOffers");
        CheckMissionPrice(content, variables.MinionMissions, check);
        CheckSources(content, variables.MaterialFinder, check);
        var levels = new Known<int>("level for enemies", content.BattleLevels.Rows.Select(row => row.Level));
        check.All(variables.KingdomDefenseBossLevelPerTier, levels);
        var hardest = variables.MaxHeroLevel + variables.DungeonDifficultyLevelMultiplier * variables.AdvancedDifficultyCount;
        check.One(hardest, levels);
        check.All(variables.Tutorial.BattleChestRarity.Keys, known.Battles);
        var ends = content.Chapters.Rows.Where(chapter => chapter.NextChapterId == QuestData.NO_QUEST_ID)
            .Select(chapter => (chapter.Id, chapter.GetNumParts() - 1)).ToHashSet();
        check.That(!Array.Exists(variables.RateUsTriggers, moment => ends.Contains((moment.QuestId, moment.PartIndex))),
            "the end of a story belongs to the player, and nobody asks for a rating there");
    }

    /// <summary>Who calls minions back would otherwise lose by it.</summary>
    static void CheckMissionPrice(AuthoredContent content, GameVariables.MinionMissionVariables missions, RecordCheck check)
    {
        var gains = content.Recipes.Rows.ToLookup(recipe => recipe.Name, recipe => recipe.Changes.OfType<ChangeIntAdd>().FirstOrDefault());
        foreach (var (rarity, names) in content.Missions.Rows.SelectMany(mission => mission.RewardRecipesPerRarity!.Index()))
        {
            var price = missions.GetResourceCostToSkipMission(missions.DurationPerRarity[rarity] * 3600);
            foreach (var gain in names.SelectMany(name => gains[name]))
                check.That(gain?.ResourceType != missions.SkipMissionCostResource || price < gain.Value,
                    $"minions bring {gain?.Value}, and calling them back costs {price}");
        }
    }

    /// <summary>Whoever is sent somewhere for a material finds it there.</summary>
    static void CheckSources(AuthoredContent content, GameVariables.MaterialFinderVariables finder, RecordCheck check)
    {
        var recipes = content.Recipes.Rows.ToLookup(recipe => recipe.Name, recipe => recipe.Changes);
        var places = new Dictionary<string, string[]>
        {
            ["Challenge"] = [.. content.DailyBattles.Rows.Select(battle => battle.CurrencyType!)],
            ["Chest"] = MaterialsOf(recipes.Select(recipe => recipe.Key).Where(name => name.Contains("chest_", StringComparison.Ordinal))),
            // Besides what is in its chests, every victory brings marks.
            ["Event"] = [.. MaterialsOf(content.LiveEvents.Rows
                .SelectMany(live => live.RewardsPerTier!).SelectMany(tier => tier.ChestRecipes!)),
                .. Enumerable.Range(0, ResourceCache.DungeonMarkTypes).Select(ResourceCache.GetDungeonMarkResourceName)],
            ["Mission"] = MaterialsOf(content.Missions.Rows
                .SelectMany(mission => mission.RewardRecipesPerRarity!.Concat(mission.BonusRewardRecipesPerRarity!))
                .SelectMany(all => all)),
            ["Shop"] = MaterialsOf(content.ShopProducts.Rows.Where(product => product.Active).Select(product => product.ProductRecipe!)),
            ["Versus"] = MaterialsOf(content.Tourneys.Rows
                .SelectMany(tourney => tourney.RewardTierPointRequirement!.Select((_, step) => $"{tourney.TierRewardsRecipeBase}_{step}"))),
        };
        foreach (var (material, source) in finder.MaterialFinderData)
            foreach (var place in source.Locations.Where(places.ContainsKey))
                check.That(Array.Exists(places[place], found => found.StartsWith(material, StringComparison.Ordinal)
                    || found == ResourceUtility.DYNAMIC_FOLLOWERCRYSTAL && material.StartsWith("Crystal_", StringComparison.Ordinal)),
                    $"nobody finds {material} at the place {place}");
        // The text names the dungeon that the link leads to.
        foreach (var (material, source) in finder.MaterialFinderData)
            foreach (var link in source.LocationDeepLinks.Where(link => link.Contains("menu1=Dungeon&data1=", StringComparison.Ordinal)))
                check.That(link.EndsWith($"={source.Data}", StringComparison.Ordinal),
                    $"{material} is told to be in another dungeon than {link}");
        // The shelf with the crystals is long: the link has to name the right one.
        foreach (var (crystal, source) in finder.MaterialFinderData
            .Where(entry => entry.Key.StartsWith("Crystal_", StringComparison.Ordinal)))
            check.That(content.ShopProducts.Rows.Any(product => MaterialsOf([product.ProductRecipe!]).SequenceEqual([crystal])
                && Array.Exists(source.LocationDeepLinks, link => link.EndsWith($"&data1={product.Id}", StringComparison.Ordinal))),
                $"no link leads to {crystal} in the shop");

        string[] MaterialsOf(IEnumerable<string> names) =>
            [.. names.Distinct().SelectMany(name => recipes[name]).SelectMany(changes => changes).SelectMany(Materials.FindIn).Distinct()];
    }

    /// <summary>A name that no variable has would change nothing.</summary>
    static void CheckNames(JObject values, Type group, RecordCheck check)
    {
        foreach (var (name, value) in values)
        {
            var variable = group.GetMember(name, BindingFlags.Public | BindingFlags.Instance).FirstOrDefault();
            check.That(variable != null, $"there is no variable {name}");
            var type = (variable as PropertyInfo)?.PropertyType ?? (variable as FieldInfo)?.FieldType;
            if (type?.DeclaringType == typeof(GameVariables)) CheckNames((JObject)value!, type, check);
        }
    }
}
