using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A piece of the board, to show what a text tells of.</summary>
static class GemPicture
{
    const float GemSize = 84, Faded = 0.35f;

    /// <summary>A letter names a gem; a capital one is what the text is about.</summary>
    const string Letters = "ipflds";

    /// <param name="rows">From the top.</param>
    public static SceneObject Build(params string[] rows) => new("Gems", new RectTransform())
    {
        Kit.Ornament("field"), new VerticalGroup { Padding = new Padding(18, 14), Spacing = 6, ChildAlignment = Anchor.MiddleCenter },
        rows.Select(static row => Kit.Row(6, [.. row.Select(Gem)])),
    };

    static SceneObject Gem(char letter)
    {
        var gem = Kit.Icon($"SA_ElementTypes[{GemModel.Kinds[Letters.IndexOf(char.ToLowerInvariant(letter))].Picture}]", GemSize);
        if (char.IsLower(letter)) gem.Color = Color.White.WithAlpha(Faded);
        return gem.Object;
    }
}
