using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ostrevan;

public partial class CharacterStats
{
    /// <summary>The sum of the blocks that are there. A single one is returned itself, not as a copy.</summary>
    public static CharacterStats? Add(params ReadOnlySpan<CharacterStats?> stats)
    {
        CharacterStats? sum = null;
        var isCopy = false;
        foreach (var addend in stats)
        {
            if (addend == null)
                continue;
            if (sum == null)
            {
                sum = addend;
                continue;
            }
            if (!isCopy)
                sum = new CharacterStats(sum);
            isCopy = true;
            sum.AddInPlace(addend);
        }
        return sum;
    }

    void AddInPlace(CharacterStats addend)
    {
        foreach (var field in CharacterStatFields.Ints)
            field.Of(this) += field.Of(addend);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(this) += field.Of(addend);
        foreach (var field in CharacterStatFields.IntArrays)
            AddEntries(field.Of(this), field.Of(addend));

        // Without an elemental damage bonus an addend's other arrays do not count either.
        if (addend.ElementalDamageBonus == null)
            return;
        foreach (var field in CharacterStatFields.FloatArrays)
            AddEntries(field.Of(this), field.Of(addend));
    }

    static void AddEntries<T>(T[]? sum, T[]? addend) where T : INumber<T>
    {
        for (var i = 0; i < sum?.Length && i < addend?.Length; i++)
            sum[i] += addend[i];
    }

    [return: NotNullIfNotNull(nameof(a))]
    [return: NotNullIfNotNull(nameof(b))]
    public static CharacterStats? operator +(CharacterStats? a, CharacterStats? b) => Add(a, b);

    public static CharacterStats operator -(CharacterStats a, CharacterStats? b)
    {
        if (b == null)
            return a;
        var difference = new CharacterStats();
        foreach (var field in CharacterStatFields.Ints)
            field.Of(difference) = field.Of(a) - field.Of(b);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(difference) = field.Of(a) - field.Of(b);
        foreach (var field in CharacterStatFields.IntArrays)
            field.Of(difference) = SubtractEntries(field.Of(a), field.Of(b), field.Length);
        foreach (var field in CharacterStatFields.FloatArrays)
            field.Of(difference) = SubtractEntries(field.Of(a), field.Of(b), field.Length);
        return difference;
    }

    static T[] SubtractEntries<T>(T[]? a, T[]? b, int length) where T : INumber<T>
    {
        var difference = new T[length];
        for (var i = 0; i < length; i++)
            difference[i] = (i < a?.Length ? a[i] : T.Zero) - (i < b?.Length ? b[i] : T.Zero);
        return difference;
    }

    /// <summary>A block raised by a percentage: points by that share, percentages by that many more.</summary>
    public static CharacterStats AddBonus(CharacterStats a, float percentage)
    {
        if (percentage == 0)
            return a;

        // Formed in double, so that 10 percent of 55 points is 5.5 and not a little less.
        var share = (float)(percentage * 0.01);
        var result = new CharacterStats(a);
        foreach (var field in CharacterStatFields.Ints)
            field.Of(result) += MathUtility.Round(share * field.Of(a));
        result.Speed = a.Speed + MathUtility.Round(a.Speed * percentage);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(result) += percentage;
        foreach (var field in CharacterStatFields.IntArrays)
            for (var i = 0; i < field.Of(a)?.Length; i++)
                field.Of(result)![i] += MathUtility.Round(share * field.Of(a)![i]);
        foreach (var field in CharacterStatFields.FloatArrays)
            for (var i = 0; i < field.Of(a)?.Length; i++)
                field.Of(result)![i] += percentage;
        return result;
    }

    /// <summary>What a block of percentages gives on top of <paramref name="original"/>.</summary>
    public static CharacterStats? GetBonus(CharacterStats original, CharacterStats? bonus, float bonusMultiplier)
    {
        if (bonus == null || bonusMultiplier == 0)
            return null;
        var result = new CharacterStats();
        foreach (var field in CharacterStatFields.Ints)
            field.Of(result) = PointsOf(field.Of(original), field.Of(bonus), bonusMultiplier);
        foreach (var field in CharacterStatFields.Floats)
            field.Of(result) = field.Of(bonus) * bonusMultiplier;
        foreach (var field in CharacterStatFields.IntArrays)
            field.Of(result) = BonusEntries(
                field.Of(original), field.Of(bonus), field.Length,
                (points, percentage) => PointsOf(points, percentage, bonusMultiplier));
        foreach (var field in CharacterStatFields.FloatArrays)
            field.Of(result) = BonusEntries(
                field.Of(original), field.Of(bonus), field.Length, (_, percentage) => percentage * bonusMultiplier);
        return result;
    }

    static int PointsOf(int points, int percentage, float multiplier) =>
        MathUtility.Round(percentage * multiplier * points * 0.01f);

    static T[] BonusEntries<T>(T[]? original, T[]? bonus, int length, Func<T, T, T> bonusOf)
    {
        var result = new T[length];
        for (var i = 0; i < original?.Length && i < bonus?.Length; i++)
            result[i] = bonusOf(original[i], bonus[i]);
        return result;
    }

    /// <summary>Scales the points of defence and damage of this block, rounded up.</summary>
    public void AddPrimarySkillMultiplier(float multiplier)
    {
        Armor = (int)MathF.Ceiling(Armor * multiplier);
        Resistance = (int)MathF.Ceiling(Resistance * multiplier);
        Damage = (int)MathF.Ceiling(Damage * multiplier);
        Block = (int)MathF.Ceiling(Block * multiplier);
    }
}
