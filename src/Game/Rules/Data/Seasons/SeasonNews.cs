namespace Ostrevan;

/// <summary>Writes the news of a season: what opens when, and how long the season still runs.</summary>
sealed class SeasonNews(SeasonData season, List<NewsData> news)
{
    const string NewContentTimer = "[NEW_CONTENT_IN_N]";
    const string SeasonEndTimer = "[SEASON_ENDS_IN_N]";

    int nextId = season.Id == 0 ? 99999991 : season.Id * 100;

    public void AddAll()
    {
        AddUpcoming();
        AddStart();
        AddChapters();
        AddDifficulties();
        AddEnding();
        AddBankFull("PASS", DeepLinkConstants.SeasonBank, season.GetSeasonBankFullPassMailIdentifier());
        AddBankFull("FREE", DeepLinkConstants.SeasonPass, season.GetSeasonBankFullFreeMailIdentifier());
    }

    /// <summary>While the season before it still runs, for the next one begins as soon as that is over.</summary>
    void AddUpcoming()
    {
        var start = season.StartDate - SeasonDataManager.SEASON_UPCOMING_LOOK_BACK_SECONDS;
        var item = Add("NEWS_SEASON_UPCOMING", start, season.StartDate, 6, 2);
        item.TimerText = "[SEASON_STARTS_IN_N]";
        item.BackgroundAddress = AssetAddressConstants.EnvironmentRenderBackground(
            SeasonDataManager.SEASON_ENVIRONMENT_BACKGROUND_IDS.CycledGet(season.Id));
    }

    /// <summary>Until a chapter opens that wasn't there from the beginning.</summary>
    void AddStart()
    {
        var end = Math.Min(FirstDate(season.ChapterQuestUnlockDates, season.StartDate + 1) ?? season.EndDate, season.EndDate);
        Add("NEWS_SEASON", season.StartDate, end, 3, 8).TimerText = NewContentTimer;
    }

    void AddChapters()
    {
        var chapters = season.ChapterQuestUnlockDates ?? [];
        for (var i = 0; i < chapters.Length; i++)
        {
            var next = i + 1 < chapters.Length ? chapters[i + 1].Date : FirstDate(season.DifficultyUnlockDates, season.StartDate);
            if (AddUnlock("NEWS_SEASON_CHAPTER", chapters[i].Date, next) is not { } item) continue;
            var number = DataManager<ChapterQuestData>.Get(chapters[i].Data)?.ChapterIndex ?? i + 1;
            item.HeadingParams = [season.Name, number.ToRoman()];
            item.DescriptionParams = [number.ToRoman()];
        }
    }

    void AddDifficulties()
    {
        var difficulties = season.DifficultyUnlockDates ?? [];
        for (var i = 0; i < difficulties.Length; i++)
        {
            var date = difficulties[i].Date;
            var difficulty = difficulties[i].Data;
            var next = difficulties.ElementAtOrDefault(i + 1)?.Date;
            if (AddUnlock($"NEWS_SEASON_DIFFICULTY_{difficulty:00}", date, next) is not { } item) continue;
            item.HeadingParams = [season.Name, LocalizationCodesUtility.GetStoryDifficulty(difficulty, header: true)];
            item.DescriptionParams = item.HeadingParams;
        }
    }

    void AddEnding()
    {
        var start = season.EndDate - SeasonDataManager.SEASON_NEWS_SHOW_TIME_SECONDS;
        Add("NEWS_SEASON_ENDING", Math.Max(season.StartDate, start), season.EndDate, 6, 2).TimerText = SeasonEndTimer;
    }

    /// <summary>Opened by a mail only: nobody reaches the level that the board asks for.</summary>
    void AddBankFull(string audience, string link, string mailIdentifier)
    {
        var item = Add("NEWS_SEASON_BANK_FULL", season.StartDate, season.EndDate, 10, null);
        item.Description = $"[NEWS_SEASON_BANK_FULL_{audience}_DESCRIPTION]";
        item.TimerText = SeasonEndTimer;
        item.ButtonText = "[SHOW_ME_HEADER]";
        item.RedirectLink = link;
        item.BackgroundAddress = "Background_Bank";
        item.RequiredLevel = int.MaxValue;
        item.IsInterstitial = true;
        item.SecondaryInterstitialHeading = season.Name;
        item.SecondaryDescription = $"[NEWS_SEASON_BANK_FULL_{audience}_DESCRIPTION_INTERSTITIAL]";
        item.UniqueIdentifier = mailIdentifier;
    }

    /// <summary>Nothing for what was open before the season.</summary>
    /// <param name="next">When more opens after it.</param>
    NewsData? AddUnlock(string textBase, long date, long? next)
    {
        if (date < season.StartDate) return null;
        var end = date < next ? next.Value : date + SeasonDataManager.SEASON_NEWS_SHOW_TIME_SECONDS;
        var item = Add(textBase, date, Math.Min(end, season.EndDate), 5, 10);
        item.TimerText = date < next ? NewContentTimer : null;
        return item;
    }

    NewsData Add(string textBase, long start, long end, int priority, int? endPriority)
    {
        var item = new NewsData
        {
            Id = nextId++,
            StartDate = start,
            EndDate = end,
            Heading = $"[{textBase}_HEADING]",
            HeadingParams = [season.Name],
            Description = $"[{textBase}_DESCRIPTION]",
            ButtonText = "[TAKE_ME_THERE_HEADER]",
            BackgroundAddress = AssetAddressConstants.SeasonBackground(season.FileBase!),
            DisplayCharacterAddress = AssetAddressConstants.SeasonHost,
            RedirectType = NewsData.LinkType.Menu,
            RedirectLink = DeepLinkConstants.Season,
            Priority = priority,
            EndPriority = endPriority,
            RequiredAccountFlags = SeasonDataManager.SEASON_NEWS_ACCOUNT_FLAGS,
        };
        news.Add(item);
        return item;
    }

    static long? FirstDate(UnlockDate[]? unlocks, long earliest) =>
        (unlocks ?? []).Where(unlock => unlock.Date >= earliest).Min(unlock => (long?)unlock.Date);
}
