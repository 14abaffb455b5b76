using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Tasks with what they ask for, and the rules of tourneys.
public static partial class LocalizationUtility
{
    public static string GetTaskFileBaseName(string fileBase) => Text(LocalizationCodesUtility.GetTaskFileBaseName(fileBase));
    public static string GetNumberedTaskFileBaseName(string fileBase, int value) =>
        Text(LocalizationCodesUtility.GetNumberedTaskFileBaseName(fileBase), value);

    /// <summary>A key.</summary>
    public static string NameUnlocalized(this TaskData task) => TaskData.GetTaskName(task.Id!);
    /// <inheritdoc cref="NameUnlocalized(TaskData)"/>
    public static string NameUnlocalized(this TaskResource task) => TaskData.GetTaskName(task.TaskId);

    public static string Name(this TaskData task) => Text(task.NameUnlocalized());
    public static string Name(this TaskResource task) => Text(task.NameUnlocalized());
    public static bool HasNameLocalization(this TaskData task) => Exists(task.NameUnlocalized());
    public static bool HasNameLocalization(this TaskResource task) => Exists(task.NameUnlocalized());

    public static string Description(this TaskData task) =>
        UpdateTaskConditions(Text(TaskData.GetTaskDescription(task.LocalizationId), task.Amount.Localize()), task.Conditions, task.Amount);

    public static string HelpText(this TaskData task) => Text(TaskData.GetTaskHelp(task.LocalizationId));

    /// <summary>Puts what a task asks for at the places that its text marks with the names of the conditions.</summary>
    public static string UpdateTaskConditions(
        string localizedTaskDescription, IReadOnlyDictionary<string, TaskData.ConditionPair>? conditions, int taskAmount)
    {
        var text = localizedTaskDescription;
        foreach (var (name, condition) in conditions ?? new Dictionary<string, TaskData.ConditionPair>())
        {
            if (text.Contains($"%{name}%"))
            {
                if (Describe(name, condition, taskAmount) is { } value) text = text.Replace($"%{name}%", value);
                continue;
            }
            if (text.Contains($"%{name}_string%")) text = text.Replace($"%{name}_string%", DescribeString(name, condition.String ?? ""));
            if (text.Contains($"%{name}_int%") && DescribeNumber(name, condition.Int) is { } number)
                text = text.Replace($"%{name}_int%", number);
        }
        return text;
    }

    static string DescribeString(string name, string value) =>
        name is "ElementGear" or "ElementGearCount" && TryName<ElementType>(value, out var element)
            ? element.Localize() : GetTaskFileBaseName(value);

    static string? DescribeNumber(string name, int value)
    {
        if (name != "ElementGear") return value.Localize();
        return value is >= 0 and < (int)GearType.Count ? Text(GetTaskGearName((GearType)value)) : null;
    }

    /// <returns>None leaves the mark in the text.</returns>
    static string? Describe(string name, TaskData.ConditionPair condition, int amount)
    {
        var word = condition.String ?? "";
        var number = condition.Int;
        switch (name)
        {
            case "ManaSource": return GetLocalizedSpellManaSource(number);
            case "OwnType" or "LevelType" or "EvolveType": return GetLocalizedTaskConditionType(word);
            case "ResourceType":
                return word == "Relic"
                    ? GetTaskFileBaseName(word) : Text(GetResourceName(ResourceCache.TypeHash[word], plural: amount > 1));
            case "EnemyTypeCount": return GetNumberedTaskFileBaseName(word, number);
            case "ManaSourceMultiple" or "EnemyElement":
                return condition.IntArray is { Length: > 0 } elements
                    ? CreateLocalizedListString(
                        [.. elements.Select(element => $"[TASK_ELEMENT_{element:00}]")], "[LIST_SEPERATOR]", "[LIST_SEPERATOR_FINAL_OR]",
                        "[LIST_SEPERATOR_TWO_OR]", localizeComponents: true)
                    : null;
            case "WeaponType": return TryName<WeaponType>(word, out var weapon) ? weapon.LocalizeTask() : null;
            case "Difficulty" or "DungeonDifficulty": return Text(GetDifficulty(number, out var argument), argument);
            case "MinimumRarity": return GetLocalizedMinimumRarity(number);
            case "TourneyType": return GetLocalizedTourneyType(word);
            case "MinimumTier": return GetLocalizedMinimumTier(number);
            case "GemColor": return GetLocalizedGemColor(number, amount);
        }
        if (word == "") return number.Localize();
        return TryName<ProfessionType>(word, out var profession) ? Text(profession.LocalizeTask()) : GetTaskFileBaseName(word);
    }

    public static string GetLocalizedTaskConditionType(string typeStringCondition)
    {
        if (typeStringCondition == "Hero") return Text("[PROFILE_HERO]");
        if (typeStringCondition == "Citadel") return Text("[CITADEL_TITLE_CITADEL]");
        if (TryName<ProfessionType>(typeStringCondition, out var profession)) return Text(profession.LocalizeTask());
        if (typeStringCondition == "Follower") return Text("[FOLLOWER]");
        if (TryName<GearGroupType>(typeStringCondition, out var group)) return group.LocalizeTask();
        if (TryName<GearType>(typeStringCondition, out var gear)) return gear.LocalizeTask();
        return TryName<WeaponType>(typeStringCondition, out var weapon)
            ? weapon.LocalizeTask() : Text($"[TASK_{typeStringCondition.ToUpperInvariant()}_TYPE_NAME]");
    }

    public static string GetLocalizedMinimumRarity(int rarityIndex) =>
        TextUtility.ColorString(rarityIndex, Text($"[TASK_MINIMUMRARITY_{((RarityType)rarityIndex).ToString().ToUpperInvariant()}_NAME]"));

    public static string GetLocalizedMinimumTier(int chestTierCondition) => Text($"[TASK_MINIMUMTIER_{chestTierCondition}_NAME]");
    public static string GetLocalizedGemColor(int gemColorIndex, int amount) => Text($"[TASK_N_GEMCOLOR_{gemColorIndex:00}]", amount);
    public static string GetLocalizedSpellManaSource(int manaSourceIndex) => Text($"[TASK_MANASOURCE_{manaSourceIndex:00}]");
    public static string GetLocalizedTourneyType(string tourneyType) => Text($"[TASK_TOURNEY_{tourneyType.ToUpperInvariant()}]");

    public static string LocalizeRules(this PvPTourneyData tourney, int minHeroLevel = 0, bool includeElement = true) => Text(
        TourneyRules(tourney, minHeroLevel, includeElement), tourney.TourneyElement.LocalizeTourneyRules(),
        Text(TourneyRulesWeapon(tourney.TourneyWeapon ?? "")), Math.Max(tourney.LevelRequirement, minHeroLevel));

    /// <summary>Who is not dressed for it reads which rule is broken.</summary>
    public static string LocalizeRules(this PvPTourneyData tourney, Member player) => DressCode.FindBreach(tourney, player) is { } breach
        ? TextUtility.ColorString(Palette.BadInk, Text(breach)) : tourney.LocalizeRules();

    /// <summary>Whoever would stay in their league also reads with how many the next one begins.</summary>
    public static string LocalizeTrophies(int owned, int league)
    {
        var variables = GameVariables.Inst.PvP;
        return league + 1 < variables.LeagueCount && variables.GetLeagueFromTrophies(owned) == league
            ? Text("[N_SLASH_N]", owned.Localize(), variables.GetTrophiesRequiredForLeague(league + 1).Localize()) : owned.Localize();
    }

    public static string LocalizeTourneySubtitle(this PvPTourneyData tourney)
    {
        if (tourney.TourneyElement != ElementType.None) return Text("[TOURNAMENT_OF_ELEMENT]", tourney.TourneyElement.Localize());
        return string.IsNullOrEmpty(tourney.TourneyWeapon)
            ? Text("[NO_RESTRICTIONS]") : Text("[TOURNAMENT_OF_WEAPON]", Text(TourneyRulesWeapon(tourney.TourneyWeapon)));
    }

    /// <summary>By its name alone, where parsing would take numbers too.</summary>
    static bool TryName<T>(string name, out T value) where T : struct, Enum
    {
        value = default;
        return Enum.IsDefined(typeof(T), name) && Enum.TryParse(name, out value);
    }
}
