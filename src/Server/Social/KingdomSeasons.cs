namespace Ostrevan.Server.Social;

/// <summary>Thanks the members of the best kingdoms when a season is over.</summary>
sealed class KingdomSeasons(GameServer server)
{
    /// <summary>Each season is paid once.</summary>
    public void Close()
    {
        var running = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        var certain = server.PlayedDays.FindCertain(Utc.GetDate());
        foreach (var season in server.Kingdoms.All.SelectMany(stored => stored.Kingdom.SeasonDatas.Keys).Distinct().ToArray())
        {
            if (season == running || SeasonDataManager.Get(season)?.EndDate > certain) continue;
            if (server.Kingdoms.TryCloseSeason(season)) Pay(season);
            Forget(season);
        }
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

    /// <summary>Nobody asks for the numbers of a season that is paid.</summary>
    void Forget(int season)
    {
        foreach (var stored in server.Kingdoms.All)
            if (stored.Kingdom.SeasonDatas.GetValueOrDefault(season) is { Count: > 0 } numbers)
                new KingdomKeeper(server, stored).ChangeForAll([.. numbers.Select(record => new ChangeObjectRemove(record))]);
    }
}
