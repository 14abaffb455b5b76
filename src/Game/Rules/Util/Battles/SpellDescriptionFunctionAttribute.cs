namespace Ostrevan;

/// <summary>Marks a method whose number a spell's description shows at the place of the tag.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SpellDescriptionFunctionAttribute(string localizationTag, bool useLevelColouring) : Attribute
{
    public string LocalizationTag { get; } = localizationTag;
    public bool UseLevelColouring { get; } = useLevelColouring;
}
