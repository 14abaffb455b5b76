namespace Ostrevan;

/// <summary>The stats that a skill of the citadel gives.</summary>
public class CitadelSkillData
{
    /// <summary>-1 for no cap.</summary>
    public int SkillCap = -1;
    public CharacterStats? Stats;

    public bool HasSkillCap() => SkillCap > 0;
}
