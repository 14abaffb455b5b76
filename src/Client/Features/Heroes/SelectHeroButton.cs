using System.Numerics;
using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>A hero in a list, the place for one that is still to be made, or one of the figures that a new hero may have.</summary>
public sealed class SelectHeroButton : VyrnScrollListCellView
{
    public const float Height = 104;
    const float PictureSize = 80;

    public static readonly Template<SelectHeroButton> Template = new("PF_SelectHeroButton", Build);

    public required VyrnToggle Toggle { get; init; }
    public required TWImage HeroPortrait { get; init; }
    public required Label Name { get; init; }
    public required Label About { get; init; }
    public required SceneObject MainHeroGroup { get; init; }
    /// <summary>The button of a gamepad that chooses this one.</summary>
    public required ControllerIcon ControllerCallout { get; init; }
    public int CharacterId { get; private set; } = -1;
    public Action<SelectHeroButton>? OnSelectRequest { get; set; }

    static SelectHeroButton Build()
    {
        var (ring, portrait) = HubLook.Medallion(PictureSize);
        var name = Kit.Text("", bold: true);
        var about = Kit.Note("");
        var star = Kit.Icon("SA_MenuIcons[star_full]", 36);
        name.Wraps = false;
        name.Shrinks = true;
        about.Wraps = false;
        about.Shrinks = true;
        var toggle = (VyrnToggle)Kit.NewToggle();
        var mark = Kit.Stretched(Kit.Ornament("chosen"));
        toggle.Mark = mark;
        var callout = ControllerIcon.Create(ControllerButton.West);
        callout.Object.Placed(Vector2.One, new Vector2(8)).SetActive(false);
        var button = new SelectHeroButton
        {
            Toggle = toggle, HeroPortrait = portrait, Name = name, About = about, MainHeroGroup = star.Object, ControllerCallout = callout,
        };
        toggle.SwitchedOn = () => button.OnSelectRequest?.Invoke(button);
        var texts = Kit.Column(0, name.Object, about.Object).Growing();
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = Kit.Row(16, ring, texts, star.Object);
        ((RectTransform)content.Transform).Stretch(14, 8, 18, 8);
        var body = Kit.Pressable("Hero", toggle, "row", content, mark.Object, callout.Object);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(0, Height);
        body.Add(button);
        return button;
    }

    /// <param name="hero">None for a place that is free.</param>
    /// <param name="freePlaces">How many of these there are.</param>
    public void SetData(HeroResource? hero, bool isSelected, int freePlaces = 1)
    {
        var character = hero == null ? null : DataManager<CharacterData>.Get(hero.CharacterId);
        Show(character, hero?.SkinId ?? -1, isSelected, hero?.Name ?? "[NEW_HERO]".Localize(),
            character != null ? Describe(hero!, character)
                : freePlaces > 1 ? "[N_SLOTS_FREE_PLURAL]".Localize(freePlaces.Localize()) : "[NEW_HERO_DESC]".Localize());
        MainHeroGroup.SetActive(hero?.IsMainHero() == true);
    }

    /// <summary>One of several whom a profession has.</summary>
    /// <param name="tellsRace">Off where all are of one race: then their faces say more.</param>
    public void SetCharacter(CharacterData character, bool isSelected, bool tellsRace)
    {
        Show(character, skinId: -1, isSelected,
            tellsRace ? $"[CHARACTER_RACE_{character.Race!.ToUpperInvariant()}_HEADER]".Localize() : "", "");
        MainHeroGroup.SetActive(false);
    }

    internal static string Describe(HeroResource hero, CharacterData character) =>
        $"{character.Name().Localize()} · {"[LEVEL_N]".Localize(hero.Level.Localize())}";

    void Show(CharacterData? character, int skinId, bool isSelected, string name, string about)
    {
        CharacterId = character?.Id ?? -1;
        Toggle.SetIsOnWithoutNotify(isSelected);
        HeroPortrait.SetImageAddress(
            character == null ? "SA_MenuIcons[plus]" : AssetAddressUtility.HeroPortrait(character.FileBase, skinId));
        Name.Text = name;
        About.Text = about;
        About.Object.SetActive(about != "");
        Name.Object.Parent!.SetActive(name != "");
    }
}
