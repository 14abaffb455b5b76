namespace Ostrevan.Client;

/// <summary>The swoosh of a weapon in the colour of its element.</summary>
public sealed class MeleeWeaponTrail : WeaponRibbon
{
    public ElementType CachedElement { get; private set; } = ElementType.None;

    public void SetElement(ElementType element)
    {
        CachedElement = element;
        SetMaterialWeaponMasteryColor(ColorPaletteManager.GetWeaponColorForElement(element));
    }

    public void SetMaterialWeaponMasteryColor(Color color) => Color = color;
}
