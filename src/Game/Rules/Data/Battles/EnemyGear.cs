namespace Ostrevan;

/// <summary>How strong the enemies of a fight are, for players to compare with their hero.</summary>
/// <param name="GearScore">What the fight is worth: it makes the word for how hard it is.</param>
/// <param name="Worn">What the enemies have on: it makes how hard they hit.</param>
/// <param name="IsMeasured">With all that the place of the fight gives to either side.</param>
public readonly record struct EnemyGear(int GearScore, int Worn, bool IsMeasured)
{
    /// <summary>Of a fight that nobody has measured.</summary>
    public static implicit operator EnemyGear(int gearScore) => new(gearScore, gearScore, IsMeasured: false);
}
