using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

/// <summary>A spell that a new hero knows. Pressed, it tells what it does.</summary>
public sealed class StartingSpell : VyrnBehaviour
{
    const float IconSize = 64;

    SpellData? spell;
    CharacterStats? ownerStats;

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
        Kit.Pressable("Spell", spell.Button, "row", line).Sized(height: IconSize + 20).Growing().Add(spell);
        spell.Object.Add(spell.Icon);
        return spell;
    }

    public void SetData(SpellData shown, CharacterStats? stats)
    {
        (spell, ownerStats) = (shown, stats);
        Icon.SetImageAddress(shown.IconAddress());
        Name.SetLocalizedText(LocalizationCodesUtility.SpellName(shown.Id));
    }

    void ShowTooltip() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, "PF_Menu_Tooltip",
        new TooltipMenu.InitData(new Vector3(Rectangle!.GetWorldPositionFromRectTransform(RectEdge.CenterLeft), 0), spell!, (int)RarityType.Common, ownerStats, Anchor.MiddleRight));
}
