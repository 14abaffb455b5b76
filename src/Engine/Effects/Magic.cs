namespace Tabletop;

/// <summary>How an element shows itself: a colour, and a sign for those who do not see colours.</summary>
public sealed record Magic(Color Color, string Sign)
{
    public static readonly Magic Ice = new(Palette.Ice, "flake");
    public static readonly Magic Poison = new(Palette.Poison, "leaf");
    public static readonly Magic Fire = new(Palette.Fire, "flame");
    public static readonly Magic Light = new(Palette.Light, "star");
    public static readonly Magic Dark = new(Palette.Dark, "moon");
    public static readonly Magic Bone = new(Palette.Bone, "shard");

    /// <summary>A lighter tone, for the heart of a glow.</summary>
    public Color Bright => Color.Lerp(Color, Color.White, 0.55f);
}
