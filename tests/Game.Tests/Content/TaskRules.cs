namespace Ostrevan.Game.Tests.Content;

static class TaskRules
{
    static readonly Counted[] All = [.. typeof(Counted).GetFields().Select(field => field.GetValue(null)).OfType<Counted>()];

    public static void Check(AuthoredContent content)
    {
        var known = content.Known;
        foreach (var (row, check) in content.Each(content.Tasks))
        {
            check.That(
                Array.Exists(All, counted => counted.CanFulfil(row)),
                $"nobody counts {row.Type} with these conditions: {string.Join(", ", row.Conditions?.Keys.ToArray() ?? [])}");
            check.One(TaskData.GetTaskDescription(row.LocalizationId), known.Texts);
            // The list of the pass also tells how.
            if (row.Id!.StartsWith("QuestPass_", StringComparison.Ordinal))
                check.One(TaskData.GetTaskHelp(row.LocalizationId), known.Texts);
            check.One(row.RewardRecipeId, known.Recipes);
            // Those that are still to be earned show a lock, so there is none among these.
            if (row.IsPlatformAchievement) check.One($"SA_Achievements[{row.IconFileBase}]", known.Sprites, nameof(row.IconFileBase));
            check.Optional(
                row.Requirements?.GetValueOrDefault(TaskData.REQUIREMENT_TASK_ID)?.String, known.Tasks, "Requirements");
            check.That(row.Amount > 0, "a task needs an Amount");
            check.That(content.Tasks.Rows.Count(other => other.Id == row.Id) == 1, "another task has the same Id");
            Check(row.Conditions ?? [], check, known);
            if (row.Id.StartsWith("DailyBounty_", StringComparison.Ordinal)
                && row.Conditions?.ContainsKey(TaskData.CONDITION_BATTLE_TYPE) == true)
                check.That(row.Requirements?.GetValueOrDefault(TaskData.REQUIREMENT_LEVEL)?.Int
                    >= content.Variables.Features.GetAccountFlagLevelUnlock(AccountFlag.BattlesUnlocked),
                    "bounties cannot ask for battles that the player may not choose yet");
        }
    }

    static void Check(Dictionary<string, TaskData.ConditionPair> conditions, RecordCheck check, References known)
    {
        if (conditions.TryGetValue(TaskData.CONDITION_QUEST_ID, out var quest))
            check.One(quest.Int, known.Chapters, "QuestId");
        if (conditions.TryGetValue(TaskData.CONDITION_QUEST_IDS, out var quests))
            check.All(quests.IntArray, known.Chapters, "QuestIds");
        if (conditions.TryGetValue(TaskData.CONDITION_BATTLE_ID, out var battle))
            check.One(battle.Int, known.Battles, "BattleId");
        if (conditions.TryGetValue(TaskData.CONDITION_SPELL_ID, out var spell))
            check.One(spell.Int, known.Spells, "SpellId");
        if (conditions.TryGetValue(TaskData.CONDITION_RESOURCE_TYPE, out var resource))
            check.One(resource.String, known.Resources, "ResourceType");
        if (conditions.TryGetValue(TaskData.CONDITION_ENEMY_TYPE, out var enemy))
            check.One(LocalizationCodesUtility.EnemyTag(enemy.String!), known.Texts, "EnemyType");
    }
}
