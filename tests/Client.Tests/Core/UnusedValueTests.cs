using System.Reflection;
using System.Reflection.Emit;
using Ostrevan.Server.Net;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>What is worked out, sent or given a name, but taken by nobody.</summary>
public sealed class UnusedValueTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    /// <summary>They belong to messages, the file of variables or components, for clients, rules and templates that need them.</summary>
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

        Backing_Chest_Available Backing_Chest_Full Label_Bright_Text Label_Text_White Text_Shop_Cost Text_Shop_Cost_IAP

        AnchorTabButton.CollectionNotifcationGroup AnchorTabButton.LayoutElement AnchorTabButton.LockedLevelLabel
        AnchorTabButton.LockedTipButton AnchorTabButton.Notification AnchorTabButton.OnGroup CharacterPortrait.LevelFrame
        CharacterPortrait.LevelUpEffect CharacterPortrait.ProfessionIcon ChildSelectable.ChildScrollRect CollectableButton.EquipButton
        CollectableButton.IconFlag CollectableCellView.Container CollectableCellView.MoreInfoButton CollectableCellView.Name
        CollectableCellView.VisualController ControllerButtonHandler.Button ControllerIcon.CalloutLabel
        ControllerIcon.TouchButtonBackground CycleValueInt.ButtonDecreaseMin CycleValueInt.ButtonIncreaseMax
        CycleValueInt.ExtraButtonDecreases CycleValueInt.ExtraButtonIncreases EffectObject.EffectAnimator
        EnemyDifficultyBadge.EnemyNameText EnemyDifficultyBadge.TextAreaTransform GearSlotIcon.EquippedText GemSymbol.SymbolObject
        HealthBar.LowHealthEffect HelpTooltip.DescriptionTextParentTransform HelpTooltip.DescriptionTextTransform HelpTooltip.IconAnchor
        HelpTooltip.TextPaddingLayoutElement HighlightResourceIcon.Toggle LoadingMenu.LoadingText LoadoutCollectableButton.GearScoreIcon
        LoadoutCollectableButton.GearScoreLabel LoadoutCollectableButton.GearStatGroup LoadoutCollectableButton.GearStatNameLabel
        LoadoutCollectableButton.MoreInfoBackground LoadoutCollectableButton.Tile LoadoutCollectableCellView.VisualController
        LocalScale.ScaleTransform LocalScaleTransitioner.ScaleTargets MapMarker.MapLitter MenuCharacterPortrait.NameBanner
        MetroTile.DungeonBackgroundImage MetroTile.LowerBarText MetroTile.TopGradient MetroTileBattleDetails.FrameImage
        MetroTileBattleDetails.LevelLabel MetroTileBattleDetails.SummaryChallengeDifficultyPanel
        MetroTileBattleDetails.SummaryChallengeDifficultyText MinionAnimationData.MinionAnimator PanelCollectableData.InfoCanvasGroup
        PanelCollectableData.UpgradeCanvasGroup PanelCollectableData.VisualController PanelQuestNode.CanvasGroupController
        PanelQuestNode.ChapterText PanelQuestNode.EnemyMask PanelQuestNode.IdText PanelQuestNode.NameText
        PanelQuestNode.ObjectToHideOnSecondary PanelQuestNode.ProgressBar PanelQuestNode.RectTransformToTest
        PopupMenuEffectColor.HeaderBackground PopupMenuEffectColor.ParticleSystem ProgressBar.TextLoopCount ProgressBar.TextPercentage
        ProgressBar.TextProgress ProgressBar.TextTotal PurchaseConfirmationBaseMenu.GradientImage PuzzleGameController`2.World3DRawImage
        QualityLevelShaderFeatures.MeshRenderer QuestMapNodeStepUI.CharacterPortrait QuestMapNodeStepUI.EnemyPortrait
        QuestMapNodeUI.BackingImage QuestMapNodeUI.RectTransformToTest Rotate.RotationTransform SimpleEnhancedScrollerItem.Icon
        SimpleRecipeDisplay.ItemToggle SimpleTooltipButton.ButtonLabel SimpleTooltipButton.OverridePosition
        StatusEffectList.Scroller StatusEffectObject.EffectLights StoryInfoRewardPanel.Background StoryInfoRewardPanel.BackgroundGradient
        StructureController.UiCamera VaultCollectableButton.MoreInfoBackground VaultFilterMenu.PanelTransform
        VyrnMenu.ReplacedEnterTransition VyrnMenu.ReplacedExitTransition WeaponAnimationData.WeaponAnimator
        WeaponAnimationData.WeaponMeshesForMasteryColor WorldMapMenu.EnvironmentRenderGroup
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

    /// <summary>What a screen shows or changes, but no template gives, no player sees.</summary>
    [Fact]
    public void TemplatesGiveWhatScreensShow()
    {
        var given = Find([client], static code => code == OpCodes.Call || code == OpCodes.Callvirt);
        Assert.Equal([], client.GetTypes().Where(type => type.IsSubclassOf(typeof(Component))).SelectMany(type => type.GetProperties(Own))
            .Where(part => part.SetMethod is { IsAbstract: false } give && IsPart(part.PropertyType) && !given.Contains(KeyOf(give)))
            .Select(part => $"{part.DeclaringType!.Name}.{part.Name}").Except(spare));

        static bool IsPart(Type type) =>
            type.IsSubclassOf(typeof(Component)) || type == typeof(SceneObject) || type.IsArray && IsPart(type.GetElementType()!);
    }

    static HashSet<(Module, int)> FindRead(params Assembly[] readers) =>
        Find(readers, static code => code != OpCodes.Stfld && code != OpCodes.Stsfld);

    static HashSet<(Module, int)> Find(Assembly[] users, Func<OpCode, bool> counts) =>
    [
        .. from method in users.SelectMany(MethodsOf)
           from use in SourceReferences.ReadTokens(method.GetMethodBody()!.GetILAsByteArray()!)
           where counts(use.Code)
           select KeyOf(method.Module.ResolveMember(
               use.Token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!),
    ];

    static IEnumerable<MethodBase> MethodsOf(Assembly library) => library.GetTypes().SelectMany(type => type.GetMembers(Own))
        .OfType<MethodBase>().Where(method => method.GetMethodBody() != null);

    static (Module, int) KeyOf(MemberInfo member) => (member.Module, member.MetadataToken);
}
