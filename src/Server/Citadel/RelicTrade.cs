using static Ostrevan.Constants.Followers;

namespace Ostrevan.Server.Citadel;

/// <summary>Gives relics for goods and for other relics.</summary>
sealed class RelicTrade(Session session)
{
    readonly Member member = session.Member!;

    static GameVariables Variables => GameVariables.Inst;

    /// <param name="wanted">Relics by their hashes: what the player gives, and what it is to be where one may choose.</param>
    public IEnumerable<ResourceChange> Make((int Follower, int Recipe, int[] Offered, int[] Chosen) wanted)
    {
        var trader = member.FindFollower(wanted.Follower, Seneschal);
        var recipe = trader.GetTradeRecipeLevelsAndNames().ElementAtOrDefault(wanted.Recipe) ?? throw new RefusedException("[ERROR]");
        trader.RequireIdle();
        var price = Variables.TradeCostForRecipe[recipe.RecipeName].GetValueOrDefault(ResourceUtility.DYNAMIC_SUPERIOR_RELIC);
        if (wanted.Offered.Length != (int)price || !AreSuperior(wanted.Offered, Variables.ValidRelicOfferRelicTypesByFollower[trader.Type])
            || !AreSuperior(wanted.Chosen, Variables.ValidRelicTradeRelicTypesByFollower[trader.Type])
            || wanted.Chosen.Intersect(wanted.Offered).Any())
            throw new RefusedException("[ERROR]");
        return
        [
            .. member.Follow(GameVariables.GetFollowerTradeCostRecipe(recipe, trader.Type, wanted.Offered)),
            .. Give(trader.Type, Variables.TradeResultForRecipe[recipe.RecipeName], wanted.Chosen), .. FindBonus(trader.Level),
        ];
    }

    static bool AreSuperior(int[] relics, int types) => Array.TrueForAll(relics, relic => ResourceCache.IsRelic(relic)
        && ResourceUtility.GetRelicHashQuality(relic) == ResourceUtility.GetRelicQuality(ResourceUtility.DYNAMIC_SUPERIOR_RELIC)
        && ResourceUtility.GetRelicHashType(relic) is > 0 and var type && type <= types);

    ResourceChange[] Give(string trader, Dictionary<string, float> results, int[] chosen)
    {
        var choices = results.Keys.Count(IsChosen);
        if (chosen.Length != choices) throw new RefusedException("[PLEASE_SELECT_AN_OPTION]");
        var drawn = results.Where(result => !IsChosen(result.Key))
            .Select(result => result.Key == ResourceUtility.DYNAMIC_SUPERIOR_RELIC ? DrawSuperior(trader, (int)result.Value)
                : ResourceUtility.BuildDynamicIntResourceChange(result.Key, (int)result.Value)).ToArray();
        return [.. chosen.Select(relic => new ChangeIntAdd(relic, 1)), .. drawn.ProcessAndConsolidateRandomChanges(session.Server.Random)];

        static bool IsChosen(string result) => result.Contains(ResourceUtility.SPECIFIC_KEYWORD, StringComparison.Ordinal);
    }

    /// <summary>No more kinds than one may choose from: nothing needs the others.</summary>
    ChangeIntAdd DrawSuperior(string trader, int amount) => new(ResourceCache.RelicResourceName(
        ResourceUtility.GetRelicQuality(ResourceUtility.DYNAMIC_SUPERIOR_RELIC),
        session.Server.Random.Range(1, Variables.ValidRelicTradeRelicTypesByFollower[trader] + 1)), amount);

    ResourceChange[] FindBonus(int level) => session.Server.Random.Range(0f, 100f) < GameVariables.GetSeneschalCrystalChance(level)
        ? [new ChangeIntAdd("Crystal_Seneschal", 1)] : [];
}
