namespace Ostrevan;

/// <summary>Reads the stats of one level from lists of values by level, and applies the modifiers of their owner.
/// </summary>
readonly struct StatTable(
    Dictionary<string, float[]> stats, int level, Dictionary<string, float>? modifiers, ElementType element,
    ElementType secondaryElement)
{
    static readonly Dictionary<string, ArrayKeys> Keys =
        CharacterStatFields.All.Where(field => field.Length > 0)
            .ToDictionary(field => field.Name, field => new ArrayKeys(field.Name));

    public int Int(string name) => TryGetInt(name, out var value) ? value : 0;

    public float Float(string name)
    {
        if (!TryGetValue(name, out var value))
            return 0;
        return TryGetModifier(name, out var modifier) ? ProgressStatExtention.RoundStat(value * modifier) : value;
    }

    public int[] Ints(string name)
    {
        var keys = Keys[name];
        var values = new int[CharacterStats.ElementCount];
        Array.Fill(values, Int(name));
        for (var i = 0; i < values.Length; i++)
            if (TryGetInt(keys.Indexed[i], out var value))
                values[i] = value;
        if (element != ElementType.None && TryGetInt(keys.Primary, out var primary))
            values[(int)element] = primary;
        if (secondaryElement != ElementType.None && TryGetInt(keys.Secondary, out var secondary))
            values[(int)secondaryElement] = secondary;
        return values;
    }

    public float[] Floats(string name)
    {
        var keys = Keys[name];
        var values = new float[CharacterStats.ElementCount];
        Array.Fill(values, Float(name));
        for (var i = 0; i < values.Length; i++)
            if (TryGetRounded(keys.Indexed[i], out var value))
                values[i] = value;
        if (element != ElementType.None && TryGetRounded(keys.Primary, out var primary))
            values[(int)element] = primary;
        if (secondaryElement != ElementType.None && TryGetRounded(keys.Secondary, out var secondary))
            values[(int)secondaryElement] = secondary;
        return values;
    }

    bool TryGetInt(string key, out int value)
    {
        var found = TryGetValue(key, out var raw);
        value = MathUtility.Round(raw);
        if (found && TryGetModifier(key, out var modifier))
            value = MathUtility.Round(modifier * value);
        return found;
    }

    bool TryGetRounded(string key, out float value)
    {
        if (!TryGetValue(key, out value))
            return false;
        if (TryGetModifier(key, out var modifier))
            value *= modifier;
        value = ProgressStatExtention.RoundStat(value);
        return true;
    }

    bool TryGetValue(string key, out float value)
    {
        value = 0;
        if (!stats.TryGetValue(key, out var levels))
            return false;
        if (levels.Length > 0)
            value = levels[Math.Clamp(level - 1, 0, levels.Length - 1)];
        return true;
    }

    bool TryGetModifier(string key, out float modifier)
    {
        modifier = 1;
        return modifiers != null && modifiers.TryGetValue(key, out modifier);
    }

    sealed class ArrayKeys(string name)
    {
        public readonly string[] Indexed =
            [.. Enumerable.Range(0, CharacterStats.ElementCount).Select(i => $"{name}_{i:00}")];

        public readonly string Primary = "Primary" + name;
        public readonly string Secondary = "Secondary" + name;
    }
}
