namespace Ostrevan.Client;

/// <summary>Tells a fixed text when it is pressed.</summary>
public class SimpleTooltipButton : VyrnBehaviour
{
    public enum ToolTipType { Box, PointedBox }

    public string TitleText { get; set; } = "";
    public string DisplayedText { get; set; } = "";
    /// <summary>Where the tooltip stands, if not beside the button.</summary>
    public Transform? OverridePosition { get; set; }
    public Anchor AnchorPoint { get; set; } = Anchor.LowerLeft;
    public ToolTipType ToolTipStyle { get; set; }
    public bool Active { get; set; } = true;
    public string ButtonText { get; set; } = "";
    public Label? ButtonLabel { get; set; }

    public virtual string GetLocalisedToolTipTitle() => TitleText.Localize();
    public virtual string GetLocalisedToolTipText() => DisplayedText.Localize();
    public virtual string GetLocalizedButtonText() => ButtonText.Localize();

    public void SetButtonText() => ButtonLabel?.Text = GetLocalizedButtonText();
    public void SetToolTipData(string titleKey, string textKey) => (TitleText, DisplayedText) = (titleKey, textKey);
    public void SetActive(bool active) => Active = active;

    public string GetStyleAddressableLocation() =>
        ToolTipStyle == ToolTipType.PointedBox ? AssetAddressConstants.Menu_SimpleTooltipPointed : AssetAddressConstants.Menu_SimpleTooltip;

    /// <summary>Lets a picture be pressed, and explain itself.</summary>
    public SceneObject Explain(Image picture)
    {
        picture.RaycastTarget = true;
        picture.Object.Add(this);
        picture.Object.Add(new VyrnButton { Clicked = OnButtonPressed });
        return picture.Object.Framed();
    }

    public void OnButtonPressed()
    {
        if (!Active || MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        var place = OverridePosition is { } other
            ? TooltipMenu.PositionOf(other, popups) : TooltipMenu.PositionBeside(Rectangle!, popups, AnchorPoint);
        popups.BeginPushChildMenu(GetStyleAddressableLocation(), new TooltipMenu.InitData(
            place, GetLocalisedToolTipTitle(), GetLocalisedToolTipText(), iconAddress: "", iconBackgroundAddress: "",
            rarityIndex: 0, AnchorPoint));
    }

    protected override void OnCreated() => SetButtonText();
}
