using Ostrevan.Adventure;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.AssetAddressUtility;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>Leads straight to the kind of battle that the active hero likes best, and tells how far it has come.</summary>
public sealed partial class FavouriteBattleButton : VyrnBehaviour
{
    public required VyrnButton Button { get; init; }
    /// <summary>The kind of battle.</summary>
    public required Label ButtonText { get; init; }
    public required Label TitleText { get; init; }
    public required Label ExtraText { get; init; }
    public required Label FullText { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required SceneObject SingleIconContainer { get; init; }
    public required TWImage SingleIcon { get; init; }
    public required SceneObject MultipleIconContainer { get; init; }
    public required TWImage[] MultipleIcons { get; init; }
    public required SceneObject ResourceCountContainer { get; init; }
    public required Label ResourceCountText { get; init; }
    public Color IconColors { get; set; } = new(0.75f, 0.75f, 0.75f);

    public VyrnMenu? ParentMenu { get; private set; }
    public BattleModes FavouriteBattleMode { get; private set; } = BattleModes.Count;

    public void Initialize(VyrnMenu parentMenu) => ParentMenu = parentMenu;

    public void SetData(Member member)
    {
        FavouriteBattleMode = (BattleModes)(member.GetActiveHero()?.FavouriteBattleMode ?? (int)BattleModes.Count);
        var isTold = FavouriteBattleMode == BattleModes.Story && AfterTheStory.IsTold(member);
        if (isTold) FavouriteBattleMode = AfterTheStory.FindNext(member, RunningSeason, RoomInfo);
        ButtonText.SetLocalizedText(FavouriteBattleMode == BattleModes.KingdomDefense && !member.IsInKingdom
            ? "[JOIN_A_KINGDOM]" : $"[{FavouriteBattleMode.ToString().ToUpperInvariant()}_HEADER]");
        var offer = Describe(member);
        // A list of pictures leaves no room for more words.
        if (isTold && offer is { Full: "", Icons: null }) offer = offer with { Full = "[STORY_TOLD_GO_ON]" };
        Button.Interactable = !offer.IsClosed;
        Show(offer);
        if (offer.AdventureToLoad >= 0) LoadAdventure(offer.AdventureToLoad);
    }

    protected override void OnDestroyed()
    {
        LoadingSeasonId = -1;
        base.OnDestroyed();
    }

    void Show(BattleOffer offer)
    {
        TitleText.SetLocalizedText(offer.Title);
        Show(ExtraText, offer.Extra);
        Show(FullText, offer.Full);
        ProgressBar.Object.SetActive(offer is { Value: >= 0, Maximum: >= 0 });
        if (ProgressBar.Object.ActiveSelf)
        {
            ProgressBar.ProgressLocalization = offer.ProgressKey;
            ProgressBar.Initialise(offer.Value, offer.Maximum);
        }
        SingleIconContainer.SetActive(offer.Icon != "");
        if (offer.Icon != "") SingleIcon.SetImageAddress(offer.Icon, IconColors);
        ResourceCountContainer.SetActive(offer.Purse != "");
        ResourceCountText.Text = offer.Purse;
        MultipleIconContainer.SetActive(offer.Icons != null);
        if (offer.Icons == null) return;
        foreach (var (place, icon) in MultipleIcons.Index())
        {
            icon.Object.SetActive(place < offer.Icons.Length);
            icon.SetImageAddress(offer.Icons.ElementAtOrDefault(place), IconColors);
        }
    }

    static void Show(Label label, string text)
    {
        label.Object.SetActive(text != "");
        if (text != "") label.SetLocalizedText(text);
    }

    // What each kind of battle has to tell.

    /// <summary>None outside the hub and its neighbours.</summary>
    AnchorRoomInfo? RoomInfo => ParentMenu?.Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo;

    SeasonData? RunningSeason => RoomInfo is { ActiveSeasonId: >= 0 and var id } ? DataManager<SeasonData>.Get(id) : null;

    BattleOffer Describe(Member member)
    {
        var offer = new BattleOffer();
        return FavouriteBattleMode switch
        {
            BattleModes.Story => DescribeStory(offer, member),
            BattleModes.Season => DescribeSeason(offer, member),
            BattleModes.Hunt when !member.HasUnlockedHunts() => offer.Locked(AccountFlag.HuntsUnlocked),
            BattleModes.Hunt => DescribeHunt(offer, member),
            BattleModes.Versus when !member.HasUnlockedVersus() => offer.Locked(AccountFlag.VersusUnlocked),
            BattleModes.Versus => DescribeVersus(offer, member),
            BattleModes.Events when !member.HasUnlockedLiveEvents() => offer.Locked(AccountFlag.LiveEventsUnlocked),
            BattleModes.Events => DescribeEvents(offer, member),
            BattleModes.Challenges when !member.HasUnlockedBattles() => offer.Locked(AccountFlag.BattlesUnlocked),
            BattleModes.Skirmish when BattleLock.Find(member, BattleData.Type.Skirmish) is { } reason => offer.Locked(reason),
            BattleModes.Dungeon when BattleLock.Find(member, BattleData.Type.Dungeon) is { } reason => offer.Locked(reason),
            BattleModes.Challenges => DescribeChallenges(offer, member),
            BattleModes.Skirmish => offer with { Title = "[SKIRMISH_SUBTITLE_SHORT]", Icon = ResourceIcon("ChestRegular") },
            BattleModes.Dungeon => offer with { Title = "[DUNGEON_SUBTITLE_SHORT]", Icon = MapLitterIcon("Dungeon") },
            BattleModes.Party when !member.HasUnlockedParty() => offer.Locked(AccountFlag.SocialTabUnlocked),
            BattleModes.Party => offer with
            {
                Title = "[PARTY_SUBTITLE_SHORT]", Icon = GetSkinShopIcon("assassin_01"),
                Full = ParentMenu?.NetClient?.InParty == true ? "[PARTY_WAITS]" : "",
            },
            BattleModes.KingdomDefense when !member.HasUnlockedSocial() => offer.Locked(AccountFlag.SocialTabUnlocked),
            BattleModes.KingdomDefense => DescribeKingdomDefense(offer, member),
            BattleModes.Archive when !member.HasUnlockedSeasons() => offer.Locked(AccountFlag.SeasonsUnlocked),
            BattleModes.Archive => offer with
            {
                Title = "[ARCHIVE_SUBTITLE_SHORT]", Icon = ResourceIcon("AncientCoin"),
                Purse = LocalizationUtility.GetAmountOf(member.AncientCoins.Localize(),
                    LocalizationCodesUtility.GetResourceName("AncientCoin", plural: member.AncientCoins != 1)),
            },
            BattleModes.Adventure when !member.HasUnlockedAdventureEvents() => offer.Locked(AccountFlag.AdventureEventsUnlocked),
            BattleModes.Adventure => DescribeAdventure(offer, member),
            _ => offer,
        };
    }

    static BattleOffer DescribeStory(BattleOffer offer, Member member)
    {
        if (QuestProgressUtility.GetCurrentProgressData(member.GetActiveHero()?.StoryQuestProgress) is not { } place) return offer;
        return (offer with {
            Title = place.QuestChapterPartName, Icon = NodeChapterIcon(place.ChapterIndex), Full = TellNextFeature(member) })
            .WithChapter(place.ChapterIndex).WithPart(place.PartsCompletedForChapter, place.PartsForChapter);
    }

    /// <summary>What the next levels are good for; empty when everything is open.</summary>
    static string TellNextFeature(Member member)
    {
        var next = from step in GameVariables.Inst.Features.HeroLevelAccountFlags
                   where step.Key > member.GetHighestHeroLevel(forceCalculate: false)
                   orderby step.Key
                   from feature in LevelUpBanner.DescribeFeatures(step.Value.Where(flag => !member.IsAccountFlagSet(flag)))
                   select LocalizationManager.GetText("[LEVEL_N_OPENS]", step.Key, LocalizationManager.GetText(feature));
        return next.FirstOrDefault("");
    }

    static BattleOffer DescribeHunt(BattleOffer offer, Member member)
    {
        if (member.GetActiveHero()?.ActiveHuntProgress is { } progress && DataManager<HuntData>.Get(progress.HuntId) is { } hunt)
        {
            var tier = progress.GetChestTier(hunt);
            return (offer with { Title = hunt.GetName(), Extra = $"[CHESTREGULAR_{tier:00}_NAME]", Icon = HuntChest(tier) })
                .WithPart(progress.PartIndex + 1, hunt.Battles?.Length ?? 0) with { ProgressKey = HuntsMenu.GetProgressText(progress) };
        }
        var choices = member.GetAllHuntChoiceIds().Select(DataManager<HuntData>.Get).OfType<HuntData>();
        return offer with
        {
            Title = "[HUNT_SUBTITLE]", Extra = "[NEW_HUNTS_AVAILABLE]",
            Icons = [.. choices.Select(choice => HuntChest(choice.ChestTier))],
        };
    }

    static string HuntChest(int tier) =>
        RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestRegular"], tier, useLargeIcon: true);

    BattleOffer DescribeVersus(BattleOffer offer, Member member)
    {
        var tourneys = (RoomInfo?.ActiveTourneys ?? []).Where(tourney => tourney.IsOpenTo(member)).ToArray();
        var tokens = tourneys.Select(member.CountTourneyTokens).ToArray();
        var joined = tokens.OfType<int>().ToArray();
        return (offer with
        {
            Title = "[VERSUS_SUBTITLE_SHORT]",
            Extra = tokens.Length == 0 ? "[QUICK_BATTLE_AVAILABLE]" : tokens.Contains(null) ? "[NEW_TOURNEY]" : "[EARN_HONOR]",
            Icon = ResourceIcon("honor"),
        }).WithSpent(joined.Sum(), joined.Length * member.GetResourceCap(ResourceCapType.TourneyTokens));
    }

    BattleOffer DescribeEvents(BattleOffer offer, Member member)
    {
        var energies = (RoomInfo?.ActiveLiveEvents ?? []).Select(live => member.GetLiveEventProgress(live.EventId) is { } run
            ? (run.Energy, Most: run.EnergyMax) : (Energy: live.StartingMaxEnergy, Most: live.StartingMaxEnergy)).ToArray();
        return (offer with { Title = "[EVENTS_SUBTITLE_SHORT]", Extra = "[EARN_MARKS]", Icon = GetShopIcon("all_marks") })
            .WithSpent(energies.Sum(energy => energy.Energy), energies.Sum(energy => energy.Most));
    }

    static BattleOffer DescribeChallenges(BattleOffer offer, Member member)
    {
        offer = offer with
        {
            Title = "[DAILY_BATTLES]", Extra = "[CHALLENGES_SUBTITLE_SHORT]", Icon = PopupModalIcon("popup_icon_wallet"),
        };
        return member.DailyBattles.Exists(battle => battle.BattleId > 0)
            ? offer.WithDone(member.GetCompletedChallengeCount(uncollectedOnly: false), member.DailyBattles.Count) : offer;
    }

    static BattleOffer DescribeKingdomDefense(BattleOffer offer, Member member) => offer with
    {
        Title = "[KINGDOMDEFENSE_SUBTITLE_SHORT]", Full = member.IsInKingdom ? "" : "[KINGDOMDEFENSE_JOIN_LONG]",
        Icon = member.IsInKingdom ? ResourceIcon("kingdomdefense_gold") : "",
    };

    BattleOffer DescribeAdventure(BattleOffer offer, Member member)
    {
        var open = new OpenAdventures(member, onUpdated: () =>
        {
            if (this.Exists()) SetData(member);
        }).Find();
        var isNew = open.Any(adventure => member.GetAdventureEventProgress(adventure.Event.Id) == null);
        return offer with
        {
            Title = "[ADVENTURE_SUBTITLE]", Extra = isNew ? "[NEW_ADVENTURES_AVAILABLE]" : "",
            Icon = LocalAtlasedSpriteAddress(SA_LocalCommon, "icon_event_adventure"),
        };
    }

    // Where a press leads.

    public void OnButtonSelected()
    {
        if (ParentMenu is { } menu) BattleModeScreens.Open(menu, FavouriteBattleMode);
    }

    // The season is played on a map, whose record is read when it is first needed, or in chapters.

    /// <summary>The map of the season, once it has been read.</summary>
    public AdventureData? AdventureData { get; private set; }

    /// <summary>The adventure that is being read; -1 for none.</summary>
    public int LoadingSeasonId { get; private set; } = -1;

    BattleOffer DescribeSeason(BattleOffer offer, Member member)
    {
        if (RunningSeason is not { } season)
            return member.HasUnlockedSeasons()
                ? offer with { Title = "[LOCKED]", Full = "[NO_SEASON_RUNNING]", IsClosed = true }
                : offer.Locked(AccountFlag.SeasonsUnlocked);

        offer = offer with
        {
            Title = season.Name,
            Icon = AssetAddressUtility.LocalAtlasedSpriteAddress(SA_CitadelMenu, "icon_chest_" + season.FileBase?.ToLowerInvariant()),
        };
        if (!member.HasUnlockedSeasons()) return offer.Locked(AccountFlag.SeasonsUnlocked);
        return season.HasAdventureData ? DescribeMap(offer, season, member) : DescribeChapters(offer, season, member);
    }

    BattleOffer DescribeMap(BattleOffer offer, SeasonData season, Member member)
    {
        var progress = member.GetAdventureProgressByAdventureId<AdventureProgressResource>(season.AdventureId);
        if (progress == null || progress.Completed && season.GetNextDifficultyUnlock(progress.Difficulty) != null)
            return offer.WithChapter(1).WithPercent(0);
        if (progress.Completed) return AllDone(offer);
        if (AdventureData?.Id != season.AdventureId) return offer with { AdventureToLoad = season.AdventureId };
        var chapter = progress.GetChapterNumber(AdventureData, season, out _, out _);
        return offer.WithChapter(chapter).WithPercent(progress.GetPercentCompleted(AdventureData));
    }

    static BattleOffer DescribeChapters(BattleOffer offer, SeasonData season, Member member)
    {
        if (SeasonChapter.FindNext(season, member.GetSeasonQuestProgress(season.Id)) is not { } next) return AllDone(offer);
        return SeasonWait.Tell(next, member.GetDate()) is { } waiting ? offer with { Full = waiting }
            : offer.WithChapter(next.Place.ChapterIndex).WithPart(next.Place.PartsCompletedForChapter, next.Place.PartsForChapter);
    }

    static BattleOffer AllDone(BattleOffer offer) => offer with { Title = "[STORY_COMPLETE]", Extra = "[SEASON_COMPLETE_DETAILS]" };

    void LoadAdventure(int id)
    {
        LoadingSeasonId = id;
        AdventureDataManager.Get(id, record =>
        {
            if (LoadingSeasonId != id) return;
            LoadingSeasonId = -1;
            // Asking again for one that cannot be read would never end.
            if (record == null) return;
            AdventureData = record;
            if (ParentMenu?.NetMember is { } member) SetData(member);
        });
    }
}
