namespace Ostrevan.Client;

public sealed partial class SelectHeroMenu
{
    const float SpellSize = 88, RenameSize = 60;

    [Template(AssetAddressConstants.Menu_SelectHero)]
    static SceneObject Build()
    {
        SelectHeroMenu? menu = null;
        var name = Kit.Heading("");
        var heroes = HeroList.Create();
        name.Wraps = false;
        name.Shrinks = true;
        var panels = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var locked = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0 } };
        menu = new SelectHeroMenu
        {
            HeroListView = heroes, Stage = IntroStage.Create(() => menu!.ButtonShowHeroPreview()), DetailsGroup = panels,
            ShowDetailsWhenAnimationCompleteTransition = new FadeMenuTransition { MenuCanvasController = panels, StartAlpha = -1 },
            SelectedHeroName = name, SelectedHeroLevel = Kit.Text("", color: Palette.Light, alignment: Anchor.MiddleCenter),
            SelectedHeroProfessionDetail = Kit.Text("", alignment: Anchor.UpperCenter), SkinSelection = SkinSelectionList.Create(),
            ClassSpellButtons = [.. Enumerable.Range(0, LoadoutResource.SpellCount)
                .Select(slot => HeroSpellSlot.Create(SpellSize, _ => menu!.ButtonShowSpellTooltip(slot)))],
            AddHeroSlotButton = Kit.Button("[ADD_HERO_SLOT]", () => menu!.ButtonAddHeroSlot()),
            DeleteHero = Kit.Button("[DELETE_HERO]", () => menu!.DeleteActiveHero()),
            SetMainHeroButton = Kit.Button("[SET_MAIN_HERO]", () => menu!.ButtonSetMainHero()),
            MainHeroGroup = Kit.Row(10, Kit.Icon("SA_MenuIcons[star_full]", 36).Object, Kit.Note("[MAIN_HERO]").Object),
            SkinLockedCanvasController = locked, SkinLockedHelpLabel = Kit.Note(""),
            MainButton = Kit.CallToAction("[PLAY_HERO]", () => menu!.ButtonSelectHero()),
            SystemBarMode = SystemBarModeType.Full,
        };
        menu.SkinSelection.Scroller.CentersCells = true;
        menu.InitialSelection = menu.MainButton.Rectangle;
        menu.SkinLockedHelpLabel.Alignment = Anchor.MiddleCenter;
        var lockedNote = new SceneObject("Locked",
            new RectTransform()) { new VerticalGroup(), locked, locked.CanvasGroup, menu.SkinLockedHelpLabel }.Sized(height: 96);
        var rename = Kit.IconButton("SA_MenuIcons[quill]", () => menu.RenameActiveHero(), RenameSize);
        var balance = new SceneObject("Balance", new RectTransform()).Sized(RenameSize, RenameSize);

        var list = Kit.Panel(
            Kit.Heading("[SELECT_HERO_HEADER]").Object, Kit.Divider(), heroes.Object.Growing(), menu.AddHeroSlotButton.Object);
        var details = Kit.Panel(
            Kit.Row(12, balance, name.Object.Growing(), rename.Object), menu.SelectedHeroLevel.Object,
            menu.SelectedHeroProfessionDetail.Object, Kit.Spacer(),
            Kit.Row(12, [.. menu.ClassSpellButtons.Select(slot => slot.Object)]), menu.SkinSelection.Object, lockedNote, Kit.Spacer(),
            Kit.Row(16, menu.MainHeroGroup.Growing(), menu.SetMainHeroButton.Object.Growing(), menu.DeleteHero.Object.Growing()).Tall(76),
            menu.MainButton.Object);
        return menu.Build(new HeroMenuLayout { Menu = menu, List = list, Figure = menu.Stage.Object, Details = details });
    }
}
