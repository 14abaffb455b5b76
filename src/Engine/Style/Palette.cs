namespace Tabletop;

/// <summary>The colours of the game. Those with a meaning mean the same everywhere, and never speak alone.</summary>
public static class Palette
{
    public static readonly Color Cream = Color.Parse("f6e9cf");
    public static readonly Color Quiet = Color.Parse("cbb995");
    public static readonly Color Ink = Color.Parse("3a2212");
    public static readonly Color QuietInk = Color.Parse("6d4a2c");
    public static readonly Color Brass = Color.Parse("d9b97a");
    public static readonly Color Night = Color.Parse("1a1420");
    public static readonly Color NightTop = Color.Parse("2b2138");
    public static readonly Color Shade = Color.Parse("0c0712b8");
    public static readonly Color Good = Color.Parse("8fe0a0");
    public static readonly Color Bad = Color.Parse("ff8a73");
    /// <summary>The same on parchment.</summary>
    public static readonly Color BadInk = Color.Parse("a8281c");

    public static readonly Color Ice = Color.Parse("3f9ce8");
    public static readonly Color Poison = Color.Parse("4fb548");
    public static readonly Color Fire = Color.Parse("e4463a");
    public static readonly Color Light = Color.Parse("f2b632");
    public static readonly Color Dark = Color.Parse("9a55d6");
    public static readonly Color Bone = Color.Parse("cfc6b8");
}

/// <summary>The three sizes of text on a screen, and one for small notes.</summary>
public static class FontSizes
{
    public const float Title = 44;
    public const float Heading = 32;
    public const float Body = 26;
    public const float Note = 21;
}
