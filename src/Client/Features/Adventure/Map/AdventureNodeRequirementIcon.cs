namespace Ostrevan.Client;

/// <summary>A sign that explains itself: what a blocked way asks for, or what holds on an adventure.</summary>
public sealed class AdventureNodeRequirementIcon : VyrnBehaviour
{
    const float Size = 52;

    public required TWImage Icon { get; init; }
    public required SimpleTooltipButton ToolTip { get; init; }

    public static AdventureNodeRequirementIcon Create()
    {
        var picture = Kit.Icon("SA_MenuIcons[battle]", Size);
        var tip = new SimpleTooltipButton();
        var icon = new AdventureNodeRequirementIcon { Icon = new TWImage { Image = picture }, ToolTip = tip };
        picture.Object.Add(icon);
        picture.Object.Add(icon.Icon);
        tip.Explain(picture);
        return icon;
    }

    public void SetData(InitData data)
    {
        Icon.SetImageAddress(data.IconAddress);
        ToolTip.SetToolTipData(data.TooltipTitle, data.TooltipDesc);
    }

    public readonly record struct InitData(string IconAddress, string TooltipTitle, string TooltipDesc);
}
