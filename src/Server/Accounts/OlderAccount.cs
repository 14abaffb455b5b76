namespace Ostrevan.Server.Accounts;

/// <summary>What has to be set right once in an account that was played in an earlier version.</summary>
sealed class OlderAccount(Member member)
{
    /// <summary>Numbers among <see cref="Member.AppliedPatches"/>. New accounts have all from the start.</summary>
    const int FoundLevels = 0, StoryPlaces = 1, SpellLevels = 2;

    /// <summary>Numbers there, too: whoever has one is to read in the news what has changed.</summary>
    const int RelicNews = 3, SpellNews = 4;

    /// <summary>The first release. Places of the story lacked some of their talks, and all gear asked for the same relics.</summary>
    const string FirstVersion = "1.0.0";

    /// <summary>Before which of the steps that were there those talks stand.</summary>
    static readonly (int Quest, int Part, int[] Steps)[] newTalks = [(700001, 3, [0, 2]), (700001, 5, [0])];

    /// <summary>Before a battle that was left goes on: from there things can be taken apart at once.</summary>
    public IEnumerable<ResourceChange> SetRight() =>
        [.. ForgetNews(), .. TellOfRelics(), .. MoveInStory(), .. RaiseSpells(), .. NoteFoundLevels()];

    /// <summary>What was read yesterday is no longer news.</summary>
    IEnumerable<ResourceChange> ForgetNews() => member.NewsNew || !Arrival.Of(member).IsNewDay ? [] :
        from news in new[] { RelicNews, SpellNews }
        where member.AppliedPatches.IsSet(news)
        select new ChangeBitArrayFlagRemove(ResourceCache.AppliedAccountPatches, news);

    static IEnumerable<ResourceChange> TellOf(int news) =>
        [new ChangeBitArrayFlagAdd(ResourceCache.AppliedAccountPatches, news), new ChangeIntSet("NewsNew", 1)];

    /// <summary>Whoever has saved some for gear that now asks for others can swap them, two for one.</summary>
    IEnumerable<ResourceChange> TellOfRelics() =>
        member.LastSeenVersion == FirstVersion && member.RootResource.GetInt("Relic3_01") >= 2 ? TellOf(RelicNews) : [];

    /// <summary>Nobody knows any more which levels of older pieces were paid, so all of them count.</summary>
    IEnumerable<ResourceChange> NoteFoundLevels()
    {
        if (member.AppliedPatches.IsSet(FoundLevels)) yield break;
        yield return new ChangeBitArrayFlagAdd(ResourceCache.AppliedAccountPatches, FoundLevels);
        foreach (var piece in member.Collectables.Where(piece => piece.ActualLevel > 1))
            yield return new ChangeNavigate(piece.ResourceId, new ChangeIntSet("FoundLevel", 1));
    }

    /// <summary>Spells that nobody raised did all that their formulas say. Those that heroes carry do so again.</summary>
    IEnumerable<ResourceChange> RaiseSpells()
    {
        if (member.AppliedPatches.IsSet(SpellLevels)) yield break;
        yield return new ChangeBitArrayFlagAdd(ResourceCache.AppliedAccountPatches, SpellLevels);
        if (member.LastSeenVersion == "") yield break;
        var heroLevel = member.GetHighestHeroLevel(forceCalculate: true);
        var level = GameVariables.Inst.SpellStrength.GetUsualLevel(heroLevel);
        // Those of beginners do what they always did.
        if (level == 1) yield break;
        foreach (var change in TellOf(SpellNews)) yield return change;
        foreach (var spell in member.AllSpells)
            if (spell.GetProgress(heroLevel).Strength < 1000 && spell.IsEquippedInAnyLoadout(member, out _))
                yield return new ChangeNavigate(spell.ResourceId, [.. Give(spell, level)]);
    }

    static IEnumerable<ResourceChange> Give(SpellResource spell, int usualLevel)
    {
        var level = Math.Max(spell.Level, usualLevel);
        var rarity = Math.Max(spell.CurrentRarity, GameVariables.Inst.GetRarityForLevel(usualLevel));
        return
        [
            new ChangeIntSet("FoundLevel", spell.FoundLevel), new ChangeIntSet("GivenFrom", spell.Level),
            new ChangeIntSet("GivenTo", level), new ChangeIntSet("GivenRarities", rarity - spell.CurrentRarity),
            new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity),
        ];
    }

    /// <summary>Accounts remember how many steps of a place are done. Whoever has played a later version has the new number.</summary>
    IEnumerable<ResourceChange> MoveInStory()
    {
        if (member.AppliedPatches.IsSet(StoryPlaces)) yield break;
        yield return new ChangeBitArrayFlagAdd(ResourceCache.AppliedAccountPatches, StoryPlaces);
        if (member.LastSeenVersion != FirstVersion) yield break;
        foreach (var hero in member.Heroes)
        {
            if (hero.StoryQuestProgress is not { ProgressFlags: not QuestData.InvalidProgress } story) continue;
            QuestData.GetProgressIndiciesFromFlags(story.ProgressFlags, out var part, out var step);
            var talks = Array.Find(newTalks, place => (place.Quest, place.Part) == (story.QuestId, part)).Steps ?? [];
            if (talks.Count(before => before <= step) is > 0 and var more)
                yield return new ChangeNavigate(
                    hero.ResourceId, story.Update(story.QuestId, QuestData.GetProgressFlags(part, step + more), null));
        }
    }
}
