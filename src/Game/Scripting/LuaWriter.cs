namespace LuaFramework;

/// <summary>Writes objects as Lua source that <see cref="LuaReader"/> can read back.</summary>
public class LuaWriter : StringWriter
{
    public void AddTab() => throw new NotImplementedException();

    public void RemoveTab() => throw new NotImplementedException();

    /// <summary>Only properties that carry this attribute are written.</summary>
    public void SetRequiredAttribute(Type? attributeType) => throw new NotImplementedException();

    public void WriteObject<T>(T obj, bool multiline = false, bool trailingComma = false) =>
        throw new NotImplementedException();

    public void WriteProperty<T>(T obj, string propertyName, bool multiline = false, bool trailingComma = false) =>
        throw new NotImplementedException();
}

public static class LuaWriterExtensionMethods
{
    /// <summary>The text as a Lua string literal.</summary>
    public static string ToLiteral(this string input) => throw new NotImplementedException();
}
