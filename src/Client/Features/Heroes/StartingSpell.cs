using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A spell that a new hero knows, or the gem that goes with it, and what it does. Pressed, it tells the rest.</summary>
public sealed class StartingSpell : VyrnBehaviour
{
    const float IconSize = 64;

    Func<Vector3, TooltipMenu.InitData>? explain;

    public required Button Button { get; init; }
    public required TWImage Icon { get; init; }
    public required Label Name { get; init; }
    public required Label About { get; init; }

    public static StartingSpell Create()
    {
        var image = Kit.Icon("SA_MenuIcons[battle]", IconSize);
        var name = Kit.Text("", FontSizes.Note, bold: true);
        var about = Kit.Note("");
        var spell = new StartingSpell { Button = Kit.NewButton(), Icon = new TWImage { Image = image }, Name = name, About = about };
        spell.Button.Clicked = spell.ShowTooltip;
        var body = Kit.Pressable("Spell", spell.Button, "row", image.Object, Kit.Column(0, name, about).Growing());
        body.Add(new HorizontalGroup { FillsAcross = false, Padding = new Padding(12, 8), Spacing = 14,
            ChildAlignment = Anchor.MiddleLeft });
        body.Add(spell);
        spell.Object.Add(spell.Icon);
        return spell;
    }

    public void SetData(SpellDataProgress spell, CharacterStats? ownerStats)
    {
        var data = spell.SpellData!;
        Show(
            data.IconAddress(), LocalizationCodesUtility.SpellName(data.Id),
            // What its gem does stands beside the gem.
            data.GetUltimateGemType() >= 0 ? "[MAKES_GEM_BELOW]" : LocalizationUtility.SpellDescription(spell, ownerStats),
            place => new TooltipMenu.InitData(place, spell, ownerStats, Anchor.MiddleRight));
    }

    public void SetGem(int gemType) => Show(
        AssetAddressUtility.GemTypeIcon(gemType), LocalizationCodesUtility.GetGemName(gemType),
        LocalizationCodesUtility.GetGemDescription(gemType), place => ExplainGem(place, gemType));

    internal static TooltipMenu.InitData ExplainGem(Vector3 place, int gemType) => new(
        place, LocalizationCodesUtility.GetGemName(gemType), LocalizationCodesUtility.GetGemDescription(gemType),
        AssetAddressUtility.GemTypeIcon(gemType),
        AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex((int)RarityType.Mythic)),
        (int)RarityType.Mythic, Anchor.MiddleRight);

    void Show(string icon, string name, string about, Func<Vector3, TooltipMenu.InitData> explanation)
    {
        Icon.SetImageAddress(icon);
        Name.SetLocalizedText(name);
        About.SetLocalizedText(about);
        explain = explanation;
    }

    void ShowTooltip()
    {
        if (explain == null || MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        var place = TooltipMenu.PositionBeside(Rectangle!, popups, Anchor.MiddleRight);
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, explain(place));
    }
}
