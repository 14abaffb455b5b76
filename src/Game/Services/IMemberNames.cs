namespace Ostrevan;

/// <summary>How players' names are shown.</summary>
public interface IMemberNames
{
    /// <summary>The name as the reader may see it, by the rules for texts that players write.</summary>
    string GetName(IMemberInfo? member, Member? reader);
}

/// <summary>Shows every name as it was written.</summary>
public sealed class PlainMemberNames : IMemberNames
{
    public string GetName(IMemberInfo? member, Member? reader) => member?.Name ?? "";
}
