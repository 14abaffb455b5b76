namespace Ostrevan;

/// <summary>How much more life an enemy has than by its stats, and how much harder it hits by hand and by spells.</summary>
public sealed class EnemyStrength
{
    /// <summary>For scripts: it lives so long that its signs announce smaller blows.</summary>
    const string PatientTag = "Patient";

    public float Life = 1;
    public float Blows = 1;
    public bool IsPatient;

    public static EnemyStrength operator *(EnemyStrength a, EnemyStrength? b) => b == null ? a
        : new() { Life = a.Life * b.Life, Blows = a.Blows * b.Blows, IsPatient = a.IsPatient || b.IsPatient };

    /// <summary>Before its stats are summed up.</summary>
    public void ApplyTo(CharacterDataProgress enemy)
    {
        var stats = enemy.ProgressionStats!;
        stats.Vitality = MathUtility.Round(Life * stats.Vitality);
        stats.Damage = MathUtility.Round(Blows * stats.Damage);
        stats.Power = MathUtility.Round(Blows * stats.Power);
        if (IsPatient) enemy.TypeTags = [.. enemy.TypeTags ?? [], PatientTag];
    }
}
