namespace Ostrevan.Client;

/// <summary>What a kingdom must be like to be shown. Numbers below 0 and an empty name ask for nothing.</summary>
public sealed record KingdomSearchFilter(
    string KingdomName = "", int MinPlayStyle = -1, int MaxPlayStyle = -1, int MinHeroLevel = -1, int MinCitadelLevel = -1)
{
    public static KingdomSearchFilter Default { get; } = new();

    public bool IsCasual => MinPlayStyle == Rules.KingdomPlayStyleCasualIndexes[0];
    public bool IsHardcore => MaxPlayStyle == Rules.KingdomPlayStyleHardcoreIndexes[^1];
    public bool IsBalanced => MinPlayStyle >= 0 && MinPlayStyle <= Rules.KingdomPlayStyleBalancedIndexes[0]
        && MaxPlayStyle >= Rules.KingdomPlayStyleBalancedIndexes[^1];

    static GameVariables Rules => GameVariables.Inst;

    /// <summary>From the most leisurely of the chosen styles to the most serious.</summary>
    public KingdomSearchFilter WithStyles(bool casual, bool balanced, bool hardcore)
    {
        int[] steps =
        [
            .. casual ? Rules.KingdomPlayStyleCasualIndexes : [], .. balanced ? Rules.KingdomPlayStyleBalancedIndexes : [],
            .. hardcore ? Rules.KingdomPlayStyleHardcoreIndexes : [],
        ];
        return steps.Length == 0 ? this with { MinPlayStyle = -1, MaxPlayStyle = -1 }
            : this with { MinPlayStyle = steps.Min(), MaxPlayStyle = steps.Max() };
    }
}
