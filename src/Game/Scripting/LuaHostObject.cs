namespace Ostrevan;

/// <summary>An object of the game in the hands of a script.</summary>
sealed class LuaHostObject(object target, LuaTable metatable) : ILuaUserData
{
    public object Target { get; } = target;

    /// <summary>Shared by all objects of the type; scripts cannot reach it.</summary>
    public LuaTable? Metatable
    {
        get => metatable;
        set => throw new NotSupportedException("The types of the game cannot be changed.");
    }

    public Span<LuaValue> UserValues => default;
}
