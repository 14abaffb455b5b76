using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What rewards hold, and the recipes that the rules of the game ask for by name.</summary>
static class RecipeRules
{
    public static void Check(AuthoredContent content)
    {
        foreach (var (row, check) in content.Each(content.Recipes))
        {
            check.That(row.Changes.Length > 0 || row.Name.EndsWith("_entry", StringComparison.Ordinal), "the recipe is empty");
            check.That(content.Recipes.Rows.Count(other => other.Name == row.Name) == 1, "another recipe has the same name");
            foreach (var change in row.Changes) Check(change, check, content.Known);
        }
        CheckVariables(content, new RecordCheck(content.Faults, "GameData/GameVariables", "with the built-in values"));
    }

    static void Check(ResourceChange change, RecordCheck check, References known)
    {
        switch (change)
        {
            case ChangeItemObjectAdd items:
                check.All(items.CollectableIds, known.Items, "ChangeItemObjectAdd");
                break;
            case ChangeSpellObjectAdd spells:
                check.All(spells.CollectableIds, known.Spells, "ChangeSpellObjectAdd");
                break;
            case ChangeMinionObjectAdd minions:
                check.All(minions.CollectableIds, known.Minions, "ChangeMinionObjectAdd");
                break;
            case ChangeModifierAdd modifier:
                check.One(modifier.Modifier.StatusEffectBaseId, known.StatusEffects);
                break;
            case ChangeSelection selection:
                foreach (var possible in selection.PossibleChanges ?? []) Check(possible.Data, check, known);
                break;
            case ChangeIntAdd { Hash: not 0 } amount when known.Resources.Contains(amount.ResourceType):
                check.One(NameOf(amount), known.Texts, "ChangeIntAdd");
                break;
        }
        foreach (var next in change.Then ?? []) Check(next, check, known);
    }

    /// <summary>What seasons and adventures pay in has a name of its own.</summary>
    static string NameOf(ChangeIntAdd amount) => amount switch
    {
        ChangeIntAddSeasonCurrency currency => SeasonCurrencyName(currency.SeasonType!),
        { ResourceType: "AdventureCurrency0" } => "[WAYMARK_NAME]",
        _ => GetResourceName(amount.Hash),
    };

    static void CheckVariables(AuthoredContent content, RecordCheck check)
    {
        var (variables, known) = (content.Variables, content.Known);
        check.All(variables.KingdomDefenseBossCharacterIds, known.Characters);
        check.One(variables.Tutorial.PrologueQuestId, known.Chapters);
        check.One(variables.Tutorial.PrologueBattleHeroId, known.Characters);
        check.One(variables.Tutorial.MissionTutorialMinionId, known.Minions);
        check.One(variables.Tutorial.BasicSpellsBattleId, known.Battles);
        check.One(variables.Tutorial.AdvancedBattleMechanicsBattleId, known.Battles);
        check.All(variables.Tutorial.PrologueBattleSpellIds, known.Spells);
        check.All(variables.Tutorial.PrologueBattleItemLoadout.Where(id => id != 0), known.Items, "Tutorial.PrologueBattleItemLoadout");
        check.All(variables.Tutorial.BattleTriggeringTutorial.Keys, known.Battles);
        check.All(
            variables.Tutorial.BattleTriggeringTutorial.Values.Select(chest => Tutorials.TutorialChestRecipe(chest.TutorialId)),
            known.Recipes, "Tutorial.BattleTriggeringTutorial");
        check.All(variables.FollowerRecipeIds.Values.SelectMany(recipes => recipes), known.Recipes, "FollowerRecipeIds");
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
    }
}
