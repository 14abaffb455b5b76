using System.Text.RegularExpressions;

namespace Tabletop;

/// <summary>Sprites by "Atlas[sprite]", with or without a quality folder in front, or by "Folder/picture": the files
/// Sprites/Atlas/sprite.svg and Sprites/Folder/picture.svg, or what Sprites/Variants.json has in their place.
/// One that is named but cannot be read is answered with a marked placeholder.</summary>
public sealed partial class SpriteSource(Content content) : IAssetSource
{
    const string PlaceholderPicture = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64" width="64" height="64">
        <rect x="2" y="2" width="60" height="60" rx="8" fill="#2c1b12" stroke="#e4463a" stroke-width="3" stroke-dasharray="6 4"/>
        <path d="M20 20 L44 44 M44 20 L20 44" stroke="#e4463a" stroke-width="5" stroke-linecap="round"/></svg>
        """;

    static Sprite? placeholder;
    readonly SpriteVariants variants = new(content);

    /// <summary>What stands for a picture that does not exist yet.</summary>
    public static Sprite Placeholder => placeholder ??= SvgPicture.Read("missing", PlaceholderPicture);

    public bool Exists(string address) => PathOf(address) is { } path && (content.Exists(path) || variants.Exists(path));

    public EngineObject Create(string address)
    {
        var path = PathOf(address)!;
        try
        {
            return SvgPicture.Read(address, content.ReadText(path) ?? variants.Read(path)!);
        }
        catch (Exception exception)
        {
            Log.Error($"{path} is not a picture: {exception.Message}");
            return SvgPicture.Read(address, PlaceholderPicture);
        }
    }

    static string? PathOf(string address)
    {
        var match = Address().Match(address);
        if (match.Success) return $"Sprites/{match.Groups["atlas"].Value}/{match.Groups["sprite"].Value}.svg";
        return address.Contains('[') ? null : $"Sprites/{address}.svg";
    }

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?(?<atlas>[^\[\]]+)\[(?<sprite>[^\[\]/\\]+)\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Address();
}
