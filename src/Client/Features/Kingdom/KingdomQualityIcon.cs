namespace Ostrevan.Client;

/// <summary>A sign for what a kingdom is like. Pressed, it tells what that means.</summary>
public sealed class KingdomQualityIcon
{
    const string InviteOnly = "inviteonly";

    readonly TWImage picture = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    bool isActive;

    /// <param name="qualityBase">As its pictures and texts are named.</param>
    public KingdomQualityIcon(string qualityBase, float size)
    {
        QualityBase = qualityBase;
        var button = Kit.NewButton();
        // The words beside it say as much to those who hold no mouse.
        (button.Navigation, button.Clicked) = (NavigationMode.None, Explain);
        Object = new SceneObject("Quality", new RectTransform())
        {
            new Image { Color = Color.Clear }, button, picture, Kit.Stretched(picture.Image!),
        }.Sized(size, size);
    }

    public string QualityBase { get; }
    public SceneObject Object { get; }

    /// <summary>An open door is a quality, too.</summary>
    string Meaning => QualityBase == InviteOnly && !isActive ? $"{InviteOnly}_disabled" : QualityBase;

    bool IsMissing => !isActive && QualityBase != InviteOnly;

    public void SetQuality(bool active)
    {
        isActive = active;
        picture.SetImageAddress(AssetAddressUtility.KingdomQualitySetting(QualityBase, active));
    }

    void Explain() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomQualityTooltip,
        new KingdomQualityTooltipMenu.QualityInitData(Meaning, Object.Transform.Position, iconAddress: "")
        {
            SubDescriptionTextId = IsMissing ? "[KINGDOM_QUALITY_MISSING]" : "",
        });
}
