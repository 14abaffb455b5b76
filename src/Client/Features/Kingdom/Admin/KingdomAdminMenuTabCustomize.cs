namespace Ostrevan.Client;

/// <summary>The picture that stands for the kingdom, and where its wall is.</summary>
public sealed class KingdomAdminMenuTabCustomize : KingdomAdminMenuTabPanel
{
    const int Pictures = 15;
    const float TileHeight = 300, ButtonSize = 72, RevertSize = 56;

    readonly MetroTile tile = MetroTile.Create(height: TileHeight);
    readonly ItemList<int> environments;
    readonly Button revertPicture, revertPlace;
    int chapterBackgroundIndex = -1, defenseEnvironmentIndex = -1;
    /// <summary>As the kingdom was when the page heard of it last. Whatever differs the player has changed.</summary>
    (int Picture, int Place) filled = (-1, -1);

    KingdomAdminMenuTabCustomize() : base(KingdomAdminMenu.TabType.Customize)
    {
        tile.ShowPhotographs();
        tile.Button!.Clicked = () => Turn(1);
        revertPicture = Kit.IconButton("SA_MenuIcons[undo]", RevertPicture, ButtonSize);
        revertPlace = Kit.IconButton("SA_MenuIcons[undo]", () => SelectDefenseEnvironment(filled.Place), RevertSize);
        environments = Kit.List<int>("", () => new KingdomPlaceRow(SelectDefenseEnvironment, place => place == defenseEnvironmentIndex));
    }

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabCustomize();
        var picture = Kit.Row(12, Kit.IconButton("SA_MenuIcons[back]", () => page.Turn(-1), ButtonSize).Object, page.tile.Object.Growing(),
            Kit.IconButton("SA_MenuIcons[next]", () => page.Turn(1), ButtonSize).Object, page.revertPicture.Object).Tall(TileHeight);
        var wall = Kit.Row(14, Kit.Text("[KINGDOM_ADMIN_WALL]", bold: true).Object.Growing(), page.revertPlace.Object).Tall(RevertSize);
        return Kit.Page(page, picture, wall, page.environments.Object,
            Kit.Row(page.UpdateButton.Object));
    }

    protected override void RefreshInputs(bool keepsTouched)
    {
        var before = filled;
        filled = (Kingdom.KingdomChapterBackground, Kingdom.KingdomDefenceEnvironment);
        if (!keepsTouched || chapterBackgroundIndex == before.Picture) chapterBackgroundIndex = filled.Picture;
        if (!keepsTouched || defenseEnvironmentIndex == before.Place) defenseEnvironmentIndex = filled.Place;
        environments.Items = GameVariables.Inst.AvailableKingdomDefenseEnvironments;
        ShowPicture();
        revertPlace.Interactable = defenseEnvironmentIndex != filled.Place;
    }

    void ShowPicture()
    {
        revertPicture.Interactable = chapterBackgroundIndex != filled.Picture;
        tile.SetDungeonBackgroundImage(chapterBackgroundIndex);
        tile.SetText("[KINGDOM_ADMIN_PICTURE]",
            $"{DescribePicture(chapterBackgroundIndex)}  ·  {"[N_SLASH_N]".Localize(chapterBackgroundIndex, Pictures)}");
    }

    /// <summary>There are more pictures than chapters: the others are called after the place itself.</summary>
    static string DescribePicture(int view) => (StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(view) is { } chapter
        ? LocalizationCodesUtility.GetDungeonName(chapter.Id) : LocalizationCodesUtility.GetEnvironmentName(Places.FindIdOfView(view)))
        .Localize();

    /// <summary>Behind the last picture comes the first.</summary>
    void Turn(int step)
    {
        chapterBackgroundIndex = (chapterBackgroundIndex - 1 + step + Pictures) % Pictures + 1;
        ShowPicture();
        OnSettingChanged();
    }

    void RevertPicture()
    {
        chapterBackgroundIndex = filled.Picture;
        ShowPicture();
        OnSettingChanged();
    }

    void SelectDefenseEnvironment(int place)
    {
        defenseEnvironmentIndex = place;
        revertPlace.Interactable = place != filled.Place;
        environments.View.RefreshActiveCells();
        OnSettingChanged();
    }

    protected override KingdomChanges BuildAdminChanges() => new()
    {
        ChapterBackgroundIndex = chapterBackgroundIndex == filled.Picture ? -1 : chapterBackgroundIndex,
        DefenseEnvironmentIndex = defenseEnvironmentIndex == filled.Place ? -1 : defenseEnvironmentIndex,
    };
}
