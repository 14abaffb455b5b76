using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A hero in a list, or the place for one that is still to be made.</summary>
public sealed class HeroRow : VyrnScrollListCellView
{
    public const float Height = 104;
    const float PictureSize = 80;

    public static readonly Template<HeroRow> Template = new("PF_HeroRow", Build);

    public required VyrnToggle Toggle { get; init; }
    public required TWImage Portrait { get; init; }
    public required Label Name { get; init; }
    public required Label About { get; init; }
    public required SceneObject MainHeroIndicator { get; init; }
    public Action<HeroRow>? OnSelectRequest { get; set; }

    static HeroRow Build()
    {
        var (ring, portrait) = HubLook.Medallion(PictureSize);
        var (name, about, star) = (Kit.Text("", bold: true), Kit.Note(""), Kit.Icon("SA_MenuIcons[star]", 36));
        (name.Wraps, name.Shrinks, about.Wraps, about.Shrinks) = (false, true, false, true);
        var (toggle, mark) = ((VyrnToggle)Kit.NewToggle(), Kit.Stretched(Kit.Ornament("focus")));
        toggle.Mark = mark;
        var row = new HeroRow { Toggle = toggle, Portrait = portrait, Name = name, About = about, MainHeroIndicator = star.Object };
        toggle.SwitchedOn = () => row.OnSelectRequest?.Invoke(row);
        var texts = Kit.Column(0, name.Object, about.Object).Growing();
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = Kit.Row(16, ring, texts, star.Object);
        ((RectTransform)content.Transform).Stretch(14, 8, 18, 8);
        var body = Kit.Pressable("Hero", toggle, "row", content, mark.Object);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(0, Height);
        body.Add(row);
        return row;
    }

    /// <param name="hero">None for the place that is free.</param>
    public void SetData(HeroResource? hero, bool isSelected)
    {
        var character = hero == null ? null : DataManager<CharacterData>.Get(hero.CharacterId);
        Toggle.SetIsOnWithoutNotify(isSelected);
        MainHeroIndicator.SetActive(hero?.IsMainHero() == true);
        Portrait.SetImageAddress(character == null ? "SA_MenuIcons[plus]" : AssetAddressUtility.HeroPortrait(character.FileBase));
        Name.Text = hero?.Name ?? "[NEW_HERO]".Localize();
        About.Text = character == null ? "[NEW_HERO_DESC]".Localize() : Describe(hero!, character);
    }

    internal static string Describe(HeroResource hero, CharacterData character) =>
        $"{character.Profession.Localize().Localize()} · {"[LEVEL_N]".Localize(hero.Level.Localize())}";
}
