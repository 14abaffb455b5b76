namespace Ostrevan;

public static class SeasonUtility
{
    /// <summary>In a season from the archive, its own currency is paid out as ancient coins, or as coins when the
    /// rewards were collected before. Changes the given array.</summary>
    public static ResourceChange[] ConvertSeasonCurrencyRewards(
        ResourceChange[] originalChanges, bool isArchive, bool isReplay)
    {
        if (!isArchive) return originalChanges;
        var currencies = ResourceUtility.GetResourceChangesOfType<ChangeIntAddSeasonCurrency>(originalChanges);
        foreach (var currency in currencies)
        {
            var place = Array.FindIndex(originalChanges, change => change.Then is [var first, ..] && first == currency);
            if (place >= 0) originalChanges[place] = Convert(currency.GetAmount(true), isReplay);
        }
        return originalChanges;
    }

    /// <summary>What a past season sells costs as many ancient coins as it cost of the season's own money. The price comes first.
    /// </summary>
    public static ResourceChange[] ConvertSeasonCurrencyCosts(ResourceChange[] changes)
    {
        if (changes is not [ChangeNavigate { Then: { } paid } first, .. var rest]) return changes;
        var price = paid.Aggregate((ResourceChange)first, static (price, change) => change switch
        {
            ChangeIntRemove cost when IsSeasonCurrency(cost) => new ChangeIntRemove("AncientCoin", cost.Value),
            ChangeIntAdd gain when IsSeasonCurrency(gain) => new ChangeIntAdd("AncientCoin", gain.Value),
            _ => price,
        });
        return [price, .. rest];
    }

    static bool IsSeasonCurrency(NamedChange change) =>
        change.ResourceType?.Contains("SeasonCurrency", StringComparison.OrdinalIgnoreCase) == true;

    static ChangeIntAdd Convert(int amount, bool isReplay)
    {
        if (!isReplay) return new ChangeIntAdd("AncientCoin", amount);
        var rate = GameVariables.Inst.Season.AncientCoinToGoldConversionRate;
        return new ChangeIntAdd("Coin", (int)MathF.Round(amount * rate));
    }
}
