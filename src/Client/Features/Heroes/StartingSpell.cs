using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

/// <summary>A spell that a new hero knows, or the gem that goes with it. Pressed, it tells what it does.</summary>
public sealed class StartingSpell : VyrnBehaviour
{
    const float IconSize = 64;

    Func<Vector3, TooltipMenu.InitData>? explain;

    public required Button Button { get; init; }
    public required TWImage Icon { get; init; }
    public required Label Name { get; init; }

    public static StartingSpell Create()
    {
        var image = Kit.Icon("SA_MenuIcons[battle]", IconSize);
        var name = Kit.Text("", FontSizes.Note, bold: true);
        (name.Wraps, name.Shrinks) = (true, true);
        var spell = new StartingSpell { Button = Kit.NewButton(), Icon = new TWImage { Image = image }, Name = name };
        spell.Button.Clicked = spell.ShowTooltip;
        var line = Kit.Row(12, image.Object, name.Object.Growing());
        ((RectTransform)line.Transform).Stretch(12, 6, 12, 6);
        Kit.Pressable("Spell", spell.Button, "row", line).Sized(height: IconSize + 20, flexible: 1).Add(spell);
        spell.Object.Add(spell.Icon);
        return spell;
    }

    public void SetData(SpellData spell, CharacterStats? ownerStats) => Show(
        spell.IconAddress(), LocalizationCodesUtility.SpellName(spell.Id), place =>
            new TooltipMenu.InitData(place, spell, (int)RarityType.Common, ownerStats, Anchor.MiddleRight));

    public void SetGem(int gemType) => Show(
        AssetAddressUtility.GemTypeIcon(gemType), LocalizationCodesUtility.GetGemName(gemType), place => ExplainGem(place, gemType));

    internal static TooltipMenu.InitData ExplainGem(Vector3 place, int gemType) => new(
        place, LocalizationCodesUtility.GetGemName(gemType), LocalizationCodesUtility.GetGemDescription(gemType),
        AssetAddressUtility.GemTypeIcon(gemType),
        AssetAddressUtility.ResourceElementBackground(RewardUtility.GetRarityColorIndexToElementColorIndex((int)RarityType.Mythic)),
        (int)RarityType.Mythic, Anchor.MiddleRight);

    void Show(string icon, string name, Func<Vector3, TooltipMenu.InitData> explanation)
    {
        Icon.SetImageAddress(icon);
        Name.SetLocalizedText(name);
        explain = explanation;
    }

    void ShowTooltip()
    {
        var place = new Vector3(Rectangle!.GetWorldPositionFromRectTransform(RectEdge.CenterLeft), 0);
        if (explain != null) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, "PF_Menu_Tooltip", explain(place));
    }
}
