namespace Ostrevan.Client;

/// <summary>A place for a spell that only tells what is in it.</summary>
public sealed class HeroSpellSlot : VyrnBehaviour
{
    public required TWImage Picture { get; init; }

    public static HeroSpellSlot Create(float size, Action<HeroSpellSlot> onPressed)
    {
        var button = Kit.NewButton();
        var image = Kit.Stretched(new Image { KeepsAspect = true, RaycastTarget = false }, 8);
        var slot = new HeroSpellSlot { Picture = new TWImage { Image = image } };
        button.Clicked = () => onPressed(slot);
        var body = Kit.Pressable("Spell", button, "slot", image.Object).Sized(size, size);
        body.Add(slot);
        body.Add(slot.Picture);
        return slot;
    }

    /// <param name="picture">None takes the place away.</param>
    public void SetData(string picture)
    {
        Object.SetActive(picture != "");
        if (picture != "") Picture.SetImageAddress(picture);
    }
}
