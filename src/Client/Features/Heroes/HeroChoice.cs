namespace Ostrevan.Client;

/// <summary>One of several professions or figures, as a picture.</summary>
public sealed class HeroChoice : VyrnBehaviour
{
    public required VyrnToggle Toggle { get; init; }
    public required TWImage Picture { get; init; }

    public static HeroChoice Create(ToggleGroup group, float size, Action onChosen)
    {
        var image = Kit.Stretched(Kit.Icon("SA_MenuIcons[battle]", size), 10);
        var mark = Kit.Stretched(Kit.Ornament("focus"));
        var choice = new HeroChoice { Toggle = (VyrnToggle)Kit.NewToggle(), Picture = new TWImage { Image = image } };
        (choice.Toggle.Group, choice.Toggle.Mark, choice.Toggle.SwitchedOn) = (group, mark, onChosen);
        Kit.Pressable("Choice", choice.Toggle, "slot", image.Object, mark.Object).Sized(size, size, flexible: 0).Add(choice);
        choice.Object.Add(choice.Picture);
        return choice;
    }

    /// <param name="picture">None takes the choice away.</param>
    public void SetData(string picture)
    {
        Object.SetActive(picture != "");
        if (picture != "") Picture.SetImageAddress(picture);
    }
}
