namespace Ostrevan.Client;

/// <summary>Gives a visual controller the theme of a colour scheme from the start.</summary>
public sealed class VisualControllerColorScheme : VyrnBehaviour
{
    public ShopColorScheme ColorScheme { get; set; } = ShopColorScheme.None;
    public SelectableVisualController? VisualController { get; set; }

    protected override void OnCreated()
    {
        if (!VisualController.Exists() || ColorScheme == ShopColorScheme.None) return;
        if (VisualController.Source != null) VisualController.SetVisualTheme(ColorScheme.ToString(), instant: true);
        else VisualController.SetVisualThemeOnTargets(ColorScheme.ToString(), instant: true);
    }
}
