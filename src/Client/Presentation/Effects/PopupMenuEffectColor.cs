namespace Ostrevan.Client;

/// <summary>Gives the header of a popup the colours of a rarity.</summary>
public sealed class PopupMenuEffectColor : VyrnBehaviour
{
    public Graphic? HeaderText { get; init; }
    public TWImage? HeaderBackground { get; init; }
    public ParticleSystem? ParticleSystem { get; init; }

    /// <summary>Of the particles, by rarity.</summary>
    public ParticleColor[] Colors { get; init; } = [];

    /// <summary>The rarity to begin with; −1 for none.</summary>
    public int DefaultColor { get; init; } = -1;

    public void SetColor(int colorIndex)
    {
        if (ParticleSystem.Exists() && colorIndex >= 0 && colorIndex < Colors.Length) ParticleSystem.StartColor = Colors[colorIndex];
        HeaderBackground?.SetImageAddress(AssetAddressUtility.PopupRarityHeaderBackground(colorIndex));
        if (HeaderText.Exists()) HeaderText.Color = ColorPaletteManager.GetColorForRarity(colorIndex);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (DefaultColor >= 0) SetColor(DefaultColor);
    }
}
