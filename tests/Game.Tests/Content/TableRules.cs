namespace Ostrevan.Game.Tests.Content;

/// <summary>The order in which records have to stand.</summary>
static class TableRules
{
    public static void Check(AuthoredContent content)
    {
        var heroes = Array.FindAll(content.Characters.Rows, row => CharacterData.IsInPlayerCharacterIdRange(row.Id));
        CheckIds(content, content.Characters with { Rows = heroes }, CharacterData.BASE_PLAYER_CHARACTER_ID);
        CheckIds(
            content, content.Characters with { Rows = content.Characters.Rows[heroes.Length..] },
            CharacterData.BASE_ENEMY_CHARACTER_ID);
        CheckIds(content, content.StatBlocks, CharacterStatBlock.BASE_ID);
        CheckIds(content, content.Items, ItemData.BASE_ITEM_ID);
        CheckIds(content, content.ItemAttributes, new ItemAbilityTableDataManager().BASE_ID);
        CheckIds(content, content.Spells, SpellData.BASE_SPELL_ID);
        CheckIds(content, content.Minions, new MinionDataManager().BASE_ID);
        CheckIds(content, content.Battles, BattleData.BASE_BATTLE_ID);
        CheckIds(content, content.DailyBattles, 0);
        CheckIds(content, content.Hunts);
        CheckIds(content, content.Minigames, MinigameData.BASE_MINIGAME_ID);
        CheckIds(content, content.Chapters, QuestData.BASE_QUEST_ID);
        CheckIds(content, content.Conversations, ConversationData.BASE_CONVERSATION_ID);
        CheckIds(content, content.DailyDeals, new DailyDealDataManager().BASE_ID);
        CheckIds(content, content.Freebies, 0);
        CheckIds(content, content.Seasons, 0);
        CheckIds(content, content.Holidays);
        CheckIds(content, content.EmojiPacks, 0);
        CheckDates(content, content.Seasons, row => (row.StartDate, row.EndDate));
        CheckDates(content, content.Holidays, row => (row.StartDate, row.EndDate));
        CheckDates(content, content.AdventureEvents, row => (row.StartDate, row.EndDate));
        CheckDates(content, content.ArchiveEvents, row => (row.StartDate, row.EndDate));
        CheckDates(content, content.LiveEvents, row => (row.StartDate, row.EndDate));
        CheckDates(content, content.Tourneys, row => (row.StartDate, row.EndDate));
        CheckAdded(content, content.LiveEvents, row => row.EventId > 5, row => row.StartDate);
        CheckAdded(content, content.Tourneys, row => row.TourneyId > 10, row => row.StartDate);
    }

    /// <summary>Those of the first release take turns. One that is added later would change what runs now if it had been there before.
    /// </summary>
    static void CheckAdded<T>(AuthoredContent content, Table<T> table, Func<T, bool> isAdded, Func<T, long> startOf)
    {
        var release = new DateTimeOffset(2026, 12, 28, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        foreach (var (row, check) in content.Each(table))
            check.That(!isAdded(row) || startOf(row) > release, "its StartDate has to say from when on it takes turns with the others");
    }

    /// <summary>A record is found by its place in the file.</summary>
    /// <param name="baseId">None where the first record decides.</param>
    static void CheckIds<T>(AuthoredContent content, Table<T> table, int? baseId = null) where T : IGameData
    {
        var firstId = baseId ?? table.Rows.FirstOrDefault()?.GetId();
        foreach (var (place, (row, check)) in content.Each(table).Index())
            check.That(
                row.GetId() == firstId + place,
                AuthoredContent.Text($"the record here needs the Id {firstId + place}"));
    }

    /// <summary>Whoever looks for what runs now stops at the first record that is still to come.</summary>
    static void CheckDates<T>(AuthoredContent content, Table<T> table, Func<T, (long Start, long End)> datesOf)
    {
        var lastStart = long.MinValue;
        foreach (var (row, check) in content.Each(table))
        {
            var (start, end) = datesOf(row);
            check.That(start < end, "it ends before it starts");
            check.That(start >= lastStart, "it starts before the one above it");
            lastStart = start;
        }
    }
}
