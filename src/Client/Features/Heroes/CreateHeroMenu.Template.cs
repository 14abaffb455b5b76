using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CreateHeroMenu
{
    const int Professions = (int)ProfessionType.NumProfession, MostCharacters = 3, SpellCount = 3;
    const float ProfessionSize = 82, CharacterSize = 120;

    [Template("PF_Menu_CreateHero")]
    static SceneObject Build()
    {
        CreateHeroMenu? menu = null;
        var (professions, characters) = (new ToggleGroup(), new ToggleGroup());
        var flavor = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        menu = new CreateHeroMenu
        {
            HeaderText = Kit.Heading(""), ProfessionLabel = Kit.Heading("", Palette.Light), ProfessionDetails = Kit.Text("", alignment: Anchor.UpperCenter),
            FlavorText = Kit.Note(""), FlavorTextGroup = flavor, Stage = HeroStage.Create(() => menu!.ButtonShowHeroPreview()),
            ProfessionChoices = [.. Enumerable.Range(0, Professions).Select(index => HeroChoice.Create(professions, ProfessionSize, () => menu!.OnProfessionChosen(index)))],
            CharacterChoices = [.. Enumerable.Range(0, MostCharacters).Select(index => HeroChoice.Create(characters, CharacterSize, () => menu!.OnCharacterChosen(index)))],
            ClassGem = StartingSpell.Create(), DifficultyRatingDetails = DifficultyRating.Create(DifficultyRating.MostForHeroes),
            Spells = [.. Enumerable.Range(0, SpellCount).Select(_ => StartingSpell.Create())],
            MainButton = Kit.CallToAction("[NAME_YOUR_HERO]", () => menu!.CreateHeroEvent()),
            SystemBarMode = SystemBarModeType.None,
        };
        menu.InitialSelection = menu.MainButton.Rectangle;
        menu.FlavorText.Alignment = Anchor.MiddleCenter;
        var said = new SceneObject("Flavor", new RectTransform()) { new VerticalGroup(), flavor, flavor.CanvasGroup, menu.FlavorText }.Sized(height: 60);
        var choices = Kit.Row(6, [.. menu.ProfessionChoices.Select(choice => choice.Object)]);
        choices.Add(professions);
        var figures = Kit.Row(14, [.. menu.CharacterChoices.Select(choice => choice.Object)]);
        figures.Add(characters);
        menu.Stage.Object.Add(figures.Placed(new Vector2(0.5f, 0), new Vector2(0, 24)));
        var difficulty = Kit.Row(14, Kit.Note("[HERO_DIFFICULTY]").Object, menu.DifficultyRatingDetails.Object);
        var panel = Kit.Panel(menu.HeaderText.Object, Kit.Divider(), choices, menu.ProfessionLabel.Object, menu.ProfessionDetails.Object, difficulty, said, Kit.Spacer(),
            Kit.Row(12, menu.Spells[0].Object, menu.Spells[1].Object), Kit.Row(12, menu.Spells[2].Object, menu.ClassGem.Object), menu.MainButton.Object.Sized(height: 88)).Half();
        panel.AddClose(menu);
        var table = Kit.Halves(menu.Stage.Object.Half(), panel);
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, MenuBlocker.Build(), table);
    }
}
