using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Adds the portraits to the sprites. Whoever has a figure sits for a picture when one is needed, so that no portrait ever
/// shows somebody else.</summary>
sealed partial class PortraitSource(SpriteSource sprites, CharacterTemplateSource characters) : IAssetSource
{
    public bool Exists(string address) => FigureOf(address) != null || sprites.Exists(address);

    public EngineObject? Create(string address) => FigureOf(address) is { } figure
        ? FigurePortrait.Take(address, (Template)characters.Create(figure)) : sprites.Create(address);

    string? FigureOf(string address)
    {
        var match = Portrait().Match(address);
        var figure = AssetAddressUtility.CharacterPrefab(match.Groups["name"].Value);
        return match.Success && characters.Exists(figure) ? figure : null;
    }

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?(?:(?:SA_CharacterUIPortraits|SA_HeroSelect)\[(?<name>\w+)\]|CP/(?:Enemies/|Boss/|Battle/)?(?<name>\w+))$", RegexOptions.CultureInvariant)]
    private static partial Regex Portrait();
}
