namespace Ostrevan.Client;

public sealed class SkullEyesGlow : MaterialPropertyBlockCustomiser
{
    public string ColorName { get; init; } = "_FresCol";
    public Color EyeColor { get; set; } = Color.Black;

    protected override void RefreshChild() => PropertyBlock.Set(ColorName, EyeColor);
}
