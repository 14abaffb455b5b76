using Ostrevan.Client.Tools;

namespace Ostrevan.Client;

public sealed partial class CheatsMenu
{
    const string Address = AssetAddressConstants.Menu_Cheats;
    const float GapHeight = 24;

    static readonly Color[] bandColors = [Color.White, Color.White.WithAlpha(0.35f)];

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new CheatsMenu
        {
            SystemBarMode = SystemBarModeType.None, TabRows = Kit.Column(6), CheatScrollView = Kit.Scroll(),
        };
        return Kit.Screen("Cheats", menu, menu.TabRows, menu.CheatScrollView.Object.Growing());
    }

    [Sample]
    static MenuData? AddSamples()
    {
        AddTools();
        return null;
    }

    static SceneObject CreateRow(CheatData cheat, Color band)
    {
        if (cheat is { Name: "", HelpText: "" }) return new SceneObject("Gap", new RectTransform()).Tall(GapHeight);
        SettingsRow? row = null;
        var help = cheat.HelpText;
        var controls = Kit.Row(12, [.. cheat.CreateControls(Explain)]);
        row = SettingsRow.Create(cheat.Name, help, controls);
        row.Object.GetComponent<Image>()!.Color = band;
        return row;

        // The first choice explains itself before there is a row.
        void Explain(string text)
        {
            help = text;
            row?.Explain(text);
        }
    }
}
