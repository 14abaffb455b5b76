using System.Reflection;
using System.Reflection.Emit;
using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Core;

/// <summary>What is worked out, sent or given a name, but taken by nobody.</summary>
public sealed class UnusedValueTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    /// <summary>They belong to a message or to the file of variables, for clients and rules that need them.</summary>
    static readonly string[] spare = """
        ActiveSeasonVersion Context UseLocalAssets Battle CurrentFirstTimeClearQuestRewards CurrentQuestRewards RecoveringMinionRecipes

        AccountPrivilegesTimeOutTime AncientCoinDailyCapIncreasePerSeason AutoAdvanceEstablishingShotWaitTime BaseEnemyManaValue
        BlockQuitButtonIOSDevices BlockQuitButtonSteamDevices ChestShardMaxAmountLevelMultiplier CitadelLevelAdjustment ControllerMoveTime
        ControllerMoveTimeReductionModifier ControllerTriggerVibrationMultiplier DailyDealRarityColorIndex dailyDealResetGemCost
        DefaultPlatformGameplayTypes DynamicDataCheck_Time EquipArmorTutorialItemId EventGlyphTypeChances
        EventMinMaxLevelUpMaterialsPerTierEnemy EventShardGearTypeChances EventShardTypeChances FreeDailyOfferGuid GoalContextDungeons
        GoalContextEnemyTypes GoalContextHeroClasses GoalContextProgress GoalContextSeasons HelpCenterAccountLinkingURL
        HeroLevelFrameUnlocks HornsPerBattle HunterMaxCraftingAmountByRarity KeepUnlimitedEnergyWhenResettingAdventureProgress
        KeyMissionSkipCostPerTier KingdomDefenseBossMinimumTimeBeforeActive KingdomMaxBazaarTier LevelGearTutorialItemId
        LevelOffsetForChampionEnemy LevelOffsetForEliteEnemy MaxEnemyLevel PlayStationMaxCommunicationUpdatePrivilegeCheckCalls
        PremiumBattlePassUpgradeCost PremiumConnectionOnlyInBattle RequestAppTrackingPermissions ResolutionWarningDelayBeforeWarning
        ResolutionWarningInitialDelay ResolutionWarningIntervalTime RunesmithMaxCraftingAmountByRarity SeneschalCraftingDurationByRarity
        ShowAllNativePlatformIcons Skins SocialFeaturesRequireUpdateDate StartingGemsForUser StoryBattlesRewardsChestTier

        Backing_Chest_Available Backing_Chest_Full Label_Bright_Text Label_Text_White Line_Locked Line_Unlocked Text_Shop_Cost
        Text_Shop_Cost_IAP
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    static readonly Assembly game = typeof(GameVariables).Assembly, client = typeof(VyrnMenu).Assembly,
        server = typeof(GameServer).Assembly;

    [Fact]
    public void TheClientTakesWhatRoomsTell()
    {
        var taken = FindRead(game, client);
        Assert.Equal([], game.GetTypes().Where(type => type.Name.EndsWith("RoomInfo", StringComparison.Ordinal))
            .SelectMany(type => type.GetFields(Own))
            .Where(field => field.IsDefined(typeof(BlobPackAttribute)) && !taken.Contains(KeyOf(field)))
            .Select(field => field.Name).Except(spare));
    }

    [Fact]
    public void EveryVariableIsReadSomewhere()
    {
        var read = FindRead(game, client, server);
        var groups = typeof(GameVariables).GetNestedTypes().Append(typeof(GameVariables)).ToArray();
        var unread = groups.SelectMany(type => type.GetProperties(Own))
            .Where(variable => variable.SetMethod != null && !read.Contains(KeyOf(variable.GetMethod!))).Select(variable => variable.Name)
            .Concat(groups.SelectMany(type => type.GetFields(Own))
                .Where(field => field is { IsPublic: true, IsLiteral: false } && !read.Contains(KeyOf(field))).Select(field => field.Name));
        Assert.Equal([], unread.Except(spare));
    }

    /// <summary>Many are named by a number or another name at their end.</summary>
    [Fact]
    public void EveryColourHasAUse()
    {
        var named = MethodsOf(client).Where(method => method.DeclaringType != typeof(ColorPalette)).SelectMany(method =>
            SourceReferences.Read(method.GetMethodBody()!.GetILAsByteArray()!, OperandType.InlineString)
                .Select(text => method.Module.ResolveString(text.Token))).ToHashSet();
        Assert.Equal([], ColorPalette.Colors.Keys.Except(named).Except(spare)
            .Where(name => !named.Any(start => start.EndsWith('_') && name.StartsWith(start, StringComparison.Ordinal))));
    }

    static HashSet<(Module, int)> FindRead(params Assembly[] readers) =>
    [
        .. from method in readers.SelectMany(MethodsOf)
           from use in SourceReferences.ReadTokens(method.GetMethodBody()!.GetILAsByteArray()!)
           where use.Code != OpCodes.Stfld && use.Code != OpCodes.Stsfld
           select KeyOf(method.Module.ResolveMember(
               use.Token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!),
    ];

    static IEnumerable<MethodBase> MethodsOf(Assembly library) => library.GetTypes().SelectMany(type => type.GetMembers(Own))
        .OfType<MethodBase>().Where(method => method.GetMethodBody() != null);

    static (Module, int) KeyOf(MemberInfo member) => (member.Module, member.MetadataToken);
}
