namespace LuaFramework;

/// <summary>Marks properties that may be written as Lua source.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class LuaSerializableAttribute : Attribute;

/// <summary>An object that writes its own members between the braces of its table.</summary>
public interface ICustomLuaSerializer
{
    void Serialize(LuaWriter luaWriter);
}
