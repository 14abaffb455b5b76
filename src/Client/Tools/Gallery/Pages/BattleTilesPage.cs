namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A battle of a season, and one that somebody may fear.</summary>
static class BattleTilesPage
{
    const float Width = 760;

    public static SceneObject Build()
    {
        var season = MetroTileSeasonBattleDetails.Create(Width);
        var feared = MetroTileBattleDetails.Create(Width);
        var page = Kit.Row(40, season.Object.Sized(Width), feared.Object.Sized(Width));
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is not { } member
                    || member.GetActiveHero() is not { } hero) return;
                var battle = DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!;
                var current = DataManager<SeasonData>.Get(SeasonDataManager.GetActiveSeasonId(member.GetDate()));
                if (current != null) season.SetSeasonData(null, member, hero, battle, difficulty: 2, current);
                season.ShowSummary(instant: true);
                feared.SetData(null, hero, battle, difficulty: 2);
                feared.PhobiaWarningDisplay!.Show(PhobiaType.Arachnophobia);
            },
        });
        return page;
    }
}
