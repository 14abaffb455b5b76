using static Ostrevan.TaskData;

namespace Ostrevan;

/// <summary>What a player has reached or owns. It counts as it stands, however it came about, also on tasks that come later.</summary>
public static class Attainments
{
    public static bool Covers(TaskData task) => task.Type is
        TYPE_LEVEL or TYPE_OWN or TYPE_EQUIP_ITEM or TYPE_UNLOCK_FOLLOWERS or TYPE_COMPLETE_QUEST or TYPE_JOIN_KINGDOM;

    public static void CountAll(TaskTally tasks, Member member)
    {
        CountLevels(tasks, member);
        CountPossessions(tasks, member);
        CountSets(tasks, member);
        CountFollowers(tasks, member);
        CountQuests(tasks, member);
        CountKingdom(tasks, member);
    }

    public static void CountLevels(TaskTally tasks, Member member)
    {
        foreach (var hero in member.Heroes)
        {
            var profession = DataManager<CharacterData>.Get(hero.CharacterId)?.Profession.ToString();
            tasks.Reach(Counted.Level, hero.Level, wanted => wanted.String == CONDITION_TYPE_HERO || wanted.String == profession);
        }
        foreach (var building in member.FollowerRetinue)
        {
            var type = building.Hash == Constants.Followers.CitadelHash ? CONDITION_TYPE_CITADEL : CONDITION_TYPE_FOLLOWER;
            tasks.Reach(Counted.Level, building.Level, wanted => wanted.String == type);
        }
    }

    public static void CountPossessions(TaskTally tasks, Member member)
    {
        Own("Gear", member.Items.Select(item => (item.ItemId, item.Level)));
        Own("Spell", member.AllSpells.Select(spell => (spell.SpellId, spell.Level)));
        Own("Minion", member.Minions.Select(minion => (minion.MinionId, minion.Level)));
        Own(CONDITION_TYPE_HERO, member.Heroes.Select(hero => (hero.CharacterId, hero.Level)));

        void Own(string type, IEnumerable<(int Sort, int Level)> owned)
        {
            var all = owned.ToArray();
            tasks.Reach(Counted.Owned, all.Length, IsType);
            tasks.Reach(Counted.OwnedSort, all.DistinctBy(one => one.Sort).Count(), IsType, wanted => wanted.Int == 1);
            foreach (var level in all.Select(one => one.Level).Distinct())
                tasks.Reach(Counted.OwnedOfLevel, all.Count(one => one.Level >= level), IsType, wanted => wanted.Int <= level);

            bool IsType(ConditionPair wanted) => wanted.String == type;
        }
    }

    /// <summary>The pieces of one gear set that a hero wears together.</summary>
    public static void CountSets(TaskTally tasks, Member member)
    {
        foreach (var loadout in member.Heroes.SelectMany(hero => hero.Loadouts))
        {
            loadout.GetGearSetBonuses(member, out var worn, includeSpellSets: false, filters: null);
            foreach (var pieces in worn.Values)
                tasks.Reach(Counted.WornSet, pieces.Count, wanted => wanted.String == "GearSet");
        }
    }

    public static void CountFollowers(TaskTally tasks, Member member) =>
        tasks.Reach(Counted.Follower, member.FollowerRetinue.Count(building => building.Hash != Constants.Followers.CitadelHash));

    public static void CountKingdom(TaskTally tasks, Member member) => tasks.Reach(Counted.Kingdom, member.IsInKingdom ? 1 : 0);

    public static void CountQuests(TaskTally tasks, Member member)
    {
        var season = SeasonDataManager.GetActiveSeason(member.GetDate());
        tasks.Reach(Counted.Quest, 1, wanted => IsTold(wanted.Int), wanted => wanted.IntArray?.Any(IsTold) == true);

        bool IsTold(int quest) => member.Heroes.Exists(hero => hero.IsQuestComplete(quest)) || IsToldInSeason(quest);

        // Later seasons have the same chapters again.
        bool IsToldInSeason(int quest) => season?.ChapterQuestUnlockDates?.Any(chapter => chapter.Data == quest) == true
            && member.GetSeasonQuestProgress(season.Id)?.HasTold(quest) == true;
    }
}
