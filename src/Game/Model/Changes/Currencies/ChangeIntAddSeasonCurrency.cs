using System.Text;

namespace Ostrevan;

/// <summary>Adds the currency of a season and remembers which season, for displays.</summary>
public class ChangeIntAddSeasonCurrency : ChangeIntAdd
{
    /// <summary>The file base of the season; when empty, it is taken from the season's record.</summary>
    [BlobPack] public string? SeasonType;

    public ChangeIntAddSeasonCurrency() { }

    public ChangeIntAddSeasonCurrency(string? seasonType, int value) : base("SeasonCurrency", value) =>
        SeasonType = seasonType;

    public ChangeIntAddSeasonCurrency(string seasonType, Queue<Token> tokens, RecipeParser parser)
        : base("SeasonCurrency", tokens, parser) => SeasonType = seasonType;

    public override void Apply(ChangeContext context)
    {
        if (string.IsNullOrEmpty(SeasonType) && context.Parent is SeasonProgressResource season)
            SeasonType = season.SeasonFileBase;
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{SeasonType}\",{Value}");
        if (forLogs) sb.Append(Invariant, $"(,{From})");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"SeasonType\":\"{SeasonType}\",\"Value\":{Value}");
        return false;
    }
}
