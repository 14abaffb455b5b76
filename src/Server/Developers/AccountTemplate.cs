using static Ostrevan.AccountUtility;

namespace Ostrevan.Server.Developers;

/// <summary>Brings an account and its active hero to where a developer wants them.</summary>
sealed class AccountTemplate(GameServer server, Member member, AccountChangerUtility template)
{
    /// <summary>Besides what every template may set.</summary>
    const string VipExperience = "VipExperience";

    /// <summary>There is no last one, but the experience for them has to be added up.</summary>
    public const int MostCitadelLevels = 300;

    readonly HeroResource hero = member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");

    static GameVariables Variables => GameVariables.Inst;

    int HeroLevel => template.HeroLevel is { } level ? Clamp(level) : hero.Level;

    /// <summary>A new hero, whom the template goes on with.</summary>
    public static IEnumerable<ResourceChange> CreateHero(GameServer server, Member member, AccountChangerUtility template)
    {
        var name = template.MemberName ?? "";
        if (GameVariables.ValidateHeroName(name, null) is { Length: > 0 } fault) throw new RefusedException(fault);
        var wanted = template.CharacterId ?? GetAccountRangeData().CharacterIdOptions![0];
        var character = CharacterData.IsInPlayerCharacterIdRange(wanted) ? DataManager<CharacterData>.Get(wanted) : null;
        return
        [
            new ChangeStringSet("MemberName", name),
            .. new NewHero(server, member).Create(name, character ?? throw new RefusedException("[ERROR]"), skin: -1),
        ];
    }

    public IEnumerable<ResourceChange> FindChanges() =>
    [
        .. Reach(hero, HeroLevel), .. SetFlags(), .. SetResources(), .. SkipTutorials(), .. Dress(), .. AddMinions(), .. SetStory(),
        .. BuildCitadel(),
    ];

    public static IEnumerable<ResourceChange> Reach(HeroResource hero, int level) =>
    [
        new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", Clamp(level)),
            new ChangeLongSet("Experience", ProgressionUtility.Hero.LevelToTotalXp(Clamp(level)))),
        new ChangeIntSetIfGreater("HighestHeroLevel", Clamp(level)),
    ];

    static int Clamp(int heroLevel) => Math.Clamp(heroLevel, 1, Variables.MaxHeroLevel);

    /// <summary>Who is a developer is for the server to say. What a level opens is open, though the menu calls all flags unset that nobody
    /// has ticked.</summary>
    IEnumerable<ResourceChange> SetFlags()
    {
        foreach (var flag in LevelUnlocks.FindNew(member, HeroLevel)) yield return LevelUnlocks.Open(flag);
        foreach (var (name, isSet) in template.AccountFlags ?? [])
        {
            if (!Enum.TryParse<AccountFlag>(name, out var flag) || !Enum.IsDefined(flag)) throw new RefusedException("[ERROR]");
            if (flag == AccountFlag.IsDeveloper || LevelUnlocks.IsOpenAt(HeroLevel, flag) || member.IsAccountFlagSet(flag) == isSet)
                continue;
            yield return isSet ? LevelUnlocks.Open(flag) : new ChangeBitArrayFlagRemove(ResourceCache.AccountFlags, (int)flag);
        }
    }

    IEnumerable<ResourceChange> SetResources()
    {
        var known = GetAccountRangeData().AccountResources!;
        foreach (var (name, amount) in template.BaseResources ?? [])
            yield return amount >= 0 && (name == VipExperience || known.Contains(name))
                ? new ChangeIntSet(name, amount) : throw new RefusedException("[ERROR]");
    }

    IEnumerable<ResourceChange> SkipTutorials() => template.SkipTutorials != true ? [] :
        Enumerable.Range(1, (int)Tutorials.Id.Count - 1)
            .Select(tutorial => new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, tutorial));

    /// <summary>As players of that level are dressed, with other levels and elements where the template names some.</summary>
    IEnumerable<ResourceChange> Dress()
    {
        if (template.GearLevelRange is not { } range) return [];
        var highest = Variables.CollectableMaxLevelPerRarity[^1];
        var lowest = Math.Clamp(range.Lowest, 1, highest);
        var sample = SampleHeroes.Create(hero.CharacterId, HeroLevel);
        var outfit = new HeroOutfit(server.Accounts.IdsOf(member), hero);
        foreach (var (i, item) in sample.Items!.OfType<ItemDataProgress>().Index())
        {
            var element = template.GearLoadoutElements is { Length: > 0 } wanted ? wanted[i % wanted.Length] : item.ItemElement;
            if (element is < (int)ElementType.None or >= (int)ElementType.Count) throw new RefusedException("[ERROR]");
            var (level, rarity) = DrawLevel();
            outfit.Add(item.BaseItemData!, new ChangeItemObjectAdd([item.ItemId])
            {
                Level = level, Rarity = rarity, Element = (ElementType)element, AllowUnreleased = true,
            });
        }
        foreach (var spell in sample.Spells!)
        {
            var (level, rarity) = DrawLevel();
            outfit.Add(spell.SpellData!, new ChangeSpellObjectAdd([spell.SpellId])
            {
                Level = level, Rarity = rarity, IgnoreRestrictions = true,
            });
        }
        return outfit.Wear();

        (int Level, int Rarity) DrawLevel()
        {
            var level = server.Random.RangeInclusive(lowest, Math.Clamp(range.Highest, lowest, highest));
            return (level, Variables.GetRarityForLevel(level));
        }
    }

    IEnumerable<ResourceChange> AddMinions() =>
        from minion in DataManager<MinionData>.Inst!.AllData!.Where(minion => minion.Craftable && minion.Upgradeable)
            .Take(template.Minions ?? 0)
        select new ChangeMinionObjectAdd([minion.Id]) { Level = 1, Rarity = 0, AllowUnreleased = true };

    IEnumerable<ResourceChange> SetStory()
    {
        if (template.QuestProgress is not { } wanted) return [];
        QuestData.CalculateQuestIdFromValues(wanted.Chapter, wanted.Part, wanted.Step, out var quest, out var progress);
        return TellStory(member, quest, progress);
    }

    /// <summary>Takes the active hero to any point of the story.</summary>
    public static IEnumerable<ResourceChange> TellStory(Member member, int quest, int progress) =>
        member.GetActiveHero() is { StoryQuestProgress: { } story } hero
            ?
            [
                new ChangeNavigate(hero.ResourceId, story.Update(quest, progress, null)),
                .. ProfessionStory.Follow(member, quest, progress),
            ]
            : [];

    IEnumerable<ResourceChange> BuildCitadel()
    {
        if (template.FollowerLevel is { } followers)
            foreach (var follower in member.FollowerRetinue.Where(building => building.Type != Constants.Followers.Citadel))
                yield return GrowTo(follower, followers);
        if (template.CitadelLevel is not { } wanted) yield break;
        var citadel = Math.Clamp(wanted, 0, MostCitadelLevels);
        yield return member.FindCitadel().With([.. CitadelLevels.Reach(citadel)]);
        yield return new ChangeIntSetIfGreater("HighestCitadelLevel", citadel);
    }

    static ChangeNavigate GrowTo(BuildingResource follower, int level)
    {
        var caps = Variables.FollowerMaxLevelPerRarity;
        var reached = Math.Clamp(level, 1, caps[^1]);
        return follower.With(
            new ChangeIntSet("Level", reached), new ChangeIntSet("CurrentRarity", Array.FindIndex(caps, cap => reached <= cap)));
    }
}
