namespace Ostrevan.Client;

public sealed partial class CreateHeroMenu
{
    const int SpellCount = 3;
    const float ProfessionsWidth = 350, ProfessionSize = 76;

    [Template(AssetAddressConstants.Menu_CreateHero)]
    static SceneObject Build()
    {
        CreateHeroMenu? menu = null;
        var panels = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var flavor = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var icon = Kit.Icon("SA_MenuIcons[battle]", ProfessionSize);
        menu = new CreateHeroMenu
        {
            HeaderText = Kit.Heading(""), ProfessionImage = new TWImage { Image = icon }, ProfessionLabel = Kit.Heading("", Palette.Light),
            ProfessionDetails = Kit.Text("", alignment: Anchor.UpperCenter), FlavorText = Kit.Note(""), FlavorTextGroup = flavor,
            Stage = IntroStage.Create(() => menu!.ButtonShowHeroPreview()), DetailsGroup = panels,
            ShowDetailsWhenAnimationCompleteTransition = new FadeMenuTransition { MenuCanvasController = panels, StartAlpha = -1 },
            ProfessionScroller = Kit.List(), ProfessionToggleGroup = new ToggleGroup(),
            SelectCharacterInProfessionGroup = SelectProfessionGroup.Create(),
            ClassGem = StartingSpell.Create(), DifficultyRatingDetails = DifficultyRating.Create(DifficultyRating.MostForHeroes),
            Spells = [.. Enumerable.Range(0, SpellCount).Select(_ => StartingSpell.Create())],
            MainButton = Kit.CallToAction("[NAME_YOUR_HERO]", () => menu!.CreateHeroEvent()),
            SystemBarMode = SystemBarModeType.None,
        };
        menu.InitialSelection = menu.MainButton.Rectangle;
        menu.FlavorText.Alignment = Anchor.MiddleCenter;
        // Room for the frame of the chosen row.
        menu.ProfessionScroller.Padding = new Padding(6, 6);
        menu.ProfessionScroller.Object.Add(menu.ProfessionToggleGroup);
        icon.Object.Add(menu.ProfessionImage);

        var said = new SceneObject("Flavor",
            new RectTransform()) { new VerticalGroup(), flavor, flavor.CanvasGroup, menu.FlavorText }.Sized(height: 40).Growing();
        var difficulty = Kit.Row(14, Kit.Note("[HERO_DIFFICULTY]").Object, menu.DifficultyRatingDetails.Object);
        var list = Kit.Panel(menu.HeaderText.Object, Kit.Divider(), menu.ProfessionScroller.Object.Growing());
        var details = Kit.Panel(
            Kit.Row(16, icon.Object, menu.ProfessionLabel.Object), Kit.Divider(), menu.ProfessionDetails.Object, difficulty,
            menu.SelectCharacterInProfessionGroup.Object, said,
            Kit.Column(8, [.. menu.Spells.Append(menu.ClassGem)]),
            menu.MainButton.Object.Sized(height: 88));
        details.AddClose(menu);
        return menu.Build(new HeroMenuLayout
        {
            Menu = menu, List = list, Figure = menu.Stage.Object, Details = details, ListWidth = ProfessionsWidth,
            DetailsWidth = 660, DetailsHeight = 940,
        });
    }
}
