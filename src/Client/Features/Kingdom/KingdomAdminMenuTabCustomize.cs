namespace Ostrevan.Client;

/// <summary>The picture that stands for the kingdom, and where its wall is.</summary>
public sealed class KingdomAdminMenuTabCustomize : KingdomAdminMenuTabPanel
{
    const int Pictures = 15;
    const float TileHeight = 300, ButtonSize = 72;

    readonly MetroTile tile = MetroTile.Create(height: TileHeight);
    readonly ItemList<int> environments;
    int chapterBackgroundIndex = -1, defenseEnvironmentIndex = -1;

    KingdomAdminMenuTabCustomize() : base(KingdomAdminMenu.TabType.Customize)
    {
        tile.ShowPhotographs();
        tile.Button!.Clicked = () => Turn(1);
        environments = Kit.List<int>("", () => new KingdomPlaceRow(SelectDefenseEnvironment, place => place == defenseEnvironmentIndex));
    }

    public static VyrnTabPanel Create()
    {
        var page = new KingdomAdminMenuTabCustomize();
        var picture = Kit.Row(12, Kit.IconButton("SA_MenuIcons[back]", () => page.Turn(-1), ButtonSize).Object, page.tile.Object.Growing(),
            Kit.IconButton("SA_MenuIcons[next]", () => page.Turn(1), ButtonSize).Object).Tall(TileHeight);
        return Kit.Page(page, picture, Kit.Text("[KINGDOM_ADMIN_WALL]", bold: true).Object, page.environments.Object,
            Kit.Row(page.UpdateButton.Object));
    }

    protected override void RefreshInputs()
    {
        (chapterBackgroundIndex, defenseEnvironmentIndex) = (Kingdom.KingdomChapterBackground, Kingdom.KingdomDefenceEnvironment);
        environments.Items = GameVariables.Inst.AvailableKingdomDefenseEnvironments;
        ShowPicture();
    }

    void ShowPicture()
    {
        tile.SetDungeonBackgroundImage(chapterBackgroundIndex);
        tile.SetText("[KINGDOM_ADMIN_PICTURE]", "[N_SLASH_N]".Localize(chapterBackgroundIndex, Pictures));
    }

    /// <summary>Behind the last picture comes the first.</summary>
    void Turn(int step)
    {
        chapterBackgroundIndex = (chapterBackgroundIndex - 1 + step + Pictures) % Pictures + 1;
        ShowPicture();
        OnSettingChanged();
    }

    void SelectDefenseEnvironment(int place)
    {
        defenseEnvironmentIndex = place;
        environments.View.RefreshActiveCells();
        OnSettingChanged();
    }

    protected override KingdomChanges BuildAdminChanges() => new()
    {
        ChapterBackgroundIndex = chapterBackgroundIndex == Kingdom.KingdomChapterBackground ? -1 : chapterBackgroundIndex,
        DefenseEnvironmentIndex = defenseEnvironmentIndex == Kingdom.KingdomDefenceEnvironment ? -1 : defenseEnvironmentIndex,
    };
}
