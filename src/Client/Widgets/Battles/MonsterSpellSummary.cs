using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The picture of a spell or talent of an enemy; a press tells more.</summary>
public sealed class MonsterSpellSummary : VyrnBehaviour
{
    Func<Vector3, TooltipMenu.InitData>? explain;

    public required TWImage SpellIcon { get; init; }

    public static MonsterSpellSummary Create(float size)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var button = Kit.NewButton();
        var summary = new MonsterSpellSummary { SpellIcon = new TWImage { Image = picture } };
        button.Clicked = summary.ShowTooltip;
        var icon = Kit.Pressable("Skill", button, "button", Kit.Stretched(picture, 6).Object).Sized(size, size);
        icon.Add(summary);
        icon.Add(summary.SpellIcon);
        return summary;
    }

    public void SetSpellData(SpellDataProgress spell, CharacterStats? ownerStats)
    {
        SpellIcon.SetImageAddress(spell.SpellData!.IconAddress());
        explain = place => new TooltipMenu.InitData(place, spell, ownerStats, isOfEnemy: true);
    }

    public void SetAbilityData(string monsterAbilityName, string monsterAbilityDescription, string abilityIconAddress)
    {
        SpellIcon.SetImageAddress(abilityIconAddress);
        explain = place => new TooltipMenu.InitData(
            place, monsterAbilityName, monsterAbilityDescription, abilityIconAddress,
            AssetAddressUtility.ResourceBackground(0, small: true), rarityIndex: 0);
    }

    public void HideIcon() => SpellIcon.ClearImage();

    /// <summary>For the press on the icon.</summary>
    public void ShowTooltip()
    {
        if (explain == null) return;
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, explain(TooltipMenu.PositionOf(Transform, popups)));
    }
}
