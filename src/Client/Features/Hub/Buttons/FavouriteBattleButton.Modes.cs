using static Ostrevan.Client.AssetAddressUtility;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

// What each kind of battle has to tell.
public sealed partial class FavouriteBattleButton
{
    /// <summary>None outside the hub and its neighbours.</summary>
    AnchorRoomInfo? RoomInfo => ParentMenu?.Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo;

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
            BattleModes.Challenges or BattleModes.Skirmish or BattleModes.Dungeon when !member.HasUnlockedBattles() =>
                offer.Locked(AccountFlag.BattlesUnlocked),
            BattleModes.Challenges => DescribeChallenges(offer, member),
            BattleModes.Skirmish => offer with { Title = "[SKIRMISH_SUBTITLE_SHORT]", Icon = ResourceIcon("Shard") },
            BattleModes.Dungeon => offer with { Title = "[DUNGEON_SUBTITLE_SHORT]", Icon = MapLitterIcon("Dungeon") },
            BattleModes.Party when !member.HasUnlockedParty() => offer.Locked(AccountFlag.SocialTabUnlocked),
            BattleModes.Party => offer with { Title = "[PARTY_SUBTITLE_SHORT]", Icon = GetSkinShopIcon("assassin_01") },
            BattleModes.KingdomDefense when !member.HasUnlockedSocial() => offer.Locked(AccountFlag.SocialTabUnlocked),
            BattleModes.KingdomDefense => DescribeKingdomDefense(offer, member),
            BattleModes.Archive when !member.HasUnlockedSeasons() => offer.Locked(AccountFlag.SeasonsUnlocked),
            BattleModes.Archive => offer with
            {
                Title = "[ARCHIVE_SUBTITLE_SHORT]", Icon = ResourceIcon("AncientCoin"), ResourceCount = member.AncientCoins,
            },
            BattleModes.Adventure when !member.HasUnlockedAdventureEvents() => offer.Locked(AccountFlag.AdventureEventsUnlocked),
            BattleModes.Adventure => DescribeAdventure(offer, member),
            _ => offer,
        };
    }

    static BattleOffer DescribeStory(BattleOffer offer, Member member)
    {
        if (QuestProgressUtility.GetCurrentProgressData(member.GetActiveHero()?.StoryQuestProgress) is not { } place) return offer;
        if (place.QuestComplete) return offer with { Title = "[COMPLETE!]", Full = "[STORY_COMPLETE_DETAILS]", IsClosed = true };
        return (offer with { Title = place.QuestChapterPartName, Icon = NodeChapterIcon(place.ChapterIndex) })
            .WithChapter(place.ChapterIndex).WithParts(place.PartsCompletedForChapter, place.PartsForChapter);
    }

    static BattleOffer DescribeHunt(BattleOffer offer, Member member)
    {
        if (member.GetActiveHero()?.ActiveHuntProgress is { } progress && DataManager<HuntData>.Get(progress.HuntId) is { } hunt)
        {
            var tier = progress.GetChestTier(hunt);
            return (offer with { Title = hunt.GetName(), Extra = $"[CHESTREGULAR_{tier:00}_NAME]", Icon = HuntChest(tier) })
                .WithParts(progress.PartIndex + 1, hunt.Battles?.Length ?? 0);
        }
        var choices = member.GetAllHuntChoiceIds().Select(DataManager<HuntData>.Get).OfType<HuntData>();
        var tierOfNone = GameVariables.Inst.HuntBattleCountToChestTierMod;
        return offer with
        {
            Title = "[HUNT_SUBTITLE]", Extra = "[NEW_HUNTS_AVAILABLE]",
            Icons = [.. choices.Select(choice => HuntChest(tierOfNone + (choice.Battles?.Length ?? 0)))],
        };
    }

    static string HuntChest(int tier) =>
        RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestRegular"], tier, useLargeIcon: true);

    BattleOffer DescribeVersus(BattleOffer offer, Member member)
    {
        var tourneys = (RoomInfo?.ActiveTourneys ?? []).Where(tourney => IsOpenTo(tourney, member)).ToArray();
        var runs = tourneys.Select(tourney => member.GetTourneyProgress(tourney.TourneyId)).ToArray();
        var joined = runs.OfType<TourneyProgressResource>().ToArray();
        return (offer with
        {
            Title = "[VERSUS_SUBTITLE_SHORT]", Extra = runs.Contains(null) ? "[NEW_TOURNEY]" : "[EARN_HONOR]", Icon = ResourceIcon("honor"),
        }).WithSpent(joined.Sum(run => run.Energy), joined.Length * member.GetResourceCap(ResourceCapType.TourneyTokens));
    }

    static bool IsOpenTo(PvPTourneyData tourney, Member member) =>
        member.HasUnlockedTourneyType(tourney.Type)
        && member.HighestHeroLevel >= Math.Max(tourney.LevelRequirement, GameVariables.Inst.Features.GetTournamentLevelUnlock(tourney.Type));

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
            ? offer.WithParts(member.GetCompletedAndRewardedChallengeCount(), member.DailyBattles.Count) : offer;
    }

    static BattleOffer DescribeKingdomDefense(BattleOffer offer, Member member) => offer with
    {
        Title = "[KINGDOMDEFENSE_SUBTITLE_SHORT]", Full = member.IsInKingdom ? "" : "[KINGDOMDEFENSE_JOIN_LONG]",
        Icon = member.IsInKingdom ? ResourceIcon("kingdomdefense_gold") : "",
    };

    static BattleOffer DescribeAdventure(BattleOffer offer, Member member)
    {
        var running = AdventureEventDataManager.GetActiveAdventures(member.GetDate());
        var isNew = running.Exists(adventure => member.GetAdventureEventProgress(adventure.Id) == null);
        return offer with
        {
            Title = "[ADVENTURE_SUBTITLE]", Extra = isNew ? "[NEW_ADVENTURES_AVAILABLE]" : "",
            Icon = LocalAtlasedSpriteAddress("SA_Common", "icon_event_adventure"),
        };
    }
}
