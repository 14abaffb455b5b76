using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A piece of the board, to show what a text tells of.</summary>
static class GemPicture
{
    const float GemSize = 84, ArrowSize = 40, Faded = 0.35f, Gap = 6;
    const char Beats = '>';

    /// <summary>A letter names a gem; a capital one is what the text is about.</summary>
    const string Letters = "ipflds";

    /// <param name="rows">From the top. Between two gems '>' says that the first beats the second.</param>
    public static SceneObject Build(params string[] rows) => Frame(rows.Select(static row => row.Select(Gem)));

    /// <summary>In the given column the gem of the first row comes down into the second, and completes it.</summary>
    public static SceneObject BuildSwap(int column, params string[] rows)
    {
        var gems = rows.Select(static row => row.Select(Gem).ToArray()).ToArray();
        var above = gems[0][column];
        var below = gems[1][column];
        // A row would put back what moves by itself.
        var picture = Frame(gems.Select(static row => row.Select(static gem => new SceneObject("Place", new RectTransform())
        {
            gem.Within(Vector2.Zero, Vector2.One),
        }.Sized(GemSize, GemSize))));
        picture.Add(new GemSwap
        {
            First = Place(above), Second = Place(below), Way = new Vector2(0, -GemSize - Gap),
            Row = [.. gems[1].Where((_, at) => at != column && char.IsUpper(rows[1][at])).Append(above).Select(Place)],
        });
        return picture;

        static RectTransform Place(SceneObject gem) => (RectTransform)gem.Transform;
    }

    static SceneObject Frame(IEnumerable<IEnumerable<SceneObject>> rows) => new("Gems", new RectTransform())
    {
        Kit.Ornament("field"), new VerticalGroup { Padding = new Padding(18, 14), Spacing = Gap, ChildAlignment = Anchor.MiddleCenter },
        rows.Select(static row => Kit.Row(Gap, [.. row])),
    };

    static SceneObject Gem(char letter)
    {
        if (letter == Beats) return Kit.Icon("SA_MenuIcons[next]", ArrowSize).Object;
        var gem = Kit.Icon($"SA_ElementTypes[{GemModel.Kinds[Letters.IndexOf(char.ToLowerInvariant(letter))].Picture}]", GemSize);
        if (char.IsLower(letter)) gem.Color = Color.White.WithAlpha(Faded);
        return gem.Object;
    }
}
