namespace Ostrevan.Client;

/// <summary>Lets the rules name players as the reader may see them.</summary>
public sealed class ShownNames : IMemberNames
{
    public string GetName(IMemberInfo? member, Member? reader) => LocalizationUtility.GetName(member, reader);
}
