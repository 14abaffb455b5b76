namespace Ostrevan.Adventure;

/// <summary>Lets heroes pass who meet a condition or pay a toll.</summary>
public class NodeStepBlocker : NodeStep
{
    /// <summary>The professions that may pass; without the array, all.</summary>
    public int[]? ProfessionRequired;

    /// <summary>The lowest difficulty that may pass; negative for any.</summary>
    public int DifficultyMinimum = -1;
    public string? CostResourceType;
    public int CostAmount;

    public override bool IsPreviewable => true;
    public bool HasCost => !string.IsNullOrEmpty(CostResourceType) && CostAmount > 0;

    protected override string TextCodeBase => base.TextCodeBase + SubType;

    string SubType
    {
        get
        {
            if (DifficultyMinimum >= 0)
                return "_DIFFICULTY";
            if (ProfessionRequired != null)
                return "_PROFESSION";
            return HasCost ? "_TOLL" : "";
        }
    }

    /// <summary>Currencies of the adventure are taken from the progress, others from the account.</summary>
    public ResourceChange? GetCost()
    {
        if (!HasCost)
            return null;
        var toll = new ChangeIntRemove(CostResourceType!, -CostAmount);
        return CostResourceType!.StartsWith(Constants.Resources.AdventureCurrencyPrefix, StringComparison.Ordinal)
            ? new ChangeNavigate("%ActiveAdventure%", toll)
            : toll;
    }

    public bool CheckConditions(AdventureProgressResource? progress, Member member) =>
        CheckConditions(progress, member.GetActiveHero());

    public bool CheckConditions(AdventureProgressResource? progress, HeroResource? activeHero) =>
        !(progress?.Difficulty < DifficultyMinimum) && (ProfessionRequired == null || HasProfession(activeHero));

    bool HasProfession(HeroResource? hero) =>
        hero != null
        && DataManager<CharacterData>.Get(hero.CharacterId) is { } character
        && ProfessionRequired!.Contains((int)character.Profession);
}
