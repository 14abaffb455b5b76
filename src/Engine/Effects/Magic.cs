namespace Tabletop;

/// <summary>How an element shows itself: a colour, and a sign for those who do not see colours.</summary>
/// <param name="Bright">For the heart of a glow.</param>
public sealed record Magic(Color Color, Color Bright, string Sign)
{
    public static readonly Magic Ice = new(Palette.Ice, Color.Parse("c4e6ff"), "flake");
    public static readonly Magic Poison = new(Palette.Poison, Color.Parse("c8f59c"), "leaf");
    public static readonly Magic Fire = new(Palette.Fire, Color.Parse("ffb765"), "flame");
    public static readonly Magic Light = new(Palette.Light, Color.Parse("ffeea6"), "star");
    public static readonly Magic Dark = new(Palette.Dark, Color.Parse("e2bbff"), "moon");
    public static readonly Magic Bone = new(Palette.Bone, Color.Parse("fff6e2"), "shard");

    /// <summary>By the numbers that data gives them.</summary>
    public static readonly Magic[] Elements = [Ice, Poison, Fire, Light, Dark];
}
