namespace Ostrevan;

/// <summary>How the numbers and lists of scripts become values of the game. Nothing that cannot be read is an error: it
/// becomes 0 or no list. Halves round to the even number.</summary>
public static class LuaValueExtensions
{
    public static int ToRoundedInt(this LuaValue value) =>
        value.TryRead<double>(out var number) ? checked((int)Math.Round(number)) : 0;

    public static float ToFloat(this LuaValue value) => value.TryRead<double>(out var number) ? (float)number : 0;

    public static int[]? ToIntArray(this LuaValue value) => ToArray(value, ToRoundedInt);

    public static float[]? ToFloatArray(this LuaValue value) => ToArray(value, ToFloat);

    public static bool[]? ToBoolArray(this LuaValue value) => ToArray(value, entry => entry.ToBoolean());

    public static string?[]? ToStringArray(this LuaValue value) => ToArray(value, ToText);

    /// <summary>A number counts as a text, anything else does not.</summary>
    public static string? ToText(this LuaValue value) =>
        value.Type is LuaValueType.String or LuaValueType.Number ? value.ToString() : null;

    /// <summary>Flags given as one number or as a table of them.</summary>
    public static int ToBitFlagEnumInt(this LuaValue value)
    {
        if (value.Type == LuaValueType.Number) return value.ToRoundedInt();
        var flags = 0;
        foreach (var flag in value.ToIntArray() ?? []) flags |= flag;
        return flags;
    }

    /// <summary>Nil for no list.</summary>
    public static LuaValue ToLuaTable(this IReadOnlyList<int>? values) => ToTable(values, value => value);

    /// <inheritdoc cref="ToLuaTable(IReadOnlyList{int}?)"/>
    public static LuaValue ToLuaTable(this IReadOnlyList<float>? values) => ToTable(values, value => value);

    /// <summary>Hands an object of the game, or an array of them, to a script.</summary>
    public static LuaValue ToLuaObject(this object? hostObject) => LuaHostType.ToLua(hostObject);

    /// <summary>The object of the game that a script has handed back; none for nil.</summary>
    public static T? ToHostObject<T>(this LuaValue value) where T : class
    {
        if (value.Type == LuaValueType.Nil) return null;
        return value.TryRead<LuaHostObject>(out var host) && host.Target is T target
            ? target
            : throw new InvalidCastException(
                $"A script gives a {value.TypeToString()} in place of a {typeof(T).Name}.");
    }

    /// <summary>What a hook has made of a hit; it must return a record.</summary>
    public static PuzzleBattleDamageData ToDamageData(this LuaValue value) =>
        value.ToHostObject<PuzzleBattleDamageData>()
        ?? throw new InvalidOperationException("The hook did not return a PuzzleBattleDamageData object!");

    /// <summary>The stats that a hook has returned; it must return some.</summary>
    public static CharacterStats ToStats(this LuaValue value, string hookName) =>
        value.TryRead<LuaHostObject>(out var host) && host.Target is CharacterStats stats
            ? stats
            : throw new InvalidOperationException($"{hookName} did not return a CharacterStats object!");

    static T[]? ToArray<T>(LuaValue value, Func<LuaValue, T> read)
    {
        if (!value.TryRead<LuaTable>(out var table)) return null;
        var values = new T[table.ArrayLength];
        for (var i = 0; i < values.Length; i++) values[i] = read(table[i + 1]);
        return values;
    }

    static LuaValue ToTable<T>(IReadOnlyList<T>? values, Func<T, LuaValue> convert)
    {
        if (values == null) return LuaValue.Nil;
        var table = new LuaTable(values.Count, 0);
        for (var i = 0; i < values.Count; i++) table[i + 1] = convert(values[i]);
        return table;
    }
}
