namespace Ostrevan.Client;

/// <summary>A spell of an enemy with its name, what it does, and its picture.</summary>
public sealed class MonsterSpellDetails : VyrnBehaviour
{
    public required Image SpellIcon { get; init; }
    public required Label SpellNameText { get; init; }
    public required Label SpellDescriptionText { get; init; }

    public void SetSpellIcon(Sprite? icon)
    {
        if (icon == null) return;
        (SpellIcon.Sprite, SpellIcon.Color) = (icon, Color.White);
    }
}
