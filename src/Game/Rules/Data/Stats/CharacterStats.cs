namespace Ostrevan;

/// <summary>The stats of a character, an item, a spell or a bonus. <see cref="CharacterStatFields"/> lists the fields
/// once more.</summary>
[BlobPack]
public partial class CharacterStats
{
    internal const int ElementCount = (int)ElementType.Count;

    [BlobPack] public int Power;
    [BlobPack] public int Vitality;
    [BlobPack] public int[]? Masteries;
    [BlobPack] public int Armor;
    [BlobPack] public int Resistance;
    [BlobPack] public int Damage;

    /// <summary>Each 10 points give one percent of block chance and of block amount.</summary>
    [BlobPack] public int Block;
    [BlobPack] public float BlockChanceBonus;
    [BlobPack] public float BlockAmountBonus;
    [BlobPack] public float CriticalHitChance;
    [BlobPack] public float CriticalHitDamage;
    [BlobPack] public float EliteDamageBonus;
    [BlobPack] public float[]? ElementalDamageBonus;

    /// <summary>Percent of mana at the start of a battle, by <see cref="ManaSourceType"/>.</summary>
    [BlobPack] public float[]? StartMana;
    [BlobPack] public float DamageBoost;
    [BlobPack] public float EliteDamageProtection;
    [BlobPack] public float[]? ElementalDamageProtection;
    [BlobPack] public float MeleeDamageProtection;
    [BlobPack] public float MissileDamageProtection;

    /// <summary>In hundredths.</summary>
    [BlobPack] public int Speed;
    [BlobPack] public float LifeBonus;
    [BlobPack] public float ExperienceBonus;
    [BlobPack] public float CoinBonus;
    [BlobPack] public float HealingBoost;
    [BlobPack] public float HonorBonus;

    public CharacterStats()
    {
    }

    public CharacterStats(CharacterStats other)
    {
        foreach (var field in CharacterStatFields.Ints)
            field.Of(this) = field.Of(other);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(this) = field.Of(other);
        foreach (var field in CharacterStatFields.IntArrays)
            (field.Of(other) ?? []).CopyTo(field.Of(this) = new int[field.Length], 0);
        foreach (var field in CharacterStatFields.FloatArrays)
            (field.Of(other) ?? []).CopyTo(field.Of(this) = new float[field.Length], 0);
    }

    /// <summary>The stats of one level.</summary>
    /// <param name="stats">The values by level, as <see cref="CharacterStatBlock.Stats"/> describes them.</param>
    /// <param name="element">The element whose entries the keys with "Primary" set.</param>
    /// <param name="secondaryElement">The element whose entries the keys with "Secondary" set.</param>
    public CharacterStats(
        Dictionary<string, float[]> stats, int level, Dictionary<string, float>? statBlockModifiers,
        ElementType element, ElementType secondaryElement)
    {
        var table = new StatTable(stats, level, statBlockModifiers, element, secondaryElement);
        foreach (var field in CharacterStatFields.Ints)
            field.Of(this) = table.Int(field.Name);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(this) = table.Float(field.Name);
        foreach (var field in CharacterStatFields.IntArrays)
            field.Of(this) = table.Ints(field.Name);
        foreach (var field in CharacterStatFields.FloatArrays)
            field.Of(this) = table.Floats(field.Name);
    }
}
