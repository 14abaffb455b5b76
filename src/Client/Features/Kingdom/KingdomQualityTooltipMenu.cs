using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What one of a kingdom's qualities means.</summary>
public sealed class KingdomQualityTooltipMenu : TooltipMenu
{
    [Template(AssetAddressConstants.Menu_KingdomQualityTooltip)]
    static SceneObject Build() =>
        Build(HelpTooltip.Create(), (panel, area) => new KingdomQualityTooltipMenu { ToolTipPanel = panel, ToolTipSafeArea = area });

    [Sample]
    static MenuData Sample() => new QualityInitData("Honor", default, "");

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<QualityInitData>();
        var quality = data.QualityBase.ToUpperInvariant();
        data.PanelPosition = Owner!.Transform.ToLocal(data.PanelPosition);
        data.HeaderTextId = $"[KINGDOM_{quality}_HEADER]";
        data.DescriptionTextId = $"[KINGDOM_{quality}_DESC]";
        base.LoadData(data);
    }

    public sealed class QualityInitData(
        string quality, Vector3 tooltipWorldPosition, string iconAddress, Anchor anchorPoint = Anchor.LowerCenter)
        : InitData(tooltipWorldPosition, iconAddress, anchorPoint)
    {
        public string QualityBase { get; } = quality;
    }
}
