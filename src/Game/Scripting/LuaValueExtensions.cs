namespace Ostrevan;

/// <summary>How values of scripts become values of the game. Nothing that cannot be read is an error: it becomes 0 or
/// no list. Halves round to the even number.</summary>
public static class LuaValueExtensions
{
    public static int ToRoundedInt(this LuaValue value) => throw new NotImplementedException();

    public static float ToFloat(this LuaValue value) => throw new NotImplementedException();

    public static int[]? ToIntArray(this LuaValue value) => throw new NotImplementedException();

    public static float[]? ToFloatArray(this LuaValue value) => throw new NotImplementedException();

    public static bool[]? ToBoolArray(this LuaValue value) => throw new NotImplementedException();

    public static string?[]? ToStringArray(this LuaValue value) => throw new NotImplementedException();

    /// <summary>Flags given as one number or as a table of them.</summary>
    public static int ToBitFlagEnumInt(this LuaValue value) => throw new NotImplementedException();

    /// <summary>Nil for no list.</summary>
    public static LuaValue ToLuaTable(this IReadOnlyList<int>? values) => throw new NotImplementedException();

    /// <inheritdoc cref="ToLuaTable(IReadOnlyList{int}?)"/>
    public static LuaValue ToLuaTable(this IReadOnlyList<float>? values) => throw new NotImplementedException();

    /// <summary>Hands an object of the game, or an array of them, to a script.</summary>
    public static LuaValue ToLuaObject(this object? hostObject) => throw new NotImplementedException();

    /// <summary>The object of the game that a script has handed back; none for nil.</summary>
    public static T? ToHostObject<T>(this LuaValue value) where T : class => throw new NotImplementedException();
}
