namespace Ostrevan;

/// <summary>A stat that an item rolled, with the ability table that it came from.</summary>
public class StatValue(string statName, int abilityTableId)
{
    public int AbilityTableId = abilityTableId;
    public string StatName = statName;
}

public class StatValueRange
{
    public string? StatName;
    public ProgressStatFloat ValueRange;
}
