namespace Ostrevan;

/// <summary>How much more an enemy has than its stats say, where players choose how hard a fight is. The tables have one for each kind,
/// battle and level; all of them count. Where a story comes to a boss, its battle has one for each enemy.</summary>
public sealed class EnemyStrength
{
    /// <summary>For scripts.</summary>
    const string MatchedTag = "Matched", PatientTag = "Patient";

    public float Life = 1;

    /// <summary>Those of its weapon, and all that its spells do by a formula: they heal by it, too.</summary>
    public float Blows = 1;

    /// <summary>It lives for so many turns that its signs announce smaller blows.</summary>
    public bool IsPatient;

    public EnemyStrength With(EnemyStrength? other) => other == null ? this
        : new() { Life = Life * other.Life, Blows = Blows * other.Blows, IsPatient = IsPatient || other.IsPatient };

    /// <summary>As if it counted so many times.</summary>
    public EnemyStrength Repeat(float times) =>
        new() { Life = MathF.Pow(Life, times), Blows = MathF.Pow(Blows, times), IsPatient = IsPatient };

    /// <summary><see cref="CharacterDataProgress.CalculateStats"/> comes next.</summary>
    public void ApplyTo(CharacterDataProgress enemy)
    {
        var stats = enemy.ProgressionStats!;
        stats.Vitality = MathUtility.Round(Life * stats.Vitality);
        stats.Damage = MathUtility.Round(Blows * stats.Damage);
        foreach (var spell in enemy.Spells ?? []) spell.AdditionalPower = MathUtility.Round(1000 * Blows) - 1000;
        // Last, since the first one names its family.
        string[] tags = IsPatient ? [MatchedTag, PatientTag] : [MatchedTag];
        enemy.TypeTags = [.. enemy.TypeTags ?? [], .. tags];
    }
}
