using System.Globalization;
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
        string? figure = null;
        if (Portrait().Match(address) is { Success: true } portrait) figure = AssetAddressUtility.CharacterPrefab(portrait.Groups["name"].Value);
        else if (Skin().Match(address) is { Success: true } skin) figure = DressedFigure(skin.Groups["profession"].Value, int.Parse(skin.Groups["skin"].ValueSpan, CultureInfo.InvariantCulture));
        return figure != null && characters.Exists(figure) ? figure : null;
    }

    /// <summary>The first skin is what everybody wears.</summary>
    static string? DressedFigure(string profession, int skin) => Enum.TryParse<ProfessionType>(profession, ignoreCase: true, out var type)
        ? AssetAddressUtility.CharacterPrefab($"{type}_Male", skin == 0 ? -1 : skin) : null;

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?(?:(?:SA_CharacterUIPortraits|SA_HeroSelect)\[(?!skin_)(?<name>\w+)\]|CP/(?:Enemies/|Boss/|Battle/)?(?<name>\w+))$", RegexOptions.CultureInvariant)]
    private static partial Regex Portrait();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?SA_(?:HeroSelect\[skin_|SkinGroups\[|SkinsOwned\[skinsowned_)(?<profession>[a-z]+)_(?:male|female)?(?<skin>\d\d)\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Skin();
}
