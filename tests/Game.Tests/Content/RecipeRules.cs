using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What rewards and prices hold.</summary>
static class RecipeRules
{
    public static void Check(AuthoredContent content)
    {
        foreach (var (row, check) in content.Each(content.Recipes))
        {
            var isDrawn = row.Name.EndsWith("_entry", StringComparison.Ordinal) || row.Name.StartsWith("hunter_", StringComparison.Ordinal);
            var isForOnePlayer = row.Name == "shop_flash_upgrade";
            check.That(row.Changes.Length > 0 || isDrawn || isForOnePlayer, "the recipe is empty");
            check.That(
                content.Recipes.Rows.Count(other => other.Name == row.Name) == 1, "another recipe has the same name");
            foreach (var change in row.Changes) Check(change, check, content.Known);
        }
        CheckQuestPass(content);
    }

    /// <summary>A course for every level, and one thing on each plate.</summary>
    static void CheckQuestPass(AuthoredContent content)
    {
        var check = new RecordCheck(content.Faults, content.Recipes.File, "the quest pass");
        for (var level = 1; level <= content.Variables.MaxBattlePassLevel; level++)
            foreach (var track in (string[])["free", "premium"])
                check.That(
                    content.Recipes.Rows.Any(recipe =>
                        recipe.Name == AuthoredContent.Text($"questpass_{track}_{level:00}") && recipe.Changes is [ChangeIntAdd]),
                    AuthoredContent.Text($"level {level} needs one thing on the {track} track"));
    }

    static void Check(ResourceChange change, RecordCheck check, References known)
    {
        check.That(change is not ChangeNavigateSeasonProgress, "seasons come again under other ids: lead to %ActiveSeason%");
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
                if (selection.DisplayChange is { } shown)
                    check.One(GetResourceName(shown, allowPlural: true), known.Texts, "DisplayChange");
                foreach (var possible in selection.PossibleChanges ?? []) Check(possible.Data, check, known);
                break;
            case ChangeIntAddWithChoice choice:
                check.One(GetResourceName(choice, allowPlural: true), known.Texts, "ChangeIntAddWithChoice");
                check.One(GetResourceDescription(choice), known.Texts, "ChangeIntAddWithChoice");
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
}
