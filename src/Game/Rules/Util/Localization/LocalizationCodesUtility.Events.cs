namespace Ostrevan;

// Versus, tourneys, the shop, seasons and live events.
public static partial class LocalizationCodesUtility
{
    public static string VersusLeague(int leagueIndex) => Key($"[VERSUS_LEAGUE_{leagueIndex:00}]");

    public static string YouAreInVersusLeague(int leagueIndex) => Key($"[YOU_ARE_IN_VERSUS_LEAGUE_{leagueIndex:00}]");

    public static string ElementRequiredTourneyRules(int elementTypeIndex) =>
        Key($"[ELEMENT_TOURNEY_RULES_DESC_{elementTypeIndex:00}]");

    public static string TourneyRulesWeapon(string weaponString) => $"[TOURNEY_WEAPON_{Upper(weaponString)}]";

    public static string TourneyName(PvPTourneyData.TourneyType type, bool header = false) =>
        $"[{Upper(type)}TOURNEY_NAME{Header(header)}]";

    public static string TourneyLeagueRewards(int leagueIndex, bool header = false) =>
        Key($"[TOURNEY_REWARDS_LEAGUE_{leagueIndex:00}{Header(header)}]");

    public static string TourneyHelp(PvPTourneyData.TourneyType type) => $"[{Upper(type)}TOURNEY_HELP]";

    public static string TourneyRules(PvPTourneyData tourneyData, int minHeroLevel, bool includeElement)
    {
        var hasElement = includeElement && tourneyData.TourneyElement != ElementType.None;
        var hasWeapon = !string.IsNullOrEmpty(tourneyData.TourneyWeapon);
        var hasLevel = minHeroLevel > 1 || tourneyData.LevelRequirement > 1;
        return "[TOURNEY_RULES_DESC"
            + (hasElement ? "_ELEMENT" : "") + (hasWeapon ? "_WEAPON" : "") + (hasLevel ? "_LEVEL" : "") + "]";
    }

    public static string GetShopProductTitle(string productId) => $"[SHOP_{Upper(productId)}_TITLE]";

    public static string GetShopProductDescription(string productId, bool extended = false) =>
        $"[SHOP_{Upper(productId)}_{(extended ? "LONG_" : "")}DESC]";

    public static string GetShopProductVIPLockedDescription(string productId) =>
        $"[SHOP_{Upper(productId)}_VIP_RESTRICTED]";

    public static string SeasonName(string upperFileBase) => $"[SEASON_{upperFileBase}_NAME]";

    public static string SeasonSubtitle(string upperFileBase) => $"[SEASON_{upperFileBase}_SUBTITLE]";

    public static string SeasonNewContent(string upperFileBase) => $"[SEASON_{upperFileBase}_NEW_CONTENT]";

    public static string SeasonGoalsSubtitle(string upperFileBase) => $"[SEASON_{upperFileBase}_GOALS_SUBTITLE]";

    public static string SeasonHostWords(string upperFileBase, int chapter) => $"[SEASON_{upperFileBase}_DUCHESS_SAYS_{chapter:00}]";

    public static string SeasonPassBonus(int seasonPassType) => Key($"[SEASON_PASS_{seasonPassType:00}_BONUS:_N]");

    public static string LiveEventLootReward(string lootBase, int elementIndex = -1) =>
        $"[LOOT_{Upper(lootBase)}{ElementSuffix(elementIndex)}_NAME]";

    public static string LiveEventLootRewardDescription(string lootBase, int elementIndex = -1) =>
        $"[LOOT_{Upper(lootBase)}{ElementSuffix(elementIndex)}_DESC]";
}
