namespace Ostrevan.Client;

/// <summary>The league of a tourney.</summary>
public sealed class BattlesTourneyIcon : VyrnBehaviour
{
    const float Width = 92;

    public required TWImage Icon { get; init; }
    public required Label Text { get; init; }

    public static BattlesTourneyIcon Create()
    {
        var shield = Kit.Icon("SA_MenuIcons[shield]", 56);
        var text = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        text.Wraps = false;
        var icon = new BattlesTourneyIcon { Icon = new TWImage { Image = shield }, Text = text };
        Kit.Column(2, Kit.Row(0, Kit.Spacer(), shield, Kit.Spacer()), text).Sized(width: Width).Add(icon);
        icon.Object.Add(icon.Icon);
        return icon;
    }

    public void SetData(MetroTileBattleMode.BattleModeConfig.PvPTourneyLeague? league)
    {
        Object.SetActive(league != null);
        if (league is not { } shown) return;
        Text.SetLocalizedText($"[{shown.TourneyType.ToString().ToUpperInvariant()}_TOURNEY_SHORT]");
        Icon.SetImageAddress(AssetAddressUtility.PvPLeagueIcon(shown.League));
    }
}
