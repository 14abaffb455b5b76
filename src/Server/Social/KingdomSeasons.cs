namespace Ostrevan.Server.Social;

/// <summary>Thanks the members of the best kingdoms when a season is over.</summary>
sealed class KingdomSeasons(GameServer server)
{
    /// <summary>Each season is paid once.</summary>
    public void Close()
    {
        var running = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        foreach (var season in server.Kingdoms.All.SelectMany(stored => stored.Kingdom.SeasonDatas.Keys).Distinct().ToArray())
            if (season != running && server.Kingdoms.TryCloseSeason(season)) Pay(season);
    }

    void Pay(int season)
    {
        foreach (var (rank, (kingdom, _)) in KingdomSearch.Rank(server.Kingdoms, kingdom => kingdom.GetTotalSeasonCrests(season)).Index())
        {
            var reward = server.Recipes.ChangesOf(GameVariables.Inst.GetKingdomSeasonLeaderboardRewardRecipeId(rank));
            if (reward.Length == 0) return;
            // Whoever has come for the last day has done nothing for it.
            foreach (var player in KingdomKeeper.TryFind(server, kingdom.KingdomId)!.Players)
                if (kingdom.GetMemberSeasonData(season, player) is { Crests: > 0 })
                    server.ChangeOther(player,
                        MailResource.Create("[MAIL_KINGDOM_SEASON_TITLE]", "[MAIL_KINGDOM_SEASON_BODY]", Utc.GetDate(), reward));
        }
    }
}
